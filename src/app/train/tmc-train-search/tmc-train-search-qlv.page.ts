import { Component, computed } from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { FlightHotelTrainType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayQlvComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { FormTravellersComponent } from '~/travellers/travel-form/form-travellers.component';
import { OpenedForm } from '~/travellers/travel-form/opened-form';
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
  private readonly openedForm = new OpenedForm(this.service, FlightHotelTrainType.Train);

  protected override readonly isDayFixedOnLastDay = false;
  protected readonly travelFormPassengers = this.openedForm.travellers;
  /** Who is on the form is chosen here; a form without anybody leaves the usual way. */
  protected readonly canChooseTravellers = computed(() =>
    this.openedForm.isForAnybody()
      ? !this.isSelf()
      : this.canAddPassengers() && !this.travelFormPassengers().length,
  );

  /** The day of a form is known already. */
  protected override async open(query: Params, isNew: boolean): Promise<void> {
    const isOnForm = this.bookInfos().some(({ passenger }) => passenger.travelFormId);
    this.openedForm.take();
    await super.open(query, isNew && (!isOnForm || !!this.changing()));
  }

  protected override checkTravellers(): Promise<boolean> {
    return this.openedForm.settle();
  }
}

export const TmcTrainSearchQlvPageModule = screenRoutes(
  TmcTrainSearchQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
