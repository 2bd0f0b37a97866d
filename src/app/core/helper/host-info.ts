import { Capacitor } from '@capacitor/core';

/** The program that shows the screens: the installed app, another app's web view, or a browser. */
export type Host =
  'app' | 'browser' | 'wechat' | 'wechatMini' | 'wechatWork' | 'dingtalk' | 'lark';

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
  [/miniprogram/i, 'wechatMini'],
  [/micromessenger/i, 'wechat'],
  [/dingtalk/i, 'dingtalk'],
  [/lark|feishu/i, 'lark'],
];

/** What the browser's own description tells. */
export function readHostInfo(userAgent: string): HostInfo {
  return {
    host: hosts.find(([pattern]) => pattern.test(userAgent))?.[1] ?? 'browser',
    system: /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(userAgent)
      ? 'ios'
      : /Android|Linux/.test(userAgent)
        ? 'android'
        : undefined,
    isPartner: 'KXRBridge' in globalThis,
    isPda: /\bPDA\b/.test(userAgent),
  };
}

function readHere(): HostInfo {
  const info = readHostInfo(navigator.userAgent);
  if (!Capacitor.isNativePlatform()) return info;
  return { ...info, host: 'app', system: Capacitor.getPlatform() === 'ios' ? 'ios' : 'android' };
}

/** Which host runs the app. Tests and the simulated phone write into it. */
export const hostInfo: HostInfo = readHere();
