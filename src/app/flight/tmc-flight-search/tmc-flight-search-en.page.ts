import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { Ionic } from '~/core/ionic';
import { CanDeactivateGuard } from '~/core/routes/can-deactivate.guard';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { FlightPlacesComponent } from '~/flight/search/flight-places.component';
import { placeName } from '~/flight/search/place-name';
import { SearchDayComponent } from '~/pickers/calendar/search-day/search-day.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcFlightSearchPageBase } from './tmc-flight-search.base';

/** The English search, for domestic flights only. */
@Component({
  selector: 'app-tmc-flight-search_en',
  imports: [Ionic, BackButtonComponent, FlightPlacesComponent, SearchDayComponent],
  templateUrl: './tmc-flight-search-en.page.html',
  styleUrl: '../search/search-card.css',
})
export class TmcFlightSearchEnPage extends TmcFlightSearchPageBase {
  protected readonly placeName = placeName;
}

export const TmcFlightSearchEnPageModule: Routes = [
  {
    path: '',
    component: TmcFlightSearchEnPage,
    canActivate: [StyleRouteGuard, AuthorizeGuard, HomeRoleGuard],
    canDeactivate: [CanDeactivateGuard],
  },
];
