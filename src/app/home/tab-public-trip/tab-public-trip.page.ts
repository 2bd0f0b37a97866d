import { Component } from '@angular/core';
import { PublicOrderService } from '~/core/orders/public-order.service';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import {
  TRIP_TAB_PROFILE,
  TripTabBase,
  tripTabElements,
  type TripTabProfile,
} from '../trips/trip-tab.base';

const individualTrips: TripTabProfile = {
  service: PublicOrderService,
  request: {},
  owner: 'public',
  airportNames: 'remove',
};

/** The coming trips of an individual user. */
@Component({
  selector: 'app-tab-public-trip, app-tab-public-trip_qlv',
  imports: tripTabElements,
  templateUrl: '../trips/trip-tab.html',
  styleUrl: '../trips/trip-tab.css',
  providers: [{ provide: TRIP_TAB_PROFILE, useValue: individualTrips }],
})
export class TabPublicTripPage extends TripTabBase {}

export const TabPublicTripPageModule = screenRoutes(TabPublicTripPage, AuthorizeGuard);
