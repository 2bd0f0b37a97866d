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

/** Changes or deletes a traveller of a train booking. */
@Component({
  selector: 'app-public-train-freq-passenger-update',
  imports: travellerScreenParts,
  providers: [travellerScreen({ look: travellerLooks.trainUpdate, isUpdate: true })],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicTrainFreqPassengerUpdatePage extends TravellerScreenBase {}

export const PublicTrainFreqPassengerUpdatePageModule = screenRoutes(
  PublicTrainFreqPassengerUpdatePage,
  AuthorizeGuard,
  StyleRouteGuard,
);
