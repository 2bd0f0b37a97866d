import { inject, Injectable } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { LazyLoadService } from './lazy-load.service';
import { openPictures } from './open-pictures';
import { sanitizeHtml } from './sanitize-html';

/** HTML of the server, to be shown in an element. */
export interface HtmlRequest {
  container: HTMLElement;
  htmlStr?: string | null;
  defaultImage?: string | null;
  loadingImage?: string | null;
  /** A tap on a picture opens them all full screen. */
  isCanView?: boolean;
}

/** Puts HTML of the server into an element, made safe, its pictures loaded as they come into view. */
@Injectable({ providedIn: 'root' })
export class HtmlPictures {
  private readonly lazyLoadService = inject(LazyLoadService);
  private readonly latest = new WeakMap<HTMLElement, HtmlRequest>();
  private readonly shown = new WeakMap<HTMLElement, HTMLElement>();

  /** Replaces what it put there before; the element's other content stays. */
  async appendHtmlStr(request: HtmlRequest): Promise<void> {
    const { container } = request;
    this.latest.set(container, request);
    const html = await sanitizeHtml(request.htmlStr);
    if (this.latest.get(container) !== request) return;
    // In a template nothing loads yet.
    const parsed = document.createElement('template');
    parsed.innerHTML = html;
    this.prepare([...parsed.content.querySelectorAll('img')], request);
    const block = document.createElement('div');
    // Nothing of it may lie over the rest of the screen, nor draw the block there by a margin: those end
    // at a padding. With `contain` a long text would show all its lines.
    const frame = { transform: 'translate(0)', clipPath: 'inset(0)', padding: '0.1px 0' };
    Object.assign(block.style, frame);
    block.append(parsed.content);
    block.addEventListener('click', followLink);
    this.shown.get(container)?.remove();
    this.shown.set(container, block);
    container.append(block);
  }

  private prepare(pictures: readonly HTMLImageElement[], request: HtmlRequest): void {
    const { defaultImage, loadingImage, isCanView } = request;
    const items = pictures.map((picture) => ({ imageUrl: picture.getAttribute('src') ?? '' }));
    pictures.forEach((el, position) => {
      const src = el.getAttribute('src') ?? '';
      el.removeAttribute('src');
      this.lazyLoadService.addIO({ el, src, defaultImage, loadingImage });
      if (!isCanView) return;
      el.addEventListener('click', () => {
        void openPictures(items, position, {
          PrerenderImageUrl: loadingImage ?? undefined,
          DefaultImageUrl: defaultImage ?? undefined,
        });
      });
    });
  }
}

/** Only the links of drawings have their address there. */
const xlink = 'http://www.w3.org/1999/xlink';

/**
 * A link in the text, or in a picture of it, opens as every other one, instead of replacing the app. Calls
 * and mails are the phone's own.
 */
function followLink(event: Event): void {
  // An element without an address of its own leaves the tap to the link around it.
  const link = (event.target as Element).closest('a[*|href], area[*|href]');
  const address = link?.getAttribute('href') ?? link?.getAttributeNS(xlink, 'href') ?? '';
  if (!link || /^(tel|sms|mailto):/i.test(address)) return;
  event.preventDefault();
  void CoreHelper.jump(CoreHelper.Router, address, {}, true);
}
