import { booleanAttribute, Component, computed, input } from '@angular/core';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** The flight that a traveller has chosen: times, airports, airline. */
@Component({
  selector: 'app-fly-list-item',
  imports: [FlightMealTypePipe, LazyLoadDirective],
  template: `
    @if (segment(); as flight) {
      <div class="ui-legs">
        <div>
          <b class="ui-time">{{ flight.TakeoffShortTime }}</b>
          <b class="ui-time">{{ flight.ArrivalShortTime }}</b>
        </div>
        <i></i>
        <div>
          <span>{{ flight.FromAirportName }}{{ flight.FromTerminal }}</span>
          <span>{{ flight.ToAirportName }}{{ flight.ToTerminal }}</span>
        </div>
        <div class="ui-sub">
          <span>
            <img [lazyLoad]="flight.AirlineSrc" alt="" />{{ flight.AirlineName }}
            {{ flight.Number }}
          </span>
          <span>机型{{ flight.FlightDynamicPlaneType }}</span>
          <span>{{ flight.Meal | flightMealType }}</span>
        </div>
      </div>
    }
  `,
})
export class FlyListItemComponent {
  readonly flightSegments = input.required<FlightSegment[]>();
  readonly showDetails = input(false, { transform: booleanAttribute });
  readonly flightPolicy = input<FlightPolicy>();
  readonly isAgreement = input(false, { transform: booleanAttribute });
  readonly langOpt = input<object>();

  protected readonly segment = computed(() => this.flightSegments()[0]);
}
