import { Component, inject, DestroyRef } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { ProductItemType } from '~/core/records/enums';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { DomesticSearchComponent } from '~/flight/search/domestic-search/domestic-search.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PublicFlightSearchPageBase } from './public-flight-search.base';

/** The search in the product's own style, which offers no round trips yet. */
@Component({
  selector: 'app-public-flight-search_qlv',
  imports: [Ionic, BackButtonComponent, DomesticSearchComponent],
  template: `
    <ion-header class="ui-band" aria-label="机票查询">
      <ion-toolbar>
        <app-back-button defaultHref="" />
        <ion-buttons slot="end">
          <ion-button (click)="openOrders()">查看订单</ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-band-body has-lines is-tall"></div>
      <div class="ui-card ui-search">
        <div class="ui-tabs">
          <button [active]="!searchFlightModel().isRoundTrip" (click)="onRoundTrip(true)">
            单程
          </button>
          <button [active]="!!searchFlightModel().isRoundTrip" (click)="refuseRoundTrip()">
            往返
          </button>
        </div>
        <app-domestic-search
          look="qlv"
          [search]="searchFlightModel()"
          [isTurning]="isSwapingCity()"
          (place)="onSelectCity($event)"
          (swap)="onSwapCity()"
          (day)="onSelecFlyDate($event)"
        />
        <ion-button expand="block" (click)="searchFlight()">查询航班</ion-button>
      </div>
    </ion-content>
  `,
})
export class PublicFlightSearchQlvPage extends PublicFlightSearchPageBase {
  protected override readonly offersRoundTrips = false;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.change({ isRoundTrip: false }));
  }

  protected refuseRoundTrip(): void {
    void CoreHelper.alert('您好，因私往返行程预订暂未开启，给您带来的不便，请多包涵');
  }

  protected async openOrders(): Promise<void> {
    await CoreHelper.open('public-order-list', { tabId: ProductItemType.plane });
  }
}

export const PublicFlightSearchQlvPageModule = screenRoutes(
  PublicFlightSearchQlvPage,
  StyleRouteGuard,
  AuthorizeGuard,
);
