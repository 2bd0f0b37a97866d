import { Component, inject } from '@angular/core';
import type { HotelView } from '../order-card-records';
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

  /** Of several rooms each names its own guest. */
  protected guestsOf({ passenger }: HotelView): string {
    const { hotels, passengers } = this.card.order();
    return (hotels.length > 1 && passenger) || passengers.join('、');
  }
}
