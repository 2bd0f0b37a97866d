import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { Payable } from '~/booking/payable';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicOrderService } from '~/core/orders/public-order.service';
import { IndividualProduct } from './individual-product';

/** What follows once an individual user's order exists. Whatever fails, its end is the same screen. */
@Injectable()
export class IndividualEnding {
  private readonly product = inject(IndividualProduct);
  private readonly orderService = inject(PublicOrderService);
  private readonly payable = new Payable();

  /** Whether the new order can be paid is being asked. */
  readonly isCheckingPay = this.payable.isChecking.asReadonly();

  /** Has the order paid, if that is due now; gives what the next screen is told. */
  async settle(order: BookReply): Promise<Params> {
    const query = this.product.finish(order);
    const { tellsBooking, pays } = this.product.ending;
    const { TradeNo: orderId } = order;
    if (order.IsCheckPay) {
      const check = () => this.product.checkPay(orderId);
      const pay = pays ? () => this.orderService.payOrder({ orderId }) : undefined;
      await this.payable.settle(order, { check, pay, isTold: true, everyMs: 3000, maxChecks: 6 });
    } else if (tellsBooking) {
      await CoreHelper.alert(LanguageHelper.Order.getBookTicketWaitingTip(), true);
    }
    return query;
  }
}
