import { Directive, inject } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { OrderService } from '~/core/orders/order.service';
import { OrderProductTabs } from '~/core/orders/product-tabs';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { type FlightChangeOptions, startFlightChange } from '~/orders/list/flight-change';
import type { ExchangeFlightEvent } from '~/orders/list/order-events';
import { OrderListBase, type OrderListProfile } from '~/orders/list/order-list.base';

export const companyOrders: OrderListProfile = {
  look: 'df',
  service: OrderService,
  products: OrderProductTabs,
  hidden: [],
  isPagedByTime: true,
  owner: 'tmc',
  hasTravellers: true,
};

/** The orders of company users. */
@Directive()
export abstract class TmcOrderListBase extends OrderListBase {
  protected readonly companyOrders = inject(OrderService);
  private readonly changeOptions: FlightChangeOptions = {
    orders: this.companyOrders,
    flights: inject(TmcFlightService),
    staff: inject(HrService),
    leaving: () => this.leaveForChange(),
    ...this.profile.change,
  };

  protected override changeFlight(ticket: ExchangeFlightEvent, date: string): Promise<void> {
    return startFlightChange(ticket, date, this.changeOptions);
  }

  protected override backPath(): string {
    return 'tabs/tab-tmc-my';
  }
}
