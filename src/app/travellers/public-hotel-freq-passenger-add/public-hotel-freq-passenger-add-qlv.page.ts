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

/** The same in the style of the product itself: with identity cards only. */
@Component({
  selector: 'app-public-hotel-freq-passenger-add_qlv',
  imports: travellerScreenParts,
  providers: [travellerScreen({ look: travellerLooks.hotelQlv })],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicHotelFreqPassengerAddQlvPage extends TravellerScreenBase {}

export const PublicHotelFreqPassengerAddQlvPageModule = screenRoutes(
  PublicHotelFreqPassengerAddQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
