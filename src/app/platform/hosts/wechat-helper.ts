import type { ApiService } from '~/core/api/api.service';
import { getCookieValue } from '~/core/helper/site-domain';
import { startParams } from '~/core/start/start-params';

const notBuilt = (): never => {
  throw new Error('This way to WeChat is not built yet');
};

/** The way to WeChat's web interface, its mini program and, in the installed app, its app. */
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

  /** Shares a text through the WeChat app; does nothing outside the installed app. */
  static async shareText(_text: string): Promise<unknown> {
    return notBuilt();
  }

  /** Shares a web page through the WeChat app; does nothing outside the installed app. */
  static async shareWebpage(_page: Record<string, unknown>): Promise<unknown> {
    return notBuilt();
  }

  /** Opens the mini program's share page. */
  static wechatMiniShare(_page: Record<string, unknown>): void {
    notBuilt();
  }

  /** Configures the interface for this page; false when WeChat refuses. */
  static async ready(): Promise<boolean> {
    return notBuilt();
  }

  /** The text of a code, by WeChat's own scanner. */
  static async scan(): Promise<string> {
    return notBuilt();
  }

  /**
   * Asks the backend for what a page of the mini program leaves under the key, until it is there; the
   * callback gets nothing when time is up. Call the result to stop asking.
   */
  static checkStep(
    _key: string,
    _api: ApiService,
    _callback: (result?: unknown) => void,
  ): () => void {
    return notBuilt();
  }
}
