import { signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { reasonOf } from '~/core/helper/dialogs';
import type { OrderEntity } from '~/core/records/orders';
import type { OrderDetailEntity } from '~/core/orders/order-records';

export interface LiveOrderOptions {
  readonly load: (orderId: string, showLoading: boolean) => Promise<OrderDetailEntity>;
  /** The server is still at work on the order. */
  readonly isInProgress: (order: OrderEntity) => boolean;
  readonly reloadMs: number;
  /** Runs with every record that arrives. */
  readonly loaded: (order: OrderEntity) => void;
}

/**
 * The order that a screen shows, loaded again and again while it is in progress. A failed reload keeps
 * the last good record, and only the newest load counts, whichever ends last.
 */
export class LiveOrder {
  readonly detail = signal<OrderDetailEntity | null>(null);
  readonly isLoading = signal(false);
  /** Why there is no order to show. */
  readonly failure = signal('');

  private orderId = '';
  private round = 0;
  private isPaused = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly options: LiveOrderOptions) {}

  /** Shows another order. */
  async open(orderId = ''): Promise<void> {
    this.orderId = orderId;
    this.detail.set(null);
    await this.load();
  }

  /**
   * Loads the order anew; without the loading overlay, a failure is not shown either. A screen that is
   * still empty says itself that it waits, and why in vain.
   */
  async load(showLoading = true): Promise<void> {
    const round = ++this.round;
    const isEmpty = !this.detail();
    clearTimeout(this.timer);
    this.failure.set('');
    this.isLoading.set(!!this.orderId);
    if (!this.orderId) return;
    try {
      const detail = await this.options.load(this.orderId, showLoading && !isEmpty);
      if (round !== this.round) return;
      if (detail?.Order) {
        this.detail.set(detail);
        this.options.loaded(detail.Order);
      }
    } catch (failure) {
      if (round !== this.round) return;
      if (isEmpty) this.failure.set(reasonOf(failure));
      else if (showLoading && !this.isPaused) void CoreHelper.alert(failure);
    }
    this.isLoading.set(false);
    this.checkStatus();
  }

  /** The screen is hidden or gone. */
  pause(): void {
    this.isPaused = true;
    clearTimeout(this.timer);
  }

  resume(): void {
    this.isPaused = false;
    this.checkStatus();
  }

  private checkStatus(): void {
    clearTimeout(this.timer);
    const order = this.detail()?.Order;
    if (this.isPaused || !order || !this.options.isInProgress(order)) return;
    this.timer = setTimeout(() => void this.load(false), this.options.reloadMs);
  }
}
