import { Component, computed, forwardRef } from '@angular/core';
import { orderStatusTextEn } from '~/core/orders/order-status';
import { HotelPaymentType } from '~/core/records/order-enums';
import type { HotelView } from '~/orders/list/order-card-records';
import { HotelActionsComponent } from '~/orders/list/order-item/hotel-actions.component';
import { OrderItemBase } from '~/orders/list/order-item/order-item.base';
import { TicketActionsComponent } from '~/orders/list/order-item/ticket-actions.component';
import { CarItemEnComponent } from './car-item-en.component';
import { OrderHeadEnComponent } from './order-head-en.component';

/** An order as rows of labels and values. */
@Component({
  selector: 'app-order-item_en',
  imports: [
    CarItemEnComponent,
    HotelActionsComponent,
    OrderHeadEnComponent,
    TicketActionsComponent,
  ],
  templateUrl: './order-item-en.component.html',
  styleUrl: './order-item-en.component.css',
  providers: [{ provide: OrderItemBase, useExisting: forwardRef(() => OrderItemEnComponent) }],
})
export class OrderItemEnComponent extends OrderItemBase {
  override readonly texts = {
    refund: 'Refund',
    refundAsked: 'Refund requested',
    exchange: 'Change',
    exchangeAsked: 'Change requested',
    abolish: 'Cancel ticket',
    abolishStay: 'Cancel',
  };
  protected readonly ticketStatus = computed(() =>
    orderStatusTextEn(this.order().statusName, 'ticket'),
  );
  protected readonly hotelStatus = computed(() =>
    orderStatusTextEn(this.order().statusName, 'hotel'),
  );

  protected paymentOf({ payment }: HotelView): string {
    if (payment === HotelPaymentType.SelfPay) return '(Pay at hote)';
    return payment === HotelPaymentType.Prepay ? '(Prepay)' : '';
  }
}
