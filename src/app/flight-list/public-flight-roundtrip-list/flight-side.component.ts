import { Component, inject, input, output } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { FlightSegment } from '~/flight/model/flight-records';
import { FlightPricePipe } from '~/flight-list/flight-price.pipe';
import { PublicFlightSegmentItemComponent } from '~/flight-list/flight-segment-item/public-flight-segment-item.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { DaysCalendarComponent } from '~/pickers/calendar/days-calendar/days-calendar.component';
import { ClickDoActionComponent } from '~/widgets/click-do-action/click-do-action.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import type { FlightSide } from './flight-side';

/** One of the two lists; the one that is not in use shows times and prices alone. */
@Component({
  selector: 'app-flight-side',
  imports: [
    AmountPipe,
    Ionic,
    ClickDoActionComponent,
    DaysCalendarComponent,
    FlightPricePipe,
    OrComponent,
    PublicFlightSegmentItemComponent,
  ],
  templateUrl: './flight-side.component.html',
  styleUrl: './flight-side.component.css',
  host: { '[class.active]': 'isActive()' },
})
export class FlightSideComponent {
  readonly side = input.required<FlightSide>();
  readonly isActive = input(false);

  /** Another day is wanted, YYYY-MM-DD. */
  readonly day = output<string>();
  readonly calenderClick = output<void>();
  /** A flight has been tapped. */
  readonly picked = output<FlightSegment>();

  protected readonly calendar = inject(CalendarService);
  protected readonly waiting = Array<undefined>(6).fill(undefined);
}
