import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { Ionic } from '~/core/ionic';
import { CanDeactivateGuard } from '~/core/routes/can-deactivate.guard';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { FlightPlacesComponent } from '~/flight/search/flight-places.component';
import { cityName } from '~/flight/search/place-name';
import { SearchDayComponent } from '~/pickers/calendar/search-day/search-day.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { InterFlightSearchComponent } from './inter-flight-search/inter-flight-search.component';
import { TmcFlightSearchPageBase } from './tmc-flight-search.base';

/** The search for domestic and international flights. */
@Component({
  selector: 'app-tmc-flight-search',
  imports: [
    Ionic,
    BackButtonComponent,
    FlightPlacesComponent,
    InterFlightSearchComponent,
    SearchDayComponent,
  ],
  templateUrl: './tmc-flight-search.page.html',
  styleUrl: '../search/search-card.css',
})
export class TmcFlightSearchPage extends TmcFlightSearchPageBase {
  protected readonly cityName = cityName;
}

export const TmcFlightSearchPageModule: Routes = [
  {
    path: '',
    component: TmcFlightSearchPage,
    canActivate: [StyleRouteGuard, AuthorizeGuard, HomeRoleGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
