import { Component, computed, input } from '@angular/core';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightSegment } from '~/flight/model/flight-records';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { transferReminders } from './transfer-reminders';

/** The legs of a connecting flight, with a warning where the next one leaves from elsewhere. */
@Component({
  selector: 'app-public-flight-transfer',
  imports: [FlightMealTypePipe, LazyLoadDirective],
  templateUrl: './public-flight-transfer.component.html',
  styleUrl: './public-flight-transfer.component.css',
})
export class PublicFlightTransferComponent {
  /** A flight, or any record that holds the legs to show. */
  readonly flight = input<Pick<FlightSegment, 'transferSegments'>>();

  protected readonly legs = computed(() => this.flight()?.transferSegments ?? []);
  protected readonly reminders = computed(() => transferReminders(this.legs()));

  protected stopsOf({ StopCities, StopCity }: FlightSegment): { name: string; stay: string }[] {
    if (StopCities?.length) {
      return StopCities.map(({ CityName, StayTime }) => ({
        name: CityName ?? '',
        stay: StayTime ?? '',
      }));
    }
    const name = typeof StopCity === 'string' ? StopCity : StopCity?.CityName;
    return name ? [{ name, stay: '' }] : [];
  }
}
