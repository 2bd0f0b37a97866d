import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  input,
  linkedSignal,
  output,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { LazyLoadDirective } from '../pictures/lazy-load.directive';
import { SliderOptions, TouchSlider } from '../touch-slider/touch-slider.component';

/** What a slide shows, unless the screen gives a template of its own. */
export interface SlideItem {
  imageUrl?: string;
  /** Shown on slides without pictures. */
  text?: string;
  /** Shown under the picture. */
  desc?: string;
}

type Styles = Record<string, string>;

/** Settings of the carousel; all others go to the slider. */
export interface SlidesOptions<T> extends SliderOptions {
  /** Draws each slide; gets the item as `item` and as `slideItem`. */
  slideTplRef?: TemplateRef<{ item: T; slideItem: T }>;
  /** Without it a counter is shown; "line" shows bullets, any other value nothing. */
  indicator?: string;
  isShowText?: boolean;
  imageStyle?: Styles;
  logoBgStyle?: Styles;
  logoImgStyle?: Styles;
}

/** So many slides are drawn at first, and again whenever the user comes near their end. */
const PAGE = 20;

/** A carousel of pictures or of the screen's own slides; as a modal the full-screen viewer. */
@Component({
  selector: 'app-swiper-slides',
  imports: [LazyLoadDirective, NgTemplateOutlet, TouchSlider],
  templateUrl: './swiper-slides.component.html',
  styleUrl: './swiper-slides.component.scss',
  host: { '[class.is-black]': 'bgColorBlack()' },
})
export class SwiperSlidesComponent<T extends object = SlideItem> {
  readonly options = input<SlidesOptions<T>>({});
  readonly items = input<readonly T[] | null>();
  /** The slide shown first. */
  readonly initialPos = input(0);
  /** A logo in the corner of every picture. */
  readonly logoUrl = input<string>();
  readonly bgColorBlack = input(false, { transform: booleanAttribute });
  /** Shown when a picture fails. */
  readonly defaultImage = input<string>();
  /** Shown while a picture loads. */
  readonly loadingImage = input<string>();
  /** Opened as a modal: a tap closes it. */
  readonly isOpenAsModel = input(false, { transform: booleanAttribute });
  /** The position of the slide now shown. */
  readonly slideChange = output<number>();
  readonly tap = output<{ itm: T; idx: number }>();

  private readonly slider = viewChild.required(TouchSlider);
  private readonly slides = computed(() =>
    (this.items() ?? []).map((item, idx): T & SlideItem & { idx: number } => ({ ...item, idx })),
  );
  protected readonly first = computed(() =>
    this.initialPos() < this.slides().length ? this.initialPos() : 0,
  );
  private readonly drawn = linkedSignal(() => {
    if (this.options().loop) return this.slides().length;
    return windowEnd(this.first());
  });

  protected readonly vmItems = computed(() => this.slides().slice(0, this.drawn()));
  protected readonly curIndex = linkedSignal(() => this.first());
  protected readonly isShowImage = computed(
    () => !this.slides().length || this.slides().some(({ imageUrl }) => imageUrl),
  );
  protected readonly sliderOptions = computed((): SliderOptions => {
    const options = { ...this.options() };
    delete options.slideTplRef; // the slider would copy it in depth
    return options;
  });

  /** Lays the slides out anew, after their size changed. */
  update(): void {
    this.slider().update();
  }

  /** Moves to a slide at once. */
  slideToSlide(index: number): void {
    this.slider().slideTo(index);
  }

  /** Draws the next slides before the user comes near them. */
  loadMore(): void {
    this.drawn.update((drawn) => drawn + PAGE);
  }

  protected moved(index: number): void {
    this.curIndex.set(index);
    this.slideChange.emit(index);
    this.drawn.update((drawn) => Math.max(drawn, windowEnd(index)));
  }

  protected tapped({ idx }: { idx: number }): void {
    this.tap.emit({ itm: this.items()![idx]!, idx });
    if (this.isOpenAsModel()) void CoreHelper.modalController.dismiss();
  }
}

/** How many slides are drawn when the user is at a position: always three beyond it. */
const windowEnd = (position: number): number => Math.ceil((position + 4) / PAGE) * PAGE;
