import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicTrainSearchBase } from './public-train-search.base';

/** The search for trains in English. */
@Component({
  selector: 'app-public-train-search_en',
  imports: [Ionic, BackButtonComponent, SearchDayComponent, TrainSearchCardComponent],
  template: `
    <ion-header class="ui-band">
      <ion-toolbar>
        @if (!isKxrTrain) {
          <app-back-button defaultHref="" />
        }
        <ion-title>火车票查询</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body has-lines is-tall"></div>
      <app-train-search-card
        look="en"
        [search]="search()"
        [rules]="rules()"
        (place)="onSelectCity($event)"
        (swap)="onSwapCity()"
        (chooseDay)="onSelecDate()"
        (start)="searchTrain()"
      >
        <app-search-day-comp day [day]="search().Date" [disabled]="!rules().day" />
      </app-train-search-card>
    </ion-content>
  `,
})
export class PublicTrainSearchEnPage extends PublicTrainSearchBase {}

export const PublicTrainSearchEnPageModule = screenRoutes(
  PublicTrainSearchEnPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
