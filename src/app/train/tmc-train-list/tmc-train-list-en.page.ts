import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/train/list/list-parts';
import { type TrainListLook } from '~/train/list/train-list-look';
import { TmcTrainListPageBase } from './tmc-train-list.base';

/** The trains of a day in English. */
@Component({
  selector: 'app-tmc-train-list_en',
  imports: [listParts],
  templateUrl: '../list/train-list.html',
  styleUrl: '../list/train-list.css',
})
export class TmcTrainListEnPage extends TmcTrainListPageBase {
  protected readonly look: TrainListLook = {
    row: 'english',
    hasSwap: true,
    hasSummary: true,
    texts: { filter: 'Screen', time: 'Time', price: 'Price', policy: 'Policy', calendar: ' ' },
  };
}

export const TmcTrainListEnPageModule = screenRoutes(TmcTrainListEnPage, StyleRouteGuard);
