import { inject, Injectable } from '@angular/core';
import type { ResponseEntity } from '~/core/api/response-entity';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { add, amountText, isAmount } from '~/core/helper/money';
import type { PayChannel } from '~/core/pay/pay-channel';
import type { PayWayItem } from '~/core/pay/pay-way';
import { type PayOptions, PayService } from '~/core/pay/pay.service';
import { OrderStatusType } from '~/core/records/order-enums';
import type { MmsOrderEntity, PurchaseEntity } from '~/core/records/shop';
import { stillHere } from '~/core/screen/still-here';
import { ShopApi } from './shop-api.service';

export interface Cursor {
  LastId: string;
  LastTime: string;
}

/** The cursor before the first page. */
export const atStart: Cursor = { LastId: '', LastTime: '' };

export interface ShopPage<T> extends Partial<Cursor> {
  Datas?: T[];
}

export type OrderQuery = Cursor & { Status: string };

export interface MmsOrderNote {
  InsertTime?: string;
  Content?: string;
}

export interface PayOrders {
  orderIds: readonly string[];
  payTypes: PayWayItem[];
  /** The screen to which a pay page leads back. */
  routePath: string;
  /** What the user has been shown as the total: another one is named before he pays. */
  total?: number;
  /** Runs before this page is left for the channel's own: the browser's back leads to what shows then. */
  leaving?: () => Promise<unknown>;
}

/** The offered ways, as the chooser takes them. */
export const payTypesOf = (ways: PurchaseEntity['PayTypes']): PayWayItem[] =>
  (ways ?? []).map(({ Text: label, Name: value }) => ({ label, value }));

/** The shop's orders and their payment. */
@Injectable({ providedIn: 'root' })
export class ShopOrderService {
  private readonly shop = inject(ShopApi);
  private readonly payService = inject(PayService);

  /** Also when another screen has asked for the payment. */
  readonly isPaying = this.payService.isPaying;

  /** Somebody may have paid it, whatever the server says by now. */
  isPaymentBegun = (Id: string): boolean => payments().some(({ id }) => id === Id);

  /** Paid for, but the server still waits for the money: it must not be paid again. */
  isConfirming = (order: MmsOrderEntity): boolean =>
    order.Status === OrderStatusType.WaitPay &&
    payments().some(({ id, isPaid }) => isPaid && id === order.Id);

  async getOrderDetail(Id: string): Promise<MmsOrderEntity> {
    const order = await this.shop.send<MmsOrderEntity | null>('MmsApiOrderUrl-Order-Detail', {
      Id,
    });
    if (!order) throw '订单不存在';
    return order;
  }

  /** Of the shop, or those made outside it. */
  async getOrderList(query: OrderQuery, isOffline = false): Promise<ShopPage<MmsOrderEntity>> {
    const method = isOffline ? 'MmsApiOrderUrl-Order-Linker' : 'MmsApiOrderUrl-Order-List';
    return (await this.shop.send<ShopPage<MmsOrderEntity> | null>(method, query)) ?? {};
  }

  async getOrderNoteList(query: Cursor & { OrderId: string }): Promise<ShopPage<MmsOrderNote>> {
    return (
      (await this.shop.send<ShopPage<MmsOrderNote> | null>('MmsApiOrderUrl-Order-Note', query)) ??
      {}
    );
  }

  /** The question before the order is cancelled. */
  cancelQuestion(Id: string, question: string): Promise<string> {
    return this.payService.cancelQuestion({ ...shopPayment, data: { OrderIds: Id } }, question);
  }

  cancelOrder(Id: string): Promise<unknown> {
    return this.shop.change('MmsApiOrderUrl-Order-Cancel', { Id });
  }

  /** The whole reply: also a refusal has a text. */
  confirmGoodsReceiving(Id: string): Promise<ResponseEntity<unknown>> {
    return this.shop.reply('MmsApiOrderUrl-Order-Sign', { Id }, { IsShowLoading: true });
  }

  refundGoods(refund: { OrderId: string; Amount?: string; Remark?: string }): Promise<unknown> {
    const data = { Id: refund.OrderId, ...refund };
    return this.shop.change('MmsApiOrderUrl-Order-Refund', data, { IsShowLoading: true });
  }

  cancelRefund(refund: { OrderId: string; Amount?: string; Reason?: string }): Promise<unknown> {
    const data = { Id: refund.OrderId, ...refund };
    return this.shop.change('MmsApiOrderUrl-Order-CancelRefund', data, { IsShowLoading: true });
  }

  /** Shows the orders in place of the screen that made one: back must not lead to it. */
  async openOrders(status: string): Promise<void> {
    await CoreHelper.go(CoreHelper.getRoutePath('mms-order-list'), {
      queryParams: { status },
      replaceUrl: true,
    });
  }

  /**
   * Lets the user pay the orders together. True when the server confirms it. Nothing when the page is
   * being left for the channel's own, which leads back: then no screen may open.
   */
  async payOrders(wish: PayOrders): Promise<boolean | undefined> {
    const { orderIds, routePath, leaving } = wish;
    let isLeaving = false;
    const isPaid = await this.payService.payOnce(async () => {
      const way = await this.chooseWay(wish);
      if (!way) return false;
      remember(orderIds);
      const data = { OrderIds: orderIds.join(), PayType: way.value };
      const channel = channelOf(way);
      const payment: PayOptions = {
        ...shopPayment,
        data,
        processData: () => ({ PayType: channel === 'ali' ? 'Alipay' : 'Wechatpay' }),
        returnPath: routePath,
      };
      isLeaving = !!channel && isPaidElsewhere(channel);
      if (isLeaving) await leaving?.();
      const isConfirmed = channel
        ? await this.payService.runPayChannel(channel, payment)
        : await this.payService.payAtOnce(payment, () =>
            this.shop.reply(create, { ...data, DataType: 'json' }, { IsShowLoading: true }),
          );
      if (isConfirmed) remember(orderIds, true);
      return isConfirmed;
    });
    return isLeaving ? undefined : isPaid;
  }

  private async chooseWay({
    orderIds,
    payTypes: paytypes,
    total,
  }: PayOrders): Promise<PayWayItem | undefined> {
    const isHere = stillHere();
    const orders: MmsOrderEntity[] = [];
    for (const id of orderIds) orders.push(await this.getOrderDetail(id));
    const settled = orders.find(isSettled);
    if (settled) throw `订单状态为“${settled.StatusName || settled.Status}”，不能支付`;
    if (orders.some(this.isConfirming)) throw '支付确认中，请稍后查看订单';
    const amounts = orders.map(({ TotalAmount }) => (isAmount(TotalAmount) ? TotalAmount : 0));
    const times = orders.map(({ HoldTime }) => Number(HoldTime || 0)).filter((time) => time > 0);
    if (!isHere()) return undefined;
    const totalAmount = add(...amounts);
    const question = `应付金额已由￥${amountText(total)}变为￥${amountText(totalAmount)}，是否继续支付？`;
    if (total !== undefined && total !== totalAmount && !(await CoreHelper.ask(question)))
      return undefined;
    return this.payService.selectPayWay({
      paytypes,
      totalAmount,
      payTimeMinute: times.length ? Math.min(...times) / 60 : 0,
      isAppendPayways: false,
    });
  }
}

/** Paid or cancelled meanwhile, perhaps elsewhere. */
const isSettled = ({ Status, IsShowPay }: MmsOrderEntity): boolean =>
  !!Status && Status !== OrderStatusType.WaitPay && !IsShowPay;

interface Payment {
  readonly id: string;
  /** The server has confirmed the payment, if not yet the order. */
  readonly isPaid: boolean;
}

/** The last ones begun, also when the app is started anew: an order may hear of its payment late. */
const payments = (): readonly Payment[] => CoreHelper.getStorage(SmallKeys.shopPayments, []);

function remember(ids: readonly string[], isPaid = false): void {
  const others = payments().filter(({ id }) => !ids.includes(id));
  const all = [...others, ...ids.map((id) => ({ id, isPaid }))];
  CoreHelper.setStorage(SmallKeys.shopPayments, all.slice(-50));
}

const create = 'MmsApiPayUrl-Home-Create';

/** What all payments of the shop have in common. */
const shopPayment: PayOptions = {
  createMethod: create,
  processMethod: 'MmsApiPayUrl-Home-Process',
  alipayNumber: ({ result }) => result?.alipay_trade_app_pay_response?.out_trade_no,
};

/** The shop names its ways itself: whatever is neither of these it settles alone, as points. */
function channelOf({ value }: PayWayItem): PayChannel | undefined {
  const key = value.toLowerCase();
  if (key.includes('ali')) return 'ali';
  return /wechat|weixin/.test(key) ? 'wechat' : undefined;
}

const isPaidElsewhere = (channel: PayChannel): boolean =>
  !CoreHelper.isApp() &&
  (channel === 'ali' || !(CoreHelper.isWechatH5() || CoreHelper.isWechatMini()));
