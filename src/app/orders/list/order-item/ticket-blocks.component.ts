import { Component, inject } from '@angular/core';
import { FlightBlockComponent } from './flight-block.component';
import { HotelBlockComponent } from './hotel-block.component';
import { OrderItemBase } from './order-item.base';
import { TrainBlockComponent } from './train-block.component';

/** Flights, trains and hotels, each in a block of its own. */
@Component({
  selector: 'app-ticket-blocks',
  imports: [FlightBlockComponent, HotelBlockComponent, TrainBlockComponent],
  template: `
    @let order = card.order();
    @if (order.hasFlights) {
      <app-flight-block />
    }
    @if (order.hasTrains) {
      <app-train-block />
    }
    @if (order.hotels.length) {
      <app-hotel-block />
    }
  `,
})
export class TicketBlocksComponent {
  protected readonly card = inject(OrderItemBase);
}
