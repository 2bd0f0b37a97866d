import { WebPlugin } from '@capacitor/core';
import type { ZipPlugin } from '../own-plugins';

export class ZipWeb extends WebPlugin implements ZipPlugin {
  /** Not the 0 of a success: nothing is unpacked here. */
  async unzip(): Promise<string> {
    return '';
  }
}
