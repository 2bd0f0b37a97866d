import { PluginHelper } from '~/platform/bridge/plugin-helper';

/** The program that shows the screens: the installed app, another app's web view, or a browser. */
export type Host = 'app' | 'browser' | 'wechat' | 'wechatMini' | 'wechatWork' | 'dingtalk' | 'lark';

export interface HostInfo {
  host: Host;
  /** The phone's system; nothing on other machines. */
  system?: 'ios' | 'android';
  /** Inside the partner's container, which brings a back button of its own. */
  isPartner: boolean;
  /** A handheld warehouse terminal. */
  isPda: boolean;
}

const hosts: readonly [RegExp, Host][] = [
  [/wxwork/i, 'wechatWork'],
  [/micromessenger.*miniprogram/i, 'wechatMini'], // other apps have mini programs, too
  [/micromessenger/i, 'wechat'],
  [/dingtalk/i, 'dingtalk'],
  [/lark|feishu/i, 'lark'],
];

/** The app whose web view describes itself so, else a browser. */
export const hostOf = (userAgent: string): Host =>
  hosts.find(([pattern]) => pattern.test(userAgent))?.[1] ?? 'browser';

/** Which host runs the app. Tests write into it. */
export const hostInfo: HostInfo = {
  host: PluginHelper.isNativePlatform() ? 'app' : hostOf(navigator.userAgent),
  system: PluginHelper.isIos ? 'ios' : PluginHelper.isAndroid ? 'android' : undefined,
  isPartner: 'KXRBridge' in globalThis,
  isPda: /\bPDA\b/.test(navigator.userAgent),
};
