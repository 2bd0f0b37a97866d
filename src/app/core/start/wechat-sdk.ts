import { hostInfo } from '~/core/helper/host-info';
import { within } from '~/core/time/within';

const address = 'https://res.wx.qq.com/open/js/jweixin-1.4.0.js';

/** The part of WeChat's web SDK that the app uses. */
interface WechatSdk {
  /** The other calls work on a page that this has proved to be ours. */
  config(options: {
    debug: boolean;
    appId: string;
    timestamp: number | string;
    nonceStr: string;
    signature: string;
    jsApiList: readonly string[];
  }): void;
  ready(callback: () => void): void;
  error(callback: (failure: unknown) => void): void;
  scanQRCode(options: {
    /** 1: the text comes here instead of opening in WeChat. */
    needResult: 0 | 1;
    scanType: ('qrCode' | 'barCode')[];
    success(result: { resultStr: string }): void;
    cancel(): void;
    fail(failure: unknown): void;
  }): void;
  getLocation(options: {
    type: 'wgs84' | 'gcj02';
    success(place: { latitude: number | string; longitude: number | string }): void;
    cancel(): void;
    fail(failure: unknown): void;
  }): void;
  miniProgram: {
    navigateTo(options: { url: string }): void;
    getEnv(callback: (env: { miniprogram: boolean }) => void): void;
  };
  /** Opens the pay sheet. */
  chooseWXPay(options: {
    timestamp?: string;
    nonceStr?: string;
    package?: string;
    signType?: string;
    paySign?: string;
    success: () => void;
    cancel: () => void;
    fail: (failure?: { errMsg?: string }) => void;
  }): void;
}

/** Present in WeChat's web views only. */
export const wechatSdk = (): WechatSdk | undefined => (window as { wx?: WechatSdk }).wx;

/** How long a start waits for it: a network that lets nothing of it through must not keep the app closed. */
const patience = 5000;

let loading = Promise.resolve();

/** Other hosts have no use for it, and their start does not wait for it. */
export async function loadWechatSdk(): Promise<void> {
  if (!hostInfo.host.startsWith('wechat')) return;
  loading = new Promise((resolve) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = script.onerror = () => resolve();
    document.head.append(script);
  });
  await within(patience, loading, () => undefined);
}

/** For what a screen begins with: the app may have started before the script was there. */
export async function awaitedWechatSdk(): Promise<WechatSdk | undefined> {
  await loading;
  return wechatSdk();
}
