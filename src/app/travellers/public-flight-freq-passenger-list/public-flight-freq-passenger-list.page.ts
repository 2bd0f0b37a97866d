import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  travellerList,
  TravellerListBase,
  travellerListParts,
} from '../frequent/traveller-list.base';

/** Whom an individual user takes along on a flight. */
@Component({
  selector: 'app-public-flight-freq-passenger-list',
  imports: travellerListParts,
  providers: [travellerList({ product: 'flight', addPath: 'public-flight-freq-passenger-add' })],
  templateUrl: '../frequent/traveller-list.html',
  styleUrl: '../frequent/traveller-list.css',
})
export class PublicFlightFreqPassengerListPage extends TravellerListBase {}

export const PublicFlightFreqPassengerListPageModule = screenRoutes(
  PublicFlightFreqPassengerListPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
