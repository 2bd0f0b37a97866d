import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { frameAddress } from './page-address';

/** A web page that fills its place on the screen. Addresses that run code in the app show nothing. */
@Component({
  selector: 'app-web-frame',
  template: `
    @if (source(); as source) {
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

  protected readonly source = computed(() => {
    const url = frameAddress(this.url());
    return url && this.sanitizer.bypassSecurityTrustResourceUrl(url);
  });

  /** Tells the page something; any page may read it. */
  post(message: { type: string }): void {
    this.frame()?.nativeElement.contentWindow?.postMessage(message, '*');
  }
}
