import type { Call } from './methods.ts';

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
  InsertTime: string;
}

/** The orders of who calls, the newest first. */
export const ordersOf = ({ session, account }: Call): Order[] =>
  session.state(`orders of ${account.Id}`, () => []);

/** Keeps a new order and gives it its number. */
export function addOrder(call: Call, order: Omit<Order, 'Id' | 'InsertTime'>): Order {
  const last = call.session.state('last order', () => ({ number: 7_200_000 }));
  const now = new Date(Date.now() - new Date().getTimezoneOffset() * 60_000);
  const added = {
    ...order,
    Id: String(++last.number),
    InsertTime: now.toISOString().slice(0, 19),
  } as Order;
  ordersOf(call).unshift(added);
  return added;
}
