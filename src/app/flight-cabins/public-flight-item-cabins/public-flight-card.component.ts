/*
 * Shows the departure day above the flight, then its facts. A flight with IsTransfer gets the
 * transfer view, any other the plain times. The date is cut from the first ten characters of
 * TakeoffTime, so that text has to begin with a date of just that length.
 */
import { Component, inject, input } from '@angular/core';
import type { FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightTransferComponent } from '~/flight-cabins/public-flight-transfer/public-flight-transfer.component';
import { FlightFactsComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-facts.component';
import { FlightTimesComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-times.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';

/** The flight whose fares are shown below. */
@Component({
  selector: 'app-public-flight-card',
  imports: [FlightFactsComponent, FlightTimesComponent, PublicFlightTransferComponent],
  template: `
    @let own = flight();
    <div class="ui-dateline">
      <b class="ui-num">{{ own.TakeoffTime.slice(0, 10) }}</b>
      <span>{{ calendar.getDescOfDate(own.TakeoffTime) }}</span>
    </div>
    @if (own.IsTransfer) {
      <app-public-flight-transfer [flight]="own" />
    } @else {
      <app-flight-times [flight]="own" />
    }
    <app-flight-facts [flight]="own" />
  `,
  host: { class: 'ui-card' },
  styles: ':host { display: block }',
})
export class PublicFlightCardComponent {
  /**
   * Required because the template reads TakeoffTime without an empty case: render the card once
   * there is a flight.
   */
  readonly flight = input.required<FlightSegment>();
  /**
   * Not private, as the template calls it.
   */
  protected readonly calendar = inject(CalendarService);
}
