import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/train/list/list-parts';
import { chineseTexts, type TrainListLook } from '~/train/list/train-list-look';
import { TmcTrainListPageBase } from './tmc-train-list.base';

/** The trains of a day. */
@Component({
  selector: 'app-tmc-train-list',
  imports: [listParts],
  templateUrl: '../list/train-list.html',
  styleUrl: '../list/train-list.css',
})
export class TmcTrainListPage extends TmcTrainListPageBase {
  protected readonly look: TrainListLook = { row: 'company', texts: chineseTexts };
}

export const TmcTrainListPageModule = screenRoutes(TmcTrainListPage, StyleRouteGuard);
