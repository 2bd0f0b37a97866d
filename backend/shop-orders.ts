// The orders of the shop, as the buyer's list shows them.
import { firstOf } from './accounts.ts';
import { at, day } from './dates.ts';
import { type Call, Refusal } from './methods.ts';
import { paidOrders } from './pay.methods.ts';

interface Row {
  Id: string;
  Name: string;
  Count: number;
  ImageUrl: string;
  /**
   * For the whole row, not for one piece; addShopOrder divides it by Count to get the unit price.
   */
  SettleAmount: number;
}

/**
 * The stored form and the shown form share this type. payUntil exists only in storage, and
 * shownOrders replaces it with HoldTime, so handlers that reply with orders should take them from
 * there.
 */
export interface ShopOrder {
  Id: string;
  Status: string;
  StatusName: string;
  /**
   * Seconds left to pay, worked out on each reading and present only while payment is awaited.
   */
  HoldTime?: number;
  /** When the time to pay ends. */
  payUntil?: number;
  /**
   * What is due after coupon and points. Refunds are limited to it.
   */
  TotalAmount: number;
  PayAmount: number;
  ProductAmount: number;
  FreightAmount: number;
  Remark?: string;
  Coupon?: string;
  Integral?: { Amount?: number; Price?: number };
  CurrencyCode: string;
  CancelTime?: string;
  SignTime?: string;
  DeliveryTime?: string;
  RefundAmount: number;
  IsAllowRefund?: boolean;
  IsAllowCancelRefund?: boolean;
  CancelRefundReason?: string;
  Expresses?: object[];
  InsertTime: string;
  IsShowPay: boolean;
  PayTypes: { Text: string; Name: string }[];
  OrderProducts: {
    Id: string;
    Name: string;
    Price: number;
    Count: number;
    ImageUrl: string;
    GoodsNumber?: string;
    ProductNumber?: string;
  }[];
}

/** As the shop writes it. */
const moment = (date: string, time: string) => at(date, time).replace('T', ' ');

/**
 * Takes the first five characters of the local time, such as 18:30, so moments are exact to the
 * minute only.
 */
export const now = () => moment(day(0), new Date().toTimeString().slice(0, 5));

/** One on its way, one that has arrived, one cancelled. */
const firstOrders = ({ account, origin }: Call): ShopOrder[] =>
  [
    ['等待签收', '登机箱 20 寸', '2', 'briefcase', 399],
    ['交易完成', '保温杯', '1', 'cafe', 129],
    ['交易取消', '充电宝', '9', 'battery-charging', 159],
  ].map(([status, name, goods, icon, price], i) => ({
    Id: `M10${i + 1}`,
    Status: String(status),
    StatusName: String(status),
    TotalAmount: Number(price),
    PayAmount: status === '交易取消' ? 0 : Number(price),
    ProductAmount: Number(price),
    FreightAmount: 0,
    RefundAmount: Number(price),
    CurrencyCode: '元',
    InsertTime: moment(day(-3 - i), '10:20'),
    DeliveryTime: moment(day(-2 - i), '09:00'),
    SignTime: status === '交易完成' ? moment(day(-1), '18:30') : undefined,
    CancelTime: status === '交易取消' ? moment(day(-4), '11:00') : undefined,
    IsShowPay: false,
    IsAllowRefund: status === '交易完成',
    PayTypes: [],
    Expresses:
      status === '交易取消'
        ? []
        : [
            {
              Recipient: account.RealName,
              Mobile: account.Mobile,
              Address: '上海市徐汇区漕溪北路 18 号',
              Name: '普通快递',
              Number: `K8800${i}`,
              Url: `json://${JSON.stringify({ title: '查看物流', url: `${origin}/pages/express` })}`,
            },
          ],
    OrderProducts: [
      {
        Id: '1',
        Name: String(name),
        Price: Number(price),
        Count: 1,
        ImageUrl: `${origin}/pictures/goods/${icon}.svg`,
        GoodsNumber: String(goods),
      },
    ],
  }));

/**
 * Gives the stored orders themselves: addShopOrder and changeOrder alter them in place and rely on
 * getting the same array again.
 */
export const shopOrdersOf = (call: Call): ShopOrder[] =>
  call.session.state(`shop orders of ${call.account.Id}`, () =>
    firstOf(call.account, () => firstOrders(call)),
  );

/**
 * Built once when the module loads, so the dates count back from then. The second costs 118 and
 * lies 40 days back.
 */
export const offlineOrders = [1, 2].map((i) => ({
  Id: `X20${i}`,
  Status: '交易完成',
  StatusName: '交易完成',
  Name: '门店购买',
  Content: ['颈枕一只', '转换插头两只'][i - 1],
  TotalAmount: 59 * i,
  CurrencyCode: '元',
  InsertTime: moment(day(-20 * i), '15:00'),
}));

export interface OrderQuery {
  LastId: string;
  Status: string;
}

/** Up to 20 orders after the last one shown. */
export function orderPage<T extends { Id: string; Status: string; InsertTime: string }>(
  orders: readonly T[],
  { LastId, Status }: OrderQuery,
) {
  // An empty Status lets every order through. Filtering comes first, so the cursor is looked up
  // among the matching orders.
  const found = orders.filter((order) => !Status || order.Status === Status);
  // findIndex gives -1 for an empty or unknown LastId, and adding 1 turns that into the first
  // page. If the last one shown is at 19, the next page starts at 20.
  const start = found.findIndex(({ Id }) => Id === LastId) + 1;
  const Datas = found.slice(start, start + 20);
  // Undefined on an empty page, which then reports an empty cursor.
  const last = Datas.at(-1);
  return { Datas, LastId: last?.Id ?? '', LastTime: last?.InsertTime ?? '' };
}

/**
 * Writes to the stored order. Changing a result of shownOrders instead would be lost, since those
 * may be copies made for one reply.
 */
export function changeOrder(call: Call, id: string, change: Partial<ShopOrder>): void {
  const order = shopOrdersOf(call).find(({ Id }) => Id === id);
  if (!order) throw new Refusal('订单不存在');
  // StatusName follows Status so the two cannot drift apart. Without a Status the last argument is
  // undefined, which Object.assign skips.
  Object.assign(order, change, change.Status && { StatusName: change.Status });
}

/** What has been paid waits for its delivery; what was not paid in time is cancelled. */
export const shownOrders = (call: Call): ShopOrder[] =>
  shopOrdersOf(call).map(({ payUntil = 0, ...order }) => {
    // Only an order awaiting payment depends on the clock and on paidOrders; the others are shown
    // as stored.
    if (order.Status !== '等待支付') return order;
    // Rounded up, so it stays at 1 or more until the deadline has really passed.
    const HoldTime = Math.ceil((payUntil - Date.now()) / 1000);
    const isPaid = paidOrders(call.session).has(order.Id);
    // Payment is asked about first, so an order that was paid does not turn into a cancelled one
    // when its time runs out.
    if (!isPaid && HoldTime > 0) return { ...order, HoldTime };
    // Worked out for this reply only. The stored order still says 等待支付, so code that tests the
    // status has to read it through shownOrders.
    const Status = isPaid ? '等待发货' : '交易取消';
    const PayAmount = isPaid ? order.TotalAmount : 0;
    return { ...order, Status, StatusName: Status, PayAmount, IsShowPay: false };
  });

interface Bought {
  Goods: Row[];
  Products: Row[];
}

/** Adds what has just been bought; without anything due it is paid. */
export function addShopOrder(
  call: Call,
  { Goods, Products }: Bought,
  { due, freight, ...more }: { due: number; freight: number } & Partial<ShopOrder>,
): ShopOrder {
  const orders = shopOrdersOf(call);
  // Goods must come first: further down, the position of a row decides whether its id is that of a
  // goods or of a variant.
  const rows = [...Goods, ...Products];
  const status = due ? '等待支付' : '等待发货';
  // The count of orders in the Id keeps two orders made in the same millisecond apart, as happens
  // when one purchase is split. Payment may take 1,800,000 ms, or 30 minutes. Fields in more
  // override those above the spread, while InsertTime, IsShowPay, PayTypes and OrderProducts below
  // it cannot be overridden. For variant 201, cutting two characters gives back goods 2.
  const order: ShopOrder = {
    Id: `M${Date.now()}${orders.length}`,
    Status: status,
    StatusName: status,
    payUntil: due ? Date.now() + 1_800_000 : undefined,
    TotalAmount: due,
    PayAmount: 0,
    ProductAmount: rows.reduce((sum, { SettleAmount }) => sum + SettleAmount, 0),
    FreightAmount: freight,
    RefundAmount: due,
    CurrencyCode: '元',
    ...more,
    InsertTime: now(),
    IsShowPay: due > 0,
    PayTypes: [
      { Text: '支付宝', Name: 'Alipay' },
      { Text: '微信支付', Name: 'Wechatpay' },
    ],
    OrderProducts: rows.map(({ Id, Name, Count, ImageUrl, SettleAmount }, i) => ({
      Id: String(i + 1),
      Name,
      Price: SettleAmount / Count,
      Count,
      ImageUrl,
      ...(i < Goods.length
        ? { GoodsNumber: Id }
        : { GoodsNumber: Id.slice(0, -2), ProductNumber: Id }),
    })),
  };
  // Newest first, which is the order orderPage hands out.
  orders.unshift(order);
  return order;
}
