import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { signDigest } from '~/core/api/sign-digest';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { pause } from '~/core/time/pause';
import { PluginHelper } from '~/platform/bridge/plugin-helper';
import { debugConsole } from '~/platform/debug-console';
import { AppFiles, join, logError, logMessage } from './app-files';
import { Bundles } from './bundles';
import { bundleAddress, installBundle, saveStartPage } from './hot-update';
import { checkApkMd5, downloadApk } from './package-update';
import { downloadFileDirName, updateDirectoryName } from './update-names';
import type {
  AppUpdateCheckResult,
  DownloadResult,
  HcpCheckResult,
  OnTransfer,
  ServerVersionInfo,
  VersionCheckResult,
} from './update-records';
import { isHotUpdate, isPackageUpdate } from './versions';

/**
 * Keeps the installed app current and stores files for the screens. A bundle that runs, or that the
 * next start opens, is never deleted: whatever fails on the way, the app still starts.
 */
@Injectable({ providedIn: 'root' })
export class FileService extends AppFiles {
  private readonly api = inject(ApiService);
  private readonly platform = inject(Platform);
  private readonly bundles = new Bundles(this);
  private getServerVersionPromise?: Promise<ServerVersionInfo | null>;
  /** Everything that writes to the folders of updates waits for it: it tidies them. */
  private readonly started = this.start().catch((error) => logError('Start of updates:', error));
  /** The last update; settles without failing. The next one waits, as both write the same files. */
  private updating: Promise<unknown> = this.started;
  readonly checkApkMd5 = checkApkMd5;
  readonly getAppVersion = CoreHelper.getAppVersion;
  readonly getRunningVersion = CoreHelper.getRunningVersion;

  /** The version service's answer, asked for once in a run; null when it was not usable. */
  getServerVersion(): Promise<ServerVersionInfo | null> {
    return (this.getServerVersionPromise ??= this.loadServerVersion());
  }

  async checkHcpUpdate(): Promise<HcpCheckResult> {
    const info = await this.knownServerVersion();
    if (!info?.Version || !info.EnabledHcpUpdate) return { isHcpCanUpdate: false };
    return {
      isHcpCanUpdate:
        info.Version !== this.getLocalHcpVersion() &&
        isHotUpdate(info.Version, await CoreHelper.getAppVersion()),
      ignore: info.Ignore,
      updateDescriptions: info.UpdateDescriptions,
    };
  }

  /** The new index page's address, or "ok" when that version is in place. */
  hcpUpdate(onProgress?: OnTransfer): Promise<string> {
    return this.alone(() => this.updateBundle(onProgress));
  }

  private async updateBundle(onProgress?: OnTransfer): Promise<string> {
    await this.createUpdateWwwDirectory();
    const info = await this.getServerVersion();
    const version = info?.Version ?? '';
    if (!info?.EnabledHcpUpdate || !isHotUpdate(version, await CoreHelper.getAppVersion())) {
      throw '无需更新App';
    }
    if (version === this.getLocalHcpVersion()) return 'ok';
    if (!info.DownloadUrl) throw '没有热更版本';

    const directory = await PluginHelper.Filesystem.getDataDirectory();
    const isRunning = version === (await CoreHelper.getRunningVersion());
    if (isRunning) await saveStartPage(bundleAddress(directory, version));
    const address = isRunning ? 'ok' : await installBundle(this, directory, info, onProgress);
    this.setHcpVersionToLoacal(version);
    await this.bundles.tidy();
    return address;
  }

  /** Replaces the running bundle. */
  async openNewVersion(address: string): Promise<void> {
    if (CoreHelper.isIos) await pause();
    await PluginHelper.Hcp.openHcpPage({ path: address });
  }

  async checkIfVersionUpdated(): Promise<VersionCheckResult> {
    const info = await this.knownServerVersion();
    const version = info?.Version ?? '';
    const installed = await CoreHelper.getAppVersion();
    return {
      updateUrl: info?.ApkDownloadUrl ?? '',
      canUpdate:
        !!version &&
        version !== this.getLocalHcpVersion() &&
        (isHotUpdate(version, installed) || isPackageUpdate(version, installed)),
      checkVersionDue: 10_000,
      forceIntervalCheck: !!info?.ForceIntervalAppUpdateCheck,
    };
  }

  /** The version of the bundle that an update has put in place; empty for the packaged one. */
  getLocalHcpVersion(): string {
    return this.bundles.saved;
  }

  setHcpVersionToLoacal(version: string): void {
    this.bundles.saved = version;
  }

  async checkAppUpdate(): Promise<AppUpdateCheckResult> {
    const info = await this.knownServerVersion();
    const isDue =
      !!info?.Version &&
      !!info.DownloadUrl &&
      !!info.EnabledAppUpdate &&
      isPackageUpdate(info.Version, await CoreHelper.getAppVersion());
    if (!isDue) return { isCanUpdate: false, ignore: true };
    return {
      isCanUpdate: true,
      ignore: !!info.Ignore,
      updateDescriptions: info.UpdateDescriptions,
    };
  }

  /** The path of a checked package; empty or null when there is none. Never rejects. */
  updateApk(onProgress?: OnTransfer): Promise<string | null> {
    return this.alone(() => this.updatePackage(onProgress));
  }

  private async updatePackage(onProgress?: OnTransfer): Promise<string | null> {
    let path: string | null = '';
    try {
      const info = await this.getServerVersion();
      const installed = await CoreHelper.getAppVersion();
      if (!info || !isPackageUpdate(info.Version ?? '', installed)) return '';
      path = await this.downloadApk(info.ApkDownloadUrl ?? '', onProgress, info.ApkMd5);
    } catch (error) {
      logError('The package was not updated:', error);
      void CoreHelper.toast(error, 2000, 'bottom');
    }
    onProgress?.({ hcpUpdateComplete: true, url: path ?? '' });
    return path;
  }

  /** The path of the newest package once it is stored and checked, else null. */
  async downloadApk(url: string, onProgress?: OnTransfer, md5 = ''): Promise<string | null> {
    const version = (await this.getServerVersion())?.Version ?? '';
    const directory = await PluginHelper.Filesystem.getDataDirectory();
    return downloadApk(this, directory, { version, url, md5 }, onProgress);
  }

  /** Hands a package to the system's installer. */
  async openApk(path: string): Promise<void> {
    try {
      await PluginHelper.Hcp.openAPK({ apkFilePath: path });
      logMessage('The installer has the package:', path);
    } catch (error) {
      logError('The installer refused the package:', error);
    }
  }

  /**
   * Stores a file until the next start; `PluginHelper.openLocalFile` opens its `nativePath`. Each
   * address has a folder of its own: many files are called "invoice.pdf".
   */
  async downloadFile(
    url: string,
    name: string,
    onProgress?: OnTransfer,
    checkSum = '',
  ): Promise<DownloadResult | undefined> {
    const fileName = name.replace(/[/\\]/g, '_');
    if (!CoreHelper.isApp()) return this.downLoadFile(url, '', fileName, onProgress);
    await this.started;
    const folder = join(downloadFileDirName, signDigest(url).slice(0, 16));
    const path = join(join(await PluginHelper.Filesystem.getDataDirectory(), folder), fileName);
    if (await this.checkPathOrFileExists(path)) {
      return { total: 1, loaded: 1, hcpUpdateComplete: true, nativePath: path };
    }
    await this.createDir(folder);
    try {
      return await this.downLoadFile(url, folder, fileName, onProgress, checkSum);
    } catch (error) {
      await this.removeFile(path); // half a file would count as stored the next time
      throw error;
    }
  }

  private async start(): Promise<void> {
    if (!CoreHelper.isApp()) return;
    await this.platform.ready();
    await this.bundles.forgetOutdated();
    if (await this.bundles.openSaved()) return;
    await this.createUpdateWwwDirectory();
    await this.bundles.tidy();
    await this.createDownloadDirectory();
    void this.knownServerVersion();
  }

  private alone<T>(update: () => Promise<T>): Promise<T> {
    const run = this.updating.then(update);
    this.updating = run.catch(() => undefined);
    return run;
  }

  async createUpdateWwwDirectory(): Promise<void> {
    if (!(await this.checkDirExists(updateDirectoryName))) {
      await this.createDir(updateDirectoryName);
    }
  }

  async createDownloadDirectory(): Promise<void> {
    if (await this.checkDirExists(downloadFileDirName)) await this.onClearCache();
    await this.createDir(downloadFileDirName);
  }

  /** Empties the folder of downloads. */
  async onClearCache(): Promise<boolean> {
    return (await this.removeRecursively('', downloadFileDirName)).success;
  }

  private knownServerVersion(): Promise<ServerVersionInfo | null> {
    return this.started
      .then(() => this.getServerVersion())
      .catch((error) => {
        logError('The version service did not answer:', error);
        return null;
      });
  }

  private async loadServerVersion(): Promise<ServerVersionInfo | null> {
    const system = CoreHelper.isIos ? 'ios' : 'android';
    const request = Object.assign(new RequestEntity(), {
      Method: 'ServiceVersionUrl-Home-Index',
      type: 'loadjson',
      Data: { Name: `${await CoreHelper.getAppPkg()}.${system}`.toLowerCase() },
      IsShowLoading: true,
      LoadingMsg: '正在初始化',
    });
    const text = await this.api.getPromiseData<string>(request);
    try {
      const info = JSON.parse(text) as ServerVersionInfo;
      CoreHelper.setStorage(SmallKeys.isShowThirdPartyLogin, !!info.IsShowThirdPartyLogin);
      if (info.isShowVConsole) debugConsole.open();
      return info;
    } catch (error) {
      logError('The version record is not readable:', error);
      return null;
    }
  }
}
