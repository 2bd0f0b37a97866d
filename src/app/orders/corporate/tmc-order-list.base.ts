import { Directive, inject } from '@angular/core';
import { HrService } from '~/core/company/hr.service';
import { OrderProductTabs } from '~/core/orders/product-tabs';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { type FlightChangeRoad, startFlightChange } from '~/orders/list/flight-change';
import type { ExchangeFlightEvent } from '~/orders/list/order-events';
import { OrderListBase, type OrderListProfile } from '~/orders/list/order-list.base';
import { OrderService } from '~/core/orders/order.service';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';

export const companyOrders: OrderListProfile = {
  look: 'df',
  service: OrderService,
  products: OrderProductTabs,
  hidden: [],
  isPagedByTime: true,
};

/** The orders of company users. */
@Directive()
export abstract class TmcOrderListBase extends OrderListBase {
  private readonly selectDateService = inject(SelectDateService);

  protected readonly companyOrders = inject(OrderService);
  private readonly changeRoad: FlightChangeRoad = {
    orders: this.companyOrders,
    flights: inject(TmcFlightService),
    staff: inject(HrService),
    leaving: () => this.leaveForChange(),
    ...this.profile.change,
  };

  override async onExchangeFlightTicket(ticket: ExchangeFlightEvent): Promise<void> {
    const date = await this.dialog.run(() => this.getExchangeDate(ticket.trip.date));
    if (date) await this.act(() => startFlightChange(ticket, date, this.changeRoad));
  }

  protected leaveForChange(): void {
    this.isGoDetail.set(true);
  }

  /** Of this year or the next; nothing when the user leaves. */
  private getExchangeDate(date: string): Promise<string | undefined> {
    const year = new Date().getFullYear();
    return this.selectDateService.chooseDate({
      title: '请选择改签日期',
      values: [date],
      yearValues: [year, year + 1],
      canSelectAll: false,
    });
  }
}
