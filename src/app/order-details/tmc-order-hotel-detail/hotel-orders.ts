import { OrderService } from '~/core/orders/order.service';
import { ProductItemType } from '~/core/records/enums';
import type { OrderHotelEntity } from '~/core/records/orders';
import type { OrderDetailProfile } from '../base/order-detail.base';

/** The hotel orders of company users, the last room first. */
export const companyHotels: OrderDetailProfile<OrderHotelEntity> = {
  service: OrderService,
  tabs: ({ OrderHotels = [] }) => [...OrderHotels].reverse(),
  isCompany: true,

  /** Never back into the booking that led here. */
  leaveFor: (url) =>
    url.includes('book')
      ? { path: 'tmc-order-list', query: { tabId: ProductItemType.hotel, backRoute: '' } }
      : undefined,
};
