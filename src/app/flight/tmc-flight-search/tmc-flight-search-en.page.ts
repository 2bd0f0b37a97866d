import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { Ionic } from '~/core/ionic';
import { CanDeactivateGuard } from '~/core/routes/can-deactivate.guard';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcFlightSearchPageBase } from './tmc-flight-search.base';

/** The English search, for domestic flights only. */
@Component({
  selector: 'app-tmc-flight-search_en',
  imports: [Ionic, BackButtonComponent, DomesticSearchComponent],
  templateUrl: './tmc-flight-search-en.page.html',
  styleUrl: '../search/search-card.css',
})
export class TmcFlightSearchEnPage extends TmcFlightSearchPageBase {}

export const TmcFlightSearchEnPageModule: Routes = [
  {
    path: '',
    component: TmcFlightSearchEnPage,
    canActivate: [StyleRouteGuard, AuthorizeGuard, HomeRoleGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
