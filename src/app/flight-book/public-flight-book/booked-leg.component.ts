import { Component, computed, inject, input, output } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { TripType } from '~/core/records/enums';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import { FlightFareType } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { fareOf, legsOf } from '../rules/chosen-flight';

/** A chosen flight of an individual user: a journey without a change of planes, or all its flights. */
@Component({
  selector: 'app-booked-leg',
  imports: [AmountPipe, FlightMealTypePipe, LazyLoadDirective],
  templateUrl: './booked-leg.component.html',
  styles: `
    .ui-dateline {
      gap: 2px 6px;
    }
    /* The cities may take two lines; longer words send the link to the next one. */
    .ui-dateline > :nth-child(4) {
      flex: 1;
      min-width: min-content;
      overflow-wrap: normal;
      white-space: normal;
      word-break: keep-all;
    }
    .ui-dateline > .ui-link {
      margin-block: -12px; /* its height for the finger takes no room */
    }
    .ui-flight-legs + .ui-flight-line ~ .ui-flight-legs {
      margin-top: var(--app-space-12);
    }
    .ui-link {
      min-height: var(--app-tap);
      padding: 0;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-8);
      margin: var(--app-space-8) 0 0;
    }
  `,
})
export class BookedLegComponent {
  private readonly calendarService = inject(CalendarService);

  readonly leg = input.required<PassengerBookInfo>();
  /** The product's own style names the airline by its full name, and its flight beside it. */
  readonly isSkin = input(false);
  readonly hasInsurance = input(false);
  /** The legs of the connecting flight are wanted. */
  readonly transfer = output();
  /** The rules for refunds and changes are. */
  readonly rules = output();

  protected readonly flight = computed(() => this.leg().bookInfo!.flightSegments[0]!);
  protected readonly segments = computed(() => legsOf(this.leg()));
  protected readonly last = computed(() => this.segments().at(-1)!);
  protected readonly fare = computed(() => fareOf(this.leg()));
  protected readonly isBack = computed(() => this.leg().bookInfo?.tripType === TripType.returnTrip);
  protected readonly isAgreement = computed(() => {
    const { FareType, IsAgreement } = this.fare() ?? {};
    return IsAgreement || FareType === FlightFareType.Agreement;
  });
  protected readonly day = computed(() =>
    this.calendarService.getDescOfDate(this.flight().TakeoffTime.slice(0, 10)),
  );
}
