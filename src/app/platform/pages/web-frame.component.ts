import {
  booleanAttribute,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { isOfApp, webAddress } from '~/core/api/system-hosts';
import { mustLeaveApp, openInAppBrowser } from '~/core/helper/web-pages';
import { frameAddress } from './page-address';

/**
 * A web page that fills its place on the screen. Addresses that run code in the app show nothing; in the
 * installed app the pages of strangers open in its browser.
 */
@Component({
  selector: 'app-web-frame',
  template: `
    @if (outside()) {
      <p class="ui-state">
        网页已在浏览器中打开
        <button class="ui-link" (click)="openOutside()">重新打开</button>
      </p>
    } @else if (source(); as source) {
      @if (isolated()) {
        <iframe
          sandbox="allow-forms allow-same-origin allow-scripts"
          [src]="source"
          [title]="name()"
        ></iframe>
      } @else {
        <iframe #frame [src]="source" [title]="name()" (load)="loaded.emit()"></iframe>
      }
    } @else if (url()) {
      <p class="ui-state">该地址无法打开</p>
    }
  `,
  styles: `
    :host,
    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
})
export class WebFrameComponent {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');

  readonly url = input<string>();
  /** Tells screen readers what the page is. */
  readonly name = input('');
  /** For pages of strangers: they can neither leave their frame nor ask the app for anything. */
  readonly isolated = input(false, { transform: booleanAttribute });
  /** A page has been loaded, the first one or another. */
  readonly loaded = output<void>();

  /** In full, as the frame would read it. */
  private readonly address = computed(() => {
    const href = frameAddress(this.url());
    return href && Object.assign(document.createElement('a'), { href }).href;
  });
  private readonly isStrange = computed(() => mustLeaveApp(this.address()));
  /** The stranger's page that has left the app. A file that the app itself serves opens nowhere. */
  protected readonly outside = computed(() => {
    const url = webAddress(this.address());
    return url && this.isStrange() && !isOfApp(url) ? url : '';
  });
  protected readonly source = computed(() => {
    const url = this.isStrange() ? '' : this.address();
    return url && this.sanitizer.bypassSecurityTrustResourceUrl(url);
  });

  constructor() {
    effect(() => this.outside() && this.openOutside());
  }

  protected openOutside(): void {
    void openInAppBrowser(this.outside());
  }

  /** Tells the page something; any page may read it. */
  post(message: { type: string }): void {
    this.frame()?.nativeElement.contentWindow?.postMessage(message, '*');
  }
}
