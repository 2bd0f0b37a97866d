import { type Methods, type Pages, Refusal } from './methods.ts';
import type { Session } from './session.ts';

/** The orders that have been paid, by number, and parts of them. Orders read here whether money is still due. */
export const paidOrders = (session: Session): Set<string> =>
  session.state('paid orders', () => new Set<string>());

/** Stands among them for a part that is paid alone, as an insurance. */
export const partOf = (order: string, key: string): string => `${order} ${key}`;

/** Trade number to order. */
const trades = (session: Session) => session.state('trades', () => new Map<string, string>());

interface Create {
  OrderId?: string;
  /** The shop's, joined by ",". */
  OrderIds?: string;
  /** The part of the order; without one all of it. */
  Key?: string;
  /** 6 quick express, 7 the bank, 9 the partner: they pay on a page of their own. */
  Type: number | string;
  CreateType: 'App' | 'Mini' | 'JsSdk' | 'Mobile';
}

const ordersIn = ({ OrderId = '', OrderIds, Key }: Partial<Create>): string[] =>
  (OrderIds ?? (Key ? partOf(OrderId, Key) : OrderId)).split(',').filter(Boolean);

const pay = (session: Session, orders = ''): void => {
  for (const id of orders.split(',')) if (id) paidOrders(session).add(id);
};

/** What each kind of client hands on to the pay channel; the channels read other spellings. */
const channelFields = (Number: string) => ({
  Number,
  Body: `trade=${Number}`,
  appid: 'wx0000000000000000',
  partnerid: '1900000000',
  prepayid: Number,
  package: `prepay_id=${Number}`,
  noncestr: 'stand-in',
  nonceStr: 'stand-in',
  timestamp: '1700000000',
  timeStamp: '1700000000',
  sign: 'stand-in',
  signType: 'RSA',
  paySign: 'stand-in',
});

const payThrough = (controller: string): Methods => ({
  [`${controller}-Create`]: (data: Create, { session, ticket, origin }) => {
    const { Type } = data;
    const orders = ordersIn(data);
    if (orders.some((id) => paidOrders(session).has(id)))
      throw new Refusal('订单已支付，请勿重复支付');
    const number = `P${Date.now()}${trades(session).size}`;
    trades(session).set(number, orders.join());
    if (Number(Type) > 5) {
      const query = new URLSearchParams({ number, ticket });
      return { Url: `${origin}/pages/channel-pay?${query}` };
    }
    return channelFields(number);
  },

  /** The channel reports every payment as made; set a reply for one that is not. */
  [`${controller}-Process`]: ({ OutTradeNo }: { OutTradeNo: string }, { session }) => {
    const orders = trades(session).get(OutTradeNo);
    pay(session, orders);
    return !!orders;
  },
});

const templates = [
  { Value: 'Issued', Text: '出票通知' },
  { Value: 'Changed', Text: '改签通知' },
  { Value: 'Refunded', Text: '退票通知' },
];

export const methods: Methods = {
  ...payThrough('TmcApiOrderUrl-Pay'),
  ...payThrough('TmcTouristOrderUrl-Pay'),
  ...payThrough('MmsApiPayUrl-Home'),

  'TmcApiOrderUrl-Order-getEmailTemplateSelectItemList': () => templates,
  'TmcApiOrderUrl-Order-getMobileTemplateSelectItemList': () => templates,
};

export const pages: Pages = {
  /** A channel's own page; it does not tell the app how it ended. */
  '/pages/channel-pay': ({ searchParams }, { session }) => {
    const order = trades(session).get(searchParams.get('number') ?? '');
    const isPaid = searchParams.get('pay') === '1';
    if (isPaid) pay(session, order);
    searchParams.set('pay', '1');
    const body = isPaid ? '支付成功，请关闭本页' : `<a href="?${searchParams}">确认支付</a>`;
    const page = `<!doctype html><meta charset="utf-8"><title>收银台</title><h1>${body}</h1>`;
    return new Response(page, { headers: { 'content-type': 'text/html; charset=utf-8' } });
  },

  /** The pay page for phone browsers: pays at once and leads back. */
  '/home/Pay': ({ searchParams }, { session, origin }) => {
    pay(session, ordersIn(JSON.parse(searchParams.get('Data') ?? '{}') as Partial<Create>).join());
    const back = new URL('/', origin);
    // The path's own parameters stand between it and the next field.
    const names = [...searchParams.keys()];
    for (const name of names.slice(names.indexOf('path'), names.indexOf('openid')))
      back.searchParams.set(name, searchParams.get(name) ?? '');
    return Response.redirect(back.href);
  },
};
