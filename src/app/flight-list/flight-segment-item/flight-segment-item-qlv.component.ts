import { booleanAttribute, Component, computed, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { add } from '~/core/helper/money';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightSegment } from '~/flight/model/flight-records';
import { hasPrice, isDirect, shortAirportName, stopCityOf } from '~/flight-list/flight-texts';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** One flight of a company's list in the product's own skin. */
@Component({
  selector: 'app-flight-segment-item_qlv',
  imports: [AmountPipe, FlightMealTypePipe, LazyLoadDirective],
  templateUrl: './flight-segment-item-qlv.component.html',
  styleUrl: './flight-segment-item.component.css',
  host: { class: 'ui-card ui-flight' },
})
export class FlightSegmentItemQlvComponent {
  readonly segment = input.required<FlightSegment>();
  /** A ticket is being changed: the tax belongs to the price. */
  readonly isExchange = input(false, { transform: booleanAttribute });

  protected readonly isDirect = computed(() => isDirect(this.segment()));
  protected readonly price = computed(() => {
    const { LowestFare, Tax } = this.segment();
    return this.isExchange() ? add(LowestFare, Tax) : LowestFare;
  });
  protected readonly stopCityOf = stopCityOf;
  protected readonly shortAirportName = shortAirportName;
  protected readonly hasPrice = hasPrice;
}
