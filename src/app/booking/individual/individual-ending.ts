import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { NextScreen } from '~/booking/company/booked-product';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicOrderService } from '~/core/orders/public-order.service';
import { pollUntil } from '~/core/time/poll';
import { IndividualProduct } from './individual-product';

/** What follows once an individual user's order exists. Whatever fails, its end is the same screen. */
@Injectable()
export class IndividualEnding {
  private readonly product = inject(IndividualProduct);
  private readonly orderService = inject(PublicOrderService);
  private readonly screen = inject(DestroyRef);

  /** Whether the new order can be paid is being asked. */
  readonly isCheckingPay = signal(false);

  /** Has the order paid, if that is due now; gives the screen that comes next. */
  async settle(order: BookReply): Promise<NextScreen> {
    const next = this.product.finish(order);
    const text = await this.stateOf(order);
    if (text) await CoreHelper.alert(text, true);
    else if (order.IsCheckPay && this.product.ending.pays) await this.pay(order.TradeNo);
    return next;
  }

  /** What the user is told; nothing when his payment is due. */
  private async stateOf({ TradeNo, IsCheckPay, HasTasks }: BookReply): Promise<string> {
    const { getBookTicketWaitingTip, getBookTicketWaitingApprovToPayTip } = LanguageHelper.Order;
    if (!IsCheckPay) return this.product.ending.tellsBooking ? getBookTicketWaitingTip(false) : '';
    if (!(await this.isPayable(TradeNo))) return getBookTicketWaitingTip(true);
    return HasTasks ? getBookTicketWaitingApprovToPayTip() : '';
  }

  private async isPayable(orderId: string): Promise<boolean> {
    const check = () => this.product.checkPay(orderId);
    this.isCheckingPay.set(true);
    try {
      return await pollUntil({ check, everyMs: 3000, maxChecks: 6, screen: this.screen });
    } finally {
      this.isCheckingPay.set(false);
    }
  }

  private async pay(orderId: string): Promise<void> {
    if (!this.screen.destroyed)
      await this.orderService.payOrder({ orderId }).catch(CoreHelper.alert);
  }
}
