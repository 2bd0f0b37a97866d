/*
 * Lists the user's orders and lets them be paid, cancelled or signed for from the row. An entry
 * turns the query into the list's filter, a tab changes the status in it, and coming back reloads
 * with the filter as it was. While fetching, rows are given a deadline; an effect compares these
 * with the clock and hands unpaid orders that have run out to the actions, once per order id. The
 * actions hold a reload of the list as their callback.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { bagHandle } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { FilteredList } from '~/core/load/filtered-list';
import { OrderStatusType } from '~/core/records/order-enums';
import type { MmsOrderEntity } from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import { screenClock } from '~/core/time/screen-clock';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import {
  TabsContainerComponent,
  type TabsOptions,
} from '~/widgets/tabs-container/tabs-container.component';
import { Cursors } from '../cursors';
import { deadlineOf } from '../hold-time';
import { readQuery } from '../read-query';
import { ShopOrderActions } from '../shop-order-actions';
import { atStart, type Cursor, ShopOrderService } from '../shop-order.service';

addIcons({ bagHandle });

interface Tab {
  name: string;
  status: string;
}

interface Shown {
  /** Nothing until a tab is chosen: then orders of every status show. */
  status?: string;
  isOffline: boolean;
}

/**
 * An order as the list holds it: fetch below works out deadline and isConfirming and adds them to
 * what the server sent.
 */
interface Row extends MmsOrderEntity {
  deadline?: number;
  isConfirming?: boolean;
  Name?: string;
  Content?: string;
}

/**
 * The empty status stands for all orders. These entries also decide which statuses a query may ask
 * for: open ignores one that is not listed here.
 */
const tabs: readonly [status: string, name: string, english: string][] = [
  ['', '全部', 'All'],
  [OrderStatusType.WaitPay, '等待付款', 'Waiting pay'],
  [OrderStatusType.Cancel, '交易关闭', 'Cancelled'],
  [OrderStatusType.Finish, '交易成功', 'Completed'],
  [OrderStatusType.WaitSign, '等待收货', 'Waiting receive'],
];

/** The user's orders in the shop, or those made outside it, by their status. */
@Component({
  selector: 'app-mms-order-list',
  imports: [
    AmountPipe,
    Ionic,
    BackButtonComponent,
    LazyLoadDirective,
    LoadMoreComponent,
    RefresherComponent,
    TabsContainerComponent,
  ],
  templateUrl: './mms-order-list.page.html',
  styles: `
    .ui-card > :is(header, footer) {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: flex-end;
      gap: var(--app-space-4) var(--app-space-8);
    }
    header {
      padding-bottom: var(--app-space-8);
      border-bottom: 1px solid var(--ion-border-color);
      color: var(--ion-color-medium);
      font-size: var(--app-text-s);
    }
    header ion-icon {
      color: var(--ion-color-primary);
      font-size: var(--app-text-l);
    }
    header strong {
      margin-inline-start: auto;
      color: var(--ion-color-base);
      font-size: var(--app-text-m);
      font-weight: 600;
    }
    footer > :first-child {
      margin-inline-end: auto;
    }
  `,
})
export class MmsOrderListPage {
  private readonly service = inject(ShopOrderService);
  private readonly cursors = new Cursors<Row, Cursor>(atStart);
  private readonly isBackToTabMy = signal(true);
  private readonly now = screenClock();
  /** Orders whose end has been seen to. */
  private readonly expired = new Set<string>();

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly actions = new ShopOrderActions(() => this.list.reload());
  protected readonly tabOptions: TabsOptions<Tab> = { displayNameKey: 'name', valueKey: 'name' };
  protected readonly list = new FilteredList<Row, Shown>({
    filter: { isOffline: false },
    pageSize: 20,
    isByRow: true,
    // Before a tab is chosen the status is undefined and goes out as the empty string. Whether the
    // orders were made outside the shop is no part of the query but a separate argument.
    fetch: async ({ status: Status = '', isOffline }, _, held) => {
      const query = { ...this.cursors.after(held), Status };
      const {
        Datas,
        LastId = '',
        LastTime = '',
      } = await this.service.getOrderList(query, isOffline);
      // The deadline is worked out once, when the row arrives, so the effect in the constructor
      // only has to compare numbers at each tick.
      const rows = (Datas ?? []).map((order) => ({
        ...order,
        deadline: deadlineOf(order),
        isConfirming: this.service.isConfirming(order),
      }));
      return this.cursors.ended(rows, { LastId, LastTime });
    },
  });
  protected readonly isOffline = computed(() => this.list.filter().isOffline);
  private readonly isEn = inject(LangService).isEn;
  /**
   * The comparison is with the filter as it is: while its status is still undefined no tab is
   * active, not even the one with the empty status.
   */
  protected readonly tabs = computed(() =>
    tabs.map(([status, name, english]) => ({
      name: this.isEn ? english : name,
      status,
      isActive: status === this.list.filter().status,
    })),
  );
  protected readonly OrderStatusType = OrderStatusType;
  /**
   * toTabMy is a constant further down in the module. It can be used here because the computed
   * first runs after the whole module has been evaluated.
   */
  protected readonly back = computed(() => (this.isBackToTabMy() ? toTabMy : undefined));

  constructor() {
    // Coming back keeps the chosen tab and only loads its rows again; another kind of entry starts
    // from the query.
    entered((query, why) => void (why === 'returned' ? this.list.reload() : this.open(query)));
    // Runs again when the clock moves, when the rows change and when an action starts or ends.
    // Late orders are left alone while something is being paid, so none is expired in the middle
    // of its payment; the first run afterwards picks them up.
    effect(() => {
      const now = this.now();
      const isPaying = this.actions.running() || this.service.isPaying();
      // A row without a deadline compares undefined with a number, which is false, so it does not
      // count as late.
      const late = this.list
        .items()
        .filter(({ Status, deadline }) => Status === OrderStatusType.WaitPay && deadline! < now);
      // What the actions read while they start must not become a trigger of this effect.
      if (!isPaying) untracked(() => this.expire(late));
    });
  }

  protected onChangeTab({ status }: Tab): void {
    // Gives the status alone; whether the orders are offline ones is settled by the entry, in
    // open.
    void this.list.set({ status });
  }

  protected onCancel(order: MmsOrderEntity, event: Event): void {
    // Keeps the tap on the button from reaching the elements around it, where a tap can mean
    // something else; paying and signing below do the same.
    event.stopPropagation();
    void this.actions.cancel(order, '确定要取消本订单吗？', '确认');
  }

  protected onPay(order: MmsOrderEntity, event: Event): void {
    event.stopPropagation();
    void this.actions.pay(order);
  }

  protected onSign(order: MmsOrderEntity, event: Event): void {
    event.stopPropagation();
    void this.actions.sign(order);
  }

  protected onDetail({ Id }: MmsOrderEntity): void {
    void CoreHelper.open('mms-order-detail', { Id });
  }

  private expire(late: readonly Row[]): void {
    for (const order of late) {
      if (this.expired.has(order.Id)) continue;
      // Noted before the action starts, because the row can still be in the list at the next tick
      // and would be expired a second time. The set lives as long as the page, so a reload that
      // brings the same order again does not repeat it either.
      this.expired.add(order.Id);
      void this.actions.expire(order);
    }
  }

  private async open(query: Params): Promise<void> {
    const asked = readQuery(query, 'status');
    // A status without a tab is ignored instead of being sent to the server. An empty one counts
    // as not asked for.
    const isKnown = !!asked && tabs.some(([status]) => status === asked);
    const back = readQuery(query, 'isBackToTabMy');
    // Leaving the parameter out means true. If it is there, only the text 'true' does; the
    // settlement screen passes false, which keeps the way back from leading to the tab.
    this.isBackToTabMy.set(!back || back === 'true');
    const isOffline = readQuery(query, 'isOffline') === 'true';
    // Spreading false adds no key, so without a known status the filter is set without mentioning
    // one.
    await this.list.set({ isOffline, ...(isKnown && { status: asked }) });
  }
}

const toTabMy = () =>
  CoreHelper.navController.navigateBack(CoreHelper.getRoutePath('tabs/tab-public-my'));

export const MmsOrderListPageModule = screenRoutes(MmsOrderListPage, StyleRouteGuard);
