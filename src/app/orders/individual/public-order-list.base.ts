import { computed, Directive, inject, injectAsync, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { HrService } from '~/core/company/hr.service';
import { PublicOrderService } from '~/core/orders/public-order.service';
import { type ProductTab, PublicProductTabs } from '~/core/orders/product-tabs';
import { CoreHelper } from '~/core/helper/core-helper';
import { readVariables } from '~/core/helper/variables';
import { ProductItemType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { startFlightChange } from '~/orders/list/flight-change';
import type { AbolishOrderEvent, ExchangeFlightEvent } from '~/orders/list/order-events';
import { OrderListBase, type OrderListProfile } from '~/orders/list/order-list.base';
import { hasCard } from '~/widgets/trip-cards/trip-view';

export const individualOrders: OrderListProfile = {
  look: 'df',
  service: PublicOrderService,
  products: PublicProductTabs,
  productsOf,
  hidden: [],
  isPagedByTime: true,
  owner: 'public',
  header: { home: 'tabs/tab-public-home' },
  hasTravellers: false,
  isTicketShown: ({ Variables, VariablesObj }) =>
    !!(VariablesObj ?? readVariables(Variables))['isShow'],
  isLoadedCounted: true,
  airportNames: 'remove',
  changeTitle: '请选择航班日期',
};

/** The orders of individual users. */
@Directive()
export abstract class PublicOrderListBase extends OrderListBase {
  private readonly individualOrders = inject(PublicOrderService);
  private readonly staff = inject(HrService);
  private readonly flights = injectAsync(() =>
    import('~/flight/public-flight.service').then(({ PublicFlightService }) => PublicFlightService),
  );
  /** Where back leads. */
  private readonly backRoute = signal('');
  private readonly isTabTapped = signal(false);

  protected override readonly title = computed(
    () => `${this.labelOf(this.activeTab())}${this.isTabTapped() ? '订单' : ''}`,
  );
  protected override readonly trips = computed(() => this.lists.trips.items().filter(hasCard));

  constructor() {
    super();
    entered(({ backRoute }) => this.backRoute.set(backRoute ?? ''));
  }

  override onTabClick(tab: Pick<ProductTab, 'value'>): void {
    this.isTabTapped.set(true);
    super.onTabClick(tab);
  }

  override onAbolishOrder({ orderId: OrderId, tag: Tag, ticketId: TicketId }: AbolishOrderEvent) {
    return this.change(OrderId, async () => {
      await this.individualOrders.abolishOrder({ OrderId, TicketId, Tag });
      void CoreHelper.toast('订单取消申请中', 2000);
    });
  }

  protected override async changeFlight(ticket: ExchangeFlightEvent, date: string): Promise<void> {
    await startFlightChange(ticket, date, {
      orders: this.individualOrders,
      flights: await this.flights(),
      staff: this.staff,
      query: { isExchange: true },
      listPath: 'public-flight-list',
      leaving: () => this.leaveForChange(),
    });
  }

  /** Never to the list itself: links of the partner name it as the way back. */
  protected override backPath(): string {
    const path = this.backRoute();
    return path && !path.includes('public-order-list') ? path : 'tabs/tab-public-my';
  }
}

/** Who comes from the partner's train pages sees trains alone. */
function productsOf(query: Params): readonly ProductTab[] {
  const isFromPartner = Object.keys(query).some((name) => /kxrtrain/i.test(name));
  return PublicProductTabs.filter(({ value }) => !isFromPartner || value === ProductItemType.train);
}
