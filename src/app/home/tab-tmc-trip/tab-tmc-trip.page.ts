import { Component } from '@angular/core';
import { OrderService } from '~/core/orders/order.service';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import {
  TRIP_TAB_PROFILE,
  TripTabBase,
  tripTabElements,
  type TripTabProfile,
} from '../trips/trip-tab.base';

const companyTrips: TripTabProfile = {
  service: OrderService,
  request: { IsRedirctNoAuthorize: false },
  owner: 'tmc',
  airportNames: 'blank',
};

/** The coming trips of a company user. */
@Component({
  selector: 'app-tab-tmc-trip, app-tab-tmc-trip_qlv',
  imports: tripTabElements,
  templateUrl: '../trips/trip-tab.html',
  styleUrl: '../trips/trip-tab.css',
  providers: [{ provide: TRIP_TAB_PROFILE, useValue: companyTrips }],
})
export class TabTmcTripPage extends TripTabBase {}

export const TabTmcTripPageModule = screenRoutes(TabTmcTripPage, AuthorizeGuard);
