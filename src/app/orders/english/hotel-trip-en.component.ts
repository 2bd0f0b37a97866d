import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { HotelTripComponent } from '~/widgets/trip-cards/hotel-trip.component';

@Component({
  selector: 'app-hotel-trip_en',
  imports: [Ionic],
  template: `
    @if (trip(); as trip) {
      <div class="ui-card">
        <header>
          <ion-icon name="bed" aria-hidden="true" />Hetol
          <strong>{{ trip.Status }}</strong>
        </header>
        <h3>{{ trip.Name }}</h3>
        <p>
          <b class="notranslate">{{ trip.Passenger?.Name }}</b>: {{ trip.HideCredentialsNumber }}
        </p>
        <p>
          <b class="ui-num">{{ trip.StartTime?.slice(0, 10) }}</b> 至
          <b class="ui-num">{{ trip.EndTime?.slice(0, 10) }}</b>
        </p>
        <p>
          Odd No.:<b class="ui-num">{{ trip.OrderId }}</b>
        </p>
      </div>
    }
  `,
  styleUrl: '../../widgets/trip-cards/trip-card.css',
})
export class HotelTripEnComponent extends HotelTripComponent {}
