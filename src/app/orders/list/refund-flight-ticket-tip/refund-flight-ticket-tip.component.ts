import { Component, computed, signal } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { isAmount } from '~/core/helper/money';
import { Ionic } from '~/core/ionic';
import { RefundTip } from './refund-tip.directive';
import { RefundedTicketComponent } from './refunded-ticket.component';

/** Lets a company user say why the ticket is refunded. */
@Component({
  selector: 'app-refund-flight-ticket-tip',
  imports: [AmountPipe, Ionic, RefundedTicketComponent],
  templateUrl: './refund-flight-ticket-tip.component.html',
  styleUrl: './refund-flight-ticket-tip.component.css',
})
export class RefundFlightTicketTipComponent extends RefundTip {
  protected readonly isVoluntary = signal(true);
  /** A group ticket may come without an amount. */
  protected readonly hasFee = computed(
    () => !!this.fees()?.CanAutoRefund && isAmount(this.fees()?.RefundFee),
  );
}
