import { Component, inject, signal } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { individualOrders, PublicOrderListBase } from '~/orders/individual/public-order-list.base';
import { PublicOrderItemComponent } from '~/orders/individual/public-order-item.component';
import { listElements } from '~/orders/list/list-elements';
import { ORDER_LIST_PROFILE, type OrderListProfile } from '~/orders/list/order-list.base';

const plainOrders: OrderListProfile = {
  ...individualOrders,
  header: { isBackOneStep: true, isWithoutSearch: true, isLoneTabHidden: true },
};

/** Back leads home when the list was opened so, and who came from the partner returns to his trains. */
@Component({
  selector: 'app-public-order-list',
  imports: [listElements, PublicOrderItemComponent],
  templateUrl: '../list/order-list.page.html',
  styleUrl: '../list/order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: plainOrders }],
})
export class PublicOrderListPage extends PublicOrderListBase implements CanComponentDeactivate {
  private readonly home = inject(Router).parseUrl('/');
  private readonly isFromPartner = signal(false);
  private readonly isCanleave = signal(false);

  constructor() {
    super();
    entered(({ kxrtrain }, why) => {
      if (why !== 'returned') this.isFromPartner.set(kxrtrain === 'true');
    });
  }

  canDeactivate({ nextState: { url } }: Leaving): GuardResult {
    if (this.isWayHome()) {
      this.isBackHome.set(false);
      return this.home;
    }
    const isOnRoad = url.includes('detail') || url.includes('public-train-search');
    if (this.isCanleave() || isOnRoad || !this.isFromPartner()) return true;
    this.isCanleave.set(true);
    void CoreHelper.goRoot('public-train-search');
    return false;
  }
}

export const PublicOrderListPageModule = screenRoutes(PublicOrderListPage, StyleRouteGuard);
