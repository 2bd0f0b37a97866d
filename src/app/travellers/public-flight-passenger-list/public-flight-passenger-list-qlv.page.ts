import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  travellerList,
  TravellerListBase,
  travellerListParts,
} from '../frequent/traveller-list.base';

/** The same in the style of the product itself. */
@Component({
  selector: 'app-public-flight-passenger-list_qlv',
  imports: travellerListParts,
  providers: [travellerList({ product: 'flight', addPath: 'public-flight-passenger-add_qlv' })],
  templateUrl: '../frequent/traveller-list.html',
  styleUrl: '../frequent/traveller-list.css',
})
export class PublicFlightPassengerListQlvPage extends TravellerListBase {}

export const PublicFlightPassengerListQlvPageModule = screenRoutes(
  PublicFlightPassengerListQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
