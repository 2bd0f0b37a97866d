import { Component, Directive, input, output } from '@angular/core';
import type { DayModel } from './day-model';

/** The row of days around the searched one, above a list of flights or trains. */
@Directive()
export abstract class DaysCalendarBase {
  readonly langOpt = input<{ readonly calendar: string }>({ calendar: '日历' });
  readonly disabled = input(false);
  /** The end of the days that may be tapped, YYYY-MM-DD; empty for none. */
  readonly endDate = input('');
  /** Whether that end may itself be tapped ("upTo") or not ("before"). */
  readonly bound = input<'before' | 'upTo'>('before');
  readonly itemSelected = output<DayModel>();
  readonly calenderClick = output<void>();
}

@Component({ selector: 'app-days-calendar', template: '' })
export class DaysCalendarComponent extends DaysCalendarBase {}

/** The same row, its second line in the colour of the first. */
@Component({ selector: 'app-days-calendar_qlv', template: '' })
export class DaysCalendarQlvComponent extends DaysCalendarBase {}
