import { Component, computed, input } from '@angular/core';
import { addIcons } from 'ionicons';
import { star, starHalf } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import type { ImageConfig } from '~/core/storage/config.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import type { HotelDayPrice } from '../model/hotel-records';
import { distanceOf, priceOf, publicPriceOf, starsOf } from '../rules/hotel-facts';

addIcons({ star, starHalf });

/** The words of a hotel's row. */
export interface HotelRowTexts {
  /** Follows the guests' rating. */
  readonly branch: string;
  /** Says that the price is the lowest one. */
  readonly rise: string;
}

/** In what the rows of the lists differ. */
interface RowLook {
  /** The price stands beside the stars and leaves the width to the address. */
  readonly isCompact?: boolean;
  /** Agreements stand before the name. */
  readonly hasTags?: boolean;
  /** The server names the place from which the distance counts. */
  readonly namesPlace?: boolean;
  /** A rating below it is left out; 4 unless told otherwise. */
  readonly leastGrade?: number;
}

const looks = {
  company: {},
  skin: { isCompact: true, hasTags: true },
  public: { isCompact: true, namesPlace: true },
  abroad: { leastGrade: 0 },
} satisfies Record<string, RowLook>;

/** Whose list it is. */
export type HotelRowLook = keyof typeof looks;

/** One hotel of a list; without `item` its placeholder. Its host makes it a button. */
@Component({
  selector: 'app-hotel-list-item',
  imports: [AmountPipe, Ionic, LazyLoadDirective],
  templateUrl: './hotel-list-item.component.html',
  styleUrl: './hotel-list-item.component.css',
  host: {
    class: 'ui-card',
    '[class.is-compact]': 'row().isCompact',
    '[class.is-loading]': '!item()',
  },
})
export class HotelListItemComponent {
  readonly item = input<HotelDayPrice>();
  /** The pictures for a hotel without one, and while its own loads. */
  readonly config = input<ImageConfig>({});
  /** The place that was searched. */
  readonly place = input('');
  readonly look = input<HotelRowLook>('company');
  readonly langOpt = input<HotelRowTexts>({ branch: '分', rise: '起' });

  protected readonly row = computed((): RowLook => looks[this.look()]);
  protected readonly hotel = computed(() => this.item()?.Hotel ?? {});
  protected readonly picture = computed(() => this.hotel().FullFileName || this.hotel().FileName);
  protected readonly grade = computed(() => {
    const { Grade } = this.hotel();
    return Number(Grade) >= (this.row().leastGrade ?? 4) ? Grade : '';
  });
  protected readonly stars = computed(() => starsOf(this.hotel().Category));
  protected readonly price = computed(() =>
    (this.row().namesPlace ? publicPriceOf : priceOf)(this.item() ?? {}),
  );
  protected readonly tag = computed(() => {
    const { Tag = '' } = this.hotel();
    if (!this.row().hasTags) return '';
    return Tag.includes('DuzarIvaza') ? 'Velmor酒店' : Tag.includes('Tmc') ? '协议酒店' : '';
  });
  protected readonly distance = computed(() => {
    if (!this.row().namesPlace) {
      const { Distance } = this.hotel();
      return Distance ? `距离${this.place()}直线距离约${Distance}` : '';
    }
    const found = distanceOf(this.hotel());
    return found ? `距离${found.name}直线距离约${found.distance}km` : '';
  });
}
