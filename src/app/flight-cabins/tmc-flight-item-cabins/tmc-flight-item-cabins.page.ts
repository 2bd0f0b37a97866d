import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { FlyListItemComponent } from '~/flight-list/fly-list-item/fly-list-item.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { CabinTabsComponent } from './cabin-tabs.component';
import { FlightFactsComponent } from './flight-facts.component';
import { FlightFaresGuard } from '~/flight/search/flight-step.guards';
import { TmcFlightItemCabinsBase } from './tmc-flight-item-cabins.base';

@Component({
  selector: 'app-tmc-flight-item-cabins',
  imports: [
    Ionic,
    BackButtonComponent,
    CabinRowComponent,
    CabinTabsComponent,
    FlightFactsComponent,
    FlyListItemComponent,
    OrComponent,
    TmcFlightTransferComponent,
  ],
  templateUrl: './tmc-flight-item-cabins.page.html',
})
export class TmcFlightItemCabinsPage extends TmcFlightItemCabinsBase {}

export const TmcFlightItemCabinsPageModule = screenRoutes(
  TmcFlightItemCabinsPage,
  StyleRouteGuard,
  FlightFaresGuard,
);
