import { CoreHelper } from '~/core/helper/core-helper';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { browserDownload } from './browser-download';
import type { DownloadResult, OnTransfer } from './update-records';

export function logMessage(text: string, detail?: unknown): void {
  console.log(text, JSON.stringify(detail, null, 2) ?? '');
}

export function logError(text: string, detail?: unknown): void {
  const { message = detail } = (detail ?? {}) as { message?: unknown };
  console.error(text, JSON.stringify(message, null, 2) ?? '');
}

/** Folder and name as one path. */
export const join = (folder: string, name: string): string =>
  `${folder.replace(/\/$/, '')}/${name}`;

/**
 * Files of the installed app, relative to its data directory. None of these rejects; outside the app
 * they answer as if all had gone well.
 */
export class AppFiles {
  private readonly files = PluginHelper.Filesystem;

  async createDir(path: string): Promise<boolean> {
    if (!CoreHelper.isApp()) return true;
    return this.quietly<boolean>(() => this.files.createDir({ path }), false);
  }

  checkDirExists(path: string): Promise<boolean> {
    return this.files.checkDir({ path });
  }

  /** Takes a full address. */
  async checkPathOrFileExists(path: string): Promise<boolean> {
    if (!CoreHelper.isApp()) return false;
    return PluginHelper.Hcp.checkPathOrFileExists({ path }).then(
      () => true,
      () => false,
    );
  }

  async listDirFiles(path: string): Promise<{ name: string }[]> {
    if (!CoreHelper.isApp()) return [];
    return this.quietly(() => this.files.listDir({ path }), []);
  }

  async removeRecursively(folder: string, name: string): Promise<{ success: boolean }> {
    if (!CoreHelper.isApp()) return { success: true };
    return this.quietly<{ success: boolean }>(
      async () => {
        await this.files.removeRecursively({ path: join(folder, name) });
        return { success: true };
      },
      { success: false },
    );
  }

  /** Takes a full address, too. */
  removeFile(path: string): Promise<boolean> {
    return this.files.deleteFile({ filePath: path });
  }

  async readFileAsString(path: string): Promise<string> {
    return this.quietly(async () => {
      const { data } = await this.files.readFile({ filePath: path });
      return typeof data === 'string' ? data : data.text();
    }, '');
  }

  /** Nothing when the file cannot be read back. */
  async writeContentToFile(
    folder: string,
    name: string,
    data: string | ArrayBuffer,
    onProgress?: OnTransfer,
  ): Promise<DownloadResult | undefined> {
    const filePath = join(folder, name);
    return this.quietly(async () => {
      await this.files.writeFile({ data, filePath, onProgress });
      const isWritten = await this.files.checkFile({ filePath });
      return isWritten ? { hcpUpdateComplete: true, nativePath: filePath } : undefined;
    }, undefined);
  }

  /** Stores what lies at an address. Nothing when the phone stored no file. */
  async downLoadFile(
    url: string,
    folder: string,
    fileName: string,
    onProgress?: OnTransfer,
    checkSum = '',
  ): Promise<DownloadResult | undefined> {
    const target = join(folder, fileName);
    if (!CoreHelper.isApp()) return browserDownload(url, fileName, onProgress);
    try {
      return await (CoreHelper.isIos
        ? this.iosDownload(url, target, onProgress)
        : this.androidDownload(url, target, onProgress, checkSum));
    } catch (error) {
      logError('The download failed:', error); // in words that are none for the user
      throw '下载失败';
    }
  }

  private async iosDownload(
    url: string,
    path: string,
    onProgress?: OnTransfer,
  ): Promise<DownloadResult> {
    const stored = await this.files.transfer({
      url: new URL(url).href, // encodes what an address may not hold, and only that
      path,
      onProgress: (progress) => onProgress?.({ ...progress, taskDesc: '正在下载...' }),
    });
    return { hcpUpdateComplete: true, nativePath: stored.path ?? '' };
  }

  private async androidDownload(
    url: string,
    path: string,
    onProgress?: OnTransfer,
    checkSum = '',
  ): Promise<DownloadResult | undefined> {
    const stored = await this.files.downloadFile({
      url,
      loacalFilePath: path,
      checkSum,
      onProgress: (progress) => onProgress?.({ ...progress, nativePath: '' }),
    });
    if (!stored?.nativeFilePath) return undefined;
    const { total, loaded, nativeFilePath } = stored;
    return { hcpUpdateComplete: true, total, loaded, nativePath: nativeFilePath };
  }

  private async quietly<T>(work: () => Promise<T>, otherwise: T): Promise<T> {
    try {
      return await work();
    } catch (error) {
      logError('File operation failed:', error);
      return otherwise;
    }
  }
}
