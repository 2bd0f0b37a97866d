/*
 * Opens a page with window.open in the target the caller names; without an address nothing
 * happens.
 */
import { WebPlugin } from '@capacitor/core';
import type { BrowserWindowOptions, MyBrowserPlugin } from '../own-plugins';

export class MyBrowserWeb extends WebPlugin implements MyBrowserPlugin {
  async showWebPage({ url, features }: BrowserWindowOptions): Promise<void> {
    if (url) window.open(url, features?.target);
  }
}
