import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { FlightSegment } from '~/flight/model/flight-records';
import { FlightPricePipe } from '~/flight-list/flight-price.pipe';
import { hasPrice, isDirect, shortAirportName, stopCityOf } from '~/flight-list/flight-texts';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** One flight of a company's list. The list handles the tap. */
@Component({
  selector: 'app-flight-segment-item',
  imports: [FlightPricePipe, LazyLoadDirective],
  templateUrl: './flight-segment-item.component.html',
  styleUrl: './flight-segment-item.component.css',
  host: { class: 'ui-card ui-flight' },
})
export class FlightSegmentItemComponent {
  readonly segment = input.required<FlightSegment>();
  /** It stands on top of the list. */
  readonly isRecomendSegment = input(false, { transform: booleanAttribute });

  protected readonly isDirect = computed(() => isDirect(this.segment()));
  protected readonly flyTime = computed(() =>
    this.isDirect() ? '' : this.segment().FlyTimeName?.replace('h', '时').replace('m', '分'),
  );
  protected readonly stopCityOf = stopCityOf;
  protected readonly shortAirportName = shortAirportName;
  protected readonly hasPrice = hasPrice;
}
