import {
  afterNextRender,
  booleanAttribute,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronUp } from 'ionicons/icons';

addIcons({ chevronUp });

/** Scrolling counts as over when no scroll event came for this long. */
const REST = 150;

/** A back-to-top button. Stands inside an `ion-fab` in the screen's content. */
@Component({
  selector: 'app-pin-fab',
  imports: [IonFabButton, IonIcon],
  template: `
    <ion-fab-button size="small" color="secondary" aria-label="回到顶部" (click)="toTop()">
      <div><ion-icon name="chevron-up" aria-hidden="true" /><ng-content /></div>
    </ion-fab-button>
  `,
  host: { '[class.hide]': '!shown()' },
  styles: `
    :host {
      display: block;
      transition:
        transform 0.2s,
        visibility 0.2s;
    }
    :host(.hide) {
      transform: translateX(100%) scale(0.1);
      visibility: hidden;
    }
    ion-fab-button {
      opacity: 0.8;
    }
    div {
      display: grid;
      justify-items: center;
      font-size: var(--app-text-xs);
    }
    ion-icon {
      font-size: var(--app-text-xl);
    }
  `,
})
export class PinFabComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** The corner of the content in which the button stands. */
  readonly vertical = input<'top' | 'bottom' | 'center'>('bottom');
  readonly horizontal = input<'start' | 'end' | 'center'>('end');
  /** Set to true, it hides the button until the user scrolls again. */
  readonly hide = input(false, { transform: booleanAttribute });

  protected readonly shown = linkedSignal({ source: this.hide, computation: () => false });

  private readonly scroller = signal<HTMLElement | undefined>(undefined);

  constructor() {
    effect(() => {
      const fab = this.element.closest('ion-fab');
      if (!fab) return;
      fab.slot = 'fixed';
      fab.vertical = this.vertical();
      fab.horizontal = this.horizontal();
      fab.style.zIndex = this.shown() ? '200' : '-200'; // hidden, it must not catch taps
    });
    effect((onCleanup) => {
      const scroller = this.scroller();
      if (!scroller) return;
      let resting: ReturnType<typeof setTimeout>;
      const scrolled = () => {
        clearTimeout(resting);
        resting = setTimeout(() => this.shown.set(scroller.scrollTop > 10), REST);
      };
      scroller.addEventListener('scroll', scrolled, { passive: true });
      onCleanup(() => {
        clearTimeout(resting);
        scroller.removeEventListener('scroll', scrolled);
      });
    });
    afterNextRender(() => void this.findScroller());
  }

  protected toTop(): void {
    this.scroller()?.scrollTo({ top: 0 });
  }

  private async findScroller(): Promise<void> {
    const content = this.element.closest('ion-content');
    if (!content) {
      console.error('app-pin-fab belongs into an ion-fab inside the ion-content.');
      return;
    }
    // A long list scrolls in an element of its own.
    const ownScroller = content.querySelector<HTMLElement>('.ion-content-scroll-host');
    this.scroller.set(ownScroller ?? (await content.getScrollElement()));
  }
}
