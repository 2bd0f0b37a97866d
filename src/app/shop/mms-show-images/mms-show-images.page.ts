import { Component, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import {
  type SlideItem,
  SwiperSlidesComponent,
} from '~/widgets/swiper-slides/swiper-slides.component';

/** Pictures on a dark page; whoever opens it hands them over as the router's state `imageUrls`. */
@Component({
  selector: 'app-mms-show-images',
  imports: [Ionic, BackButtonComponent, SwiperSlidesComponent],
  template: `
    <ion-content color="dark">
      <div class="back" slot="fixed"><app-back-button color="light" /></div>
      @if (imageUrls(); as items) {
        <app-swiper-slides bgColorBlack [items]="items" [defaultImage]="items[0]?.imageUrl" />
      }
    </ion-content>
  `,
  styles: `
    .back {
      z-index: 1;
      top: calc(1em + var(--ion-safe-area-top));
      left: 1em;
    }
    app-swiper-slides {
      height: 100%;
    }
  `,
})
export class MmsShowImagesPage {
  protected readonly imageUrls = signal(
    CoreHelper.Router.currentNavigation()?.extras.state?.['imageUrls'] as SlideItem[] | undefined,
  );
}

export const MmsShowImagesPageModule = screenRoutes(MmsShowImagesPage);
