import { OrderService } from '~/core/orders/order.service';
import { ProductItemType } from '~/core/records/enums';
import { OrderTrainTicketStatusType as Status } from '~/core/records/order-enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import type { OrderDetailProfile } from '../base/order-detail.base';

const inProgress = [Status.Booking, Status.BookExchanging, Status.Exchanging];

/** The train orders of company users, the last ticket first. */
export const companyTrains: OrderDetailProfile<OrderTrainTicketEntity> = {
  service: OrderService,
  tabs: ({ OrderTrainTickets = [] }) => [...OrderTrainTickets].reverse(),
  isInProgress: ({ OrderTrainTickets = [] }) =>
    OrderTrainTickets.some(({ Status }) => inProgress.includes(Number(Status))),
  reloadMs: 3000,
  cancel: ({ Id: orderId = '' }, service) => service.cancelTrain({ orderId }),
  question: { text: '是否确认取消车票预订', yes: '取消订单', no: '继续预订' },
  isCompany: true,
  originalText: '原始车票信息',

  /** Never back into the booking that led here: who has just ordered finds his orders behind this one. */
  leaveFor(url, { fromRoute = '', tabId }) {
    if (url.includes('book') || String(fromRoute).includes('book')) return { path: '' };
    const isOrdered = tabId !== undefined; // told after an order only
    const isBack = /train-(search|list)/.test(url) || (isOrdered && url === '/');
    const query = { tabId: ProductItemType.train, isBackHome: true };
    return isBack ? { path: 'tmc-order-list', query } : undefined;
  },
};
