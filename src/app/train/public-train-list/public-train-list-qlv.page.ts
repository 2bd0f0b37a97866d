import { Component, inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { listParts } from '~/train/list/list-parts';
import { chineseTexts, type TrainListLook } from '~/train/list/train-list-look';
import { companyMethods, TrainCalls } from '~/train/train-calls';
import { trainStops } from '~/train/train-schedule/train-stops';
import { PublicTrainListPageBase } from './public-train-list.base';

/** The trains of a day in the product's own style. */
@Component({
  selector: 'app-public-train-list_qlv',
  imports: [listParts],
  templateUrl: '../list/train-list.html',
  styleUrl: '../list/train-list.css',
})
export class PublicTrainListQlvPage extends PublicTrainListPageBase {
  protected readonly look: TrainListLook = { row: 'skin', isSkin: true, texts: chineseTexts };
  private readonly companyTrains = new TrainCalls(inject(ApiService), companyMethods);
  /** The rows of this style ask for the timetable of companies. */
  protected override readonly stops = trainStops((train) => this.companyTrains.stops(train));
}

export const PublicTrainListQlvPageModule = screenRoutes(PublicTrainListQlvPage, StyleRouteGuard);
