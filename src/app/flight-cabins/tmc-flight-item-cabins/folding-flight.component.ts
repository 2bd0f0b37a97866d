import { Component, inject, input, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import type { FlightSegment } from '~/flight/model/flight-records';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { FlightTimesComponent } from './flight-times.component';

addIcons({ chevronDown, chevronUp });

/**
 * The flight whose fares the product's own skin shows; a tap on its date folds the times open. Those of
 * a connecting flight are given as `legs`, what is known beyond them as further content.
 */
@Component({
  selector: 'app-folding-flight',
  imports: [Ionic, FlightTimesComponent],
  template: `
    @let own = flight();
    <button class="ui-dateline" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <b class="ui-num">{{ own.TakeoffTime.slice(0, 10) }}</b>
      <span>{{ calendar.getDescOfDate(own.TakeoffTime) }}</span>
      <span class="ui-sub">| {{ inWords(own.FlyTimeName) }}</span>
      <ion-icon aria-label="航班详情" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" />
    </button>
    <p>
      {{ own.FromCityName }} → {{ own.ToCityName }}
      @if (own.IsTransfer) {
        <span class="ui-sub">| 中转 {{ own.Transfer?.CityName }} {{ own.Transfer?.Duration }}</span>
      }
    </p>
    @if (isOpen()) {
      @if (own.IsTransfer) {
        <ng-content select="[legs]" />
      } @else {
        <app-flight-times [flight]="own" />
      }
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      width: 100%;
      min-height: var(--app-tap);
      margin-top: -12px;
      font-size: var(--app-text-m);
    }
    p {
      margin: 0 0 var(--app-space-8);
    }
  `,
  host: { class: 'ui-card' },
})
export class FoldingFlightComponent {
  protected readonly calendar = inject(CalendarService);

  readonly flight = input.required<FlightSegment>();
  readonly isOpen = model(false);

  /** "2h05m" is 2小时05分钟. */
  protected inWords(duration = ''): string {
    return duration.replace('h', '小时').replace('m', '分钟');
  }
}
