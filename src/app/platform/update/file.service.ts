/* eslint-disable @typescript-eslint/no-unused-vars -- parameters of calls still to come */
import { Injectable } from '@angular/core';
import type {
  AppUpdateCheckResult,
  DownloadResult,
  HcpCheckResult,
  OnTransfer,
  ServerVersionInfo,
  VersionCheckResult,
} from './update-records';

const absent = () => Promise.reject(new Error('更新服务尚未启用'));

/** Keeps the installed app current and stores files for the screens. */
@Injectable({ providedIn: 'root' })
export class FileService {
  getServerVersion(): Promise<ServerVersionInfo | null> {
    return absent();
  }

  checkHcpUpdate(): Promise<HcpCheckResult> {
    return absent();
  }

  /** The new index page's address, or "ok" when that version is in place. */
  hcpUpdate(_onProgress?: OnTransfer): Promise<string> {
    return absent();
  }

  openNewVersion(_address: string): Promise<void> {
    return absent();
  }

  checkIfVersionUpdated(): Promise<VersionCheckResult> {
    return absent();
  }

  getLocalHcpVersion(): string {
    return '';
  }

  checkAppUpdate(): Promise<AppUpdateCheckResult> {
    return absent();
  }

  /** The path of a checked package; empty when there is none. */
  updateApk(_onProgress?: OnTransfer): Promise<string | null> {
    return absent();
  }

  openApk(_path: string): Promise<void> {
    return absent();
  }

  /** Stores a file for the run; `nativePath` is what `openLocalFile` opens. */
  downloadFile(
    _url: string,
    _name: string,
    _onProgress?: OnTransfer,
    _checkSum?: string,
  ): Promise<DownloadResult | undefined> {
    return absent();
  }
}
