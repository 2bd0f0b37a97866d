import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { travellerLooks } from '../frequent/traveller-looks';
import {
  travellerScreen,
  TravellerScreenBase,
  travellerScreenParts,
} from '../frequent/traveller-screen.base';

/** Changes or deletes a traveller of a flight booking, in the style of the product itself. */
@Component({
  selector: 'app-public-flight-passenger-update_qlv',
  imports: travellerScreenParts,
  providers: [travellerScreen({ look: travellerLooks.flightUpdate, isUpdate: true })],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicFlightPassengerUpdateQlvPage extends TravellerScreenBase {}

export const PublicFlightPassengerUpdateQlvPageModule = screenRoutes(
  PublicFlightPassengerUpdateQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
