import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { getBkPassengerInfo } from '~/core/company/travel-form-travellers';
import { CoreHelper } from '~/core/helper/core-helper';
import { uuid } from '~/core/helper/uuid';
import { Ionic } from '~/core/ionic';
import { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { InterHotelStayComponent } from '~/international-hotel/inter-hotel-stay/inter-hotel-stay.component';
import { AddTravellers } from '~/travellers/picker/add-travellers';
import { QlvService, type TravelCodePassenger } from '~/travellers/qlv.service';
import { FormTravellersComponent } from '~/travellers/travel-form/form-travellers.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import type { HotelEntry } from '../model/hotel-records';
import { HotelStayComponent } from '../search/hotel-stay.component';
import { TmcHotelSearchBase } from './tmc-hotel-search.base';

addIcons({ personAddOutline });

/** The search in the product's own style, where travellers may come from a travel form. */
@Component({
  selector: 'app-tmc-hotel-search_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    FormTravellersComponent,
    HotelStayComponent,
    InterHotelStayComponent,
  ],
  templateUrl: './tmc-hotel-search-qlv.page.html',
})
export class TmcHotelSearchQlvPage extends TmcHotelSearchBase {
  private readonly qlvService = inject(QlvService);
  private readonly addTravellers = inject(AddTravellers);

  /** Missing while the booking is on no travel form, or on one whose travellers are not known. */
  protected readonly travelFormPassengers = signal<TravelCodePassenger[] | undefined>(undefined);
  protected readonly interSelectedPassengers = toSignal(
    this.internationalHotelService.getBookInfoSource(),
    { requireSync: true },
  );

  /** Shows the guest abroad, for there is one at most. */
  protected async onOpenSelectedPassengers(): Promise<void> {
    await this.addTravellers.review(FlightHotelTrainType.HotelInternational);
  }

  /** The form's travellers are chosen here, so that none can be added elsewhere. */
  protected override async initTravellers(): Promise<void> {
    const travelFormId = this.service
      .getBookInfos()
      .map(({ passenger }) => passenger.travelFormId)
      .find(Boolean);
    const found = travelFormId
      ? this.qlvService.getTravelFormPassengers(travelFormId, FlightHotelTrainType.Hotel)
      : [];
    const isShown = this.travelFormPassengers()?.some((one) => one.travelFormId === travelFormId);
    if (!found.length) this.travelFormPassengers.set(undefined);
    else if (!isShown) this.travelFormPassengers.set(found);
    if (found.length) this.service.setIsCanAddPassengerSource(false);
    else await super.initTravellers();
  }

  protected override async checkTravellers(): Promise<boolean> {
    const travellers = this.travelFormPassengers();
    if (!travellers) return true;
    const chosen = travellers.filter(({ isSelected }) => isSelected);
    if (!chosen.length) {
      void CoreHelper.alert('请选择出差人');
      return false;
    }
    this.service.setBookInfosSource(chosen.map((one) => this.bookInfoOf(one)));
    return true;
  }

  /** Here the list itself tells what is not to be had. */
  protected override isLongStay(): boolean {
    return false;
  }

  /** Who is in the booking keeps the room chosen for him. */
  private bookInfoOf(traveller: TravelCodePassenger): HotelEntry {
    const { travelFormId: TravelFormId, travelNumber: TravelNumber, Number } = traveller;
    const known = this.service
      .getBookInfos()
      .find(
        ({ passenger }) => passenger.Number === Number && passenger.travelFormId === TravelFormId,
      );
    return (
      known ?? { ...getBkPassengerInfo({ TravelFormId, TravelNumber }, traveller)!, id: uuid() }
    );
  }
}

export const TmcHotelSearchQlvPageModule = screenRoutes(
  TmcHotelSearchQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
