import { Component, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { FlightTripComponent } from '~/widgets/trip-cards/flight-trip.component';
import type { AirportNames } from '~/widgets/trip-cards/trip-view';

@Component({
  selector: 'app-flight-trip_en',
  imports: [Ionic],
  templateUrl: './journey-card-en.html',
  styleUrl: '../../widgets/trip-cards/trip-card.css',
})
export class FlightTripEnComponent extends FlightTripComponent {
  override readonly names = input<AirportNames>('remove');

  protected override readonly texts = {
    icon: 'airplane',
    kind: 'Plane',
    date: '起飞日期：',
    isTravellerKept: false,
  };
}
