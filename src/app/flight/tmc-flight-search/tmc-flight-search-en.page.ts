import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcFlightSearchPageBase } from './tmc-flight-search.base';

addIcons({ personAddOutline });

/** The English search, for domestic flights only. */
@Component({
  selector: 'app-tmc-flight-search_en',
  imports: [Ionic, BackButtonComponent, DomesticSearchComponent],
  templateUrl: './tmc-flight-search-en.page.html',
})
export class TmcFlightSearchEnPage extends TmcFlightSearchPageBase {}

export const TmcFlightSearchEnPageModule = screenRoutes(
  TmcFlightSearchEnPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
