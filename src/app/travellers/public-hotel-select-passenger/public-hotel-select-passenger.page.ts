import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  travellerList,
  TravellerListBase,
  travellerListParts,
} from '../frequent/traveller-list.base';

/** The guests of the rooms that an individual user books. */
@Component({
  selector: 'app-public-hotel-select-passenger',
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
export class PublicHotelSelectPassengerPage extends TravellerListBase {}

export const PublicHotelSelectPassengerPageModule = screenRoutes(
  PublicHotelSelectPassengerPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
