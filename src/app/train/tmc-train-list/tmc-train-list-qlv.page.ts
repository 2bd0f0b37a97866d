import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/train/list/list-parts';
import { chineseTexts, type TrainListLook } from '~/train/list/train-list-look';
import { TmcTrainListPageBase } from './tmc-train-list.base';

/** The trains of a day in the product's own style. */
@Component({
  selector: 'app-tmc-train-list_qlv',
  imports: [listParts],
  templateUrl: '../list/train-list.html',
  styleUrl: '../list/train-list.css',
})
export class TmcTrainListQlvPage extends TmcTrainListPageBase {
  protected readonly look: TrainListLook = {
    row: 'skin',
    isSkin: true,
    texts: { ...chineseTexts, policy: undefined },
  };
}

export const TmcTrainListPageModule = screenRoutes(TmcTrainListQlvPage, StyleRouteGuard);
