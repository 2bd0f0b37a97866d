import type { ApiService } from '~/core/api/api.service';
import { getCookieValue } from '~/core/helper/site-domain';
import { startParams } from '~/core/start/start-params';

/** The way to WeChat's web interface. */
export class WechatHelper {
  /** The address that the interface is signed for. */
  static LaunchUrl = '';

  /** Who the user is to WeChat; empty when it has not told. */
  static getOpenId(): string {
    return startParams['wechatopenid'] || getCookieValue('wechatopenid');
  }

  static getMiniOpenId(): string {
    return startParams['wechatminiopenid'] || getCookieValue('wechatminiopenid');
  }

  /** Configures the interface for this page; false when WeChat refuses. */
  static ready(): Promise<boolean> {
    return Promise.reject(new Error('Not built yet: ready'));
  }

  /** Asks the backend for what a page of the mini program left under the key. */
  static readonly checkStep: (
    key: string,
    api: ApiService,
    callback: (result?: unknown) => void,
  ) => void = () => {
    throw new Error('Not built yet: checkStep');
  };
}
