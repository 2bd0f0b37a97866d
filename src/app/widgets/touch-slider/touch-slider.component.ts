import {
  afterRenderEffect,
  Component,
  computed,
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

  /** The package's settings. */
  readonly options = input<SliderOptions>({});
  /** The slide shown first; a new value moves there at once. */
  readonly start = input(0);
  /** The position of the slide now shown, in an endless loop as well. */
  readonly slideChange = output<number>();

  /** The package's own slider, there once it is loaded. */
  readonly slider = signal<Swiper | undefined>(undefined);

  private readonly count = signal(0);
  private readonly hasStart = computed(() => this.start() < this.count());

  constructor() {
    afterRenderEffect((onCleanup) => {
      const end = new AbortController();
      void this.run(this.options(), end.signal);
      onCleanup(() => end.abort());
    });
    effect(() => {
      if (this.hasStart() && this.slider()) this.slideTo(this.start());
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

  private async run(options: SliderOptions, end: AbortSignal): Promise<void> {
    const { Swiper } = await import('./slider-package');
    if (end.aborted) return;
    const wrapper = this.element.firstElementChild!;
    this.count.set(markSlides(wrapper));
    const slider = new Swiper(this.element, {
      ...options,
      autoplay: !matchMedia('(prefers-reduced-motion)').matches && options.autoplay,
      initialSlide: untracked(this.start),
      on: {
        // The package moves once more while its slides are taken away.
        slideChange: ({ realIndex }) =>
          !this.destroyRef.destroyed && this.slideChange.emit(realIndex),
      },
    });
    const changes = new MutationObserver(() => {
      const count = markSlides(wrapper);
      if (count === this.count()) return; // an endless loop only moves its slides about
      slider.update();
      this.count.set(count);
    });
    changes.observe(wrapper, { childList: true });
    const heights = new ResizeObserver(() =>
      requestAnimationFrame(() => end.aborted || slider.updateAutoHeight()),
    );
    if (options.autoHeight) Array.from(wrapper.children, (slide) => heights.observe(slide));
    this.slider.set(slider);
    end.addEventListener('abort', () => {
      changes.disconnect();
      heights.disconnect();
      slider.destroy();
    });
  }
}

function markSlides(wrapper: Element): number {
  for (const slide of wrapper.children) slide.classList.add('swiper-slide');
  return wrapper.childElementCount;
}
