import { inject, Injectable, injectAsync } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Amount } from '~/core/helper/money';
import type { PayWayItem } from '../pay/pay-way';
import type { PayRoad, PayService } from '../pay/pay.service';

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

/** Pays the orders of company users. A failure is shown and counts as not paid. */
@Injectable({ providedIn: 'root' })
export class OrderPay {
  private readonly api = inject(ApiService);
  private readonly payService = injectAsync(() =>
    import('../pay/pay.service').then(({ PayService }) => PayService),
  );

  readonly payOrder = async (options: PayOrderOptions): Promise<boolean> => {
    if (options.giveup) return false;
    const { payways: paytypes, totalAmount, isAppendPayways, tradeNo, key } = options;
    const payTimeMinute = Number(options.payTimeMinute);
    return this.run((service) =>
      service.payOnce(async () => {
        const ways = { paytypes, totalAmount, payTimeMinute, isAppendPayways };
        const chosen = await service.selectPayWay(ways);
        const channel = chosen && service.channelOf(chosen);
        if (channel === 'ali') return this.aliPay(tradeNo, key);
        if (channel === 'wechat') return this.wechatPay(tradeNo, key);
        return false;
      }),
    );
  };

  readonly wechatPay = (orderId: string, key?: string, method?: string): Promise<boolean> =>
    this.run((service) => service.runPayChannel('wechat', road(orderId, key, method)));

  readonly aliPay = (orderId: string, key?: string, method?: string): Promise<boolean> =>
    this.run((service) => service.runPayChannel('ali', road(orderId, key, method)));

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

  /** Not paid when the payment fails, once the user has read why. */
  private async run(pay: (service: PayService) => Promise<boolean>): Promise<boolean> {
    try {
      return await pay(await this.payService());
    } catch (failure) {
      await CoreHelper.alert(failure);
      return false;
    }
  }
}

const road = (orderId: string, key = '', createMethod = 'TmcApiOrderUrl-Pay-Create'): PayRoad => ({
  createMethod,
  processMethod: 'TmcApiOrderUrl-Pay-Process',
  orderId,
  key,
  alipayNumber: ({ result }) => result?.alipay_trade_app_pay_response?.out_trade_no,
});
