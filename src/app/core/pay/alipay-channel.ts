import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { answerOfApp } from './back-from-app';
import { completed } from './create-request';
import { payMessage, showPayMessages } from './pay-message';
import { payMobile } from './pay-mobile';
import type { AlipayResult, PayMessage } from './pay-records';

interface CreateReply {
  /** The order, for the Alipay app. */
  Body?: string;
  Number?: string;
  Status?: boolean;
  Message?: string;
}

type Tell = (message: unknown) => void;

@Injectable({ providedIn: 'root' })
export class AlipayChannel {
  private readonly api = inject(ApiService);

  /**
   * Pays in the Alipay app, or on the page for phones where there is none. Gives nothing when no
   * payment was made here; what went wrong has been shown by then.
   */
  readonly pay = async (
    request: RequestEntity,
    returnPath: string,
    showPage = payMobile,
  ): Promise<AlipayResult | undefined> => {
    if (!CoreHelper.isApp() || !(await isInstalled())) {
      await showPage(completed(request, { CreateType: 'Mobile' }), returnPath);
      return undefined;
    }
    const messages: PayMessage[] = [];
    const tell: Tell = (what) => messages.push(payMessage(CoreHelper.getMsg(what), 'ali'));
    const answer = await this.payInApp(request, tell).catch(tell);
    await showPayMessages(messages);
    return answer || undefined;
  };

  private async payInApp(request: RequestEntity, tell: Tell): Promise<AlipayResult | undefined> {
    const created = await this.api.getPromiseData<CreateReply | null>(
      completed(request, { CreateType: 'App', DataType: 'json' }),
    );
    if (created?.Status === false) tell(created.Message);
    if (!created?.Body) return undefined;
    const { Body: orderInfo, Number } = created;
    const fromScheme = CoreHelper.getWechatAppId().replace(/wx/gi, 'ali');
    const answer = await answerOfApp(PluginHelper.Ali.pay({ orderInfo, fromScheme }));
    // Who came back without an answer may have paid: the server is asked for the trade.
    if (!answer)
      return { Number, result: { alipay_trade_app_pay_response: { out_trade_no: Number } } };
    if (!answer.result) return undefined;
    const { resultStatus, result, extendInfo, memo } = answer;
    const parsed = JSON.parse(result) as AlipayResult['result'];
    tell(resultStatus === '9000' ? '订单支付成功' : memo || result || resultStatus);
    return { Number, resultStatus, result: parsed, extendInfo, memo };
  }
}

const isInstalled = (): Promise<boolean> =>
  PluginHelper.Ali.isAliPayInstalled().then(
    ({ isInstalled }) => isInstalled,
    () => false,
  );
