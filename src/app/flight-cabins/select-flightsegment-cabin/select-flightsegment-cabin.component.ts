import { booleanAttribute, Component, computed, ElementRef, inject, input } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { Overlays } from '~/core/overlays';
import type { FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { TicketchangingComponent } from '~/flight-cabins/fare-rules/ticketchanging.component';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** The fares of a cheaper flight, in a modal that closes with the chosen row. */
@Component({
  selector: 'app-select-flightsegment-cabin',
  imports: [
    Ionic,
    BackButtonComponent,
    CabinRowComponent,
    FlyListItemComponent,
    TmcFlightTransferComponent,
  ],
  templateUrl: './select-flightsegment-cabin.component.html',
})
export class SelectFlightsegmentCabinComponent {
  private readonly overlays = inject(Overlays);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly policiedCabins = input.required<FlightPolicy[]>();
  readonly flightSegments = input.required<FlightSegment[]>();
  readonly isAgent = input(false, { transform: booleanAttribute });

  protected readonly first = computed(() => this.flightSegments()[0]);
  protected readonly last = computed(() => this.flightSegments().at(-1));

  protected onBookTicket(row: FlightPolicy): void {
    this.close(row);
  }

  protected readonly back = (event?: Event): void => {
    event?.stopPropagation();
    this.close();
  };

  protected async openrules({ Cabin }: FlightPolicy): Promise<void> {
    await this.overlays.popover(
      TicketchangingComponent,
      { flightFare: Cabin },
      { cssClass: 'ticket-changing', backdropDismiss: false },
    );
  }

  private close(row?: FlightPolicy): void {
    void this.element.closest('ion-modal')?.dismiss(row);
  }
}
