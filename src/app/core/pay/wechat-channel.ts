import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { answerOfApp } from './back-from-app';
import { completed } from './create-request';
import { payMobile } from './pay-mobile';

/** What WeChat is asked to pay; its app and its web view spell the names in two ways. */
type Order = Partial<
  Record<
    | 'appid'
    | 'partnerid'
    | 'prepayid'
    | 'noncestr'
    | 'timestamp'
    | 'sign'
    | 'timeStamp'
    | 'nonceStr'
    | 'signType'
    | 'paySign'
    | 'package'
    | 'Number'
    | 'Message'
    | 'Code',
    string
  >
> & { Status?: boolean };

/** Two minutes: who is told too early that time is up pays twice. */
const payPolls = 120;

const failed = '支付失败';
const unsigned = '签名错误、未注册APPID、项目设置APPID不正确、注册的APPID与设置的不匹配';

const numberOf = ({ Number }: Order): string => Number || '支付操作完成';

@Injectable({ providedIn: 'root' })
export class WechatChannel {
  private readonly api = inject(ApiService);

  /**
   * Pays in WeChat, or on the page for phones where there is none. Gives the trade number, nothing when
   * the payment goes on elsewhere. Rejects with the text for the user, empty when he cancelled; of the
   * mini program's pay page `onCancelled` tells, as only the server knows how that ended.
   */
  readonly pay = async (
    request: RequestEntity,
    returnPath: string,
    showPage = payMobile,
    onCancelled: () => void = () => undefined,
  ): Promise<string | undefined> => {
    const isMini = CoreHelper.isWechatMini();
    const isWebView = CoreHelper.isWechatH5();
    const isApp = CoreHelper.isApp() && (await isInstalled());
    if (!isMini && !isWebView && !isApp) {
      await showPage(completed(request, { CreateType: 'Mobile' }), returnPath);
      return undefined;
    }
    const order = await this.create(
      completed(request, {
        CreateType: isMini ? 'Mini' : isWebView ? 'JsSdk' : 'App',
        DataType: 'json',
        OpenId: isMini ? WechatHelper.getMiniOpenId() : WechatHelper.getOpenId(),
        WechatAppId: CoreHelper.getWechatAppId(),
      }),
    );
    if (isMini) await this.payInMiniProgram(order, returnPath, onCancelled);
    else if (isWebView) await payInWebView(order);
    else await payInApp(order);
    return numberOf(order);
  };

  private async create(request: RequestEntity): Promise<Order> {
    const { Status, Message, Data } = await this.api.getPromise<Order>(request);
    if (!Status || !Data) throw Message || Data?.Message || failed;
    if (Data.Status === false) throw Data.Message || Data.Code || failed;
    return Data;
  }

  /**
   * Opens the mini program's own pay page, which covers the app, and waits until it has reported under
   * a key of its own. The server is asked for the trade whatever it says, or when the user is back first.
   */
  private async payInMiniProgram(
    order: Order,
    returnPath: string,
    onCancelled: () => void,
  ): Promise<void> {
    const key = CoreHelper.uuid();
    const query = {
      timeStamp: order.timeStamp,
      nonceStr: order.nonceStr,
      package: encodeURIComponent(order.package ?? ''),
      signType: order.signType,
      paySign: order.paySign,
      openid: WechatHelper.getMiniOpenId(),
      [CoreHelper.getTicketName()]: CoreHelper.getTicket(),
      path: returnPath,
      number: order.Number,
      key,
      token: await this.api.getAppConfigToken().catch(() => ''),
    };
    const pairs = Object.entries(query).map(([name, value]) => `${name}=${value ?? ''}`);
    const sdk = wechatSdk();
    if (!sdk) throw failed;
    sdk.miniProgram.navigateTo({ url: `/pages/pay/index?${pairs.join('&')}` });
    let stop: () => void = () => undefined;
    const report = new Promise<void>((resolve) => {
      const done = (text = '') => {
        if (/cancel/i.test(text)) onCancelled();
        resolve();
      };
      stop = WechatHelper.checkStep(key, this.api, done, payPolls);
    });
    this.api.showLoadingView({ msg: '正在确认支付结果' });
    await answerOfApp(report).finally(() => {
      stop();
      this.api.hideLoadingView();
    });
  }
}

async function payInWebView(order: Order): Promise<void> {
  await WechatHelper.ready().catch(() => false);
  const { timeStamp: timestamp, nonceStr, package: pack, signType, paySign } = order;
  return new Promise((resolve, reject) => {
    const sdk = wechatSdk();
    if (!sdk) return reject(failed);
    sdk.chooseWXPay({
      timestamp,
      nonceStr,
      package: pack,
      signType,
      paySign,
      success: () => resolve(),
      cancel: () => reject(''),
      fail: (failure) => {
        const text = failure?.errMsg;
        if (!text) reject(failure || failed);
        else reject(text.toLowerCase() === 'choosewxpay:cancel' ? '' : failed);
      },
    });
  });
}

async function payInApp(order: Order): Promise<void> {
  if (!order.appid) throw failed;
  const { appid, partnerid, prepayid, noncestr, timestamp, sign } = order;
  const payment = PluginHelper.Wechat.pay({
    appId: appid,
    partnerId: partnerid ?? '',
    prepayId: prepayid ?? '',
    packageValue: order.package ?? '',
    nonceStr: noncestr ?? '',
    timeStamp: timestamp ?? '',
    sign: sign ?? '',
    universalLink: CoreHelper.getWechatUniversalLinks(),
  });
  try {
    await answerOfApp(payment);
  } catch (failure) {
    const text = CoreHelper.getMsg(failure) || String(failure);
    if (text.includes('-2')) throw '用户取消';
    if (text.includes('-1')) throw unsigned;
    throw `微信支付结果：${text.replace(',(null)', '')}`;
  }
}

const isInstalled = (): Promise<boolean> =>
  PluginHelper.Wechat.isWXAppInstalled().then(
    ({ isInstalled }) => isInstalled,
    () => false,
  );
