import { Component, inject } from '@angular/core';
import { OrderBlockComponent } from './order-block.component';
import { OrderItemBase } from './order-item.base';
import { TicketActionsComponent } from './ticket-actions.component';

@Component({
  selector: 'app-flight-block',
  imports: [OrderBlockComponent, TicketActionsComponent],
  templateUrl: './flight-block.component.html',
})
export class FlightBlockComponent {
  protected readonly card = inject(OrderItemBase);
  protected readonly colon = this.card.isSkin ? ' ' : '：';
}
