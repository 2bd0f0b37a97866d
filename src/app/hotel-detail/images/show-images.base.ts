import { Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Ionic } from '~/core/ionic';
import { entered } from '~/core/screen/entered';
import { ConfigService, type ImageConfig } from '~/core/storage/config.service';
import type { HotelPicture } from '~/hotel/model/hotel-records';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import {
  type SlidesOptions,
  SwiperSlidesComponent,
} from '~/widgets/swiper-slides/swiper-slides.component';

/** What the shared template places. */
export const showImagesImports = [BackButtonComponent, Ionic, SwiperSlidesComponent];

/** The pictures of a hotel or a room, as its screen has handed them over. */
@Directive()
export abstract class HotelShowImagesPageBase {
  protected readonly images = signal<readonly HotelPicture[]>([]);
  protected readonly hotelName = signal('');
  protected readonly initPos = signal(0);
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    initialValue: {} as ImageConfig,
  });

  /** Each picture takes the middle half of the screen. */
  protected readonly options: SlidesOptions<HotelPicture> = {
    imageStyle: { position: 'absolute', top: '25%', height: '50%' },
    logoBgStyle: { bottom: '25%' },
  };

  constructor() {
    const service = this.injectService();
    entered(({ hotelName, initPos }) => {
      this.hotelName.set(hotelName ?? '');
      this.initPos.set(Number(initPos) || 0);
      this.images.set(service.showImages.map((one) => ({ ...one, imageUrl: one.url })));
    });
  }

  protected abstract injectService(): { readonly showImages: readonly HotelPicture[] };
}
