import { Component, computed, inject, input, output, signal } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { fareOf, legsOf } from '~/flight-book/rules/chosen-flight';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import type { BookLook } from '~/booking/parts/book-look';

/** The flights of a traveller, a card for each, in the English layout and the product's own style. */
@Component({
  selector: 'app-segment-cards',
  imports: [AmountPipe, FlightMealTypePipe, Ionic, LazyLoadDirective],
  templateUrl: './segment-cards.component.html',
  styleUrl: './segment-cards.component.css',
})
export class SegmentCardsComponent {
  private readonly calendarService = inject(CalendarService);

  readonly traveller = input.required<PassengerBookInfo>();
  readonly look = input<BookLook>('en');
  readonly hasInsurance = input(false);
  /** The legs of the connecting flight are wanted. */
  readonly transfer = output();
  /** The rules for refunds and changes are. */
  readonly rules = output();

  protected readonly segments = computed(() => legsOf(this.traveller()));
  protected readonly fare = computed(() => fareOf(this.traveller()));
  /** The product's own style shows the details when they are asked for. */
  protected readonly isFlightNumDetail = signal(false);

  protected isHasAgreement({ Cabins = [] }: FlightSegment): boolean {
    return Cabins.some(({ IsAgreement }) => IsAgreement);
  }

  protected weekdayOf({ TakeoffTime }: FlightSegment): string {
    return this.calendarService.generateDayModelByDate(TakeoffTime).dayOfWeekName;
  }
}
