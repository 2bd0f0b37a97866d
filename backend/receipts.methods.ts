/*
 * Keeps a list of invoices for each account in the session and lets the client page, search, add
 * and remove them. The list starts with 45 generated receipts, newest first. Adding and removing
 * change the array that receiptsOf returns in place, so they rely on session.state giving back the
 * same array for the same key. Recognition reads no list: it answers with a fixed receipt when an
 * image came along, else with null.
 */
import { at, day, localTime } from './dates.ts';
import { type Call, type Methods, Refusal } from './methods.ts';

const types = [
  { Code: 1, Text: '增值税专用发票' },
  { Code: 2, Text: '增值税普通发票' },
  { Code: 3, Text: '增值税电子普通发票' },
  { Code: 4, Text: '火车票' },
];
/**
 * Indexed by Status, which starts at 1; the empty first entry keeps the positions aligned.
 */
const statuses = ['', '未报销', '报销中', '已报销'];
/**
 * Kept in the same order as items, since both are picked with i % 4: the restaurant gets the
 * catering item.
 */
const sellers = ['静安小馆餐饮店', '虹桥商务酒店', '东方出租汽车公司', '云间文具店'];
const items = ['*餐饮服务*餐费', '*住宿服务*住宿费', '*运输服务*客运服务费', '*文具*办公用品'];

interface Receipt {
  Id: string;
  Title?: string;
  Number?: string;
  /**
   * The generated receipts hold a number, while a client may send text, so Add compares both as
   * strings.
   */
  Type?: string | number;
  Status: number;
  /**
   * Lets a receipt carry fields that are not declared, such as Drawer, which the search reads.
   */
  [field: string]: unknown;
}

const receiptsOf = ({ session, account, origin }: Call) =>
  session.state(`receipts of ${account.Id}`, () =>
    Array.from({ length: 45 }, (_, i): Receipt => {
      // In each run of nine the fifth is in progress (2) and the ninth is settled (3). Of the 45
      // receipts 35 keep status 1 and can be removed.
      const Status = i % 9 === 4 ? 2 : i % 9 === 8 ? 3 : 1;
      // Picks among the first three types, so no generated receipt is a train ticket.
      const type = types[i % 3];
      return {
        Id: String(9_300_000 + i),
        Title: '星澜科技有限公司',
        Drawer: sellers[i % 4],
        Amount: (72 + i * 31.5).toFixed(2),
        Tax: (4.08 + i * 1.78).toFixed(2),
        Type: type.Code,
        TypeName: type.Text,
        Date: at(day(-i - 1), '00:00'),
        ItemName: items[i % 4],
        Number: String(27_312_000 + i * 17),
        Code: String(310_020_000 + i),
        CheckCode: String(98_240 + i),
        Status,
        StatusName: statuses[Status],
        CheckStatusName: i % 4 ? '已验真' : '未验真',
        ImageUrl: `${origin}/pictures/hotel/receipt-${i}.svg`,
        InsertTime: at(day(-i), '18:06'),
      };
    }),
  );

interface Asked {
  PageIndex?: number;
  PageSize?: number;
  Name?: string;
  Status?: number;
}

export const methods: Methods = {
  'BpmApiExpenseUrl-Home-List': ({ PageSize = 20 }: Asked, call) => {
    const Receipts = receiptsOf(call).slice(0, PageSize);
    // Undefined for an empty list, which leaves LastId and LastDateTime undefined too.
    const last = Receipts.at(-1);
    return { Receipts, LastId: last?.Id, LastDateTime: last?.InsertTime };
  },

  'BpmApiExpenseUrl-Receipt-List': (
    { PageIndex = 0, PageSize = 20, Name = '', Status }: Asked,
    call,
  ) =>
    receiptsOf(call)
      .filter(
        (one) =>
          (!Status || one.Status === Status) &&
          [one.Title, one.Drawer, one.Number].some((text) => String(text ?? '').includes(Name)),
      )
      .slice(PageIndex * PageSize, (PageIndex + 1) * PageSize),

  'BpmApiExpenseUrl-Receipt-Detail': ({ Id }: { Id: string }, call) =>
    receiptsOf(call).filter((one) => one.Id === Id),

  'BpmApiExpenseUrl-Receipt-Remove': ({ Id }: { Id: string }, call) => {
    const receipts = receiptsOf(call);
    const place = receipts.findIndex((one) => one.Id === Id);
    // An unknown Id gives place -1, and receipts[-1] is undefined, so it is refused here as well.
    // Without this test splice(-1, 1) would remove the last receipt.
    if (receipts[place]?.Status !== 1) throw new Refusal('该发票不能删除');
    receipts.splice(place, 1);
    return true;
  },

  'BpmApiExpenseUrl-Receipt-GetReceiptType': () => types,

  'BpmApiExpenseUrl-Receipt-Recognize': (_: unknown, { fields }) =>
    fields['FileValue']
      ? {
          Title: '星澜科技有限公司',
          Drawer: sellers[0],
          Amount: '386.50',
          Tax: '21.88',
          Type: 3,
          Date: day(-2),
          ItemName: items[0],
          Number: '27312000000084190266',
          CheckCode: '09824',
        }
      : null,

  'BpmApiExpenseUrl-Receipt-Add': (receipt: Partial<Receipt>, call) => {
    const receipts = receiptsOf(call);
    // The invoice number identifies a receipt within the account's list; the Id is made anew
    // below.
    if (receipts.some(({ Number }) => Number === receipt.Number)) throw new Refusal('发票已存在');
    // Goes to the front because the list runs from new to old. The client's fields are spread
    // first, so its own Id, Status or InsertTime cannot replace the ones set here.
    receipts.unshift({
      ...receipt,
      Id: String(Date.now()),
      TypeName: types.find(({ Code }) => String(Code) === String(receipt.Type))?.Text,
      Status: 1,
      StatusName: statuses[1],
      CheckStatusName: '未验真',
      ImageUrl: call.fields['FileValue']
        ? `data:image/jpeg;base64,${call.fields['FileValue']}`
        : '',
      InsertTime: localTime(),
    });
    return true;
  },
};
