import { type Account, firstOf } from './accounts.ts';
import { localTime } from './dates.ts';
import type { Call } from './methods.ts';
import { sampleOrders } from './samples/orders.ts';
import { paidOrders, partOf } from './pay.methods.ts';
import type { Session } from './session.ts';

/** The record's variables; they go out as JSON text. */
type Flags = Record<string, unknown>;

export interface Traveller {
  Id: string;
  Name: string;
  Mobile?: string;
  CredentialsNumber?: string;
  HideCredentialsNumber?: string;
  CredentialsType?: number;
  CredentialsTypeName?: string;
  Account?: { Id?: string };
}

/** A ticket, stay or ride. */
export interface Ticket {
  [field: string]: unknown;
  Id: string;
  Key: string;
  Status: number;
  StatusName: string;
  Passenger: Traveller;
  flags?: Flags;
}

/** An order of any product. */
export interface Order {
  [field: string]: unknown;
  Id: string;
  /** "Flight", "Train", "Hotel" … */
  Type: string;
  Status: string;
  StatusName: string;
  TotalAmount: number;
  PayAmount: number;
  /** 1 company, 2 person, 3 balance, 4 credit. */
  TravelPayType: number;
  InsertTime: string;
  OrderPassengers: Traveller[];
  OrderItems?: { Key: string; Name: string; Amount: number }[];
  OrderFlightTickets?: Ticket[];
  OrderTrainTickets?: Ticket[];
  OrderHotels?: Ticket[];
  OrderCars?: Ticket[];
  /** Until when it may be paid, in milliseconds since 1970. */
  payUntil?: number;
  flags?: Flags;
  /** The flags as they go out, where a sample needs them so. */
  Variables?: string;
}

/** The orders of who calls, the newest first. */
export function ordersOf(call: Call): Order[] {
  const { session, account } = call;
  const orders = session.state(`orders of ${account.Id}`, () =>
    firstOf(account, () => sampleOrders(call)),
  );
  const paid = paidOrders(session);
  const decisions = decisionsOf(session);
  for (const order of orders) {
    const ownPaid = costOf(order, (key) => paid.has(partOf(order.Id, key)));
    if ((paid.has(order.Id) || ownPaid >= order.TotalAmount) && due(order)) settle(order, orders);
    order.PayAmount = Math.max(order.PayAmount, ownPaid);
    const isAgreed = decisions.get(taskOf(account, order));
    if (order.Status !== '审批处理' || isAgreed === undefined) continue;
    if (!isAgreed) giveUp(order);
    else if (order.TravelPayType === 1) settle(order, orders);
    else Object.assign(order, { Status: '等待支付', StatusName: '等待支付', payUntil: payEnd() });
  }
  return orders;
}

/** The answers to approvals, by task: whether they agree. */
export const decisionsOf = (session: Session): Map<string, boolean> =>
  session.state('decisions', () => new Map<string, boolean>());

/** Orders of different users may have one number. */
export const taskOf = ({ Id }: Account, order: Order): string => `${Id}${order.Id}`;

const payEnd = () => Date.now() + 30 * 60_000;

/** What is still to be paid. */
export const due = ({ TotalAmount, PayAmount }: Order): number =>
  Math.round((TotalAmount - PayAmount) * 100) / 100;

/** What some parts of the order cost. */
export const costOf = ({ OrderItems = [] }: Order, isPart: (key: string) => boolean): number =>
  OrderItems.reduce((sum, { Key, Amount }) => sum + (isPart(Key) ? Amount * 100 : 0), 0) / 100;

/** How long the order may still be paid, in minutes. */
export const minutesLeft = ({ payUntil = 0 }: Order): number =>
  Math.max(0, (payUntil - Date.now()) / 60_000);

const ticketsOf = ({ OrderFlightTickets = [], OrderTrainTickets = [] }: Order): Ticket[] => [
  ...OrderFlightTickets,
  ...OrderTrainTickets,
];

/** The tickets and stays. */
export const partsOf = (order: Order): Ticket[] => [
  ...ticketsOf(order),
  ...(order.OrderHotels ?? []),
];

/** Stays count their states in another way than tickets. */
export const endPart = (part: Ticket): void => {
  const Status = 'HotelName' in part ? 10 : 15;
  Object.assign(part, { Status, StatusName: '已取消', flags: { isShow: true } });
};

export const isGivenUp = ({ StatusName }: Ticket): boolean => StatusName === '已取消';

export function giveUp(order: Order): void {
  order.Status = order.StatusName = '交易取消';
  partsOf(order).forEach(endPart);
}

/** The order of a change ends the ticket that it replaces. */
function settle(order: Order, others: readonly Order[]): void {
  order.PayAmount = order.TotalAmount;
  order.Status = order.StatusName = '交易完成';
  for (const ticket of ticketsOf(order)) Object.assign(ticket, { Status: 3, StatusName: '出票中' });
  const old = others.flatMap(ticketsOf).find(({ Id }) => Id === order['TicketId']);
  if (old) Object.assign(old, { Status: 11, StatusName: '已改签', flags: { isShow: true } });
}

/** What each ticket and stay costs, as the details of an order list it. */
function feesOf({ OrderItems = [], OrderHotels = [], ...order }: Order) {
  const own = (key: string) => OrderItems.filter(({ Key }) => Key === key);
  return Object.fromEntries(
    [...ticketsOf(order as Order), ...OrderHotels].map(({ Id, Key }) => [
      Id,
      own(Key).map(({ Name, Amount: Value }) => ({ Name, Value })),
    ]),
  );
}

/** Keeps a new order and gives it its number. */
export function addOrder(call: Call, order: Omit<Order, 'Id' | 'InsertTime'>): Order {
  const last = call.session.state('last order', () => ({ number: 7_200_000 }));
  const added = {
    payUntil: payEnd(),
    ...order,
    Id: String(++last.number),
    InsertTime: localTime(),
  } as Order;
  added.flags = { orderFees: feesOf(added), ...added.flags };
  const others = ordersOf(call);
  if (due(added) <= 0) settle(added, others); // by the company, or with what the old ticket cost
  others.unshift(added);
  return added;
}

/** Rooms that nobody has moved into yet, by their own terms. */
const isCancelledFree = ({ OrderHotels = [] }: Order): boolean =>
  OrderHotels.some(
    ({ Status, RuleDescription, BeginDate, flags }) =>
      Status < 10 &&
      flags?.isBtn !== 0 &&
      String(RuleDescription).includes('免费取消') &&
      String(BeginDate) > localTime(),
  );

/** The order as it goes out. */
export function shown(order: Order): unknown {
  const { Status, TravelPayType, PayAmount } = order;
  const isWaiting = Status === '等待支付';
  const OrderPayHoldTime = isWaiting ? minutesLeft(order) : 0;
  const isPay = !!OrderPayHoldTime && due(order) > 0 && [2, 4].includes(TravelPayType);
  const isShowCancelButton = isWaiting || Status === '审批处理' || isCancelledFree(order);
  const flags = { TravelPayType, isPay, isShowCancelButton, OrderPayHoldTime, ...order.flags };
  const OrderPays = PayAmount ? [{ Id: '1', Status: 1, Amount: PayAmount }] : [];
  return withVariables({ ...order, OrderPays, payUntil: undefined, flags });
}

/** Turns the flags of a record and its parts into the text in which they travel. */
function withVariables(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withVariables);
  if (!value || typeof value !== 'object') return value;
  const { flags, ...record } = value as { flags?: Flags };
  const parts = Object.entries(record).map(([name, part]) => [name, withVariables(part)]);
  return { ...(flags && { Variables: JSON.stringify(flags) }), ...Object.fromEntries(parts) };
}
