/*
 * Answers for WeChat in a browser: the app counts as not installed, paying and sharing resolve
 * without effect, and the code is empty.
 */
import { WebPlugin } from '@capacitor/core';
import type { WechatPlugin } from '../own-plugins';

/** A browser has no WeChat app beside it. */
export class WechatWeb extends WebPlugin implements WechatPlugin {
  async isWXAppInstalled(): Promise<{ isInstalled: boolean }> {
    return { isInstalled: false };
  }

  async pay(): Promise<void> {}

  async share(): Promise<void> {}

  async getCode(): Promise<{ code: string }> {
    return { code: '' };
  }
}
