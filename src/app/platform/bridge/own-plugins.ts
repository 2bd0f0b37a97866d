// The app's own native plugins, as the installed app offers them.
import type { PluginListenerHandle } from '@capacitor/core';

export interface Progress {
  total: number;
  loaded: number;
}

export type OnProgress = (progress: Progress) => void;

export interface StoredFile extends Progress {
  /** Where the file lies; absent or empty when nothing was stored. */
  nativeFilePath?: string;
}

/**
 * Hashes files, stores downloads, and knows which index page the app opens. A path is an address
 * (`file://…`, its characters as they are or encoded) or lies below the app's data folder.
 */
export interface HcpPlugin {
  /**
   * The MD5 digest of a file, in the form that the server gives too. The phone tells its progress by
   * "hashprogressevent", as no function reaches it.
   */
  getHash(options: { path: string; onProgress?: OnProgress | null }): Promise<{ hash: string }>;
  /** Remembers the page to open at every start; an empty path forgets it. */
  saveHcpPath(options: { path: string }): Promise<void>;
  /** Loads a page into the web view now; without a path the remembered one, if there is any. */
  openHcpPage(options?: { path: string }): Promise<void>;
  /** The page that runs. Its bundle is sound when it asks for that. */
  getPageUrl(): Promise<{ url: string } | undefined>;
  /** Hands a downloaded package to the system's installer. */
  openAPK(options: { apkFilePath: string }): Promise<void>;
  /** Rejects when nothing lies at the path. */
  checkPathOrFileExists(options: { path: string }): Promise<void>;
  deleteFile(options: { path: string }): Promise<void>;
  /** Writes a text as UTF-8. */
  writeFile(options: { data: string; filePath: string }): Promise<StoredFile>;
  /** Android only; tells its progress by "downloadapkprogressevt". */
  downloadFile(options: {
    url: string;
    loacalFilePath: string;
    checkSum: string;
    onProgress: null;
  }): Promise<StoredFile>;
  getUUID(): Promise<{ uuid: string }>;
  getStatusBarHeight(): Promise<{ statusbarheight: number }>;
  addListener(
    event: 'hashprogressevent' | 'downloadapkprogressevt',
    listener: OnProgress,
  ): Promise<PluginListenerHandle>;
}

export interface ZipPlugin {
  /** Unpacks an archive into a folder, both given by their addresses; rejects when that fails. */
  unzip(options: { zipFileName: string; outputDirectory: string }): Promise<unknown>;
  addListener(event: 'unzipprogressevent', listener: OnProgress): Promise<PluginListenerHandle>;
}

export interface BrowserWindowOptions {
  url: string;
  features?: { target?: string; header_bar_title?: string } & Record<string, unknown>;
}

export interface MyBrowserPlugin {
  /** Resolves once the window is shown. */
  showWebPage(options: BrowserWindowOptions): Promise<void>;
  addListener(event: 'MyBrowserFinished', listener: () => void): Promise<PluginListenerHandle>;
}

export interface AliPayResult {
  /** "9000" means paid. */
  resultStatus: string;
  result: string;
  extendInfo?: unknown;
  memo?: string;
}

export interface AliPlugin {
  pay(options: { orderInfo: string; fromScheme: string }): Promise<Partial<AliPayResult>>;
  /** Opens a pay page; Android answers with the `payResultCode` that it ended with. */
  payH5Url(options: { h5PayUrl: string }): Promise<unknown>;
  isAliPayInstalled(): Promise<{ isInstalled: boolean }>;
}

export interface WechatPayOptions {
  appId: string;
  partnerId: string;
  prepayId: string;
  packageValue: string;
  nonceStr: string;
  timeStamp: string;
  sign: string;
  universalLink: string;
}

export interface WechatPlugin {
  /** Rejects with a message that holds "-2" when cancelled, "-1" when refused. */
  pay(options: WechatPayOptions): Promise<unknown>;
  isWXAppInstalled(): Promise<{ isInstalled: boolean }>;
  /** Not called yet. */
  share(options: Record<string, unknown>): Promise<unknown>;
  /** A login code for the app with the id `appId`. */
  getCode(options?: Record<string, unknown>): Promise<{ code: string }>;
}

/** Rights by Android's own names, such as "android.permission.ACCESS_FINE_LOCATION". */
export interface AndroidPermissionPlugin {
  checkPermission(options: { name: string }): Promise<{ hasPermission: boolean }>;
  requestPermission(options: { name: string }): Promise<{ hasPermission: boolean }>;
  requestPermissions(options: { names: string[] }): Promise<unknown>;
  hasPermission(options: { name: string }): Promise<unknown>;
  checkLocationEnabled(): Promise<{ locationEnabled: boolean }>;
}

export interface CallNumberPlugin {
  /** Rejects when the phone cannot call: the app then opens the dialer. */
  callNumber(options: { number: string; bypassAppChooser?: boolean }): Promise<unknown>;
}

/** The push services of Android's phone makers; each `register…` gives the token of this phone. */
export interface MakerPushPlugin {
  getManufacturer(): Promise<{ manufacturer: string }>;
  /** Lets the maker's messages reach the app; Huawei wants to know which one. */
  subscribe(options?: { appId: string }): Promise<void>;
  registerHuawei(options: { appId: string }): Promise<{ token: string }>;
  registerXiaomi(options: { appId: string; appKey: string }): Promise<{ token: string }>;
  registerVivo(options: {
    appId: string;
    appKey: string;
    appSecret: string;
  }): Promise<{ token: string }>;
  startVivo(): Promise<void>;
  registerOppo(options: { appKey: string; appSecret: string }): Promise<{ token: string }>;
}
