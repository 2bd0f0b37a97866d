import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { InterHotelStayComponent } from '~/international-hotel/inter-hotel-stay/inter-hotel-stay.component';
import { AddTravellers } from '~/travellers/picker/add-travellers';
import { FormTravellersComponent } from '~/travellers/travel-form/form-travellers.component';
import { OpenedForm } from '~/travellers/travel-form/opened-form';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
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
  private readonly addTravellers = inject(AddTravellers);

  private readonly openedForm = new OpenedForm(this.service, FlightHotelTrainType.Hotel);
  protected readonly travelFormPassengers = this.openedForm.travellers;
  protected readonly interSelectedPassengers = toSignal(
    this.internationalHotelService.getBookInfoSource(),
    { requireSync: true },
  );

  /** Shows the guest abroad, for there is one at most. */
  protected async onOpenSelectedPassengers(): Promise<void> {
    await this.addTravellers.review(FlightHotelTrainType.HotelInternational);
  }

  /** Who is on the form is chosen here, so that none can be added elsewhere. */
  protected override async initTravellers(): Promise<void> {
    this.openedForm.take();
    if (this.travelFormPassengers().length) this.service.setIsCanAddPassengerSource(false);
    else if (this.openedForm.isForAnybody())
      this.service.setIsCanAddPassengerSource(!this.isSelf());
    else await super.initTravellers();
  }

  /** The guest abroad is chosen by himself: a form without anybody does not keep him from his search. */
  protected override async checkTravellers(): Promise<boolean> {
    if (this.isDomestic() || !this.openedForm.isForAnybody()) return this.openedForm.settle();
    const abroad = this.internationalHotelService;
    await abroad.initSelfBookTypeBookInfos();
    abroad.setBookInfos(this.openedForm.onForm(abroad.getBookInfos()));
    return true;
  }

  /** Here the list itself tells what is not to be had. */
  protected override isLongStay(): boolean {
    return false;
  }
}

export const TmcHotelSearchQlvPageModule = screenRoutes(
  TmcHotelSearchQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
