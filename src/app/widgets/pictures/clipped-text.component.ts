import { Component, computed, input, linkedSignal, ViewEncapsulation } from '@angular/core';
import { LazyLoadDirective } from './lazy-load.directive';

/** A long text of the server, two lines of it until it is tapped. */
@Component({
  selector: 'app-clipped-text',
  imports: [LazyLoadDirective],
  template: `
    <button type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <span [htmlStr]="html()"></span>
    </button>
  `,
  encapsulation: ViewEncapsulation.None, // the server's paragraphs are styled as well
  styles: `
    app-clipped-text > button {
      color: inherit;
      font-size: inherit;
      line-height: inherit;
      text-align: left;
    }
    app-clipped-text p {
      margin: 0;
    }
    /* WebKit cuts off no button's own lines. */
    app-clipped-text > [aria-expanded='false'] > span {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
  `,
})
export class ClippedTextComponent {
  readonly text = input.required<string>();

  /** Line breaks arrive as a backslash and an n. */
  protected readonly html = computed(() => this.text().replaceAll('\\n', ''));
  /** Stays open when the same text is loaded again. */
  protected readonly isOpen = linkedSignal({ source: this.text, computation: () => false });
}
