import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { InterFlightSearchComponent } from './inter-flight-search/inter-flight-search.component';
import { TmcFlightSearchPageBase } from './tmc-flight-search.base';

/** The search for domestic and international flights. */
@Component({
  selector: 'app-tmc-flight-search',
  imports: [Ionic, BackButtonComponent, DomesticSearchComponent, InterFlightSearchComponent],
  templateUrl: './tmc-flight-search.page.html',
})
export class TmcFlightSearchPage extends TmcFlightSearchPageBase {}

export const TmcFlightSearchPageModule = screenRoutes(
  TmcFlightSearchPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
