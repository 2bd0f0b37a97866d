import { computed, signal } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import type { ResponseEntity } from '~/core/api/response-entity';
import { reasonOf } from '~/core/helper/dialogs';
import { PagedList } from '~/core/load/paged-list';
import { orderKindOf, type ProductTab, tripKindOf } from '~/core/orders/product-tabs';
import type { OrderEntity } from '~/core/records/orders';
import type { TripEntity } from '~/core/records/trip';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import type {
  OrderSearchCondition,
  TicketStatusChoice,
  TripCursors,
} from '~/core/orders/order-records';
import type { OrderView } from './order-card-records';
import { transformSearchCondition } from './order-query';

interface OrderSource {
  readonly service: Pick<OrderServiceBase, 'getOrderList' | 'getMyTrips'>;
  /** Later pages also name the time of the last order. */
  readonly isPagedByTime: boolean;
  /** Makes the cards' records. */
  view(orders: readonly OrderEntity[]): OrderView[];
}

/** One wish to see a product's orders or trips; a reply to an earlier one counts for nothing. */
interface Search {
  readonly tab: ProductTab;
  readonly condition: OrderSearchCondition;
}

const pageSize = 20;
const failure = (reason: unknown) => reasonOf(reason, '数据获取失败');

/** The orders of one product and, in their place, its coming trips. */
export class OrderLists {
  readonly orders = new PagedList<OrderView>({
    fetch: (page, held) => this.fetchOrders(page, held),
    pageSize,
    idOf: ({ id }) => id,
    failure,
  });
  readonly trips = new PagedList<TripEntity>({
    fetch: (page) => this.fetchTrips(page),
    pageSize: 10, // of the 20 asked for
    firstPage: 1,
    isByRow: true,
    failure,
  });

  readonly isShowMyTrips = signal(false);
  readonly shown = computed((): PagedList<OrderView> | PagedList<TripEntity> =>
    this.isShowMyTrips() ? this.trips : this.orders,
  );
  /** All that match, not only those loaded. */
  readonly dataCount = signal(0);
  readonly myTripsTotalCount = signal(0);
  /** The ticket states that the search form offers. */
  readonly ticketStatuses = signal<readonly TicketStatusChoice[]>([]);

  private search?: Search;
  private cursors: TripCursors = {};

  constructor(private readonly source: OrderSource) {}

  /** From the first page; another product starts without counts. */
  async showOrders(tab: ProductTab, condition: OrderSearchCondition = {}): Promise<void> {
    if (tab.value !== this.search?.tab.value) {
      this.dataCount.set(0);
      this.myTripsTotalCount.set(0);
    }
    this.search = { tab, condition };
    this.trips.clear();
    this.isShowMyTrips.set(false);
    await this.orders.restart();
  }

  async showTrips(tab: ProductTab): Promise<void> {
    this.search = { tab, condition: {} };
    this.cursors = {};
    this.orders.clear();
    this.isShowMyTrips.set(true);
    await this.trips.restart();
  }

  /**
   * Shows an order as it is now, in its place: elsewhere something may have been done to it. When that
   * fails it stays as it was; when the server lists it no more the list starts anew.
   */
  async renew(id: string): Promise<void> {
    if (!this.orders.items().some((order) => order.id === id)) return;
    const search = this.search;
    const fresh = await this.fetchOrder(id).catch(() => null);
    if (fresh) {
      const inPlace = (order: OrderView) => (order.id === id ? fresh : order);
      this.orders.items.update((orders) => orders.map(inPlace));
    } else if (fresh === undefined && search === this.search) {
      await this.orders.restart();
    }
  }

  private async fetchOrder(id: string): Promise<OrderView | undefined> {
    const query = {
      ...transformSearchCondition({ orderNumber: id }),
      PageSize: 1,
      Type: orderKindOf(this.search!.tab),
    };
    const reply = await dataOf(this.source.service.getOrderList(query));
    return this.source.view(reply?.Orders ?? []).find((order) => order.id === id);
  }

  private async fetchOrders(
    pageIndex: number,
    held: readonly OrderView[],
  ): Promise<readonly OrderView[]> {
    const search = this.search!;
    const query = transformSearchCondition({ ...search.condition, pageIndex });
    const last = this.source.isPagedByTime ? held.at(-1)?.insertTime : undefined;
    const reply = await dataOf(
      this.source.service.getOrderList({
        ...query,
        PageSize: pageSize,
        Type: orderKindOf(search.tab),
        EndDate: query.EndDate || last,
      }),
    );
    const views = this.source.view(reply?.Orders ?? []);
    if (search === this.search) {
      this.ticketStatuses.set(reply?.OrderFlightTicketStatusTypes ?? []);
      if (!pageIndex) this.dataCount.set(reply?.DataCount ?? 0);
    }
    return views;
  }

  private async fetchTrips(pageIndex: number): Promise<readonly TripEntity[]> {
    const search = this.search!;
    const reply = await dataOf(
      this.source.service.getMyTrips({
        ...transformSearchCondition({ ...this.cursors, pageIndex }),
        PageSize: pageSize,
        Type: tripKindOf(search.tab),
      }),
    );
    const { Trips = [], DataCount = 0, ...next } = reply ?? {};
    if (search === this.search) {
      const { LastFlightId, LastHotelId, LastTrainId, LastTime } = next;
      this.cursors = { LastFlightId, LastHotelId, LastTrainId, LastTime };
      if (pageIndex === 1 && Trips.length) this.myTripsTotalCount.set(DataCount);
    }
    return Trips;
  }
}

async function dataOf<T>(reply: Observable<ResponseEntity<T>>): Promise<T | undefined> {
  const { Status, Data, Message } = await firstValueFrom(reply);
  if (!Status) throw Message;
  return Data;
}
