import { accountOfStaff } from './colleagues.ts';
import { completed, type Document, documentsOf } from './documents.ts';
import { type Call, type Methods, Refusal } from './methods.ts';

/** A document as the app sends it; its owner is the caller unless it names somebody else. */
type Sent = Document & { Account?: { Id?: string }; AccountId?: string; StaffId?: string };

const listFor = ({ session, account }: Call, { StaffId, Account, AccountId }: Sent) => {
  const owner = StaffId ? accountOfStaff(StaffId) : (Account?.Id ?? AccountId);
  return documentsOf(session, owner ?? account.Id);
};

const placeOf = (list: Document[], id: string) => {
  const place = list.findIndex(({ Id }) => Id === id);
  if (place < 0) throw new Refusal('证件不存在');
  return place;
};

/** What bookers get to know: neither the birthday nor how long the document is valid. */
const forBooker = (document: Document) => ({
  ...document,
  ...{ Birthday: undefined, ExpirationDate: undefined, IssueCountry: undefined },
  ...{ Mobile: undefined, OrgName: undefined },
});

export const methods: Methods = {
  'TmcApiHomeUrl-Staff-Credentials': (data: { AccountId: string }, { session }) =>
    documentsOf(session, data.AccountId).map(forBooker),

  /** The caller's own, whatever account is named. */
  'TmcApiHomeUrl-Credentials-List': (_: unknown, { session, account }) => ({
    Credentials: documentsOf(session, account.Id),
  }),

  'TmcApiHomeUrl-Credentials-Add': (data: Sent, call) => {
    const list = listFor(call, data);
    if (list.some((one) => one.Type === Number(data.Type) && one.Number === data.Number)) {
      throw new Refusal('该证件已存在');
    }
    const Id = String(Date.now());
    list.push(completed({ ...data, Id }));
    return Id;
  },

  'TmcApiHomeUrl-Credentials-Modify': (data: Sent, call) => {
    const list = listFor(call, data);
    list[placeOf(list, data.Id)] = completed(data);
    return data.Id;
  },

  'TmcApiHomeUrl-Credentials-Remove': (data: Sent, call) => {
    const list = listFor(call, data);
    list.splice(placeOf(list, data.Id), 1);
  },
};
