import { Component, computed, input } from '@angular/core';
import type { FlightSegment } from '~/flight/model/flight-records';
import { stopCityOf } from '~/flight-list/flight-texts';

/** Where and when a flight starts and lands, side by side. */
@Component({
  selector: 'app-flight-times',
  template: `
    @let times = flight();
    <div class="ui-flight-legs">
      <b class="ui-time">{{ times.TakeoffShortTime }}</b>
      <i class="ui-sub">{{ times.FlyTimeName }}</i>
      <b class="ui-time">
        {{ times.ArrivalShortTime }}
        @if (times.AddOneDayTip) {
          <sup>{{ times.AddOneDayTip }}</sup>
        }
      </b>
      <span class="ui-sub">{{ airport(times.FromAirportName, times.FromTerminal) }}</span>
      <div class="ui-route">{{ way() }}</div>
      <span class="ui-sub">{{ airport(times.ToAirportName, times.ToTerminal) }}</span>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--app-space-8) 0;
    }
  `,
})
export class FlightTimesComponent {
  readonly flight = input.required<FlightSegment>();

  protected readonly way = computed(() => {
    const { IsStop, IsTransfer, Transfer } = this.flight();
    if (IsTransfer) return `中转·${Transfer?.CityName ?? ''}`;
    return IsStop ? `经停·${stopCityOf(this.flight())}` : '直飞';
  });

  protected airport(name = '', terminal?: string): string {
    return name + (terminal ? `(${terminal})` : '');
  }
}
