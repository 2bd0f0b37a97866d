/*
 * Supplies the settings of one calendar style and leaves all behaviour to CalendarBase. The
 * template and the first style sheet are the ones the rental months use; the second sheet comes
 * later, so its rules win where both are equally specific.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { CalendarBase } from './calendar-base';
import { DayComponent, DayEnComponent, DayQlvComponent } from './day.component';

/** The calendar of the product's own style: other colours, and trains sold 14 days ahead. */
@Component({
  selector: 'app-tmc-calendar_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    RefresherComponent,
    DayComponent,
    DayEnComponent,
    DayQlvComponent,
  ],
  templateUrl: './calendar.component.html',
  styleUrls: ['./calendar.component.css', './tmc-calendar-qlv.component.css'],
})
export class TmcCalendarQlvComponent extends CalendarBase {
  protected readonly isSkin = true;
  protected override readonly trainDaysAhead = 14;
}
