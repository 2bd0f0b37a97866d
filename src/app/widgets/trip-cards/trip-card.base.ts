import { booleanAttribute, computed, Directive, inject, input, output } from '@angular/core';
import { type TripEntity, tripState } from '~/core/records/trip';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { dateWithWord, timeOfDay, unpaidInsurance } from './trip-view';

export type TripInsurance = NonNullable<TripEntity['InsuranceProducts']>[number];

/** The user wants to buy an insurance for a trip. */
export interface InsuranceWish {
  p: TripInsurance;
  trip: TripEntity;
  evt: Event;
}

/** The user wants to pay an insurance that he has booked. */
export interface InsurancePayment {
  evt: Event;
  key?: string;
  /** The order's number. */
  tradeNo: string;
}

/** The card of a journey: it shows, and tells what the user taps; the screen around it acts. */
@Directive()
export abstract class JourneyCard {
  readonly trip = input<TripEntity>();
  /** Offers the insurances that come with the trip. */
  readonly isShowInsurance = input(false, { transform: booleanAttribute });
  readonly showInsuranceEvt = output<InsuranceWish>();
  readonly payInsuranceEvt = output<InsurancePayment>();

  private readonly calendarService = inject(CalendarService);

  protected readonly stateOf = tripState;
  protected readonly startTime = computed(() => timeOfDay(this.trip()?.StartTime));
  protected readonly endTime = computed(() => timeOfDay(this.trip()?.EndTime));
  protected readonly date = computed(() =>
    dateWithWord(this.trip()?.StartTime, (date) => this.calendarService.getDescOfDate(date)),
  );
  protected readonly unpaid = computed(() => {
    const trip = this.trip();
    return trip && unpaidInsurance(trip);
  });

  protected buy(evt: Event, p: TripInsurance): void {
    evt.stopPropagation(); // a tap on the card itself opens the order
    const trip = this.trip();
    if (trip) this.showInsuranceEvt.emit({ p, trip, evt });
  }

  protected pay(evt: Event, key?: string): void {
    evt.stopPropagation();
    this.payInsuranceEvt.emit({ evt, key, tradeNo: this.trip()?.OrderId ?? '' });
  }
}
