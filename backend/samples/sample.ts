import { localTime } from '../dates.ts';
import type { Order, Ticket } from '../orders.ts';

export type Line = [key: string, tag: string, name: string, amount: number];

/** An order before it has a number, an age and a total. */
export type Sample = Partial<Order> & { Type: string; lines: Line[] };

/** The tickets, stays and rides of an order. */
export const partsOf = (order: Partial<Order>): Ticket[] => [
  ...(order.OrderFlightTickets ?? []),
  ...(order.OrderTrainTickets ?? []),
  ...(order.OrderHotels ?? []),
  ...(order.OrderCars ?? []),
];

/** What a ticket in order lets its traveller do. */
export const canChange = { isShow: true, isShowRefundButton: true, isShowExchangeButton: true };
export const issued = { Status: 4, StatusName: '已出票', flags: canChange };

export const done = { Status: '交易完成', StatusName: '交易完成' };
export const unpaid = () => ({
  Status: '等待支付',
  StatusName: '等待支付',
  PayAmount: 0,
  TravelPayType: 2,
  InsertTime: localTime(Date.now() - 84_000),
  payUntil: Date.now() + 28.6 * 60_000,
});
