import { Component, inject, signal } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { ProductItemType } from '~/core/records/enums';
import { type CanComponentDeactivate, type Leaving } from '~/core/routes/can-deactivate.guard';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { companyOrders, TmcOrderListBase } from '~/orders/corporate/tmc-order-list.base';
import type { RefundFlightEvent } from '~/orders/list/order-events';
import { TmcOrderItemComponent } from '~/orders/corporate/tmc-order-item.component';
import { ORDER_LIST_PROFILE, type OrderListProfile } from '~/orders/list/order-list.base';
import { listElements } from '~/orders/list/list-elements';

addIcons({ searchOutline });

const skinOrders: OrderListProfile = {
  ...companyOrders,
  look: 'qlv',
  header: { isBackOneStep: true },
  hidden: [ProductItemType.rentalCar],
  isPagedByTime: false,
  change: { search: { BackDate: '' }, query: { isExchange: true } },
};

/** In the product's own look. Back never leads into a booking that has ended: it leads home. */
@Component({
  selector: 'app-tmc-order-list_qlv',
  imports: [listElements, TmcOrderItemComponent],
  templateUrl: '../list/order-list.page.html',
  styleUrl: '../list/order-list.page.css',
  providers: [{ provide: ORDER_LIST_PROFILE, useValue: skinOrders }],
})
export class TmcOrderListQlvPage extends TmcOrderListBase implements CanComponentDeactivate {
  private readonly home = inject(Router).parseUrl('/');
  private readonly isCanLeave = signal(false);

  constructor() {
    super();
    entered((_query, why) => {
      if (why !== 'returned') this.isCanLeave.set(false);
    });
  }

  canDeactivate({ nextState: { url } }: Leaving): GuardResult {
    const isIntoBooking = url.includes('book') && !this.isCanLeave();
    if (!this.isWayHome() && !isIntoBooking) return true;
    this.isBackHome.set(false);
    this.isCanLeave.set(true);
    return this.home;
  }

  protected override leaveForChange(): void {
    super.leaveForChange();
    this.isCanLeave.set(true);
  }

  /** An involuntary refund is only asked for; the reply says what happens next. */
  override onRefundFlightTicket(refund: RefundFlightEvent): Promise<void> {
    if (refund.IsVoluntary) return super.onRefundFlightTicket(refund);
    const { ticketId: OrderFlightTicketId, orderId: OrderId } = refund;
    return this.change(OrderId, async () => {
      const request = { OrderFlightTicketId, OrderId, IsVoluntary: false } as const;
      const { Message } = await this.companyOrders.noVoluntary(request);
      if (Message) void CoreHelper.toast(Message, 3000);
    });
  }
}

export const TmcOrderListQlvPageModule = screenRoutes(TmcOrderListQlvPage, StyleRouteGuard);
