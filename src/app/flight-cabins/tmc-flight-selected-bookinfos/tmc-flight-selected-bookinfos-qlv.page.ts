import { Component } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { ChosenFlightsGuard } from '~/flight/search/flight-step.guards';
import { ChosenFlightComponent } from '~/flight-cabins/selected-flights/chosen-flight.component';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcFlightSelectedBookinfosBase } from './tmc-flight-selected-bookinfos.base';

/** The product's own look. */
@Component({
  selector: 'app-tmc-flight-selected-bookinfos_qlv',
  imports: [
    AmountPipe,
    Ionic,
    BackButtonComponent,
    ChosenFlightComponent,
    FlyListItemComponent,
    HiddenNumberPipe,
    TmcFlightTransferComponent,
  ],
  templateUrl: './tmc-flight-selected-bookinfos.page.html',
  styleUrl: '../selected-flights/selected-flights.css',
})
export class TmcFlightSelectedBookinfosQlvPage extends TmcFlightSelectedBookinfosBase {
  protected override readonly mindsSameMinute = true;
}

export const TmcFlightSelectedBookinfosQlvPageModule = screenRoutes(
  TmcFlightSelectedBookinfosQlvPage,
  StyleRouteGuard,
  ChosenFlightsGuard,
);
