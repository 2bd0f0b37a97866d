import { inject, Injectable } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import { TmcFlightService } from '~/flight/tmc-flight.service';

/** Opens the picker over a flight screen, and removes whom the user does not want any more. */
@Injectable({ providedIn: 'root' })
export class AddFlightTravellers {
  private readonly overlays = inject(Overlays);
  private readonly flightService = inject(TmcFlightService);

  /** Settles when the picker has closed. */
  async open(): Promise<void> {
    const { SelectFlightPassengerComponent } = await import('./select-flight-passenger.component');
    await this.overlays.modal(SelectFlightPassengerComponent, {
      isOpenPageAsModal: true,
      forType: FlightHotelTrainType.Flight,
      bookInfos$: this.flightService.getBookInfoSource(),
      removeitem: { next: ({ id }) => void this.remove(id) },
    });
  }

  private async remove(id: string): Promise<void> {
    const entry = this.flightService.getBookInfos().find((one) => one.id === id);
    if (entry && (await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip())))
      await this.flightService.removePassengerBookInfo(entry, true);
  }
}
