import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { userLoad } from '~/core/load/user-load';
import { within } from '~/core/time/within';
import { canLoadImage } from './can-load-image';
import { getNode, getSrc, isSamePicture, nextHost, PictureHost } from './picture-hosts';

/** The hosts that serve the same pictures, and what to show when none of them does. */
export interface ImageRecoverRecord {
  Nodes?: PictureHost[];
  DefaultUrl?: string;
}

/**
 * Shows a picture whose host fails from another host of the same group, at last the default picture.
 * The hosts are asked for when the first picture fails; a host that failed once is avoided by all.
 */
@Injectable({ providedIn: 'root' })
export class ImageRecoverService {
  private readonly apiService = inject(ApiService);
  private readonly isOnline = toSignal(CoreHelper.getNetWorkStatus$, { initialValue: true });
  private readonly record = userLoad(() => {
    const request = new RequestEntity();
    request.Method = 'ApiHomeUrl-Home-GetImageRecoverAddress';
    request.Data = {};
    return this.apiService.getPromiseData<ImageRecoverRecord>(request);
  });

  /** An address without its query. */
  readonly getSrc = getSrc;

  /** The default picture: the backend's, else the one that the app ships. */
  get FailoverDefaultUrl(): string {
    return this.record.held()?.DefaultUrl || CoreHelper.getFailoverDefaultUrl();
  }

  /** The list of hosts, fetched once for each user. */
  load(): Promise<ImageRecoverRecord> {
    return this.record.get();
  }

  /** The host that an address names, from now on marked as failed. */
  getNode(address: string): PictureHost | undefined {
    return getNode(this.record.held()?.Nodes ?? [], address);
  }

  /** Forgets the hosts; the next failing picture asks for them anew. */
  disposal(): void {
    this.record.forget();
  }

  /** Tells the address that shows the picture, or that of the default picture to show instead. */
  async recover(
    src: string,
    onLoaded: (address: string) => void,
    onFailed: (address: string) => void,
  ): Promise<void> {
    const found = await this.find(src);
    if (found) onLoaded(found);
    else onFailed(await this.testAndGetFailoverDefaultUrl(this.FailoverDefaultUrl));
  }

  /** The first address that loads, else the default picture that the app ships. */
  async testAndGetFailoverDefaultUrl(addresses: string | readonly string[]): Promise<string> {
    for (const address of [addresses].flat()) {
      if (await this.testImageUrlCanLoad(address)) return address;
    }
    return CoreHelper.getFailoverDefaultUrl();
  }

  testImageUrlCanLoad(address: string): Promise<boolean> {
    return within(10_000, canLoadImage(address), () => false);
  }

  /** Tries the address, then the same picture on one host after the other. */
  private async find(src: string): Promise<string | undefined> {
    const tried = new Set<string>();
    let address: string | undefined = src;
    while (address && !isSamePicture(address, this.FailoverDefaultUrl)) {
      if (await canLoadImage(address)) return address;
      if (!this.isOnline()) return undefined;
      // Without the list the default picture is shown; the next failing picture asks again.
      const hosts = await this.load().catch(() => undefined);
      address = nextHost(hosts?.Nodes ?? [], address, tried);
    }
    return undefined;
  }
}
