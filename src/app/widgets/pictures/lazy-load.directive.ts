import { booleanAttribute, Directive, effect, ElementRef, inject, input } from '@angular/core';
import { HtmlPictures } from './html-pictures.service';
import { LazyLoadService } from './lazy-load.service';

/**
 * `<img [lazyLoad]="address">` shows a picture once it is in view; on any other element it is the
 * background. `<div [htmlStr]="text">` shows HTML of the server in the same way, made safe.
 */
@Directive({
  selector: '[lazyLoad], [htmlStr]',
  host: { '(click)': 'loadAgain()' },
})
export class LazyLoadDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly lazyLoadService = inject(LazyLoadService);
  private readonly htmlPictures = inject(HtmlPictures);

  /** The picture's address. */
  readonly lazyLoad = input<string | null>();
  /** Shown when the picture fails. */
  readonly defaultImage = input<string | null>();
  /** Shown while the picture loads; without it the app's own. */
  readonly loadingImage = input<string | null>();
  /** Accepted from older templates: a failing host is always replaced. */
  readonly recoverImage = input(true, { transform: booleanAttribute });
  /** HTML to show inside the element. */
  readonly htmlStr = input<string | null>();
  /** Pictures in that HTML open full screen when tapped. */
  readonly isCanView = input(false, { transform: booleanAttribute });
  /** A tap on a failed picture loads it again. */
  readonly isReload = input(false, { transform: booleanAttribute });
  /** Leaves the element's own picture or background alone. */
  readonly isPreventBgImage = input(false, { transform: booleanAttribute });

  constructor() {
    effect((onCleanup) => {
      const request = this.request();
      // A row that now shows something else must not keep the picture of what it showed before.
      const hasPlace = this.element.matches('img, .lazyloading, .lazyloaded, [loaderror]');
      if (request.src || hasPlace) onCleanup(this.lazyLoadService.addIO(request));
    });
    effect(() => {
      const htmlStr = this.htmlStr();
      if (htmlStr === undefined) return;
      void this.htmlPictures.appendHtmlStr({
        container: this.element,
        htmlStr,
        defaultImage: this.defaultImage(),
        loadingImage: this.loadingImage(),
        isCanView: this.isCanView(),
      });
    });
  }

  protected loadAgain(): void {
    const failed = this.element.getAttribute('loaderror') === 'unloaded';
    if (this.isReload() && failed) void this.lazyLoadService.load(this.request());
  }

  private request() {
    const defaultImage = this.defaultImage();
    return {
      el: this.element,
      src: this.lazyLoad() || defaultImage,
      defaultImage,
      loadingImage: this.loadingImage(),
      isPreventBgImage: this.isPreventBgImage(),
    };
  }
}
