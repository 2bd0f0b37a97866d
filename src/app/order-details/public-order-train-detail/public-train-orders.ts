import { PublicOrderService } from '~/core/orders/public-order.service';
import { ProductItemType } from '~/core/records/enums';
import { OrderTrainTicketStatusType as Status } from '~/core/records/order-enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import type { OrderDetailProfile } from '../base/order-detail.base';
import { newestFirst } from '../base/replaced-tickets';

const inProgress = [
  Status.Booking,
  Status.Issuing,
  Status.Refunding,
  Status.BookExchanging,
  Status.Exchanging,
  Status.Abolishing,
  Status.ExchangeAbolishing,
];

/** The train orders of individual users. */
export const individualTrains: OrderDetailProfile<OrderTrainTicketEntity> = {
  service: PublicOrderService,
  tabs: ({ OrderTrainTickets }) => newestFirst(OrderTrainTickets ?? []),
  isInProgress: ({ OrderTrainTickets = [] }) =>
    OrderTrainTickets.some(({ Status }) => inProgress.includes(Number(Status))),
  reloadMs: 3000,
  cancel: ({ Id: orderId = '' }, service) => service.cancelTrain({ orderId }),
  originalText: '原始车票信息',

  /** Never back into the booking that led here: it would be ordered twice. */
  leaveFor(url) {
    const query = { tabId: ProductItemType.train };
    return url.includes('public-train-') ? { path: 'public-order-list', query } : undefined;
  },
};
