import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { Payable } from '~/booking/payable';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import type { BookReply } from '~/core/company/book-reply';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { isOwnMoney } from '~/core/orders/order-rules';
import { OrderService } from '~/core/orders/order.service';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import { BookedProduct } from './booked-product';

/** An order that has been made. */
export interface MadeOrder {
  reply: BookReply;
  /** It was only saved: an agent has it issued later. */
  isSaved: boolean;
  payType?: OrderTravelPayType;
  /** The user books for himself alone. */
  isSelf: boolean;
}

/** What follows once an order exists. Whatever fails, its end is the checkout screen. */
@Injectable()
export class OrderEnding {
  private readonly product = inject(BookedProduct);
  private readonly tmcService = inject(TmcService);
  private readonly orderService = inject(OrderService);
  private readonly payable = new Payable();

  /** Whether the new order can be paid is being asked. */
  readonly isCheckingPay = this.payable.isChecking.asReadonly();

  /** Has the order paid, if that is due now; gives what the next screen is told. */
  async settle(order: MadeOrder): Promise<Params> {
    const query = this.product.finish(order.reply);
    const { HasTasks = false, IsCheckPay = false, TradeNo: orderId } = order.reply;
    const payResult = await this.isPaid(order);
    if (this.product.next !== 'tmc-checkout-success') return query;
    const isCheckPay = IsCheckPay || isOwnMoney(order.payType);
    return { ...(await query), orderId, isApproval: HasTasks, payResult, isCheckPay };
  }

  private async isPaid({ reply, isSaved, isSelf, payType }: MadeOrder): Promise<boolean> {
    if (isSaved) {
      await CoreHelper.alert('订单已保存!');
      return false;
    }
    const { tells, unpaid, ...pace } = this.product.ending;
    const { TradeNo: orderId, HasTasks } = reply;
    const isTold = isSelf || tells === 'everybody';
    if (reply.IsCheckPay) {
      const check = () => this.tmcService.checkPay(orderId, false);
      const pay = () => this.orderService.payOrder({ orderId });
      return this.payable.settle(reply, { check, pay, isTold, ...pace });
    }
    const isPaid = !isOwnMoney(payType);
    const { getBookTicketWaitingTip, getBookTicketWaitingApprovToPayTip } = LanguageHelper.Order;
    if (isTold && !unpaid) await CoreHelper.alert(getBookTicketWaitingTip(), true);
    else if (isTold && unpaid === 'approval' && isPaid && HasTasks) {
      await CoreHelper.alert(getBookTicketWaitingApprovToPayTip(), true);
    }
    return isPaid;
  }
}
