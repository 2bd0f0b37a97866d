import { OrderFlightTicketStatusType as Status } from '~/core/records/order-enums';
import type { OrderEntity, OrderFlightTicketEntity } from '~/core/records/orders';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { OrderService } from '~/core/orders/order.service';
import type { OrderDetailProfile } from '../base/order-detail.base';
import { newestFirst } from '../base/replaced-tickets';

const inProgress = [
  Status.Booking,
  Status.Booked,
  Status.Issuing,
  Status.BookExchanging,
  Status.BookExchanged,
  Status.Exchanging,
  Status.Abolishing,
  Status.ExchangeAbolishing,
];

/** Where flights are searched, chosen and booked, also those that take the place of a ticket. */
const bookingScreens = /book|flight-(search|list|item)/;

/** The flight orders of company users. */
export const companyFlights: OrderDetailProfile<OrderFlightTicketEntity> = {
  service: OrderService,
  tabs: ({ OrderFlightTickets }) => newestFirst(OrderFlightTickets ?? []),
  isInProgress: ({ OrderFlightTickets = [] }) =>
    OrderFlightTickets.some(({ Status }) => inProgress.includes(Number(Status))),
  reloadMs: 3000,
  cancel,
  isCancelledByTicket: true,

  /** After a change the orders come next, never the booking that led here. */
  leaveFor(url, { isExchange }) {
    if (isExchange === 'true') return { path: 'tmc-order-list' };
    return bookingScreens.test(url) ? { path: '' } : undefined;
  },
  isCompany: true,
  originalText: '原始航班信息',
};

/** One of several tickets, or the whole order. */
async function cancel(
  { Id: OrderId = '', OrderFlightTickets = [] }: OrderEntity,
  service: OrderServiceBase,
  [ticket, ...others]: readonly OrderFlightTicketEntity[],
): Promise<unknown> {
  const TicketId = others.length ? '' : ticket?.Id;
  if (TicketId && OrderFlightTickets.length > 1)
    return service.abolishTicket({ OrderId, Tag: 'flight', TicketId });
  return service.abolishFlightOrder({ OrderId, Channel: await service.getChannel(), TicketId });
}
