import { Component, inject } from '@angular/core';
import { HotelActionsComponent } from './hotel-actions.component';
import { OrderBlockComponent } from './order-block.component';
import { OrderItemBase } from './order-item.base';

/** Several rooms of one stay are one hotel: the first speaks for all. */
@Component({
  selector: 'app-hotel-block',
  imports: [HotelActionsComponent, OrderBlockComponent],
  templateUrl: './hotel-block.component.html',
})
export class HotelBlockComponent {
  protected readonly card = inject(OrderItemBase);
  protected readonly colon = this.card.isSkin ? ' ' : ':';
}
