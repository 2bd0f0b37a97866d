import { Component, inject } from '@angular/core';
import { HotelActionsComponent } from './hotel-actions.component';
import { OrderBlockComponent } from './order-block.component';
import { OrderItemBase } from './order-item.base';

/** Every room is a stay of its own, which can be cancelled without the others. */
@Component({
  selector: 'app-hotel-block',
  imports: [HotelActionsComponent, OrderBlockComponent],
  templateUrl: './hotel-block.component.html',
})
export class HotelBlockComponent {
  protected readonly card = inject(OrderItemBase);
  protected readonly colon = this.card.isSkin ? ' ' : ':';
}
