import { BookingRegistry } from '~/core/booking-registry';
import { CoreHelper } from '~/core/helper/core-helper';
import type { Dingtalk, DownloadOptions, ModalOptions } from './dingtalk';

/** After this long away the user starts from the home screen. */
const absence = 60_000;

/**
 * Whether something would be lost: a ticket's change, or what is typed or ticked on an open screen. That
 * may lie under another one, on which something is chosen for it.
 */
const isBusy = (): boolean =>
  CoreHelper.Injector.get(BookingRegistry).isChange() ||
  !!document.querySelector(
    'ion-router-outlet :is(input:not([type=file]), textarea, ion-checkbox, ion-radio)',
  );

const dingtalk = (): Dingtalk => (window as { dd?: Dingtalk }).dd!;

/** Adapts the app to DingTalk's web view, and offers what that can do for a page. */
export class DingtalkHelper {
  private static pauseTime?: number;

  static listenResumePause(): void {
    document.addEventListener('resume', () => void DingtalkHelper.onResume());
    document.addEventListener('pause', () => DingtalkHelper.onPause());
  }

  /** Neither a filled-in form nor a payment or question is given up for a look at a chat. */
  static async onResume(): Promise<void> {
    const { pauseTime } = DingtalkHelper;
    if (pauseTime === undefined || Date.now() - pauseTime < absence || isBusy()) return;
    if (!(await CoreHelper.checkHasOverlay())) await CoreHelper.goRoot('');
  }

  static onPause(): void {
    DingtalkHelper.pauseTime = Date.now();
  }

  /** DingTalk's back gesture has moved its own history already. */
  static preventDefault(event: Event): void {
    if (CoreHelper.isDingtalkH5() && event.cancelable) event.preventDefault();
  }

  static close(): void {
    dingtalk().biz.navigation.close({ onSuccess: console.log, onFail: console.warn });
  }

  /** The text of a code; empty when none was read. */
  static scan(): Promise<string> {
    return new Promise((resolve) =>
      dingtalk().biz.util.scan({
        onSuccess: ({ text }) => resolve(text),
        onFail(failure) {
          console.warn(failure);
          resolve('');
        },
      }),
    );
  }

  /** Pays with Alipay, by the order text of the backend. */
  static pay(info: string): Promise<unknown> {
    return new Promise((onSuccess, onFail) =>
      dingtalk().biz.alipay.pay({ info, onSuccess, onFail }),
    );
  }

  static downloadFile({ url, fileName, onProgress, done, onFail }: DownloadOptions): void {
    dingtalk().biz.util.downloadFile({ url, name: fileName, onProgress, onSuccess: done, onFail });
  }

  static previewImage({ urls, current }: { urls: string[]; current: string }): unknown {
    return dingtalk().biz.util.previewImage({ urls, current });
  }

  static openLocalFile({ url }: { url: string }): unknown {
    return dingtalk().biz.util.openLocalFile({ url });
  }

  /** Resolves for a file that is there. */
  static isLocalFileExist({ params }: { params: unknown }): Promise<unknown> {
    return new Promise((onSuccess) =>
      dingtalk().biz.util.isLocalFileExist({ params, onSuccess, onFail: console.warn }),
    );
  }

  static setItem(name: string, value: string): unknown {
    return dingtalk().util.domainStorage.setItem({ name, value });
  }

  static getItem(name: string): unknown {
    return dingtalk().util.domainStorage.getItem({ name });
  }

  static removeItem(name: string): unknown {
    return dingtalk().util.domainStorage.removeItem({ name });
  }

  static openLink(url: string): void {
    dingtalk().biz.util.openLink({ url });
  }

  static openModal({ size, url, title }: ModalOptions): unknown {
    return dingtalk().biz.util.openModal({ size, url, title });
  }
}
