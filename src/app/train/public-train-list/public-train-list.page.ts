import { Component } from '@angular/core';
import { getAddDaysDate } from '~/core/helper/dates';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/train/list/list-parts';
import { chineseTexts, type TrainListLook } from '~/train/list/train-list-look';
import { PublicTrainListPageBase } from './public-train-list.base';

/** The trains of a day. */
@Component({
  selector: 'app-public-train-list',
  imports: [listParts],
  templateUrl: '../list/train-list.html',
  styleUrl: '../list/train-list.css',
})
export class PublicTrainListPage extends PublicTrainListPageBase {
  protected readonly look: TrainListLook = { row: 'individual', texts: chineseTexts };

  protected override lastStripDay(): string {
    return getAddDaysDate(30);
  }
}

export const PublicTrainListPageModule = screenRoutes(PublicTrainListPage, StyleRouteGuard);
