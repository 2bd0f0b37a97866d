import { inject, Injectable } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import type { FlightHotelTrainType } from '~/core/records/enums';
import type { Removals } from '~/booking/traveller-entry';
import { ProductTravellers, type TravellerList } from './traveller-products';

/** Shows the travellers over a screen of a product, and removes whom the user does not want any more. */
@Injectable({ providedIn: 'root' })
export class AddTravellers {
  private readonly overlays = inject(Overlays);
  private readonly products = inject(ProductTravellers);

  /** Lets the user add some. Settles when the picker has closed. */
  async open(forType: FlightHotelTrainType): Promise<void> {
    const { travellers } = await this.products.get(forType);
    const { SelectFlightPassengerComponent } =
      await import('../select-flight-passenger/select-flight-passenger.component');
    await this.overlays.modal(SelectFlightPassengerComponent, {
      isOpenPageAsModal: true,
      forType,
      bookInfos$: travellers.getBookInfoSource(),
      removeitem: removalsFrom(travellers),
    });
  }

  /** Shows who has been chosen; with nobody left, others can be. Settles when all has closed. */
  async review(forType: FlightHotelTrainType): Promise<void> {
    const { travellers } = await this.products.get(forType);
    const { SelectedPassengersComponent } =
      await import('../selected-passengers/selected-passengers.component');
    const addsSome = await this.overlays.modal<unknown, true>(SelectedPassengersComponent, {
      bookInfos$: travellers.getBookInfoSource(),
      removeitem: removalsFrom(travellers),
    });
    if (addsSome) await this.open(forType);
  }
}

const removalsFrom = (travellers: TravellerList): Removals => ({
  next: async ({ id }) => {
    const entry = travellers.getBookInfos().find((one) => one.id === id);
    if (entry && (await CoreHelper.ask(LanguageHelper.getConfirmDeleteTip())))
      await travellers.remove(entry);
  },
});
