import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayWeekComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcTrainSearchBase } from './tmc-train-search.base';

/** The search for trains. */
@Component({
  selector: 'app-tmc-search-train',
  imports: [Ionic, BackButtonComponent, SearchDayWeekComponent, TrainSearchCardComponent],
  templateUrl: './tmc-train-search.page.html',
})
export class TmcTrainSearchPage extends TmcTrainSearchBase {}

export const TmcTrainSearchPageModule = screenRoutes(
  TmcTrainSearchPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
