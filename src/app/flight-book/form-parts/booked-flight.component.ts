import { Component, computed, inject, input, output } from '@angular/core';
import { FlightFareType } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { legsOf } from '~/flight-book/rules/chosen-flight';
import { journeyTime } from '~/flight-cabins/fare-booking/journey-time';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { CalendarService } from '~/pickers/calendar/calendar.service';

/** The flight that a traveller has chosen, in the default look. */
@Component({
  selector: 'app-booked-flight',
  imports: [FlyListItemComponent],
  templateUrl: './booked-flight.component.html',
  styles: `
    .transfer {
      width: 100%;
      margin: 10px 0;
      padding: 0;
      color: inherit;
      line-height: 1.3;
      text-align: left;
    }
    .transfer .ui-link {
      text-align: center;
    }
  `,
})
export class BookedFlightComponent {
  private readonly calendarService = inject(CalendarService);

  readonly traveller = input.required<PassengerBookInfo>();
  /** The legs of the connecting flight are wanted. */
  readonly transfer = output();

  protected readonly agreement = FlightFareType.Agreement;
  protected readonly legs = computed(() => legsOf(this.traveller()));
  protected readonly first = computed(() => this.legs()[0]!);
  protected readonly last = computed(() => this.legs().at(-1)!);
  protected readonly time = computed(() => journeyTime(this.legs()));
  protected readonly day = computed(() =>
    this.calendarService.generateDayModelByDate(this.first().TakeoffTime),
  );
}
