import { Component, computed, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayQlvComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { QlvService, type TravelCodePassenger } from '~/travellers/qlv.service';
import { entriesOf } from '~/travellers/travel-form/form-entries';
import { FormTravellersComponent } from '~/travellers/travel-form/form-travellers.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcTrainSearchBase } from './tmc-train-search.base';

addIcons({ personAddOutline });

/** The search in the product's own style, where travellers may come from a travel form. */
@Component({
  selector: 'app-tmc-train-search_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    FormTravellersComponent,
    SearchDayQlvComponent,
    TrainSearchCardComponent,
  ],
  templateUrl: './tmc-train-search-qlv.page.html',
})
export class TmcTrainSearchQlvPage extends TmcTrainSearchBase {
  private readonly qlvService = inject(QlvService);

  protected override readonly isDayFixedOnLastDay = false;

  /** Missing while the booking is on no travel form. */
  protected readonly travelFormPassengers = signal<TravelCodePassenger[] | undefined>(undefined);
  /** Who is on the form is chosen here; a form without anybody leaves the usual way. */
  protected readonly canChooseTravellers = computed(
    () => this.canAddPassengers() && !this.travelFormPassengers()?.length,
  );

  /** The form that the search was opened for stands in the booking in place of its travellers. */
  protected override async open(query: Params, isNew: boolean): Promise<void> {
    const forms = this.bookInfos().flatMap(({ passenger }) => passenger.travelFormId || []);
    if (forms[0] && !this.changing()) {
      this.travelFormPassengers.set(
        this.qlvService.getTravelFormPassengers(forms[0], FlightHotelTrainType.Train),
      );
      this.service.removeAllBookInfos();
    }
    await super.open(query, isNew);
  }

  protected override async checkTravellers(): Promise<boolean> {
    const travellers = this.travelFormPassengers();
    if (!travellers?.length || this.changing()) return true;
    const chosen = travellers.filter(({ isSelected }) => isSelected);
    if (chosen.length) {
      this.service.setBookInfosSource(entriesOf(chosen, this.service.getBookInfos()));
    } else void CoreHelper.alert('请选择出差人');
    return !!chosen.length;
  }
}

export const TmcTrainSearchQlvPageModule = screenRoutes(
  TmcTrainSearchQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
