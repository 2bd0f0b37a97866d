import {
  computed,
  DestroyRef,
  Directive,
  inject,
  InjectionToken,
  linkedSignal,
  signal,
  type Type,
} from '@angular/core';
import type { Params } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { readVariables } from '~/core/helper/variables';
import { SingleRun } from '~/core/load/single-run';
import { PayCountdown } from '~/core/pay/pay-countdown';
import type { OrderEntity, OrderTicket } from '~/core/records/orders';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { scrollToMiddle } from '~/widgets/scroll-to-middle';
import { LiveOrder } from './live-order';

/** What tells the orders of one product and kind of user from the others. */
export interface OrderDetailProfile<T extends OrderTicket> {
  readonly service: Type<OrderServiceBase>;
  /** The order's tickets as its tabs show them. */
  tabs(order: OrderEntity): readonly T[];
  /** The server is still at work on the order: it is loaded again until that has ended. */
  isInProgress(order: OrderEntity): boolean;
  readonly reloadMs: number;
  /** Gives the server's reply; its `Message` is for the user. */
  cancel(order: OrderEntity, service: OrderServiceBase): Promise<unknown>;
  /** Where leaving for an address leads instead, if anywhere. */
  leaveFor?(url: string, query: Params): string | undefined;
}

export const ORDER_DETAIL_PROFILE = new InjectionToken<OrderDetailProfile<OrderTicket>>(
  'order detail profile',
);

/**
 * One order of the user, with one tab for each ticket. After every action, done or refused, it says
 * what the server said and shows the order as it is now.
 */
@Directive()
export abstract class OrderDetailBase<T extends OrderTicket> implements CanComponentDeactivate {
  private readonly profile = inject(ORDER_DETAIL_PROFILE) as OrderDetailProfile<T>;
  private readonly orderService = inject(this.profile.service);

  private readonly action = new SingleRun();
  private readonly countdown = new PayCountdown();
  private readonly live = new LiveOrder({
    load: (id, showLoading) => this.orderService.getOrderDetailAsync(id, showLoading),
    isInProgress: (order) => this.profile.isInProgress(order),
    reloadMs: this.profile.reloadMs,
    loaded: (order) => this.countdown.start(readVariables(order.Variables)['OrderPayHoldTime']),
  });
  private readonly query = signal<Params>({});
  private readonly isCanleave = signal(false);

  protected readonly orderDetail = this.live.detail.asReadonly();
  protected readonly isLoading = this.live.isLoading.asReadonly();
  protected readonly isActing = this.action.running.asReadonly();
  protected readonly payHoldTime = this.countdown.text;
  protected readonly order = computed(() => this.orderDetail()?.Order);
  protected readonly tabs = computed(() => {
    const order = this.order();
    return order ? this.profile.tabs(order) : [];
  });
  /** Stays the same ticket when the order is loaded again. */
  protected readonly selectedTicket = linkedSignal<readonly T[], T | undefined>({
    source: this.tabs,
    computation: (tabs, previous) => tabs.find(({ Id }) => Id === previous?.value?.Id) ?? tabs[0],
  });

  constructor() {
    entered((query, why) => {
      this.live.resume();
      if (why === 'returned') return;
      this.isCanleave.set(false);
      this.query.set(query);
      void this.live.open(query['orderId']);
    });
    inject(DestroyRef).onDestroy(() => this.live.pause());
  }

  /** The kit calls it when another screen covers this one. */
  ionViewWillLeave(): void {
    this.live.pause();
  }

  canDeactivate({ nextState: { url } }: Leaving): boolean {
    if (this.isCanleave()) return true;
    const path = this.profile.leaveFor?.(url, this.query());
    if (path === undefined) return true;
    this.isCanleave.set(true);
    void CoreHelper.goRoot(path);
    return false;
  }

  protected onSelectTicket(ticket: T, strip: Element, tab: Element): void {
    this.selectedTicket.set(ticket);
    scrollToMiddle(strip, tab);
  }

  protected async onCancel(): Promise<void> {
    await this.action.run(async () => {
      if (await CoreHelper.alert('是否取消预订？', true, '是', '否'))
        await this.change((order) => this.profile.cancel(order, this.orderService));
    });
  }

  protected async onPay(): Promise<void> {
    await this.action.run(() =>
      this.change(({ Id = '' }) => this.orderService.payOrder({ orderId: Id })),
    );
  }

  private async change(action: (order: OrderEntity) => Promise<unknown>): Promise<void> {
    const order = this.order();
    if (!order) return;
    const said = await action(order).catch((refusal: unknown) => refusal);
    await CoreHelper.alert(CoreHelper.getMsg(said));
    await this.live.load();
  }
}
