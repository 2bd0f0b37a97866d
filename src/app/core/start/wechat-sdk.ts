import { hostInfo } from '~/core/helper/host-info';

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

/** Other hosts have no use for it, and their start does not wait for it. */
export function loadWechatSdk(): Promise<void> {
  if (!hostInfo.host.startsWith('wechat')) return Promise.resolve();
  return new Promise((resolve) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = script.onerror = () => resolve();
    document.head.append(script);
  });
}
