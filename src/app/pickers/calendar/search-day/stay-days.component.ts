import { Component, input, output } from '@angular/core';
import type { SearchDayTexts } from './search-day-base';
import {
  SearchDayComponent,
  SearchDayDfComponent,
  SearchDayQlvComponent,
} from './search-day.component';

/** The days of a stay on a search screen, with the nights between them. Either tile is tapped to change them. */
@Component({
  selector: 'app-stay-days',
  imports: [SearchDayComponent, SearchDayDfComponent, SearchDayQlvComponent],
  template: `
    <div class="ui-stay" [class.is-full]="look() === 'full'">
      @for (date of [checkInDate(), checkOutDate()]; track $index; let isCheckIn = $first) {
        @if (!isCheckIn) {
          <span class="ui-route">{{ nights() }}</span>
        }
        <button (click)="day.emit(isCheckIn)">
          @switch (look()) {
            @case ('df') {
              <app-search-day-comp-df
                [day]="date"
                [isCheckIn]="isCheckIn"
                [isCheckOut]="!isCheckIn"
                [langOpt]="langOpt()"
              />
            }
            @case ('qlv') {
              <app-search-day-comp_qlv
                [day]="date"
                [isCheckIn]="isCheckIn"
                [isCheckOut]="!isCheckIn"
              />
            }
            @case ('full') {
              <app-search-day-comp [day]="date" [isCheckIn]="isCheckIn" [isCheckOut]="!isCheckIn" />
            }
          }
        </button>
      }
    </div>
  `,
  styles: `
    @media (max-width: 359px) {
      .is-full {
        gap: 0 var(--app-space-8);
      }
    }
    :host-context(html:lang(en)) .ui-stay {
      gap: 0 var(--app-space-8);
    }
    /* Here words may take another line, so that the days share one. */
    :host-context(html:lang(en)) .is-full {
      flex-wrap: nowrap;
    }
    :host-context(html:lang(en)) .is-full > .ui-route {
      text-align: center;
      white-space: normal;
    }
  `,
})
export class StayDaysComponent {
  readonly checkInDate = input<string>();
  readonly checkOutDate = input<string>();
  /** What stands between the days; empty while one is missing. */
  readonly nights = input('');
  /** "full" shows the whole date. */
  readonly look = input<'df' | 'qlv' | 'full'>('df');
  readonly langOpt = input<SearchDayTexts>({});
  /** The day of check-in (true) or check-out is to be changed. */
  readonly day = output<boolean>();
}
