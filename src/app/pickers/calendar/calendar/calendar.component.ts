import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { CalendarBase } from './calendar-base';
import { DayComponent, DayEnComponent, DayQlvComponent } from './day.component';

/** The calendar of hotels, international flights and the flight status. */
@Component({
  selector: 'app-calendar',
  imports: [
    Ionic,
    BackButtonComponent,
    RefresherComponent,
    DayComponent,
    DayEnComponent,
    DayQlvComponent,
  ],
  templateUrl: './calendar.component.html',
  styleUrl: './calendar.component.css',
})
export class CalendarComponent extends CalendarBase {
  protected readonly isSkin = false;
}
