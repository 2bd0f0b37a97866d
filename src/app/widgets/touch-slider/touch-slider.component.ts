import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  ViewEncapsulation,
} from '@angular/core';
import type { Swiper, SwiperOptions } from 'swiper/types';

export type SliderOptions = SwiperOptions;

/**
 * The app's touch slider: every element placed in it is a slide. All that slides stands on it, so
 * that the package behind it is known in this one place.
 */
@Component({
  selector: 'app-touch-slider',
  template: `<div class="swiper-wrapper"><ng-content /></div>`,
  styleUrl: './touch-slider.component.scss',
  encapsulation: ViewEncapsulation.None, // the package's styles reach the slides
  host: { class: 'swiper' },
})
export class TouchSlider {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  /** The package's settings; changed ones reach the running slider. */
  readonly options = input<SliderOptions>({});
  /** The slide shown first; a new value moves there at once. */
  readonly start = input(0);
  /** The position of the slide now shown, in an endless loop as well. */
  readonly slideChange = output<number>();

  /** The package's own slider, there once it is loaded. */
  readonly slider = signal<Swiper | undefined>(undefined);

  constructor() {
    afterNextRender(() => void this.create());
    effect(() => Object.assign(this.slider()?.params ?? {}, this.options()));
    effect(() => {
      if (this.slider()) this.slideTo(this.start());
    });
  }

  /** Moves to a slide, at once unless a time in milliseconds is given. */
  slideTo(index: number, speed = 0): void {
    const slider = this.slider();
    if (!slider || index < 0) return;
    if (slider.params.loop) slider.slideToLoop(index, speed);
    else slider.slideTo(index, speed);
  }

  /** Lays the slides out anew, after their size changed. */
  update(): void {
    this.slider()?.update();
  }

  private async create(): Promise<void> {
    const { Swiper } = await import('./slider-package');
    if (this.destroyRef.destroyed) return;
    const wrapper = this.element.firstElementChild!;
    const count = markSlides(wrapper);
    const slider = new Swiper(this.element, {
      ...this.options(),
      initialSlide: this.start(),
      on: { slideChange: ({ realIndex }) => this.slideChange.emit(realIndex) },
    });
    this.slider.set(slider);
    const stop = this.followSlides(wrapper, count);
    this.destroyRef.onDestroy(() => {
      stop();
      slider.destroy();
    });
  }

  /** An endless loop only moves its slides about, which must not lay them out again. */
  private followSlides(wrapper: Element, count: number): () => void {
    const observer = new MutationObserver(() => {
      const before = count;
      count = markSlides(wrapper);
      if (count === before) return;
      this.update();
      const start = untracked(this.start);
      if (before <= start && start < count) this.slideTo(start);
    });
    observer.observe(wrapper, { childList: true });
    return () => observer.disconnect();
  }
}

function markSlides(wrapper: Element): number {
  for (const slide of wrapper.children) slide.classList.add('swiper-slide');
  return wrapper.childElementCount;
}
