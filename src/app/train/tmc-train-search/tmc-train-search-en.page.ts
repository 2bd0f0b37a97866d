import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard, HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayWeekComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { TmcTrainSearchBase } from './tmc-train-search.base';

addIcons({ personAddOutline });

/** The search for trains in English. */
@Component({
  selector: 'app-tmc-train-search_en',
  imports: [Ionic, BackButtonComponent, SearchDayWeekComponent, TrainSearchCardComponent],
  templateUrl: './tmc-train-search-en.page.html',
})
export class TmcTrainSearchEnPage extends TmcTrainSearchBase {}

export const TmcSearchTrainEnPageModule = screenRoutes(
  TmcTrainSearchEnPage,
  StyleRouteGuard,
  AuthorizeGuard,
  HomeRoleGuard,
);
