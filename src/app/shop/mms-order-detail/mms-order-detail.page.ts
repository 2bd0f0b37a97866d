/*
 * Shows one order of the shop and keeps it current. Entering takes the id and calls load, which
 * fetches the order first and then its notes; the actions get the same load as their callback.
 * What the view shows is computed from the order signal, so setting a new order brings steps,
 * deliveries and amounts along. A clock is compared with the order's deadline, and when that
 * passes the order is loaded once more. As loads can overlap, they are numbered and only the
 * latest may write its outcome.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { bagCheckOutline, cardOutline, cubeOutline, rocketOutline } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { LangService } from '~/core/language/lang.service';
import { PagedList } from '~/core/load/paged-list';
import { OrderStatusType } from '~/core/records/order-enums';
import type { MmsExpress, MmsOrderEntity, MmsOrderProduct } from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import { screenClock } from '~/core/time/screen-clock';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrderFailureComponent } from '~/widgets/order-failure/order-failure.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { Cursors } from '../cursors';
import { deadlineOf, holdText } from '../hold-time';
import { readQuery, takeReturned } from '../read-query';
import { ShopOrderActions } from '../shop-order-actions';
import { atStart, type Cursor, type MmsOrderNote, ShopOrderService } from '../shop-order.service';

addIcons({ bagCheckOutline, cardOutline, cubeOutline, rocketOutline });

const { WaitDelivery, WaitSign, Finish } = OrderStatusType;
/**
 * A step names the statuses in which it is lit, and a later status is named by the earlier steps
 * too: WaitDelivery lights the first two, WaitSign the first three, Finish all four. A status that
 * is not named here lights none.
 */
const steps = [
  { title: '已付款', icon: 'card-outline', lit: [WaitDelivery, WaitSign, Finish] },
  { title: '备货中', icon: 'cube-outline', lit: [WaitDelivery, WaitSign, Finish] },
  { title: '配送中', icon: 'rocket-outline', lit: [WaitSign, Finish] },
  { title: '已收货', icon: 'bag-check-outline', lit: [Finish] },
];

/** The link of a delivery; nothing when it cannot be read. */
function linkOf({ Url }: MmsExpress): { title?: string } | undefined {
  if (!Url?.startsWith('json://')) return undefined;
  try {
    return JSON.parse(Url.slice('json://'.length)) as { title?: string };
  } catch {
    return undefined;
  }
}

/** One order of the shop: how far it is, what it holds and costs, and what can be done with it. */
@Component({
  selector: 'app-mms-order-detail',
  imports: [
    AmountPipe,
    Ionic,
    BackButtonComponent,
    LazyLoadDirective,
    LoadMoreComponent,
    OrderFailureComponent,
  ],
  templateUrl: './mms-order-detail.page.html',
  styles: `
    .steps {
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      color: var(--ion-color-medium);
      font-size: var(--app-text-s);
      text-align: center;
    }
    .steps ion-icon {
      display: block;
      margin: 0 auto var(--app-space-4);
      font-size: var(--app-text-2xl);
    }
    .steps .is-lit {
      color: var(--ion-color-primary);
    }
    .actions {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-8);
    }
  `,
})
export class MmsOrderDetailPage {
  private readonly service = inject(ShopOrderService);
  private readonly cursors = new Cursors<MmsOrderNote, Cursor>(atStart);
  private readonly id = signal('');
  private readonly now = screenClock();
  /**
   * A moment in milliseconds, on the same scale as the clock. It is undefined until an order has
   * been loaded, and stays so when the order yields no deadline.
   */
  private readonly deadline = signal<number | undefined>(undefined);
  /** Which load counts: the latest. */
  private readonly round = signal(0);

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly order = signal<MmsOrderEntity | undefined>(undefined);
  protected readonly failure = signal('');
  protected readonly actions = new ShopOrderActions(() => this.load());
  protected readonly notes = new PagedList<MmsOrderNote>({
    pageSize: 20,
    // The id is read when a page is fetched, so it has to be set before the notes are reloaded.
    // Fields missing from the reply become an empty page and empty cursor values.
    fetch: async (_, held) => {
      const query = { ...this.cursors.after(held), OrderId: this.id() };
      const { Datas = [], LastId = '', LastTime = '' } = await this.service.getOrderNoteList(query);
      return this.cursors.ended(Datas, { LastId, LastTime });
    },
  });
  private readonly isEn = inject(LangService).isEn;
  /**
   * Without a deadline the clock is compared with Infinity, which it cannot pass. As a computed it
   * only tells the effect in the constructor when the answer changes, so passing the deadline
   * loads once and not at every tick.
   */
  private readonly isLate = computed(() => this.now() > (this.deadline() ?? Infinity));
  /**
   * Whole seconds left, rounded down: 90,500 ms to go gives 90. Past the deadline the figure is
   * negative, and without one it is far below zero.
   */
  protected readonly time = computed(() =>
    holdText(Math.floor(((this.deadline() ?? 0) - this.now()) / 1000), this.isEn),
  );
  protected readonly steps = computed(() =>
    steps.map(({ lit, ...step }) => ({
      ...step,
      isLit: lit.some((status) => status === this.order()?.Status),
    })),
  );
  /**
   * As a computed it parses the links again only when the order changes, not whenever the screen
   * is drawn.
   */
  protected readonly expresses = computed(() =>
    (this.order()?.Expresses ?? []).map((express) => ({ ...express, link: linkOf(express) })),
  );
  /** Nothing has been paid yet: what is to pay shows in its place. */
  protected readonly isDue = computed(() => {
    // With IsShowPay set, a missing PayAmount and '0.00' both count as nothing paid, while '12.50'
    // does not. Text that is no number becomes NaN and counts as nothing paid too.
    const { IsShowPay, PayAmount } = this.order() ?? {};
    return !!IsShowPay && !Number(PayAmount || 0);
  });
  protected readonly isConfirming = computed(() => {
    const order = this.order();
    return !!order && this.service.isConfirming(order);
  });
  /** A deduction may come as a negative amount. */
  protected readonly pointsPrice = computed(() => {
    // A price of '-5.00' becomes 5. A missing price stays undefined, which keeps it apart from a
    // price of 0.
    const price = this.order()?.Integral?.Price;
    return price === undefined || price === null ? undefined : Math.abs(Number(price));
  });
  protected readonly OrderStatusType = OrderStatusType;

  constructor() {
    entered((query) => {
      // The id in the query goes first; takeReturned is asked only when the query has none.
      const id = readQuery(query, 'id') || takeReturned('mms-order-detail', 'id');
      // Only a different order empties the screen; entering again with the same one leaves the old
      // data in view while it loads. The deadline has to go as well, because load keeps one that
      // is already set.
      if (id && id !== this.id()) {
        this.id.set(id);
        this.order.set(undefined);
        this.deadline.set(undefined);
      }
      void this.load();
    });
    // At the end of the time the server tells what becomes of the order.
    effect(() => this.isLate() && untracked(() => void this.load()));
  }

  protected async load(): Promise<void> {
    // Counted up before the request, so that a load still under way can see it has been overtaken.
    // Since load both reads and sets this signal, the effect has to call it untracked, or it would
    // set itself off again.
    const round = this.round() + 1;
    this.round.set(round);
    this.failure.set('');
    try {
      const order = await this.service.getOrderDetail(this.id());
      // With two loads under way, the first may answer last. Its number is then lower than the
      // current one and its order is dropped, so it cannot replace the newer one.
      if (round !== this.round()) return;
      this.order.set(order);
      // The first deadline of an order holds through later loads. If it moved with a reply, isLate
      // could fall back to false and turn true again, and the effect would load once more each
      // time.
      this.deadline.update((deadline) => deadline ?? deadlineOf(order));
      await this.notes.reload();
    } catch (failure) {
      // A late failure must not wipe out what a newer load has shown or is about to show.
      if (round !== this.round()) return;
      this.order.set(undefined);
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }

  protected onRefund(screen: 'mms-order-return-goods' | 'mms-order-cancel-return'): void {
    // Needs a loaded order: with none, taking the fields out of undefined would throw.
    const { Id, RefundAmount } = this.order()!;
    void CoreHelper.open(screen, { OrderId: Id, Amount: RefundAmount });
  }

  protected async onProduct({ Url, GoodsNumber }: MmsOrderProduct): Promise<void> {
    const options = { orderId: this.order()?.Id };
    // The goods page is the second choice: it opens when there is no Url or when the jump reports
    // that it did not happen. With neither a Url nor a number, a tap does nothing.
    if (Url && (await CoreHelper.jump(CoreHelper.Router, Url, options))) return;
    if (GoodsNumber) await CoreHelper.open('mms-goods-detail', { id: GoodsNumber });
  }

  protected onExpress(Url: string): void {
    const options = { openTicket: CoreHelper.getTicket(), openOrderId: this.order()?.Id };
    void CoreHelper.jump(CoreHelper.Router, Url, options);
  }
}

export const MmsOrderDetailPageModule = screenRoutes(MmsOrderDetailPage, StyleRouteGuard);
