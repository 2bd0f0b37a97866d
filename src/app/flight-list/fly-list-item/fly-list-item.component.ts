import { booleanAttribute, Component, computed, input } from '@angular/core';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import { FlightPricePipe } from '~/flight-list/flight-price.pipe';
import { planeOf } from '~/flight-list/flight-texts';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** The flight that a traveller has chosen; of several segments the first. */
@Component({
  selector: 'app-fly-list-item',
  imports: [FlightMealTypePipe, FlightPricePipe, LazyLoadDirective],
  templateUrl: './fly-list-item.component.html',
})
export class FlyListItemComponent {
  readonly flightSegments = input.required<readonly FlightSegment[]>();
  /** The screen shows the fare itself; else its price stands below. */
  readonly showDetails = input(false, { transform: booleanAttribute });
  /** The chosen fare. */
  readonly flightPolicy = input<FlightPolicy>();
  readonly isAgreement = input(false, { transform: booleanAttribute });

  protected readonly flight = computed<Partial<FlightSegment>>(
    () => this.flightSegments()[0] ?? {},
  );
  protected readonly plane = computed(() => planeOf(this.flight()));
}
