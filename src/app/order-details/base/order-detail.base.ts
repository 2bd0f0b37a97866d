import {
  afterRenderEffect,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  InjectionToken,
  Injector,
  linkedSignal,
  type Signal,
  signal,
  type Type,
  viewChild,
} from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronDown, chevronUp, closeCircle, time } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { readVariables } from '~/core/helper/variables';
import { LangService } from '~/core/language/lang.service';
import { SingleRun } from '~/core/load/single-run';
import { ticketText } from '~/core/orders/journey-text';
import { isHeld, isPaidUp, isTicketEnded } from '~/core/orders/order-rules';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { Overlays } from '~/core/overlays';
import { PayCountdown } from '~/core/pay/pay-countdown';
import { OrderStatusType } from '~/core/records/order-enums';
import type { OrderEntity, OrderTicket } from '~/core/records/orders';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { onceDrawn } from '~/core/screen/once-drawn';
import { entered } from '~/core/screen/entered';
import { readOut } from '~/core/screen/screen-focus';
import { stillHere } from '~/core/screen/still-here';
import {
  OrderItemPricePopoverComponent,
  OrderItemPricePopoverEnComponent,
} from '../price-popover/order-item-price-popover.component';
import type { PriceSlide } from '../price-popover/price-slide';
import { scrollToMiddle } from '~/widgets/scroll-to-middle';
import { approvals } from './approvals';
import type { EnglishSlides } from './english-slides';
import type { Section } from './facts';
import { LiveOrder } from './live-order';
import { statusIcon } from './status-icon';
import { isPersonPay, TicketFacts } from './ticket-facts';

addIcons({ checkmarkCircle, chevronDown, chevronUp, closeCircle, time });

/** Where a screen leads instead of where the user is about to go. */
export interface Detour {
  readonly path: string;
  readonly query?: Params;
}

/** How the cancelling of an order is asked about. */
export interface CancelQuestion {
  readonly text: string;
  readonly yes: string;
  readonly no: string;
}

/** What tells the orders of one product and kind of user from the others. */
export interface OrderDetailProfile<T extends OrderTicket> {
  readonly service: Type<OrderServiceBase>;
  /** The order's tickets as its tabs show them. */
  tabs(order: OrderEntity): readonly T[];
  /** The server is still at work on the order: it is loaded again until that has ended. */
  isInProgress?(order: OrderEntity): boolean;
  readonly reloadMs?: number;
  /** Gives up tickets of the order. Gives the server's reply; its `Message` is for the user. */
  cancel?(order: OrderEntity, service: OrderServiceBase, tickets: readonly T[]): Promise<unknown>;
  /** A ticket can be given up without the others: the one on show is. */
  readonly isCancelledByTicket?: boolean;
  /** There is nothing left of the ticket to cancel. */
  isEnded?(ticket: T): boolean;
  readonly question?: CancelQuestion;
  /** Where leaving for an address leads instead, if anywhere. */
  leaveFor?(url: string, query: Params): Detour | undefined;
  /** The customer's own system can be told again. */
  readonly isCompany?: boolean;
  /** All tickets show at once. */
  readonly isUntabbed?: boolean;
  /** Nothing can be done with the order, and nothing presses. */
  readonly isReadOnly?: boolean;
  /** Stands before the number of a ticket that a change has replaced. */
  readonly originalText?: string;
}

export const ORDER_DETAIL_PROFILE = new InjectionToken<OrderDetailProfile<OrderTicket>>(
  'order detail profile',
);

/** What can be done with an order that is held for its payment, besides cancelling it. */
export interface HeldActions {
  readonly canPay: boolean;
  /** The company pays: the tickets are issued at once. */
  readonly canIssue?: boolean;
}

const question: CancelQuestion = { text: '是否取消预订？', yes: '是', no: '否' };

/**
 * Links name an order in several ways, those of messages in small letters; who was sent here by
 * another app, at its start.
 */
const idOf = ({ orderId, orderid, Id, id }: Params): string | undefined =>
  orderId || orderid || Id || id || CoreHelper.getQueryParamers()['orderId'];

/**
 * One order of the user, with one tab for each ticket. After every action, done or refused, it says
 * what the server said and shows the order as it is now.
 */
@Directive()
export abstract class OrderDetailBase<T extends OrderTicket> implements CanComponentDeactivate {
  protected readonly profile = inject(ORDER_DETAIL_PROFILE) as OrderDetailProfile<T>;
  protected readonly orderService = inject(this.profile.service);
  protected readonly overlays = inject(Overlays);
  private readonly langService = inject(LangService);
  private readonly injector = inject(Injector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  private readonly action = new SingleRun();
  protected readonly dialog = new SingleRun();
  /** The time to pay ran out while the order was on show. */
  private readonly isOverdue = signal(false);
  /** Who has not paid by its end learns what becomes of the order. */
  private readonly countdown = new PayCountdown(() => {
    this.isOverdue.set(true);
    void this.live.load(false);
  });
  private readonly live = new LiveOrder({
    load: (id, showLoading) => this.orderService.getOrderDetailAsync(id, showLoading),
    isInProgress: (order) =>
      !!this.profile.isInProgress?.(order) ||
      (this.isOverdue() && order.Status === OrderStatusType.WaitPay),
    reloadMs: this.profile.reloadMs ?? 5000,
    loaded: (order) => this.countdown.start(readVariables(order.Variables)['OrderPayHoldTime']),
  });
  private readonly query = signal<Params>({});
  private readonly isCanleave = signal(false);

  protected readonly orderDetail = this.live.detail.asReadonly();
  protected readonly isLoading = this.live.isLoading.asReadonly();
  protected readonly failure = this.live.failure.asReadonly();
  protected readonly isActing = this.action.running.asReadonly();
  /** Empty when nothing is held. */
  protected readonly payHoldTime = computed(() =>
    this.profile.isReadOnly || !this.order() ? '' : this.countdown.text(),
  );
  protected readonly order = computed(() => this.orderDetail()?.Order);
  protected readonly approvals = computed(() => approvals(this.orderDetail()?.Histories));
  protected readonly tabs = computed(() => {
    const order = this.order();
    return order ? this.profile.tabs(order) : [];
  });
  protected readonly facts = new TicketFacts(this.order, this.tabs);
  /** The one that the user came for. */
  protected readonly asked = computed(() =>
    this.tabs().find(({ Key }) => Key && Key === this.query()['ticketKey']),
  );
  /** First the one that the user came for; it stays the same when the order is loaded again. */
  protected readonly selectedTicket = linkedSignal<readonly T[], T | undefined>({
    source: this.tabs,
    computation: (tabs, previous) =>
      tabs.find(({ Id }) => Id === previous?.value?.Id) ?? this.asked() ?? tabs[0],
  });
  protected readonly iconOf = statusIcon;
  /** What the screen shows of the order. */
  protected readonly sections: Signal<readonly Section[]> = signal([]);
  /** English looks show these instead. */
  protected readonly english?: EnglishSlides<T>;
  protected readonly status = computed(() => {
    const ticket = this.selectedTicket();
    return ticket ? this.stateOf(ticket) : '';
  });
  /** What the foot of the screen offers; nothing leaves it away. */
  protected readonly held = computed((): HeldActions | undefined => {
    const order = this.order();
    if (!order || !this.payHoldTime() || !isHeld(this.tabs())) return undefined;
    return { canPay: isPersonPay(order) };
  });

  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');
  private readonly position = computed(() => this.tabs().indexOf(this.selectedTicket()!));

  constructor() {
    afterRenderEffect(() => {
      const strip = this.strip()?.nativeElement;
      const tab = strip?.children[this.position()];
      if (strip && tab) scrollToMiddle(strip, tab);
    });
    entered((query, why) => {
      this.live.resume();
      if (why === 'returned') return;
      this.isCanleave.set(false);
      this.isOverdue.set(false);
      this.query.set(query);
      void this.live.open(idOf(query));
    });
    inject(DestroyRef).onDestroy(() => this.live.pause());
  }

  /** The kit calls it when another screen covers this one. */
  ionViewWillLeave(): void {
    this.live.pause();
  }

  canDeactivate({ nextState: { url } }: Leaving): boolean {
    // What a message has opened, in small letters, leads back into the booking that it interrupted.
    if (this.isCanleave() || !this.query()['orderId']) return true;
    const detour = this.profile.leaveFor?.(url, this.query());
    if (!detour) return true;
    this.isCanleave.set(true);
    void CoreHelper.goRoot(detour.path, detour.query && { queryParams: detour.query });
    return false;
  }

  protected retry(): void {
    void this.live.load();
  }

  protected async onCancel(): Promise<void> {
    const { text, yes, no } = this.profile.question ?? question;
    const open = this.openTickets();
    const tickets = this.cancelled(open);
    const isPlain = open.length === 1 && open[0] === this.selectedTicket();
    const names = isPlain ? [] : tickets.map((ticket) => this.nameOf(ticket));
    const { openMatters } = this.orderService;
    const order = this.order() ?? {};
    const isHere = stillHere();
    await this.action.run(async () => {
      const asked = await openMatters.cancelQuestion(
        order.Id ?? '',
        isPaidUp(order),
        [text, ...names].join('\n'),
      );
      if (isHere() && (await CoreHelper.alert(asked, true, yes, no)))
        await this.change(async (order) =>
          this.profile.cancel?.(order, this.orderService, tickets),
        );
    });
  }

  protected async onPay(): Promise<void> {
    await this.action.run(() =>
      this.change(({ Id = '' }) => this.orderService.payOrder({ orderId: Id })),
    );
  }

  /** Has the tickets issued; the company pays. */
  protected async onConfirm(): Promise<void> {
    await this.action.run(() =>
      this.change(({ Id = '' }) => this.orderService.issueTrain({ orderId: Id })),
    );
  }

  /** What the tickets cost begins with the one on show. */
  protected selectedFirst(tickets: readonly T[] = []): T[] {
    const isShown = ({ Id }: T) => Number(Id === this.selectedTicket()?.Id);
    return [...tickets].sort((one, other) => isShown(other) - isShown(one));
  }

  protected async showPrices(slides: readonly PriceSlide[]): Promise<void> {
    const popover = this.langService.isCn
      ? OrderItemPricePopoverComponent
      : OrderItemPricePopoverEnComponent;
    await this.dialog.run(() => this.overlays.popover(popover, { slides }));
  }

  /** Booked is not yet ordered while somebody has to approve it. */
  protected stateOf(ticket: T, name = ticket.StatusName): string {
    const isWaiting = this.order()?.Status === OrderStatusType.WaitHandle && this.isOpen(ticket);
    return [name, isWaiting && '等待审批'].filter(Boolean).join(' · ');
  }

  /** What is left to cancel. */
  private openTickets(): readonly T[] {
    return this.tabs().filter((ticket) => this.isOpen(ticket));
  }

  private isOpen(ticket: T): boolean {
    const { isEnded = isTicketEnded } = this.profile;
    return !isEnded(ticket) && !this.facts.isOriginal(ticket);
  }

  /** The ticket on show where it can go without the others, else all. */
  private cancelled(open: readonly T[]): readonly T[] {
    const shown = this.english ? this.english.shown(this.asked()) : this.selectedTicket();
    return this.profile.isCancelledByTicket && shown && open.includes(shown) ? [shown] : open;
  }

  private nameOf(ticket: T): string {
    return [this.facts.passengerOf(ticket)?.Name, ticketText(ticket)].filter(Boolean).join(' ');
  }

  private async change(action: (order: OrderEntity) => Promise<unknown>): Promise<void> {
    const order = this.order();
    if (!order) return;
    const said = await action(order).catch(CoreHelper.reasonOf);
    await CoreHelper.alert(CoreHelper.getMsg(said));
    await this.live.load();
    onceDrawn(this.injector, () => this.tellState());
  }

  /** The button that was tapped may be gone: the heading tells how the order stands now. */
  private tellState(): void {
    if (document.activeElement === document.body) readOut(this.element);
  }
}
