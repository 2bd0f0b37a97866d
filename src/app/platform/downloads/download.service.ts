/*
 * Keeps the list of downloads in a signal and runs them through FileService. A request starts a
 * download unless its address is already running or stored, then opens the list, which follows the
 * signal. The address is the key throughout: progress, success and failure are written to the item
 * that bears it.
 */
import { inject, Injectable, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { FileService } from '~/platform/update/file.service';
import { DownloadItem, getFileNameWithExt } from './download-item';

/** Downloads files for the user and shows how far they are. */
@Injectable({ providedIn: 'root' })
export class DownloadService {
  private readonly files = inject(FileService);
  private readonly overlays = inject(Overlays);
  private readonly items = signal<readonly DownloadItem[]>([]);

  /** All downloads of this run, one for each address. */
  readonly downloadItems = this.items.asReadonly();

  /** Starts a download, or finds the one of this address, and shows the list. */
  async downloadFile(url: string, name: string): Promise<void> {
    const known = this.items().find((item) => item.url === url);
    // Not awaited, so the list opens while the file is still loading; start catches its own
    // failures.
    if (!known || known.isFailed) void this.start(url, getFileNameWithExt(url, name));
    await this.onShowDonwloadItems();
  }

  retry({ url, name }: DownloadItem): void {
    // The name already has its extension here and must not go through getFileNameWithExt again.
    void this.start(url, name);
  }

  async onShowDonwloadItems(): Promise<void> {
    // Loaded on demand; the component imports this service, so a static import would close a
    // circle.
    const { DownloadFileComponent } = await import('./download-file/download-file.component');
    await this.overlays.modal(DownloadFileComponent);
  }

  private async start(url: string, name: string): Promise<void> {
    const item = { url, name, progress: 0, isCompleted: false, filePath: '' };
    // Removing the old item first keeps addresses unique; a retried download moves to the end with
    // its progress back at 0.
    this.items.update((all) => [...all.filter((one) => one.url !== url), item]);
    try {
      const stored = await this.files.downloadFile(url, name, ({ loaded = 0, total }) => {
        // Without a total, or with 0, no share can be worked out, and the last progress stays.
        if (total) this.change(url, { progress: loaded / total });
      });
      // Thrown into the catch below, so that a missing result is marked and reported like any
      // other failure.
      if (!stored) throw '下载失败';
      this.change(url, { progress: 1, isCompleted: true, filePath: stored.nativePath });
    } catch (failure) {
      this.change(url, { isFailed: true });
      void CoreHelper.alert(failure);
    }
  }

  private change(url: string, change: Partial<DownloadItem>): void {
    // Builds a new array and a new item, since the signal notices a change by identity; items of
    // other addresses are passed on as they are.
    this.items.update((all) => all.map((one) => (one.url === url ? { ...one, ...change } : one)));
  }
}
