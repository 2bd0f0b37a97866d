import { Component, forwardRef, inject } from '@angular/core';
import { OrderItemBase } from '~/orders/list/order-item/order-item.base';
import { OtherBlocksComponent } from '~/orders/list/order-item/other-blocks.component';
import { TicketBlocksComponent } from '~/orders/list/order-item/ticket-blocks.component';
import { OrderService } from '~/core/orders/order.service';
import { OrderCarItemComponent } from './order-car-item.component';

/** Tells what a refund costs before it asks for one. */
@Component({
  selector: 'app-order-item_qlv',
  imports: [OrderCarItemComponent, OtherBlocksComponent, TicketBlocksComponent],
  template: `
    <app-ticket-blocks />
    <app-order-car-item [order]="order()" />
    <app-other-blocks />
  `,
  providers: [{ provide: OrderItemBase, useExisting: forwardRef(() => OrderItemQlvComponent) }],
})
export class OrderItemQlvComponent extends OrderItemBase {
  private readonly orderService = inject(OrderService);

  override readonly isSkin = true;
  protected override readonly refundFees = (orderFlightTicket: string) =>
    this.orderService.getFlightTicketRefundInfo({ orderFlightTicket });
}
