import { add, type Amount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import {
  OrderFlightTicketStatusType,
  OrderHotelStatusType,
  OrderStatusType,
  OrderTravelPayType,
} from '~/core/records/order-enums';
import type { OrderEntity, OrderPart, OrderTicket } from '~/core/records/orders';

/** Whether the server offers to pay the order; never while somebody has to approve it. */
export const checkIsPay = ({ Status, Variables, VariablesObj }: OrderEntity): boolean =>
  Status !== OrderStatusType.WaitHandle && !!(VariablesObj ?? readVariables(Variables))['isPay'];

/** Somebody has to approve the order, or to pay it. */
export const isOpen = (order: OrderEntity): boolean =>
  order.Status === OrderStatusType.WaitHandle ||
  order.Status === OrderStatusType.WaitPay ||
  checkIsPay(order);

/** Nobody has to pay anything for the order any more, or to approve it. */
export const isPaidUp = (order: OrderEntity): boolean =>
  !isOpen(order) && Number(order.PayAmount) >= Number(order.TotalAmount);

/** The user pays himself and has not done so; the order neither waits for an approval nor is cancelled. */
function isOwed({ Status, PayAmount, TotalAmount, ...order }: OrderEntity): boolean {
  const { TravelPayType } = order.VariablesObj ?? readVariables(order.Variables);
  return (
    Status !== OrderStatusType.WaitHandle &&
    Status !== OrderStatusType.Cancel &&
    Number(PayAmount ?? 0) < Number(TotalAmount ?? 0) &&
    isOwnMoney(Number(TravelPayType))
  );
}

const isBeingBooked = (tickets: OrderTicket[]): boolean =>
  hasTicketIn(tickets, [ticketStates.Booking, ticketStates.BookExchanging]);

/** A ticket is held for its payment. */
export const isHeld = (tickets: readonly OrderTicket[]): boolean =>
  tickets.some(({ StatusName }) => StatusName?.includes('预订成功'));

/** Whether a company user can pay his order now: it waits for that, and nothing is still being booked. */
export function isPayable(order: OrderEntity): boolean {
  const { Status, OrderFlightTickets = [], OrderTrainTickets = [] } = order;
  const tickets: OrderTicket[] = [...OrderFlightTickets, ...OrderTrainTickets];
  const isWaiting = Status === OrderStatusType.WaitPay || isHeld(tickets);
  return isWaiting && isOwed(order) && !isBeingBooked(tickets);
}

/** Whether an individual user still owes something for his stay; trains of the order come first. */
export function isStayDue(order: OrderEntity): boolean {
  const { Status, OrderTrainTickets: trains } = order;
  return (
    Status === OrderStatusType.WaitPay ||
    (isOwed(order) && (!trains?.length || isBeingBooked(trains)))
  );
}

const { Refunded, Abolishing, Abolish } = OrderHotelStatusType;

/** The stay is given up, or about to be: there is nothing left to cancel. */
export const isStayEnded = ({ Status }: { Status?: number }): boolean =>
  [Refunded, Abolishing, Abolish].includes(Number(Status));

const ticketStates = OrderFlightTicketStatusType;
const endedTickets: number[] = [
  ticketStates.Refunding,
  ticketStates.Refunded,
  ticketStates.ChangeTicket,
  ticketStates.Abolishing,
  ticketStates.Abolish,
];

/** Nobody travels on such a ticket, nor is it changed or cancelled. */
export const isTicketEnded = ({ Status }: OrderTicket): boolean =>
  endedTickets.includes(Number(Status));

/** Neither the order nor all that it consists of has been given up. */
export function isTravelled(order: OrderEntity): boolean {
  const { Status, OrderFlightTickets = [], OrderTrainTickets = [], OrderHotels = [] } = order;
  const tickets: OrderTicket[] = [...OrderFlightTickets, ...OrderTrainTickets];
  const ends = [...tickets.map(isTicketEnded), ...OrderHotels.map(isStayEnded)];
  return Status !== OrderStatusType.Cancel && (!ends.length || ends.includes(false));
}

/** The user pays himself, now or on credit. */
export const isOwnMoney = (payType?: OrderTravelPayType): boolean =>
  payType === OrderTravelPayType.Person || payType === OrderTravelPayType.Credit;

const hasTicketIn = (tickets: { Status?: number }[] = [], states: number[]): boolean =>
  tickets.some(({ Status }) => states.includes(Number(Status)));

/** What the insurances of a ticket cost: those that cover one of its trips. */
export function insuranceAmount(
  { OrderItems = [], OrderInsurances = [] }: OrderEntity,
  trips: OrderPart[] = [],
): number {
  const covered = new Set(trips.map(({ Key }) => Key));
  const insurances = OrderInsurances.filter(({ AdditionKey }) => covered.has(AdditionKey));
  const keys = new Set(insurances.map(({ Key }) => Key));
  const amounts: Amount[] = OrderItems.filter(({ Key }) => keys.has(Key)).map((one) => one.Amount);
  return add(...amounts);
}
