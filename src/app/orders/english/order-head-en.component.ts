import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { OrderItemBase } from '~/orders/list/order-item/order-item.base';

/** The first rows of an English card: the order's number and what is to be paid. */
@Component({
  selector: 'div[app-order-head_en]',
  imports: [AmountPipe, Ionic],
  template: `
    @let order = card.order();
    <dt>Odd No.</dt>
    <dd>
      <b class="ui-num">{{ order.id }}</b>&ngsp;<small class="ui-num">{{ order.orderedAt }}</small>
    </dd>
    <dt>Payable</dt>
    <dd>
      @if (order.total !== undefined) {
        <span class="ui-price"><small>￥</small>{{ order.total | amount }}</span>
      }
      {{ status() }}
      @if (order.insurance) {
        <small>Insurance ￥{{ order.insurance | amount }}</small>
      }
      <div class="buttons">
        <ng-content />
        @if (order.canCancel && !isKept()) {
          <ion-button size="small" fill="outline" color="medium" (click)="abolish.emit($event)"
            >Cancel</ion-button
          >
        }
        @if (order.isPay) {
          <ion-button size="small" (click)="card.onPay($event)">Pay</ion-button>
        }
      </div>
    </dd>
  `,
  styles: `
    :host {
      display: contents;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 0 var(--app-space-8);
    }
  `,
})
export class OrderHeadEnComponent {
  /** With its brackets. */
  readonly status = input.required<string>();
  /** What it holds is cancelled piece by piece. */
  readonly isKept = input(false, { transform: booleanAttribute });
  /** The user wants to cancel the order. */
  readonly abolish = output<Event>();

  protected readonly card = inject(OrderItemBase);
}
