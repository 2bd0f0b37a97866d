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

/** Changes or deletes a traveller of a flight booking. */
@Component({
  selector: 'app-public-flight-freq-passenger-update',
  imports: travellerScreenParts,
  providers: [travellerScreen({ look: travellerLooks.flightUpdate, isUpdate: true })],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicFlightFreqPassengerUpdatePage extends TravellerScreenBase {}

export const PublicFlightFreqPassengerUpdatePageModule = screenRoutes(
  PublicFlightFreqPassengerUpdatePage,
  AuthorizeGuard,
  StyleRouteGuard,
);
