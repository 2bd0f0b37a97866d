import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { ProductItemType } from '~/core/records/enums';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';

/** Where the partner's pay page leads back to. How the payment ended shows among the orders. */
@Component({
  selector: 'app-public-wait-payresult',
  imports: [Ionic],
  template: `
    <ion-content>
      <div>
        <ion-button expand="block" fill="outline" (click)="onSearchHome()">继续预订</ion-button>
        <ion-button expand="block" (click)="onOrderList()">查看订单</ion-button>
      </div>
    </ion-content>
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: 1fr 1fr;
      align-items: center;
      gap: var(--app-space-12);
      height: 100%;
      padding: 0 var(--app-space-24);
    }
  `,
})
export class PublicWaitPayResultPage {
  /** He came from the partner's train pages. */
  private readonly kxrtrain = CoreHelper.getQueryParamers()['kxrtrain'] === 'true';

  protected onSearchHome(): void {
    this.leave('public-train-search', { kxrtrain: true });
  }

  protected onOrderList(): void {
    this.leave('public-order-list', { kxrtrain: true, tabId: ProductItemType.train });
  }

  private leave(path: string, partnerQuery: Record<string, unknown>): void {
    void CoreHelper.goRoot(path, this.kxrtrain ? { queryParams: partnerQuery } : {});
  }
}

export const PublicWaitPayResultPageModule = screenRoutes(PublicWaitPayResultPage, StyleRouteGuard);
