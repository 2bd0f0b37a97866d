import { hostInfo } from '~/core/helper/host-info';

const address = 'https://res.wx.qq.com/open/js/jweixin-1.4.0.js';

/** The part of WeChat's web SDK that the app uses. */
interface WechatSdk {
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
