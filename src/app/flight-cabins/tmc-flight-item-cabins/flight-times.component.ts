import { Component, input } from '@angular/core';
import type { FlightSegment } from '~/flight/model/flight-records';

/** Where and when a flight starts and lands, side by side. */
@Component({
  selector: 'app-flight-times',
  template: `
    @let times = flight();
    <div class="ui-flight-legs">
      <b class="ui-time">{{ times.TakeoffShortTime }}</b>
      <i class="ui-sub">{{ times.FlyTimeName }}</i>
      <b class="ui-time">{{ times.ArrivalShortTime }}</b>
      <span class="ui-sub">{{ airport(times.FromAirportName, times.FromTerminal) }}</span>
      <div class="ui-route">{{ times.IsStop ? '经停' : '直飞' }}</div>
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

  protected airport(name = '', terminal?: string): string {
    return name + (terminal ? `(${terminal})` : '');
  }
}
