import { Component } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/train/list/list-parts';
import { chineseTexts, type TrainListLook } from '~/train/list/train-list-look';
import { PublicTrainListPageBase } from './public-train-list.base';

/** The trains of a day for English users. */
@Component({
  selector: 'app-public-train-list_en',
  imports: [listParts],
  templateUrl: '../list/train-list.html',
  styleUrl: '../list/train-list.css',
})
export class PublicTrainListEnPage extends PublicTrainListPageBase {
  protected readonly look: TrainListLook = {
    row: 'individual',
    hasSwap: true,
    texts: chineseTexts,
  };
}

export const PublicTrainListEnPageModule = screenRoutes(PublicTrainListEnPage, StyleRouteGuard);
