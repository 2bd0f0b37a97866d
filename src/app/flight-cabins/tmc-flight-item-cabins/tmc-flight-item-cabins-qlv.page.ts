import { Component, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { funnelOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { TmcFlightTransferComponent } from '~/flight-list/tmc-flight-transfer/tmc-flight-transfer.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { CabinTabsComponent } from './cabin-tabs.component';
import { FlightFactsComponent } from './flight-facts.component';
import { FoldingFlightComponent } from './folding-flight.component';
import { PolicyLegendComponent } from './policy-legend.component';
import { FlightFaresGuard } from '~/flight/search/flight-step.guards';
import { TmcFlightItemCabinsBase } from './tmc-flight-item-cabins.base';

addIcons({ funnelOutline });

/** The product's own look. Forbidden fares can be tapped here: booking tells whom they are denied. */
@Component({
  selector: 'app-tmc-flight-item-cabins_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    CabinRowComponent,
    CabinTabsComponent,
    FlightFactsComponent,
    FoldingFlightComponent,
    OrComponent,
    TmcFlightTransferComponent,
  ],
  templateUrl: './tmc-flight-item-cabins-qlv.page.html',
  styles: `
    .ui-band-body {
      text-align: center;
    }
    .ui-band-body > button {
      min-height: 44px;
      margin-block: -12px;
    }
  `,
})
export class TmcFlightItemCabinsQlvPage extends TmcFlightItemCabinsBase {
  protected override readonly listLook = { withTax: true, startsOnEconomy: true };

  protected readonly isFlightNumDetail = signal(false);

  /** Tells what the colours mean. */
  protected async onPolicyFlights(): Promise<void> {
    await this.overlays.popover(PolicyLegendComponent, { heading: '差标标准' });
  }
}

export const TmcFlightItemCabinsQlvPageModule = screenRoutes(
  TmcFlightItemCabinsQlvPage,
  StyleRouteGuard,
  FlightFaresGuard,
);
