import { booleanAttribute, Component, input } from '@angular/core';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';

/** The legs of a connecting flight, one below the other. */
@Component({
  selector: 'app-tmc-flight-transfer',
  imports: [FlyListItemComponent],
  template: `
    @for (leg of flight()?.transferSegments; track $index) {
      <app-fly-list-item [flightSegments]="[leg]" showDetails />
    }
  `,
})
export class TmcFlightTransferComponent {
  /** A flight, or any record that holds the legs. */
  readonly flight = input<Pick<FlightSegment, 'transferSegments'>>();
  readonly isShowActions = input(false, { transform: booleanAttribute });
  readonly bookInfo = input<PassengerBookInfo>();
}
