/*
 * Shows a hotel stay as a card of its own, without the insurance events of the journey cards, and
 * draws nothing while there is no trip.
 */
import { Component, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { type TripEntity, tripState } from '~/core/records/trip';

@Component({
  selector: 'app-hotel-trip',
  imports: [Ionic],
  template: `
    @if (trip(); as trip) {
      <div class="ui-card">
        <header>
          <ion-icon name="bed" aria-hidden="true" />酒店
          <strong [class]="stateOf(trip)">{{ trip.Status }}</strong>
        </header>
        <h3>{{ trip.Name }}</h3>
        <p>
          日期：<b class="ui-num"
            >{{ trip.StartTime?.slice(0, 10) }}~{{ trip.EndTime?.slice(0, 10) }}</b
          >
        </p>
        <p>
          <b class="notranslate">{{ trip.Passenger?.Name }}</b>: {{ trip.HideCredentialsNumber }}
        </p>
        <p>
          订单编号：<b class="ui-num">{{ trip.OrderId }}</b>
        </p>
      </div>
    }
  `,
  styleUrl: './trip-card.css',
})
export class HotelTripComponent {
  /**
   * Of each time only the first ten characters show, so 2024-03-09T07:05:00 reads 2024-03-09.
   */
  readonly trip = input<TripEntity>();

  protected readonly stateOf = tripState;
}
