import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { ProductItemType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { SearchDayQlvComponent } from '~/pickers/calendar/search-day/search-day.component';
import { TrainSearchCardComponent } from '~/train/search/train-search-card.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicTrainSearchBase } from './public-train-search.base';

/** The search in the product's own style. */
@Component({
  selector: 'app-public-train-search_qlv',
  imports: [Ionic, BackButtonComponent, SearchDayQlvComponent, TrainSearchCardComponent],
  template: `
    <ion-header class="ui-band" aria-label="火车票查询">
      <ion-toolbar>
        <app-back-button defaultHref="" />
        <ion-buttons slot="end">
          <ion-button (click)="onViewOrder()">查看订单</ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body has-lines is-tall"></div>
      <app-train-search-card
        look="qlv"
        [search]="search()"
        [rules]="rules()"
        (place)="onSelectCity($event)"
        (swap)="onSwapCity()"
        (chooseDay)="onSelecDate()"
        (start)="searchTrain()"
      >
        <app-search-day-comp_qlv day [day]="search().Date" [disabled]="!rules().day" />
      </app-train-search-card>
    </ion-content>
  `,
})
export class PublicTrainSearchQlvPage extends PublicTrainSearchBase {
  protected override readonly isDayFixedOnLastDay = false;

  protected async onViewOrder(): Promise<void> {
    await CoreHelper.open('public-order-list', { tabId: ProductItemType.train });
  }
}

export const PublicTrainSearchQlvPageModule = screenRoutes(
  PublicTrainSearchQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
