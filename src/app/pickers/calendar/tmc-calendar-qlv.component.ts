import { Component } from '@angular/core';
import { CalendarBase } from './calendar-base';

/**
 * The calendar of flights and trains. Opened with
 * `overlays.modal<TmcCalendarQlvComponent, DayModel[]>(TmcCalendarQlvComponent, options)`.
 */
@Component({ selector: 'app-tmc-calendar_qlv', template: '' })
export class TmcCalendarQlvComponent extends CalendarBase {}
