import { Component, computed, inject, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import type { FlightTicketView, TrainTicketView } from '../order-card-records';
import { OrderItemBase } from './order-item.base';

/** What the traveller has asked for, and what he may still ask for. */
@Component({
  selector: 'app-ticket-actions',
  imports: [Ionic],
  template: `
    @let given = ticket();
    @let texts = card.texts;
    @if (given.isRefundAsked) {
      <button type="button" (click)="card.onHelp($event)">{{ texts.refundAsked }}</button>
    }
    @if (given.isExchangeAsked) {
      <em>{{ texts.exchangeAsked }}</em>
    }
    @if (given.canRefund) {
      <ion-button size="small" fill="outline" color="medium" (click)="refund.emit($event)">{{
        texts.refund
      }}</ion-button>
    }
    @if (given.canExchange && !isFixed()) {
      <ion-button size="small" fill="outline" color="medium" (click)="exchange.emit($event)">{{
        texts.exchange
      }}</ion-button>
    }
    @if (given.canCancel && !isKept()) {
      <ion-button size="small" fill="outline" color="medium" (click)="abolish.emit($event)">{{
        texts.abolish
      }}</ion-button>
    }
  `,
  host: {
    class: 'ui-actions',
    role: 'group',
    '[attr.aria-label]': 'ways()',
    '[attr.aria-description]': 'ticket().passenger',
  },
  styleUrl: './actions.css',
  styles: `
    :host:has(*) {
      min-height: 35px;
    }
    em,
    button {
      color: var(--ion-color-warning);
      font-size: var(--app-text-s);
      font-style: normal;
    }
  `,
})
export class TicketActionsComponent {
  readonly ticket = input.required<FlightTicketView | TrainTicketView>();
  /** Offers no change. */
  readonly isFixed = input(false);
  /** Offers no cancelling. */
  readonly isKept = input(false);
  readonly refund = output<Event>();
  readonly exchange = output<Event>();
  readonly abolish = output<Event>();

  protected readonly card = inject(OrderItemBase);
  /** The way there and the way back have buttons alike. */
  protected readonly ways = computed(() =>
    this.ticket()
      .trips.map(({ from, to }) => `${from}—${to}`)
      .join(' '),
  );
}
