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

/** Adds a traveller to a flight booking and to those whom the user keeps. */
@Component({
  selector: 'app-public-flight-freq-passenger-add',
  imports: travellerScreenParts,
  providers: [travellerScreen({ look: travellerLooks.flight, joins: 'flight' })],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicFlightFreqPassengerAddPage extends TravellerScreenBase {}

export const PublicFlightFreqPassengerAddPageModule = screenRoutes(
  PublicFlightFreqPassengerAddPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
