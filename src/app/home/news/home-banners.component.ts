import { Component, inject, input, output, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import type { Banner } from '~/core/company/company.records';
import { LangService } from '~/core/language/lang.service';
import type { ImageConfig } from '~/core/storage/config.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { type SliderOptions, TouchSlider } from '~/widgets/touch-slider/touch-slider.component';

/** The banners at the top of a home; one picture of the app's own where there are none. */
@Component({
  selector: 'app-home-banners',
  imports: [IonSkeletonText, LazyLoadDirective, TouchSlider],
  template: `
    @if (banners(); as list) {
      <app-touch-slider [options]="options" (slideChange)="curIndex.set($event)">
        @for (banner of list; track $index) {
          <button
            type="button"
            [attr.aria-label]="banner.Name || (lang.isEn ? 'Offer ' : '活动') + ($index + 1)"
            (click)="choose.emit(banner)"
          >
            <img
              alt=""
              [lazyLoad]="banner.ImageUrl"
              [loadingImage]="config().PrerenderImageUrl"
              [defaultImage]="config().DefaultImageUrl"
            />
          </button>
        } @empty {
          <img alt="" [lazyLoad]="config().DefaultImageUrl" />
        }
      </app-touch-slider>
      <span class="dots">
        @for (banner of list; track $index) {
          <i [class.active]="$index === curIndex()"></i>
        }
      </span>
    } @else {
      <ion-skeleton-text animated />
    }
  `,
  styleUrl: './home-banners.component.css',
  host: { class: 'ui-card is-flush' },
})
export class HomeBannersComponent {
  /** Nothing while they load. */
  readonly banners = input<readonly Banner[] | undefined>();
  readonly config = input<ImageConfig>({});
  readonly choose = output<Banner>();

  protected readonly lang = inject(LangService);
  protected readonly curIndex = signal(0);
  protected readonly options: SliderOptions = { autoplay: { disableOnInteraction: false } };
}
