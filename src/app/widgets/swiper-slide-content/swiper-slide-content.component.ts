import {
  afterRenderEffect,
  Component,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { scrollToMiddle } from '../scroll-to-middle';
import { SliderOptions, TouchSlider } from '../touch-slider/touch-slider.component';

export interface SlideTab {
  label: string;
  value: unknown;
}

/** Sections of a screen side by side, each placed in it one slide, under a strip of tabs. */
@Component({
  selector: 'app-swiper-slide-content',
  imports: [TouchSlider],
  template: `
    <div #strip class="ui-tabs">
      @for (tab of tabs(); track tab.value) {
        <button
          type="button"
          [class.active]="$index === active()"
          [attr.aria-current]="$index === active()"
          (click)="onActiveTab(tab)"
        >
          {{ tab.label }}
        </button>
      }
    </div>
    <app-touch-slider [options]="sliderOptions" [start]="start()" (slideChange)="moved($event)">
      <ng-content />
    </app-touch-slider>
  `,
  styles: `
    :host {
      display: block;
    }
    .ui-tabs {
      position: sticky;
      z-index: 2;
      top: 0;
      background: var(--ion-background-color);
    }
    app-touch-slider {
      height: auto;
      padding-top: var(--app-space-8);
    }
  `,
})
export class SwiperSlideContentComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** One tab for each section, in the same order. */
  readonly tabs = input<readonly SlideTab[]>([]);
  /** The position of the section shown first. */
  readonly start = input(0);
  /** The position of the section now shown. */
  readonly slideChange = output<number>();

  protected readonly sliderOptions: SliderOptions = { autoHeight: true };
  protected readonly active = linkedSignal(() => this.start());

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private readonly slider = viewChild.required(TouchSlider);

  constructor() {
    afterRenderEffect(() => {
      const strip = this.strip().nativeElement;
      const tab = strip.children[this.active()];
      if (tab) scrollToMiddle(strip, tab);
    });
  }

  /** Shows the section of a tab. */
  onActiveTab(tab: SlideTab): void {
    this.onSlideTo(this.tabs().indexOf(tab));
  }

  onSlideTo(index: number): void {
    this.slider().slideTo(index, 300);
    this.scrollToTop();
  }

  /** Lays the sections out anew, after their content changed. */
  update(): void {
    this.slider().update();
  }

  /** After sections came or went. */
  updateSlides(): void {
    this.slider().slider()?.updateSlides();
  }

  /** After the room for them changed. */
  updateSize(): void {
    this.slider().slider()?.updateSize();
  }

  scrollToTop(): void {
    void this.element.closest('ion-content')?.scrollToTop();
  }

  protected moved(index: number): void {
    this.active.set(index);
    this.slideChange.emit(index);
    this.scrollToTop();
  }
}
