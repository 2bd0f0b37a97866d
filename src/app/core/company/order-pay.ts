import { inject, Injectable, injectAsync } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Amount } from '~/core/helper/money';
import type { PayService, PayWayItem } from '~/orders/pay/pay.service';

export interface PayOrderOptions {
  /** The user pays later. */
  giveup?: boolean;
  totalAmount: Amount;
  payTimeMinute: number | string;
  payways: PayWayItem[];
  isAppendPayways?: boolean;
  tradeNo: string;
  key?: string;
}

interface Channel {
  /** How the server knows the channel. */
  type: string;
  /** Runs the payment; the trade number when it has been made here. */
  pay: (service: PayService, request: RequestEntity) => Promise<string | undefined>;
}

const wechat: Channel = { type: '3', pay: (service, request) => service.wechatpay(request, '') };

const ali: Channel = {
  type: '2',
  pay: async (service, request) =>
    (await service.alipay(request, ''))?.result?.alipay_trade_app_pay_response?.out_trade_no,
};

const createMethod = 'TmcApiOrderUrl-Pay-Create';

/** Pays the orders of company users. A failure is shown and counts as not paid. */
@Injectable({ providedIn: 'root' })
export class OrderPay {
  private readonly api = inject(ApiService);
  private readonly payService = injectAsync(() =>
    import('~/orders/pay/pay.service').then(({ PayService }) => PayService),
  );

  readonly payOrder = async (options: PayOrderOptions): Promise<boolean> => {
    if (options.giveup) return false;
    const { payways, totalAmount, payTimeMinute, isAppendPayways, tradeNo, key } = options;
    return orShown(async () => {
      const service = await this.payService();
      const chosen = await service.selectPayWay({
        paytypes: payways,
        totalAmount,
        payTimeMinute: Number(payTimeMinute),
        isAppendPayways,
      });
      if (chosen?.value === 'ali') return this.aliPay(tradeNo, key);
      if (chosen?.value === 'wechat') return this.wechatPay(tradeNo, key);
      return false;
    });
  };

  readonly wechatPay = (orderId: string, key = '', method = createMethod): Promise<boolean> =>
    this.payThrough(wechat, orderId, key, method);

  readonly aliPay = (orderId: string, key = '', method = createMethod): Promise<boolean> =>
    this.payThrough(ali, orderId, key, method);

  /** Whether a new order can be paid now; when the server cannot tell, it cannot. */
  readonly checkPay = async (OrderId: string, IsShowLoading = true): Promise<boolean> => {
    try {
      return !!(await this.api.getPromiseData(
        requestFor(Methods.checkPay, { OrderId }, { IsShowLoading }),
      ));
    } catch {
      return false;
    }
  };

  private payThrough(
    { type: Type, pay }: Channel,
    OrderId: string,
    Key: string,
    method: string,
  ): Promise<boolean> {
    const Version = '2.0';
    const IsApp = CoreHelper.isApp();
    const order = { Channel: 'App', Type, OrderId, IsApp, ...(Key && { Key }) };
    return orShown(async () => {
      const service = await this.payService();
      const OutTradeNo = await pay(service, requestFor(method, order, { Version }));
      if (!OutTradeNo) return false;
      const result = requestFor('TmcApiOrderUrl-Pay-Process', { OutTradeNo, Type }, { Version });
      return !!(await service.process(result));
    });
  }
}

/** Not paid when the payment fails, once the user has read why. */
async function orShown(pay: () => Promise<boolean>): Promise<boolean> {
  try {
    return await pay();
  } catch (failure) {
    await CoreHelper.alert(failure);
    return false;
  }
}
