import { inject, Injectable } from '@angular/core';
import { isOfApp, isTrustedPage, webAddress } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { decode } from '~/core/start/address';
import { ConfigService } from '~/core/storage/config.service';
import { DownloadService } from '~/platform/downloads/download.service';
import { isPicture, openPictures } from '~/widgets/pictures/open-pictures';

/** What a page in a frame says; its `type` tells what it means. */
interface FrameMessage {
  type?: unknown;
  isBack?: unknown;
  payload?: unknown;
  url?: unknown;
  isBlank?: unknown;
  title?: unknown;
  name?: unknown;
  fileName?: unknown;
}

/** Pages read the flag through their parent window. */
interface WindowWithFlag extends Window {
  __OpenPageUrlObj?: { isDorefreshList: boolean };
}

const text = (value: unknown) => (typeof value === 'string' ? value : '');

/** Does what the pages in the app's frames ask for. */
@Injectable({ providedIn: 'root' })
export class FrameMessages {
  private readonly configService = inject(ConfigService);
  private readonly downloads = inject(DownloadService);

  async onmessage({ data, origin, source }: MessageEvent): Promise<void> {
    const message: FrameMessage = data ?? {};
    if (!isFramed(source)) return;
    // Pages of strangers may say how they are, and ask for nothing.
    const url = isTrustedPage(origin) && addressIn(text(message.url), origin);
    switch (text(message.type).toLowerCase()) {
      case 'back':
      case 'appcheckgoback':
        if (message.isBack || message.payload) await closeFrame();
        return;
      case 'openmodal':
        if (url && isPicture(url)) await this.openImage(url);
        else if (url) await this.openModal(url, !!message.isBlank, text(message.title));
        return;
      case 'download': {
        const name = text(message.name) || text(message.fileName);
        if (url && name) await this.downloads.downloadFile(url, name);
        return;
      }
      case 'dorefreshlist':
        (window as WindowWithFlag).__OpenPageUrlObj = { isDorefreshList: true };
    }
  }

  private async openModal(url: string, isBlank: boolean, title: string): Promise<void> {
    if (isBlank && CoreHelper.isApp()) {
      await CoreHelper.jump(CoreHelper.Router, url, { isOpenInAppBrowser: true });
      return;
    }
    await CoreHelper.openUrlPage(url, { title });
    endListRefresh();
  }

  private async openImage(url: string): Promise<void> {
    const images = await this.configService.getConfigAsync().catch(() => ({}));
    await openPictures([{ imageUrl: url }], 0, images);
  }
}

/**
 * The address that a page gives: whole, encoded as a whole, or a path of the page's own site. None of the
 * app's own: a file that it has stored would run there as the app.
 */
function addressIn(given: string, site: string): string | undefined {
  const url = webAddress(given.startsWith('/') ? site + given : given) ?? webAddress(decode(given));
  return url && !isOfApp(url) ? url : undefined;
}

/** The list that a page wanted refreshed is shown anew. */
export function endListRefresh(): void {
  const flag = (window as WindowWithFlag).__OpenPageUrlObj;
  if (flag) flag.isDorefreshList = false;
}

/** The page can't go back any further: its modal closes. */
async function closeFrame(): Promise<void> {
  const modal = await CoreHelper.modalController.getTop();
  if (modal?.querySelector('iframe')) await modal.dismiss();
}

/** Whether a window stands in a frame of the app, or in a frame within one. Isolated ones don't count. */
function isFramed(source: MessageEventSource | null): boolean {
  let page = source as Window | null;
  while (page?.parent && page.parent !== page) {
    if (page.parent === window) return !isIsolated(page);
    page = page.parent;
  }
  return false;
}

const isIsolated = (page: Window): boolean =>
  [...document.querySelectorAll<HTMLIFrameElement>('iframe[sandbox]')].some(
    (frame) => frame.contentWindow === page,
  );
