import { BehaviorSubject } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { getCookieValue } from '~/core/helper/site-domain';
import { tabStore } from '~/core/helper/small-store';
import { SharedLoad } from '~/core/load/shared-load';
import { startParams } from '~/core/start/start-params';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { awaitMiniResult, getMiniResult } from './mini-program-result';
import { jsApiList, signPage, type WechatSignature } from './wechat-signature';

/** Stands in the first address alone: a reload finds it in the tab's store. */
const openId = (name: OpenIdName): string =>
  startParams[name] || tabStore.get(name, '') || getCookieValue(name);

type OpenIdName = 'wechatopenid' | 'wechatminiopenid';
const openIdNames: readonly OpenIdName[] = ['wechatopenid', 'wechatminiopenid'];

/** The time that WeChat has to refuse a signature after an earlier one. */
const objection = 1000;

/** The way to WeChat's web interface, its mini program and, in the installed app, its app. */
export class WechatHelper {
  /**
   * The address that the interface is signed for. WeChat on iPhones and iPads and the mini program go by
   * the page that the app started with, others by the page shown.
   */
  static LaunchUrl = '';

  static readonly isReadyFinishSource = new BehaviorSubject(false);
  /** Whether the web interface can be used. */
  static readonly isReadyFinishObservable = WechatHelper.isReadyFinishSource.asObservable();

  /** Kept until WeChat refuses it. */
  private static readonly signature = new SharedLoad(() => WechatHelper.requestJssdk());
  private static readonly configuring = new SharedLoad(() => WechatHelper.configure(), {
    keep: false,
  });

  /** Polls for what a page of the mini program leaves under the key; call the result to stop. */
  static readonly checkStep = awaitMiniResult;
  /** Asks for it once. */
  static readonly getMiniResult = getMiniResult;

  /** The web interface itself; only WeChat's web views have it. */
  static get wx(): ReturnType<typeof wechatSdk> {
    return wechatSdk();
  }

  static readonly getAppId = CoreHelper.getWechatAppId;

  /** A login code from the installed WeChat app. */
  static getCode(): Promise<string> {
    return CoreHelper.getWechatCode(WechatHelper.getAppId());
  }

  /** Called at the start, while the address still tells who the user is to WeChat. */
  static keepOpenIds(): void {
    for (const name of openIdNames) {
      if (startParams[name]) tabStore.set(name, startParams[name]);
    }
  }

  /** Who the user is to WeChat; empty when it has not told. */
  static getOpenId(): string {
    return openId('wechatopenid');
  }

  static getMiniOpenId(): string {
    return openId('wechatminiopenid');
  }

  /** Opens the mini program's share page. */
  static wechatMiniShare(page: Record<string, unknown>): void {
    const shareArgs = encodeURIComponent(JSON.stringify(page));
    wechatSdk()?.miniProgram.navigateTo({ url: `/pages/share/index?shareArgs=${shareArgs}` });
  }

  static async getJssdk(): Promise<WechatSignature> {
    try {
      return await WechatHelper.signature.get();
    } catch (failure) {
      console.warn(failure);
      throw '接口获取 jssdkInfo 失败';
    }
  }

  static requestJssdk(): Promise<WechatSignature> {
    if (!CoreHelper.isIos && !CoreHelper.isWechatMini()) WechatHelper.LaunchUrl = location.href;
    return signPage(WechatHelper.LaunchUrl);
  }

  /**
   * Configures the web interface, unless it is; false when WeChat refuses. Screens differ only behind the
   * address's "#", which is not signed: once is enough for all of them.
   */
  static async ready(): Promise<boolean> {
    return WechatHelper.isReadyFinishSource.value || WechatHelper.configuring.get();
  }

  /** The text of a code, by WeChat's own scanner; nothing when the user leaves it. */
  static async scan(): Promise<string | undefined> {
    await WechatHelper.ready();
    return new Promise((resolve, reject) =>
      wechatSdk()!.scanQRCode({
        needResult: 1,
        scanType: ['qrCode', 'barCode'],
        success: ({ resultStr }) => resolve(resultStr),
        cancel: () => resolve(undefined),
        fail: () => reject('扫码失败，请重试'),
      }),
    );
  }

  private static async configure(): Promise<boolean> {
    const sdk = wechatSdk();
    if (!sdk) throw LanguageHelper.getJSSDKNotExistsTip();
    const { appid, timestamp, noncestr, signature } = await WechatHelper.getJssdk();
    const isAccepted = await new Promise<boolean>((resolve) => {
      sdk.config({
        debug: false,
        appId: appid,
        timestamp,
        nonceStr: noncestr,
        signature,
        jsApiList,
      });
      sdk.error(() => {
        resolve(false);
        WechatHelper.signature.forget();
        WechatHelper.isReadyFinishSource.next(false);
      });
      // It calls back after a refusal, too, and at once when it has judged a signature before.
      let delay = objection;
      sdk.ready(() => setTimeout(resolve, delay, true));
      delay = 0;
    });
    if (isAccepted) WechatHelper.isReadyFinishSource.next(true);
    return isAccepted;
  }
}
