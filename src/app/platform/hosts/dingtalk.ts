// What the app uses of DingTalk's web interface, the global `dd` of its web views.

interface Answer<T = unknown> {
  onSuccess(result: T): void;
  onFail(failure: unknown): void;
}

/**
 * The app's own words for a download. The web view's call takes `name` for `fileName` and
 * `onSuccess` for `done`, so these options have to be renamed before they go to `downloadFile`.
 */
export interface DownloadOptions {
  url: string;
  fileName: string;
  onProgress?(progress: unknown): void;
  done?(result: unknown): void;
  onFail?(failure: unknown): void;
}

/**
 * `Partial` makes both callbacks optional here, while the calls typed with a plain `Answer` demand
 * them.
 */
interface FileTransfer extends Partial<Answer> {
  url: string;
  name: string;
  onProgress?(progress: unknown): void;
}

export interface ModalOptions {
  size: unknown;
  url: string;
  title: string;
}

/** Proves to DingTalk that a page is ours, and names what it wants to use. */
export interface JsapiOptions {
  agentId: string;
  corpId: string;
  /**
   * Spelt with a capital S and typed as a string, unlike the `timestamp` in WeChat's
   * configuration.
   */
  timeStamp: string;
  nonceStr: string;
  signature: string;
  type: number;
  jsApiList: readonly string[];
}

export interface Dingtalk {
  config(options: JsapiOptions): void;
  ready(callback: () => void): void;
  error(callback: (failure: unknown) => void): void;
  biz: {
    navigation: { hideBar(options: object): void; close(answer: Answer): void };
    /**
     * The callbacks stand in the same object as the call's own parameters; there is no second
     * argument for them.
     */
    alipay: { pay(options: { info: string } & Answer): void };
    util: {
      scan(answer: Answer<{ text: string }>): void;
      downloadFile(options: FileTransfer): void;
      previewImage(options: { urls: string[]; current: string }): unknown;
      openLocalFile(options: { url: string }): unknown;
      isLocalFileExist(options: { params: unknown } & Answer): void;
      openLink(options: { url: string }): void;
      openModal(options: ModalOptions): unknown;
    };
  };
  util: {
    domainStorage: {
      /**
       * Values are strings, so anything else has to be turned into text first.
       */
      setItem(options: { name: string; value: string }): unknown;
      getItem(options: { name: string }): unknown;
      removeItem(options: { name: string }): unknown;
    };
  };
  device: { geolocation: { get(options: object): unknown } };
}
