import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicTrainSearchBase } from './public-train-search.base';

/** The search for trains. */
@Component({
  selector: 'app-public-train-search',
  imports: [Ionic, BackButtonComponent, SearchDayComponent, TrainSearchCardComponent],
  template: `
    <ion-header class="ui-band" aria-label="火车票查询">
      <ion-toolbar>
        @if (!isKxrTrain) {
          <app-back-button defaultHref="" />
        }
        <ion-buttons slot="end">
          <ion-button (click)="onMyOrders()">查看订单 </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body has-lines is-tall"></div>
      <app-train-search-card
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
export class PublicTrainSearchPage extends PublicTrainSearchBase {}

export const PublicTrainSearchPageModule = screenRoutes(
  PublicTrainSearchPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
