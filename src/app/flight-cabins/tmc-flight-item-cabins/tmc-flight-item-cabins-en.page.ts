import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { HiddenNumberPipe } from '~/core/member/hidden-number.pipe';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { FlightFactsComponent } from './flight-facts.component';
import { FlightTimesComponent } from './flight-times.component';
import { PolicyLegendComponent } from './policy-legend.component';
import { FlightFaresGuard } from '~/flight/search/flight-step.guards';
import { TmcFlightItemCabinsBase } from './tmc-flight-item-cabins.base';

addIcons({ airplaneOutline });

@Component({
  selector: 'app-tmc-flight-item-cabins_en',
  imports: [
    Ionic,
    BackButtonComponent,
    CabinRowComponent,
    FlightFactsComponent,
    FlightTimesComponent,
    HiddenNumberPipe,
    OrComponent,
    PolicyLegendComponent,
    TmcFlightTransferComponent,
  ],
  templateUrl: './tmc-flight-item-cabins-en.page.html',
  styles: `
    .ui-band-body {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: 0 var(--app-space-12);
    }
    .chosen {
      min-height: 44px;
      margin-block: -11px;
      font-weight: 600;
    }
    ion-segment {
      width: auto;
      margin: var(--app-space-8) var(--app-space-12);
    }
  `,
})
export class TmcFlightItemCabinsEnPage extends TmcFlightItemCabinsBase {}

export const TmcFlightItemCabinsEnPageModule = screenRoutes(
  TmcFlightItemCabinsEnPage,
  StyleRouteGuard,
  FlightFaresGuard,
);
