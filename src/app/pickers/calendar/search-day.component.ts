import { Component, Directive, input } from '@angular/core';
import type { DayModel } from './day-model';

/** Shows a chosen date on a search screen, which handles its taps. */
@Directive()
export abstract class SearchDayBase {
  /** A day, or its text. */
  readonly day = input<DayModel | string>();
  /** Only greys it. */
  readonly disabled = input(false);
  readonly isCheckIn = input(false);
  readonly isCheckOut = input(false);
  readonly langOpt = input({ checkin: '入住', checkout: '离店', night: '晚', isShowDayDesc: true });
}

@Component({ selector: 'app-search-day-comp', template: '' })
export class SearchDayComponent extends SearchDayBase {}

/** Month, day and weekday. */
@Component({ selector: 'app-search-day-comp', template: '' })
export class SearchDayWeekComponent extends SearchDayBase {}

/** Month and day, and the description in a second line. */
@Component({ selector: 'app-search-day-comp_qlv', template: '' })
export class SearchDayQlvComponent extends SearchDayBase {}
