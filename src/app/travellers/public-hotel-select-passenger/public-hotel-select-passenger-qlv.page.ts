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
  selector: 'app-public-hotel-select-passenger_qlv',
  imports: travellerListParts,
  providers: [
    travellerList({
      product: 'hotel',
      addPath: 'public-hotel-freq-passenger-add',
      isForRooms: true,
    }),
  ],
  templateUrl: '../frequent/traveller-list.html',
  styleUrl: '../frequent/traveller-list.css',
})
export class PublicHotelSelectPassengerQlvPage extends TravellerListBase {}

export const PublicHotelSelectPassengerQlvPageModule = screenRoutes(
  PublicHotelSelectPassengerQlvPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
