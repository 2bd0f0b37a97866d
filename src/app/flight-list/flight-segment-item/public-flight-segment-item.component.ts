import { booleanAttribute, Component, computed, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { add } from '~/core/helper/money';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import { FlightFareType, FlightSegment } from '~/flight/model/flight-records';
import { hasPrice, isDirect, shortAirportName, stopCityOf } from '~/flight-list/flight-texts';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** One flight of an individual user's list. */
@Component({
  selector: 'app-flight-segment-item',
  imports: [AmountPipe, FlightMealTypePipe, LazyLoadDirective],
  templateUrl: './public-flight-segment-item.component.html',
  styleUrl: './flight-segment-item.component.css',
  host: { class: 'ui-card ui-flight', '[class.is-narrow]': 'isNarrow()' },
})
export class PublicFlightSegmentItemComponent {
  readonly segment = input.required<FlightSegment>();
  /** A ticket is being changed: the tax belongs to the price. */
  readonly isExchange = input(false, { transform: booleanAttribute });
  /** Two lists share the screen: the price stands below the times. */
  readonly isNarrow = input(false, { transform: booleanAttribute });

  protected readonly isDirect = computed(() => isDirect(this.segment()));
  protected readonly price = computed(() => add(this.segment().LowestFare, this.segment().Tax));
  protected readonly agreement = FlightFareType.Agreement;
  protected readonly stopCityOf = stopCityOf;
  protected readonly shortAirportName = shortAirportName;
  protected readonly hasPrice = hasPrice;
}
