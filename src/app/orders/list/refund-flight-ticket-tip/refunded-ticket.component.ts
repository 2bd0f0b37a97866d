import { Component, input } from '@angular/core';
import type { FlightTicketView } from '../order-card-records';

/** Whose ticket is given back, and for which flights. */
@Component({
  selector: 'app-refunded-ticket',
  template: `
    @let given = ticket();
    <b class="notranslate">{{ given.traveller }}</b>
    @for (trip of given.trips; track $index) {
      <p>
        {{ trip.from }}—{{ trip.to }}
        <span class="ui-num">{{ trip.number }} {{ trip.date }} {{ trip.time }}</span>
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--app-space-12);
      text-align: center;
    }
    p {
      margin: 2px 0 0;
    }
  `,
})
export class RefundedTicketComponent {
  readonly ticket = input.required<FlightTicketView>();
}
