import { Component, inject } from '@angular/core';
import { OrderBlockComponent } from './order-block.component';
import { OrderItemBase } from './order-item.base';
import { TicketActionsComponent } from './ticket-actions.component';

@Component({
  selector: 'app-train-block',
  imports: [OrderBlockComponent, TicketActionsComponent],
  templateUrl: './train-block.component.html',
})
export class TrainBlockComponent {
  protected readonly card = inject(OrderItemBase);
  protected readonly colon = this.card.isSkin ? ' ' : ':';
}
