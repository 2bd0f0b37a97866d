import { Component, forwardRef } from '@angular/core';
import { OrderItemBase } from '~/orders/list/order-item/order-item.base';
import { OtherBlocksComponent } from '~/orders/list/order-item/other-blocks.component';
import { TicketBlocksComponent } from '~/orders/list/order-item/ticket-blocks.component';
import { CarItemDfComponent } from './car-item-df.component';

@Component({
  selector: 'app-order-item',
  imports: [CarItemDfComponent, OtherBlocksComponent, TicketBlocksComponent],
  template: `
    <app-ticket-blocks />
    <app-car-item-df [order]="order()" />
    <app-other-blocks />
  `,
  providers: [{ provide: OrderItemBase, useExisting: forwardRef(() => TmcOrderItemComponent) }],
})
export class TmcOrderItemComponent extends OrderItemBase {}
