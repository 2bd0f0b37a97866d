import {
  computed,
  Directive,
  ElementRef,
  inject,
  InjectionToken,
  Injector,
  signal,
  type Type,
  viewChild,
} from '@angular/core';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import { orderKindOf, type ProductTab } from '~/core/orders/product-tabs';
import { Overlays } from '~/core/overlays';
import { ProductItemType } from '~/core/records/enums';
import type { OrderEntity } from '~/core/records/orders';
import { openOrder, type OrderOwner } from '~/core/routes/open-order';
import { onceDrawn } from '~/core/screen/once-drawn';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import type { OrderSearchCondition } from '~/core/orders/order-records';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { SelectDateService } from '~/pickers/calendar/date-wheel/select-date.service';
import { type AirportNames, tripName } from '~/widgets/trip-cards/trip-view';
import type { FlightChangeOptions } from './flight-change';
import { GetSmsCodeComponent, type SmsCode } from './getsmscode/getsmscode.component';
import type { OrderView } from './order-card-records';
import type {
  AbolishHotelEvent,
  AbolishOrderEvent,
  ExchangeFlightEvent,
  HotelEvent,
  RefundFlightEvent,
} from './order-events';
import { OrderLists } from './order-lists';
import { orderName, orderView, type OrderViewContext } from './order-view';
import { SearchTicketModalComponent } from './search-ticket-modal/search-ticket-modal.component';
import { askSmsCode } from './sms-code-question';

/** What tells one order list from the others. */
export interface OrderListProfile {
  readonly look: 'df' | 'en' | 'qlv';
  readonly service: Type<OrderServiceBase>;
  /** The products that the address may name; the first one shows without a name. */
  readonly products: readonly ProductTab[];
  /** Those that an address offers, where it can leave some out. */
  readonly productsOf?: (query: Params) => readonly ProductTab[];
  /** Products without a place in the strip. */
  readonly hidden: readonly ProductItemType[];
  /** Later pages also name the time of the last order. */
  readonly isPagedByTime: boolean;
  readonly owner: OrderOwner;
  readonly header?: {
    /** Back leads to the screen before, and there is no way home beside it. */
    readonly isBackOneStep?: boolean;
    /** Where the way home leads; to the home of the user's role unless told otherwise. */
    readonly home?: string;
    readonly isWithoutSearch?: boolean;
    /** A single product needs no strip. */
    readonly isLoneTabHidden?: boolean;
  };
  /** The search form knows other travellers than the user himself. */
  readonly hasTravellers: boolean;
  /** The flight tickets that a card shows; by default those that are still valid. */
  readonly isTicketShown?: OrderViewContext['isTicketShown'];
  /** Counts tell how many of all are loaded. */
  readonly isLoadedCounted?: boolean;
  readonly airportNames?: AirportNames;
  /** Stands over the choice of another day for a flight. */
  readonly changeTitle?: string;
  /** Goes along when a flight is changed. */
  readonly change?: Pick<FlightChangeOptions, 'search' | 'query' | 'listPath'>;
}

export const ORDER_LIST_PROFILE = new InjectionToken<OrderListProfile>('order list profile');

/**
 * The user's orders of one product, or his coming trips, and what can be done with them. Actions run
 * one at a time: the reply is awaited and what it says is shown before the list loads again.
 */
@Directive()
export abstract class OrderListBase {
  protected readonly profile = inject(ORDER_LIST_PROFILE);
  protected readonly orderService = inject(this.profile.service);
  private readonly calendarService = inject(CalendarService);
  private readonly selectDateService = inject(SelectDateService);
  private readonly langService = inject(LangService);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly injector = inject(Injector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  private readonly content = viewChild(IonContent);
  private readonly action = new SingleRun();
  /** One dialog at a time, however often its button is tapped. */
  protected readonly dialog = new SingleRun();

  readonly lists = new OrderLists({
    service: this.orderService,
    isPagedByTime: this.profile.isPagedByTime,
    view: (orders) => this.view(orders),
  });
  protected readonly activeTab = signal(this.profile.products[0]!);
  readonly orderKind = computed(() => orderKindOf(this.activeTab()));
  protected readonly title = computed(() => this.labelOf(this.activeTab()));
  private readonly products = signal(this.profile.products);
  protected readonly tabs = computed(() =>
    this.products()
      .filter(({ value }) => !this.profile.hidden.includes(value))
      .map((tab) => ({
        ...tab,
        label: this.labelOf(tab),
        isActive: tab.value === this.activeTab().value,
      })),
  );
  protected readonly isLoading = computed(() => {
    const list = this.lists.shown();
    return list.loading() && !list.items().length;
  });
  protected readonly isEmpty = computed(() => {
    const list = this.lists.shown();
    const rows = this.lists.isShowMyTrips() ? this.trips() : list.items();
    return !list.loading() && !list.message() && !rows.length;
  });
  protected readonly waiting = Array.from({ length: 5 }, (_, row) => row);
  protected readonly orderName = orderName;
  protected readonly tripName = tripName;
  protected readonly tabOptions = { displayNameKey: 'label', valueKey: 'value' } as const;
  /** Rides have no coming trips to choose. */
  protected readonly hasTrips = computed(() => this.activeTab().value !== ProductItemType.car);
  protected readonly trips = computed(() => this.lists.trips.items());
  /** The user has been sent on from here, not back. */
  readonly isGoDetail = signal(false);
  /** The list was opened as one from which back leads home. */
  protected readonly isBackHome = signal(false);

  /** The order whose details are open. */
  private readonly opened = signal('');

  constructor() {
    entered((query, why) => {
      if (why === 'returned') this.renew();
      else this.open(query, why === 'created');
    });
  }

  /** Starts the list anew; without a search it holds all orders of the product. */
  doRefresh(condition?: OrderSearchCondition): void {
    void this.lists.showOrders(this.activeTab(), condition);
    void this.content()?.scrollToTop(100);
  }

  async pull({ target }: RefresherCustomEvent): Promise<void> {
    await target.complete();
    this.doRefresh();
  }

  onshowMyTrips(): void {
    void this.lists.showTrips(this.activeTab());
    void this.content()?.scrollToTop(100);
  }

  /** The address follows, so that a reload and the way back show the same product. */
  onTabClick({ value: tabId }: Pick<ProductTab, 'value'>): void {
    if (tabId === this.activeTab().value) this.doRefresh();
    else {
      void this.router.navigate([], {
        relativeTo: this.route,
        queryParams: { tabId, doRefresh: null },
        queryParamsHandling: 'merge',
        replaceUrl: true,
      });
    }
  }

  async openSearchModal(): Promise<void> {
    const isFlight = this.activeTab().value === ProductItemType.plane;
    const ticketStatuses = isFlight ? this.lists.ticketStatuses() : [];
    const condition = await this.dialog.run(() =>
      this.overlays.modal<SearchTicketModalComponent, OrderSearchCondition>(
        SearchTicketModalComponent,
        { ticketStatuses, hasTravellers: this.profile.hasTravellers },
      ),
    );
    if (condition) this.doRefresh(condition);
  }

  /** Whether he who leaves is to land at home. A tapped message opens what it tells of. */
  protected isWayHome(): boolean {
    const isOpening = this.router.currentNavigation()?.trigger === 'imperative';
    return this.isBackHome() && !this.isGoDetail() && !isOpening;
  }

  /** Its details begin with the given ticket. */
  goToDetailPage(orderId: string, kind: string, ticketKey?: string): void {
    this.isGoDetail.set(true);
    this.opened.set(orderId);
    const tab = JSON.stringify(this.activeTab());
    void openOrder(kind, orderId, this.profile.owner, { tab, ticketKey });
  }

  /** The ticket that was tapped on a card; elsewhere on it, the first one. */
  protected ticketAt({ target, currentTarget }: Event): string | undefined {
    const tickets = '[data-ticket]';
    const ticket =
      (target as Element).closest<HTMLElement>(tickets) ??
      (currentTarget as Element).querySelector<HTMLElement>(tickets);
    return ticket?.dataset['ticket'];
  }

  // What the cards ask for

  async onExchangeFlightTicket(ticket: ExchangeFlightEvent): Promise<void> {
    const isHere = stillHere();
    const date = await this.dialog.run(async () => {
      const chosen = await this.getExchangeDate(ticket.trip.date);
      if (!chosen && isHere()) void CoreHelper.alert('请选择改签日期');
      return chosen;
    });
    if (date && isHere()) await this.act(() => this.changeFlight(ticket, date));
  }

  onPay({ id: orderId }: OrderView): Promise<void> {
    return this.change(orderId, () => this.orderService.payOrder({ orderId }));
  }

  onRefundFlightTicket(refund: RefundFlightEvent): Promise<void> {
    return this.change(refund.orderId, async () => {
      await this.orderService.refundFlightTicket(refund);
      void CoreHelper.toast('退票申请中', 2000);
    });
  }

  onAbolishOrder({ orderId: OrderId, tag: Tag, ticketId: TicketId }: AbolishOrderEvent) {
    return this.change(OrderId, async () => {
      const Channel = await this.orderService.getChannel();
      await this.orderService.abolishOrder({ OrderId, Channel, TicketId, Tag });
    });
  }

  onAbolishTicket({ orderId: OrderId, tag: Tag, ticketId: TicketId }: AbolishOrderEvent) {
    return this.change(OrderId, () => this.orderService.abolishTicket({ OrderId, Tag, TicketId }));
  }

  abolishHotelOrder({ orderId: OrderId, orderHotelId }: AbolishHotelEvent): Promise<void> {
    return this.change(OrderId, async () => {
      const Channel = await this.orderService.getChannel();
      await this.orderService.abolishHotelOrder({ OrderId, Channel, orderHotelId });
      void CoreHelper.toast('订单取消申请中', 2000);
    });
  }

  async onVerifySMSCode({ orderId, orderHotel }: HotelEvent): Promise<void> {
    const code = await this.dialog.run(() => askSmsCode(orderHotel.smsMobile));
    if (code) await this.verify(orderId, orderHotel.id, code);
  }

  async onGetVerifySMSCode({ orderId, orderHotel }: HotelEvent): Promise<void> {
    const { id: orderHotelId } = orderHotel;
    const typed = await this.dialog.run(() =>
      this.overlays.popover<GetSmsCodeComponent, SmsCode>(GetSmsCodeComponent, { orderHotelId }),
    );
    if (typed?.smsCode) await this.verify(orderId, orderHotelId, typed.smsCode);
  }

  /** Opens the flights of another day for an issued ticket. */
  protected abstract changeFlight(ticket: ExchangeFlightEvent, date: string): Promise<void>;

  protected backHref(): string {
    return CoreHelper.getRoutePath(this.backPath());
  }

  /** Where back leads when no screen lies behind the list. */
  protected abstract backPath(): string;

  protected leaveForChange(): void {
    this.isGoDetail.set(true);
  }

  protected countText(list: { items(): readonly unknown[] }, all: number): string {
    const loaded = list.items().length;
    return this.profile.isLoadedCounted && loaded ? `${loaded}/${all}` : String(all);
  }

  /** One action at a time: false when another one is under way. A refusal is shown. */
  protected async act(action: () => Promise<unknown>): Promise<boolean> {
    const isRun = await this.action.run(async () => {
      await action().catch((refusal: unknown) => CoreHelper.alert(refusal));
      return true;
    });
    return !!isRun;
  }

  /**
   * An action after which an order is no longer what it was. It is shown as it is now even after a
   * refusal: something may have been done to it elsewhere. The others stay, and so does a search.
   */
  protected async change(orderId: string, action: () => Promise<unknown>): Promise<void> {
    if (!(await this.act(action))) return;
    await this.lists.renew(orderId);
    onceDrawn(this.injector, () => this.keepFocus(orderId));
  }

  /** The button that was tapped may be gone: its card tells how the order stands now. */
  private keepFocus(orderId: string): void {
    if (document.activeElement !== document.body) return;
    const card = `[data-order="${CSS.escape(orderId)}"]`;
    this.element.querySelector<HTMLElement>(card)?.focus({ preventScroll: true });
  }

  /** From the details of an order; else from the change of a ticket, which may have made an order. */
  private renew(): void {
    const id = this.opened();
    this.opened.set('');
    if (id) void this.lists.renew(id);
    else this.reload();
  }

  private reload(): void {
    if (!this.lists.isShowMyTrips()) void this.lists.orders.reload();
  }

  private verify(orderId: string, OrderHotelId: string, SmsCode: string): Promise<void> {
    return this.change(orderId, async () =>
      CoreHelper.alert(await this.orderService.onVerifySMSCode({ OrderHotelId, SmsCode })),
    );
  }

  /** An unknown product leaves the one that shows. */
  private open(query: Params, isFirst: boolean): void {
    const { tabId = query['tabid'], doRefresh } = query; // links arrive in lower case
    this.isGoDetail.set(false);
    this.isBackHome.set(query['isBackHome'] === 'true');
    const products = this.profile.productsOf?.(query) ?? this.profile.products;
    this.products.set(products);
    const shown = this.activeTab();
    const tab = tabId ? products.find(({ value }) => value === Number(tabId)) : products[0];
    this.activeTab.set(tab ?? shown);
    if (isFirst || doRefresh === 'true' || this.activeTab() !== shown) this.doRefresh();
    else this.reload(); // a link leads here once more: an order may have been made since
  }

  private view(orders: readonly OrderEntity[]): OrderView[] {
    const context: OrderViewContext = {
      weekday: (date) => this.calendarService.generateDayModelByDate(date).dayOfWeekName,
      isTicketShown: this.profile.isTicketShown,
    };
    return orders.map((order) => orderView(order, context));
  }

  /** Of this year or the next; nothing when the user leaves. */
  private getExchangeDate(date: string): Promise<string | undefined> {
    const year = new Date().getFullYear();
    return this.selectDateService.chooseDate({
      title: this.profile.changeTitle ?? '请选择改签日期',
      values: [date],
      yearValues: [year, year + 1],
      canSelectAll: false,
    });
  }

  protected labelOf({ label, labelEn }: ProductTab): string {
    return this.langService.isEn ? labelEn : label;
  }
}
