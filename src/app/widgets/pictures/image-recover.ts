import { publish } from '../validator/quillon/library';
import { getNode, isSamePicture, nextHost, PictureHost } from './picture-hosts';

/**
 * Moves failing pictures of any piece of a page to another host, at last to the default picture.
 * Part of the script library for hosted pages; the app's own screens use `lazyLoad`.
 */
export class ImageRecover {
  constructor(
    readonly Nodes: PictureHost[] = [],
    readonly DefaultUrl = '',
  ) {}

  /** Watches all pictures of the container, or of the page. */
  Initialize(container: Element = document.body): void {
    this.LoadImages(container);
  }

  /** Watches a picture, the background of a `div`, or every picture in another element. */
  LoadImages(content: Element): void {
    if (content instanceof HTMLImageElement) this.BindErrorEvent(content);
    else if (content instanceof HTMLDivElement) this.loadBackground(content);
    else for (const picture of content.querySelectorAll('img')) this.BindErrorEvent(picture);
  }

  BindErrorEvent(picture: HTMLImageElement): void {
    if (picture.onerror) return;
    picture.onerror = () => this.Replace(picture);
    const hasFailed = picture.src && picture.complete && !picture.naturalWidth;
    if (hasFailed) this.Replace(picture);
  }

  /** Gives a failed picture its next address; the default picture gets none. */
  Replace(picture: HTMLImageElement): void {
    const last = this.DefaultUrl && new URL(this.DefaultUrl, document.baseURI).href;
    if (last && isSamePicture(picture.src, last)) return;
    const next = nextHost(this.Nodes, picture.src) ?? last;
    if (next) picture.src = next;
  }

  /** The host that an address names, from now on marked as failed. */
  GetNode(address: string): PictureHost | undefined {
    return getNode(this.Nodes, address);
  }

  private loadBackground(element: HTMLDivElement): void {
    const [, address] = /url\("(.*)"\)/.exec(element.style.backgroundImage) ?? [];
    if (!address) return;
    const picture = new Image();
    picture.onload = () => (element.style.backgroundImage = `url(${JSON.stringify(picture.src)})`);
    this.BindErrorEvent(picture);
    picture.src = address;
  }
}

publish({ ImageRecover });
