import { Component } from '@angular/core';
import { fullName } from '~/core/member/traveller-rules';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { travellerLooks } from '../frequent/traveller-looks';
import {
  travellerScreen,
  TravellerScreenBase,
  travellerScreenParts,
} from '../frequent/traveller-screen.base';

/** Adds a traveller to a train booking and to those whom the user keeps. */
@Component({
  selector: 'app-public-train-freq-passenger-add',
  imports: travellerScreenParts,
  providers: [
    travellerScreen({
      look: travellerLooks.train,
      joins: 'train',
      isSame: (kept, added) => kept.Number === added.Number && kept.Name === fullName(added),
    }),
  ],
  templateUrl: '../frequent/traveller-screen.html',
})
export class PublicTrainFreqPassengerAddPage extends TravellerScreenBase {}

export const PublicTrainFreqPassengerAddPageModule = screenRoutes(
  PublicTrainFreqPassengerAddPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
