import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { BookReply } from '~/core/company/book-reply';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderTravelPayType } from '~/core/records/order-enums';
import { pollUntil } from '~/core/time/poll';
import { BookedProduct, type NextScreen } from './booked-product';
import { OrderService } from '~/core/orders/order.service';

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
  private readonly screen = inject(DestroyRef);

  /** Whether the new order can be paid is being asked. */
  readonly isCheckingPay = signal(false);

  /** Has the order paid, if that is due now; gives the screen that comes next. */
  async settle(order: MadeOrder): Promise<NextScreen> {
    const next = this.product.finish(order.reply);
    const { HasTasks = false, IsCheckPay = false } = order.reply;
    const payResult = await this.isPaid(order);
    if (next.path !== 'tmc-checkout-success') return next;
    const isCheckPay = IsCheckPay || isOwnMoney(order);
    const ending = { isApproval: HasTasks, payResult, isCheckPay };
    return { ...next, queryParams: { ...next.queryParams, ...ending } };
  }

  private async isPaid(order: MadeOrder): Promise<boolean> {
    const { reply, isSaved, isSelf } = order;
    const isTold = isSelf || this.product.ending.tells === 'everybody';
    if (isSaved) {
      await CoreHelper.alert('订单已保存!');
      return false;
    }
    if (!reply.IsCheckPay) {
      const isPaid = !isOwnMoney(order);
      const { unpaid } = this.product.ending;
      if (isTold && !unpaid) await tell('您的订单正在预订');
      else if (isTold && unpaid === 'approval' && isPaid && reply.HasTasks) {
        await tell(waitsForApproval);
      }
      return isPaid;
    }
    if (!(await this.isPayable(reply.TradeNo))) {
      if (isTold) await tell('您的订单正在预订，请稍后到“我的订单”中支付');
      return false;
    }
    if (isTold && reply.HasTasks) {
      await tell(waitsForApproval);
      return false;
    }
    return this.pay(reply.TradeNo);
  }

  private async isPayable(tradeNo: string): Promise<boolean> {
    const check = () => this.tmcService.checkPay(tradeNo, false);
    this.isCheckingPay.set(true);
    try {
      return await pollUntil({ check, ...this.product.ending, screen: this.screen });
    } finally {
      this.isCheckingPay.set(false);
    }
  }

  private async pay(orderId: string): Promise<boolean> {
    try {
      return await this.orderService.payOrder({ orderId });
    } catch (failure) {
      await CoreHelper.alert(failure);
      return false;
    }
  }
}

const isOwnMoney = ({ payType }: MadeOrder): boolean =>
  payType === OrderTravelPayType.Credit || payType === OrderTravelPayType.Person;

const waitsForApproval = '下单成功！您的订单需要审批，请于审批完成后到订单列表进行支付';

/** A note that only its own button closes. */
const tell = (message: string) => CoreHelper.alert(message, true);
