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

/** Adds a hotel guest to those whom the user keeps, or changes one. */
@Component({
  selector: 'app-public-hotel-freq-passenger-add',
  imports: travellerScreenParts,
  providers: [travellerScreen({ look: travellerLooks.hotel })],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicHotelFreqPassengerAddPage extends TravellerScreenBase {}

export const PublicHotelFreqPassengerAddPageModule = screenRoutes(
  PublicHotelFreqPassengerAddPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
