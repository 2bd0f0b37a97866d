import { PublicOrderService } from '~/core/orders/public-order.service';
import { OrderFlightTicketStatusType as Status } from '~/core/records/order-enums';
import type { OrderFlightTicketEntity } from '~/core/records/orders';
import type { OrderDetailProfile } from '../base/order-detail.base';
import { newestFirst } from '../base/replaced-tickets';

/** A ticket stays in them; the server knows three more than the app has names for. */
const final: number[] = [
  Status.Booked,
  Status.Issued,
  Status.Refunded,
  Status.BookExchanged,
  Status.Exchanged,
  Status.ChangeTicket,
  Status.IssueUsed,
  Status.ExchangeUsed,
  Status.Abolish,
  Status.Exception,
  18,
  19,
  20,
];

/** The flight orders of individual users; the ticket that the server names last decides. */
export const individualFlights: OrderDetailProfile<OrderFlightTicketEntity> = {
  service: PublicOrderService,
  tabs: ({ OrderFlightTickets }) => newestFirst(OrderFlightTickets ?? []),
  isInProgress({ OrderFlightTickets }) {
    const last = OrderFlightTickets?.at(-1);
    return !!last && !final.includes(Number(last.Status));
  },
  reloadMs: 7000,
  cancel: ({ Id: OrderId = '' }, service, [ticket, ...others]) =>
    others.length
      ? service.abolishFlightOrder({ OrderId, TicketId: '' })
      : service.abolishTicket({ OrderId, Tag: 'flight', TicketId: ticket?.Id }),
  isCancelledByTicket: true,
  originalText: '原始航班信息',
};
