import type { Host } from '~/core/helper/host-info';

/** The settings that the backend gives at start. */
export interface AppConfig {
  /** API group to base address. */
  Urls: Record<string, string>;
  /** Signs every request. */
  Token: string;
  AppName?: string;
  Style?: string;
  FaviconImageUrl?: string;
  /** Comma list of "mobile", "qrcode", "mobileloginauto". */
  RegisterType?: string;
  LoginUrl?: string;
  RegisterCheckUrl?: string;
  ScanQrCodeUrl?: string;
  HasDingtalkBind?: boolean;
  HasWechatAppBind?: boolean;
  HasWechatH5Bind?: boolean;
  HasWechatMiniBind?: boolean;
  PrerenderImageUrl?: string;
  DefaultImageUrl?: string;
  LogoImageUrl?: string;
  /** `RegisterType`, read. */
  mobileRegisterType?: { isMobile: boolean; isQrCode: boolean; isMobileLogoAuto: boolean };
}

/** The programs whose accounts can log in here, as the backend's methods name them. */
export type OutsideProgram = 'Wechat' | 'DingTalk' | 'WechatWork' | 'Lark';

export type WechatSwitch = 'HasWechatAppBind' | 'HasWechatH5Bind' | 'HasWechatMiniBind';

/** What offers the binding of a WeChat account, by the host that shows the app. */
export const wechatSwitches: Partial<Record<Host, WechatSwitch>> = {
  app: 'HasWechatAppBind',
  wechat: 'HasWechatH5Bind',
  wechatMini: 'HasWechatMiniBind',
};
