import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import type { SearchRules } from '~/flight/search/flight-search.rules';
import { FormTravellersComponent } from '~/travellers/travel-form/form-travellers.component';
import { OpenedForm } from '~/travellers/travel-form/opened-form';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { InterFlightSearchComponent } from './inter-flight-search/inter-flight-search.component';
import { TmcFlightSearchPageBase } from './tmc-flight-search.base';

addIcons({ personAddOutline });

/** The search in the product's own style, where travellers may come from a travel form. */
@Component({
  selector: 'app-tmc-flight-search_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    DomesticSearchComponent,
    FormTravellersComponent,
    InterFlightSearchComponent,
  ],
  templateUrl: './tmc-flight-search-qlv.page.html',
})
export class TmcFlightSearchQlvPage extends TmcFlightSearchPageBase {
  private readonly openedForm = new OpenedForm(this.service, FlightHotelTrainType.Flight);
  protected readonly travelFormPassengers = this.openedForm.travellers;

  protected override get rules(): SearchRules {
    return {
      asksBeforeLeaving: false,
      resetsReturnLeg: false,
      opensLockedCalendar: true,
      dropsReturnEntry: false,
      checksChosenReturn: false,
    };
  }

  /** Who is on the form is chosen here, so that none can be added elsewhere. */
  protected override async initTravellers(): Promise<void> {
    const isOnForm = !!this.travelFormId();
    this.openedForm.take();
    await super.initTravellers();
    if (isOnForm) this.service.setIsShowReselectDelActionSource(false);
    if (this.travelFormPassengers().length) this.service.setIsCanAddPassengerSource(false);
  }

  protected override checkTravellers(): Promise<boolean> {
    return this.openedForm.settle();
  }
}

export const TmcFlightSearchQlvPageModule = screenRoutes(
  TmcFlightSearchQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
