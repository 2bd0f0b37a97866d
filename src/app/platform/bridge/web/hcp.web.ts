import { WebPlugin } from '@capacitor/core';
import type { HcpPlugin, StoredFile } from '../own-plugins';

/** Where the bridge's device plugin keeps its browser id too. */
const installIdKey = '_capuid';

/** In a browser nothing is stored, hashed or installed: every call ends harmlessly. */
export class HcpWeb extends WebPlugin implements HcpPlugin {
  async downloadFile(): Promise<StoredFile> {
    return { total: 0, loaded: 0, nativeFilePath: '' };
  }

  async writeFile(): Promise<StoredFile> {
    return { total: 1, loaded: 1 };
  }

  async deleteFile(): Promise<void> {}

  async getPageUrl(): Promise<{ url: string }> {
    return { url: location.href };
  }

  async getUUID(): Promise<{ uuid: string }> {
    const known = localStorage.getItem(installIdKey);
    if (known) return { uuid: known };
    const uuid = randomId();
    localStorage.setItem(installIdKey, uuid);
    return { uuid };
  }

  async saveHcpPath(): Promise<void> {}

  async openHcpPage(): Promise<void> {}

  async openAPK(): Promise<void> {}

  /** An empty hash equals none of the server's. */
  async getHash(): Promise<{ hash: string }> {
    return { hash: '' };
  }

  async checkPathOrFileExists(): Promise<void> {}

  async getStatusBarHeight(): Promise<{ statusbarheight: number }> {
    return { statusbarheight: 0 };
  }
}

/** `randomUUID` is missing on pages served without encryption. */
function randomId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
