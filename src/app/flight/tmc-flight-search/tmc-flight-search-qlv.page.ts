import { Component, inject, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import type { SearchRules } from '~/flight/search/flight-search.rules';
import { QlvService, TravelCodePassenger } from '~/travellers/qlv.service';
import { entriesOf } from '~/travellers/travel-form/form-entries';
import { FormTravellersComponent } from '~/travellers/travel-form/form-travellers.component';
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
  private readonly qlvService = inject(QlvService);

  /** Missing while the booking is on no travel form. */
  protected readonly travelFormPassengers = signal<TravelCodePassenger[] | undefined>(undefined);

  protected override get rules(): SearchRules {
    return {
      asksBeforeLeaving: false,
      resetsReturnLeg: false,
      opensLockedCalendar: true,
      dropsReturnEntry: false,
      checksChosenReturn: false,
    };
  }

  /** The form's travellers are chosen here, so that none can be added elsewhere. */
  protected override async initTravellers(): Promise<void> {
    const travelFormId = this.travelFormId();
    if (!travelFormId) return super.initTravellers();
    this.service.setIsShowReselectDelActionSource(false);
    this.service.setIsCanAddPassengerSource(false);
    this.travelFormPassengers.set(
      this.qlvService.getTravelFormPassengers(travelFormId, FlightHotelTrainType.Flight),
    );
    if (!this.searchFlightModel().isExchange) this.service.removeAllBookInfos();
  }

  protected override async checkTravellers(): Promise<boolean> {
    const travellers = this.travelFormPassengers();
    const bookInfos = this.service.getBookInfos();
    // A ticket is changed for those who have it.
    if (!travellers || bookInfos.some(({ exchangeInfo }) => exchangeInfo)) return true;
    const chosen = travellers.filter(({ isSelected }) => isSelected);
    if (chosen.length) {
      this.service.setBookInfosSource(entriesOf(chosen, bookInfos));
    } else void CoreHelper.alert('请选择出差人');
    return !!chosen.length;
  }
}

export const TmcFlightSearchQlvPageModule = screenRoutes(
  TmcFlightSearchQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
