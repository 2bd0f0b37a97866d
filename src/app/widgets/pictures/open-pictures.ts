import { CoreHelper } from '~/core/helper/core-helper';
import type { SlideItem } from '../swiper-slides/swiper-slides.component';

/** The loading and default pictures, as the app's image settings hold them. */
export interface StandInPictures {
  readonly PrerenderImageUrl?: string;
  readonly DefaultImageUrl?: string;
}

/** Whether an address names a picture. */
export const isPicture = (url: string): boolean => /\.(gif|jpe?g|png)/i.test(url);

/**
 * Shows pictures full screen, the one at `start` first; two fingers enlarge, a tap closes. Resolves
 * when it is closed.
 */
export async function openPictures(
  items: readonly SlideItem[],
  start = 0,
  images: StandInPictures = {},
): Promise<void> {
  if (!items.length) return;
  const { SwiperSlidesComponent } = await import('../swiper-slides/swiper-slides.component');
  const modal = await CoreHelper.modalController.create({
    component: SwiperSlidesComponent,
    componentProps: {
      items,
      initialPos: Math.max(start, 0),
      isOpenAsModel: true,
      bgColorBlack: true,
      defaultImage: images.DefaultImageUrl,
      loadingImage: images.PrerenderImageUrl,
      options: {
        zoom: true,
        keyboard: true,
        imageStyle: { 'object-fit': 'contain' },
        indicator: items.length > 1 ? undefined : 'none',
      },
    },
  });
  await modal.present();
  await modal.onDidDismiss();
}
