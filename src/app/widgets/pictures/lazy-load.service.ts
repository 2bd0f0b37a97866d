import { inject, Injectable } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { within } from '~/core/time/within';
import { canLoadImage } from './can-load-image';
import { ImageRecoverService } from './image-recover.service';
import { isSamePicture } from './picture-hosts';
import { whenVisible } from './when-visible';

/** One picture for one element: the source of an `img`, the background of any other. */
export interface PictureRequest {
  el: HTMLElement;
  src?: string | null;
  /** Shown when the picture fails. */
  defaultImage?: string | null;
  /** Shown until the picture is there. */
  loadingImage?: string | null;
  /** Leaves the element's own picture alone. */
  isPreventBgImage?: boolean;
}

/**
 * Loads pictures into elements as these come into view. A picture never fails visibly: it comes from
 * another host, or the element shows a default picture and carries the attribute "loaderror". What
 * failed without a network loads again when that is back.
 */
@Injectable({ providedIn: 'root' })
export class LazyLoadService {
  private readonly imageRecoverService = inject(ImageRecoverService);
  /** Each element's last request: a picture asked for earlier must not replace a newer one. */
  private readonly latest = new WeakMap<HTMLElement, PictureRequest>();
  private readonly unloaded = new Map<HTMLElement, PictureRequest>();
  private readonly accessible = new Map<string, Promise<boolean>>();
  private lastNetworkStatus = true;

  constructor() {
    CoreHelper.getNetWorkStatus$.subscribe((online) => {
      this.lastNetworkStatus = online;
      this.accessible.clear();
      if (online) this.reload();
    });
  }

  /**
   * Shows the loading picture, and loads the real one in view, if there is any. Gives the function that
   * ends that.
   */
  addIO(request: PictureRequest): () => void {
    if (request.isPreventBgImage) return () => undefined;
    // A long list has hundreds of new elements that nobody sees yet; an old picture has to go at once.
    const isNew = !this.latest.has(request.el);
    this.latest.set(request.el, request);
    if (!isNew) void this.showLoading(request);
    return whenVisible(request.el, () => {
      if (isNew) void this.showLoading(request);
      if (request.src) void this.load(request);
    });
  }

  /** Loads one picture into one element. */
  async load(request: PictureRequest): Promise<void> {
    const { el, src, defaultImage } = request;
    if (!this.lastNetworkStatus) this.unloaded.set(el, request);
    this.latest.set(el, request);
    el.classList.add('lazyloading');
    await this.imageRecoverService.recover(
      addVersion(src),
      (address) =>
        this.finish(request, address, !!defaultImage && isSamePicture(address, defaultImage)),
      async (address) => {
        const own = !!defaultImage && (await this.checkIfImageCanAccess(defaultImage));
        this.finish(request, own ? defaultImage : address, true);
      },
    );
  }

  /** Loads again what failed without a network and is still in the page. */
  reload(): void {
    const requests = [...this.unloaded.values()];
    this.unloaded.clear();
    for (const request of requests) if (request.el.isConnected) void this.load(request);
  }

  /**
   * Whether a decorative picture can be loaded; remembered until the network changes. A slow one is
   * tried again the next time.
   */
  checkIfImageCanAccess(address: string): Promise<boolean> {
    const tooLate = () => {
      this.accessible.delete(address);
      return false;
    };
    const known = this.accessible.get(address) ?? within(15_000, canLoadImage(address), tooLate);
    this.accessible.set(address, known);
    return known;
  }

  /** Never waited for: a broken loading picture is replaced once that is known. */
  private async showLoading(request: PictureRequest): Promise<void> {
    const own = CoreHelper.getDefaultLoadingImage();
    request.el.classList.add('lazyloading');
    show(request.el, request.loadingImage || own);
    if (!request.loadingImage || (await this.checkIfImageCanAccess(request.loadingImage))) return;
    if (this.isUnderWay(request)) show(request.el, own);
  }

  private finish(request: PictureRequest, address: string, isDefault: boolean): void {
    if (!this.isUnderWay(request)) return;
    const { el } = request;
    show(el, address);
    el.animate({ opacity: [0.01, 1] }, 200);
    el.classList.remove('lazyloading');
    el.classList.toggle('lazyloaded', !isDefault);
    if (isDefault) el.setAttribute('loaderror', 'unloaded');
    else el.removeAttribute('loaderror');
  }

  private isUnderWay(request: PictureRequest): boolean {
    return this.latest.get(request.el) === request && request.el.classList.contains('lazyloading');
  }
}

/** Makes the address a new one, which no cache answers; a picture within the address stays. */
export function addVersion(address: string | null | undefined): string {
  if (!address || /^(data|blob):/.test(address)) return address ?? '';
  return `${address}${address.includes('?') ? '&' : '?'}v=${Date.now()}`;
}

function show(el: HTMLElement, address: string): void {
  if (el instanceof HTMLImageElement) el.src = address;
  else el.style.backgroundImage = `url(${JSON.stringify(address)})`;
}
