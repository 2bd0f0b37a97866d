import { isStayEnded } from '~/core/orders/order-rules';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { OrderService } from '~/core/orders/order.service';
import { ProductItemType } from '~/core/records/enums';
import type { OrderEntity, OrderHotelEntity } from '~/core/records/orders';
import type { OrderDetailProfile } from '../base/order-detail.base';

/** The hotel orders of company users, the last room first. */
export const companyHotels: OrderDetailProfile<OrderHotelEntity> = {
  service: OrderService,
  tabs: ({ OrderHotels = [] }) => [...OrderHotels].reverse(),
  isCompany: true,
  cancel,
  isEnded: isStayEnded,

  /** Never back into the booking that led here. */
  leaveFor: (url) =>
    url.includes('book')
      ? { path: 'tmc-order-list', query: { tabId: ProductItemType.hotel, backRoute: '' } }
      : undefined,
};

/** Each room is a stay of its own. */
async function cancel(
  { Id: OrderId = '' }: OrderEntity,
  service: OrderServiceBase,
  rooms: readonly OrderHotelEntity[],
): Promise<void> {
  const Channel = await service.getChannel();
  for (const { Id: orderHotelId = '' } of rooms)
    await service.abolishHotelOrder({ OrderId, Channel, orderHotelId });
}
