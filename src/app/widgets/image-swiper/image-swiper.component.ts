import {
  booleanAttribute,
  Component,
  computed,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrComponent } from '../or-comp/or.component';
import { LazyLoadDirective } from '../pictures/lazy-load.directive';
import { SliderOptions, TouchSlider } from '../touch-slider/touch-slider.component';

addIcons({ closeOutline });

type Styles = Record<string, string>;

const effects: Record<string, SliderOptions> = {
  fade: { fadeEffect: { crossFade: true } },
  coverflow: {
    slidesPerView: 3,
    centeredSlides: true,
    coverflowEffect: { rotate: 30, stretch: 10, depth: 60, modifier: 2, slideShadows: true },
  },
  flip: { flipEffect: { slideShadows: true, limitRotation: true } },
  cube: { cubeEffect: { slideShadows: true, shadow: true, shadowOffset: 100, shadowScale: 0.6 } },
};

/** Pictures full screen, with effects, thumbnails and a close button as wished. */
@Component({
  selector: 'app-image-swiper',
  imports: [IonFab, IonFabButton, IonIcon, LazyLoadDirective, OrComponent, TouchSlider],
  templateUrl: './image-swiper.component.html',
  styleUrl: './image-swiper.component.scss',
})
export class ImageSwiperComponent {
  readonly imagesUrls = input<readonly string[]>([]);
  /** The picture shown first. */
  readonly pos = input(0);
  readonly hasThumbs = input(false, { transform: booleanAttribute });
  /** "fade", "coverflow", "flip", "cube", or empty for plain sliding. */
  readonly effect = input('fade');
  readonly direction = input<'horizontal' | 'vertical'>('horizontal');
  readonly autoplay = input<SliderOptions['autoplay']>(false);
  /** Milliseconds that a change of picture takes. */
  readonly autoplayspeed = input(300);
  /** Whether two fingers enlarge a picture. */
  readonly zoom = input(false, { transform: booleanAttribute });
  readonly loop = input(false, { transform: booleanAttribute });
  readonly paginationType = input<'bullets' | 'fraction'>('bullets');
  readonly isShowPagination = input(true, { transform: booleanAttribute });
  readonly isShowCloseBtn = input(true, { transform: booleanAttribute });
  /** The corner of the close button. */
  readonly fabvertical = input<'top' | 'bottom'>('top');
  readonly fabhorizontal = input<'start' | 'end'>('end');
  readonly slideStyle = input<Styles>({ background: '#000' });
  readonly imgParentStyle = input<Styles>();
  readonly imgStyle = input<Styles>();
  /** A logo in the corner of every picture. */
  readonly logoUrl = input<string>();
  /** Shown while a picture loads, and when it fails. */
  readonly prerenderImageUrl = input<string>();
  /** The close button was tapped. */
  // eslint-disable-next-line @angular-eslint/no-output-native -- no native one reaches this element
  readonly close = output<void>();

  protected readonly index = linkedSignal(() => this.pos());
  protected readonly mainOptions = computed((): SliderOptions => ({
    autoplay: this.autoplay(),
    speed: this.autoplayspeed(),
    effect: this.effect() || 'slide',
    direction: this.direction(),
    zoom: this.zoom(),
    loop: this.loop(),
    ...effects[this.effect()],
  }));
  protected readonly thumbOptions: SliderOptions = {
    slidesPerView: 4,
    spaceBetween: 10,
    freeMode: true,
  };

  private readonly main = viewChild.required(TouchSlider);

  /** Moves to a picture. */
  slidToPage(index: number): void {
    this.main().slideTo(index, 100);
  }

  /** Lays the pictures out anew, after their size changed. */
  update(): void {
    this.main().update();
  }

  protected async onClose(): Promise<void> {
    this.close.emit();
    await (await CoreHelper.modalController.getTop())?.dismiss();
  }
}
