/*
 * Fits the shared fares screen with another look, fuller fare rules and a second way onward. The
 * base class still tracks the opened flight, builds the list and takes the fare; it then asks
 * nextScreen where to go, and the answer here depends on whether the current search is an
 * exchange.
 */
import { Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import type { FlightPolicy } from '~/flight/model/flight-records';
import { PublicFlightFaresGuard } from '~/flight/search/public-flight-step.guards';
import { CabinRowComponent } from '~/flight-cabins/cabin-row/cabin-row.component';
import { TicketchangingComponent } from '~/flight-cabins/fare-rules/ticketchanging.component';
import { PublicFlightTransferComponent } from '~/flight-cabins/public-flight-transfer/public-flight-transfer.component';
import { CabinTabsComponent } from '~/flight-cabins/tmc-flight-item-cabins/cabin-tabs.component';
import { FlightFactsComponent } from '~/flight-cabins/tmc-flight-item-cabins/flight-facts.component';
import { FoldingFlightComponent } from '~/flight-cabins/tmc-flight-item-cabins/folding-flight.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { PublicCabinsPageBase } from './public-cabins.page.base';

/** The product's own look. While a ticket is changed, the prices are the fees for it. */
@Component({
  selector: 'app-public-flight-item-cabins_qlv',
  imports: [
    Ionic,
    BackButtonComponent,
    CabinRowComponent,
    CabinTabsComponent,
    FlightFactsComponent,
    FoldingFlightComponent,
    OrComponent,
    PublicFlightTransferComponent,
  ],
  templateUrl: './public-flight-item-cabins-qlv.page.html',
})
export class PublicFlightItemCabinsQlvPage extends PublicCabinsPageBase {
  /**
   * The base class builds its CabinList before this field is set. It hands over a function instead
   * of the value, so later reads find these settings and not the empty default.
   */
  protected override readonly listLook = { withTax: true, startsOnEconomy: true };
  /**
   * With requireSync the source must emit on subscription, or creating the screen throws; in
   * return the signal is never undefined for want of a first value.
   */
  private readonly search = toSignal(this.service.getSearchFlightModelSource(), {
    requireSync: true,
  });
  protected readonly isExchange = computed(() => !!this.search().isExchange);

  /**
   * Hands over the fare inside the row, since the component reads FlightFareRules or Explain from
   * it. It shares `step` with booking, so neither can start while the other runs.
   */
  protected override async openrules({ Cabin }: FlightPolicy): Promise<void> {
    await this.step.run(() =>
      this.overlays.modal(
        TicketchangingComponent,
        { flightFare: Cabin },
        { cssClass: ['ticket-changing', 'ui-sheet'] },
      ),
    );
  }

  /**
   * Asked after the fare has been taken. An exchange goes on to the selected flights, anything
   * else to the base class's booking screen.
   */
  protected override nextScreen(): string {
    return this.isExchange() ? 'public-flight-selected-bookinfos' : super.nextScreen();
  }
}

export const PublicFlightItemCabinsPageModule = screenRoutes(
  PublicFlightItemCabinsQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicFlightFaresGuard,
);
