import { Injectable } from '@angular/core';
import { filter, firstValueFrom, map, merge, Observable, Subject } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import type { BarcodeScannerPlugin } from '~/platform/bridge/bridge-plugins';
import { PluginHelper } from '~/platform/bridge/plugin-helper';

const refused = '您拒绝使用相机功能';

/** Reads codes with the camera of the installed app: one scan, one asker. */
@Injectable({ providedIn: 'root' })
export class ScanService {
  private readonly results = new Subject<string>();
  private readonly ended = new Subject<void>();
  private readonly asking = new SingleRun();

  /**
   * Lets the user scan a code; gives its text, or nothing when none was read. The user is told when
   * the camera may not be used. Without `autoClose` the result opens as well. Who asks during a scan
   * gets nothing.
   */
  getScanResultAsync(autoClose = true): Promise<string | undefined> {
    return this.asking.run(() => this.ask(autoClose));
  }

  private async ask(autoClose: boolean): Promise<string | undefined> {
    if (!(await this.mayScan())) return undefined;
    const noResult = this.ended.pipe(map(() => undefined));
    const answer = firstValueFrom(merge(this.results.pipe(filter(Boolean)), noResult));
    if (!(await this.openScanPage(autoClose))) this.endScan();
    return answer;
  }

  openScanPage(autoClose: boolean): Promise<boolean> {
    return CoreHelper.go('qrscan', { queryParams: { autoClose } });
  }

  getScanResultSource(): Observable<string> {
    return this.results.asObservable();
  }

  setScanResultSource(text: string): void {
    this.results.next(text);
  }

  /** The scanner's screen is done, with what it has read. */
  endScan(text?: string): void {
    if (text !== undefined) this.setScanResultSource(text);
    this.ended.next();
  }

  /**
   * One code's text, empty when none could be read; nothing when the user has left the scanner. It may
   * cover the whole app: it opens only while it `isWanted`.
   */
  async scan(isWanted: () => boolean): Promise<string | undefined> {
    try {
      if (!(await this.checkPermission()).granted) await this.openSettings();
      if (!isWanted()) return undefined;
      const scanned = this.on((scanner) => scanner.startScan());
      const result = await scanned.catch(() => ({ content: '' }));
      return result && (result.content ?? '');
    } catch (failure) {
      console.warn(failure);
      return undefined;
    }
  }

  cancelScan(): Promise<void> {
    return this.on((scanner) => scanner.stopScan());
  }

  /** Shows the camera, which lies behind the web view. */
  show(): Promise<void> {
    return this.on((scanner) => scanner.hideBackground());
  }

  hide(): Promise<void> {
    return this.on((scanner) => scanner.showBackground());
  }

  /** The same, for who is done with the camera. */
  destroy(): Promise<void> {
    return this.hide();
  }

  pausePreview(): Promise<void> {
    return this.on((scanner) => scanner.pauseScanning());
  }

  resumePreview(): Promise<void> {
    return this.on((scanner) => scanner.resumeScanning());
  }

  enableLight(): Promise<void> {
    return this.on((scanner) => scanner.enableTorch());
  }

  disableLight(): Promise<void> {
    return this.on((scanner) => scanner.disableTorch());
  }

  /** Whether the camera can be used. */
  prepare(): Promise<boolean> {
    return this.on((scanner) => scanner.prepare()).then(
      () => true,
      () => false,
    );
  }

  /** The right to use the camera, without asking the user for it. */
  getStatus(): Promise<{ granted?: boolean }> {
    return this.on((scanner) => scanner.checkPermission());
  }

  /** The same, asking the user when he has not decided yet. */
  checkPermission(): Promise<{ granted?: boolean }> {
    return this.on((scanner) => scanner.checkPermission({ force: true }));
  }

  /** Opens the app's page in the phone's settings. */
  openSettings(): Promise<void> {
    return this.on((scanner) => scanner.openAppSettings());
  }

  private async mayScan(): Promise<boolean> {
    try {
      const isPrepared = await this.prepare();
      const { granted } = await (isPrepared ? this.getStatus() : this.checkPermission());
      if (granted) return true;
      const question = '允许打开设置应用权限管理界面？';
      if (!(await CoreHelper.alert(question, true, '允许', '拒绝'))) throw refused;
      await this.openSettings();
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure, refused));
    }
    return false;
  }

  private async on<T>(run: (scanner: BarcodeScannerPlugin) => Promise<T>): Promise<T> {
    await CoreHelper.platform.ready();
    return run(PluginHelper.BarcodeScanner);
  }
}
