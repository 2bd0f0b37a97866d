import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import {
  travellerList,
  TravellerListBase,
  travellerListParts,
} from '../frequent/traveller-list.base';

/** Whom an individual user takes along on a train. */
@Component({
  selector: 'app-public-train-freq-passenger-list',
  imports: travellerListParts,
  providers: [travellerList({ product: 'train', addPath: 'public-train-freq-passenger-add' })],
  templateUrl: '../frequent/traveller-list.html',
  styleUrl: '../frequent/traveller-list.css',
})
export class PublicTrainFreqPassengerListPage extends TravellerListBase {}

export const PublicTrainFreqPassengerListPageModule = screenRoutes(
  PublicTrainFreqPassengerListPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
