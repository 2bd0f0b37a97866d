import { Directive } from '@angular/core';
import { isStayEnded } from '~/core/orders/order-rules';
import { PublicOrderService } from '~/core/orders/public-order.service';
import type { OrderHotelEntity } from '~/core/records/orders';
import type { OrderDetailProfile } from '../base/order-detail.base';
import { HotelOrderBase } from '../hotels/hotel-order.base';
import { staySlides } from '../price-popover/price-slide';

/** The hotel orders of individual users. */
export const individualHotels: OrderDetailProfile<OrderHotelEntity> = {
  service: PublicOrderService,
  tabs: ({ OrderHotels = [] }) => OrderHotels,
  cancel: async ({ Id: OrderId = '' }, service) =>
    service.abolishHotelOrder({
      OrderId,
      Channel: await service.getChannel(),
      orderHotelId: '', // all rooms
    }),
  isEnded: isStayEnded,
};

/** One hotel order of an individual user, in either language. */
@Directive()
export abstract class PublicHotelOrderBase extends HotelOrderBase {
  protected override async showPricePopover(): Promise<void> {
    await this.showPrices(
      staySlides(this.selectedFirst(this.tabs()), this.order()?.OrderItems ?? []),
    );
  }
}
