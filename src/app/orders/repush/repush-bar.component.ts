import { Component, effect, inject, input, signal } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { OrderEntity } from '~/core/records/orders';
import { OrderService } from '~/core/orders/order.service';
import { TrainOrderRepushPopover } from './train-order-repush-popover.component';

/** Offers to send an order's notices again, when the customer's own system takes them. */
@Component({
  selector: 'app-repush-bar',
  imports: [Ionic],
  template: `
    @if (isShowRepushPopover()) {
      <div class="ui-bar">
        <ion-button fill="outline" (click)="showRepushPopover()">重推zu</ion-button>
      </div>
    }
  `,
})
export class RepushBarComponent {
  private readonly orderService = inject(OrderService);
  private readonly overlays = inject(Overlays);
  private readonly dialog = new SingleRun();

  /** Asked about anew with every new record. */
  readonly order = input.required<OrderEntity>();

  protected readonly isShowRepushPopover = signal(false);

  constructor() {
    effect(() => void this.check(this.order()));
  }

  protected showRepushPopover(): void {
    const order = this.order();
    void this.dialog.run(() => this.overlays.popover(TrainOrderRepushPopover, { order }));
  }

  private async check(order: OrderEntity): Promise<void> {
    const info = await this.orderService
      .getOrderRepushInfo(order.Id ?? '', false)
      .catch(() => null);
    if (order === this.order()) this.isShowRepushPopover.set(!!info);
  }
}
