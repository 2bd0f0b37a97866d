import { booleanAttribute, Component, computed, input, OnInit } from '@angular/core';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { transferChange } from '~/flight/rules/transfer-change';
import { planeOf } from '~/flight-list/flight-texts';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** The legs of a connecting flight, one below the other. */
@Component({
  selector: 'app-tmc-flight-transfer',
  imports: [FlightMealTypePipe, LazyLoadDirective],
  templateUrl: './tmc-flight-transfer.component.html',
  styles: `
    small {
      color: var(--ion-color-medium);
    }
  `,
})
export class TmcFlightTransferComponent implements OnInit {
  /** A flight, or any record that holds the legs. */
  readonly flight = input<Pick<FlightSegment, 'transferSegments'>>();
  readonly isShowActions = input(false, { transform: booleanAttribute });
  readonly bookInfo = input<PassengerBookInfo>();

  protected readonly legs = computed(() => this.flight()?.transferSegments ?? []);
  protected readonly planeOf = planeOf;

  /** The legs carry the mark on to whoever gets them. */
  ngOnInit(): void {
    const legs = this.legs();
    legs.forEach((leg, i) => (leg.showRemind = transferChange(legs[i - 1], leg)));
  }
}
