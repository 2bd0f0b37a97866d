/*
 * Keeps one list of bank cards per account in the session and lets the caller read, add, change
 * and remove entries. The handlers change that array in place, so they depend on session.state
 * returning the same one for the same key.
 */
import { firstOf } from './accounts.ts';
import { type Call, type Methods, Refusal } from './methods.ts';

interface Card {
  Id: string;
  Name: string;
  Number: string;
  Tag: string;
  Variables?: string;
}

/** The last one came from another system, which keeps no details. */
const cardsOf = ({ session, account }: Call) =>
  session.state(`bank cards of ${account.Id}`, () =>
    firstOf(account, (): Card[] => [
      {
        Id: '901',
        Name: '招商银行',
        Number: '6225880212346021',
        Tag: 'Bank',
        Variables: JSON.stringify({ BankOutlets: '上海张江支行', Cardholder: account.RealName }),
      },
      { Id: '902', Name: '交通银行', Number: '6222600110051234', Tag: 'Bank' },
    ]),
  );

const check = ({ Name, Number }: Card): void => {
  if (!Name) throw new Refusal('请选择发卡银行');
  if (!/^\d{12,19}$/.test(Number ?? '')) throw new Refusal('请填写正确的卡号');
};

export const methods: Methods = {
  'ApiAccountUrl-AccountCard-List': (_: unknown, call) => cardsOf(call),
  'ApiAccountUrl-AccountCard-Add': (card: Card, call) => {
    check(card);
    // Id comes after the spread, so an id sent by the app is overridden.
    cardsOf(call).push({ ...card, Id: String(Date.now()) });
  },
  'ApiAccountUrl-AccountCard-Modify': (card: Card, call) => {
    check(card);
    const held = cardsOf(call).find(({ Id }) => Id === card.Id);
    if (!held) throw new Refusal('该银行卡不存在');
    // Merging keeps stored fields that the call leaves out, although check has already demanded
    // Name and Number.
    Object.assign(held, card);
  },
  'ApiAccountUrl-AccountCard-Remove': ({ Id }: Card, call) => {
    const list = cardsOf(call);
    const place = list.findIndex((card) => card.Id === Id);
    // Without this test, splice(-1, 1) would remove the last card.
    if (place < 0) throw new Refusal('该银行卡不存在');
    list.splice(place, 1);
  },
};
