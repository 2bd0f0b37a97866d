import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';

/** Lets a booker change who flies. */
@Injectable({ providedIn: 'root' })
export class AddTravellers {
  private readonly overlays = inject(Overlays);
  private readonly flightService = inject(TmcFlightService);

  /** Opens the picker; settles when it has closed. */
  async open(): Promise<void> {
    const { SelectFlightPassengerComponent } =
      await import('~/travellers/select-flight-passenger/select-flight-passenger.component');
    const removeitem = new Subject<PassengerBookInfo>();
    removeitem.subscribe((entry) => void this.remove(entry));
    await this.overlays.modal(SelectFlightPassengerComponent, {
      isOpenPageAsModal: true,
      forType: FlightHotelTrainType.Flight,
      bookInfos$: this.flightService.getBookInfoSource(),
      removeitem,
    });
    removeitem.complete();
  }

  private async remove(entry: PassengerBookInfo): Promise<void> {
    if (await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip()))
      await this.flightService.removePassengerBookInfo(entry, true);
  }
}
