import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { versionIn } from '~/platform/update/update-names';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { handles } from './handles';
import { hostInfo } from './host-info';
import { smallStore } from './small-store';
import { uuid } from './uuid';

export const isApp = (): boolean => hostInfo.host === 'app';
/** Any web page, also one inside another app. */
export const isH5 = (): boolean => !isApp();
export const isWechatH5 = (): boolean => hostInfo.host === 'wechat';
export const isWechatMini = (): boolean => hostInfo.host === 'wechatMini';
export const isQiyeWechat = (): boolean => hostInfo.host === 'wechatWork';
export const isDingtalkH5 = (): boolean => hostInfo.host === 'dingtalk';
export const isLarkH5 = (): boolean => hostInfo.host === 'lark';
export const isPDA = (): boolean => hostInfo.isPda;

/** Asks WeChat itself: old versions do not say it in their own description. */
export async function isWechatMiniAsync(): Promise<boolean> {
  const mini = isWechatH5() && wechatSdk()?.miniProgram;
  if (!mini) return isWechatMini();
  const isMini = await new Promise<boolean>((resolve) =>
    mini.getEnv(({ miniprogram }) => resolve(miniprogram)),
  );
  if (isMini) hostInfo.host = 'wechatMini';
  return isMini;
}

const loginTypes = {
  browser: 'H5',
  wechat: 'WechatH5',
  wechatMini: 'WechatMini',
  wechatWork: 'QiyeWechat',
  dingtalk: 'DingtalkH5',
  lark: 'LarkH5',
} as const;

/** The login type that the server knows this host by. */
export const getCurrentPlatform = (): string =>
  hostInfo.host === 'app' ? (hostInfo.system ?? 'android') : loginTypes[hostInfo.host];

/** The installed app's version; a browser has none. */
export const getAppVersion = async (): Promise<string> =>
  isApp() ? (await PluginHelper.App.getInfo()).version : '';

/** The version of the screens that run: an update's, else the installed app's; a browser has none. */
export async function getRunningVersion(): Promise<string> {
  if (!isApp()) return '';
  const page = await PluginHelper.Hcp.getPageUrl().catch(() => undefined);
  return versionIn(page?.url ?? location.href) || getAppVersion();
}

/** The installed app's package id; a browser has none. */
export const getAppPkg = async (): Promise<string> =>
  isApp() ? (await PluginHelper.App.getInfo()).id : '';

/** The version of the screens that an update has put in place. */
export const getHcpVersion = (): string => smallStore.get(SmallKeys.hcpVersion, '');

export const getAppStoreAppId = (): string => handles.CONFIG.AppleStoreAppId;
export const getWechatAppId = (): string => handles.CONFIG.wechat.appId;
export const getWechatUniversalLinks = (): string => handles.CONFIG.wechat.universalLinks;

/** The phone's own id; a browser gets one that it keeps. */
export async function getDeviceId(): Promise<string> {
  if (isApp()) return (await PluginHelper.Device.getId()).identifier;
  const id = smallStore.get(SmallKeys.browserId, uuid());
  smallStore.set(SmallKeys.browserId, id);
  return id;
}

const device: { name?: string } = {};

/** "ios" or "android" until another name is set. */
export const getDeviceName = async (): Promise<string> => device.name ?? hostInfo.system ?? '';

export function setDeviceName(name: string): void {
  device.name = name;
}

/** A login code from the installed WeChat app. */
export const getWechatCode = async (appId: string): Promise<string> =>
  (await PluginHelper.Wechat.getCode({ appId })).code;

export const isAliPayAppInstalled = async (): Promise<boolean> =>
  (await PluginHelper.Ali.isAliPayInstalled()).isInstalled;

/** Rejects when the WeChat app is missing. */
export async function isWXAppInstalled(): Promise<true> {
  const { isInstalled } = await PluginHelper.Wechat.isWXAppInstalled();
  if (!isInstalled) throw new Error('未安装微信');
  return true;
}

/** Calls the number through the phone; where that fails, its dialer opens. */
export const dial = (number: string): Promise<unknown> =>
  PluginHelper.CallNumber.callNumber({ number, bypassAppChooser: true }).catch(() =>
    onCall(number),
  );

/** Opens the phone's dialer. */
export function onCall(number: string): void {
  location.assign(`tel:${number.replace(/[^\d+*#,-]/g, '')}`);
}
