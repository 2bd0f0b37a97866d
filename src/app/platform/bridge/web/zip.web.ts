import { WebPlugin } from '@capacitor/core';
import type { ZipPlugin } from '../own-plugins';

export class ZipWeb extends WebPlugin implements ZipPlugin {
  /** Nothing is unpacked here, and only a failure says so. */
  async unzip(): Promise<never> {
    throw this.unavailable('A browser unpacks no archives.');
  }
}
