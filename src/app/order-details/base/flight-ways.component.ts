import { Component, inject, input } from '@angular/core';
import { getDate } from '~/core/helper/dates';
import type { OrderFlightTripEntity } from '~/core/records/orders';
import { CalendarService } from '~/pickers/calendar/calendar.service';

/** What happens on the way. */
export const wayText = ({ IsStop, StopCities }: OrderFlightTripEntity, isTransfer = false) => {
  if (IsStop || StopCities) return '经停';
  return isTransfer ? '中转' : '直飞';
};

/** The flights of a ticket: where they lead, then their times. */
@Component({
  selector: 'app-flight-ways',
  template: `
    @let all = trips();
    @for (trip of all; track $index) {
      <p>
        <b>{{ trip.FromCityName }}</b>—<b>{{ trip.ToCityName }}</b>
        <span class="ui-num">{{ trip.TakeoffTime?.slice(0, 10) }}</span>
        {{ weekday(trip.TakeoffTime) }}
      </p>
    }
    @for (trip of all; track $index) {
      <div class="ui-flight-legs is-alone">
        <b class="ui-time">{{ trip.TakeoffTime?.slice(11, 16) }}</b>
        <i class="ui-sub">{{ (isConnection() && trip.FlyTime) || way(trip) }}</i>
        <b class="ui-time">{{ trip.ArrivalTime?.slice(11, 16) }}</b>
        <span class="ui-sub">{{ trip.FromAirportName }}{{ trip.FromTerminal }}</span>
        <div class="ui-route">{{ trip.FlightNumber }}</div>
        <span class="ui-sub">{{ trip.ToAirportName }}{{ trip.ToTerminal }}</span>
      </div>
      @if (isConnection() && $first) {
        <span class="ui-sub transfer">中转{{ trip.ToCityName }}</span>
      }
    }
  `,
  styles: `
    p {
      display: flex;
      flex-wrap: wrap;
      gap: 6px;
      margin: 6px 0;
    }
    .transfer {
      display: block;
      margin: 8px 0;
      text-align: center;
    }
  `,
})
export class FlightWaysComponent {
  readonly trips = input.required<readonly OrderFlightTripEntity[]>();
  readonly isConnection = input(false);

  private readonly calendarService = inject(CalendarService);

  protected readonly way = (trip: OrderFlightTripEntity): string => wayText(trip);

  protected weekday(date = ''): string {
    return date && this.calendarService.getDayOfWeekNames(getDate(date).getDay());
  }
}
