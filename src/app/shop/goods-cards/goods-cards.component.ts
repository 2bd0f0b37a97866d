/*
 * Renders each item of goods as a button that emits the item when tapped. The picture loads
 * lazily, with stand-by images from the configuration. A count that is missing, zero or negative
 * shows the sold-out label, but the card can still be tapped, so whoever listens to `chosen` must
 * handle such goods.
 */
import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LangService } from '~/core/language/lang.service';
import type { MmsGoodsEntity } from '~/core/records/shop';
import { ConfigService } from '~/core/storage/config.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { PriceOrIntegralComponent } from '../price-or-integral/price-or-integral.component';

/** Goods as cards, two to a line or one. */
@Component({
  selector: 'app-goods-cards',
  imports: [LazyLoadDirective, PriceOrIntegralComponent],
  template: `
    @for (item of goods(); track item.Id) {
      <button type="button" (click)="chosen.emit(item)">
        <span class="ui-pic" [class.is-out]="(item.Count ?? 0) <= 0">
          <img
            alt=""
            [lazyLoad]="item.ImageUrl"
            [defaultImage]="config()?.DefaultImageUrl"
            [loadingImage]="config()?.PrerenderImageUrl"
          />
          @if ((item.Count ?? 0) <= 0) {
            <b>{{ soldOut }}</b>
          }
        </span>
        <div>
          <h3>{{ item.BrandName }} {{ item.Name }}</h3>
          <app-price-or-integral [goods]="item" />
        </div>
      </button>
    }
  `,
  host: { '[class.is-rows]': 'isOneColumn()' },
  styleUrl: './goods-cards.component.css',
})
export class GoodsCardsComponent {
  readonly goods = input.required<readonly MmsGoodsEntity[]>();
  /**
   * Changes nothing but the `is-rows` class on the host; the stylesheet does the layout.
   */
  readonly isOneColumn = input(false, { transform: booleanAttribute });
  /** The tapped goods. */
  readonly chosen = output<MmsGoodsEntity>();

  /**
   * Undefined until the source emits, hence the `?.` in the template; the subscription ends with
   * the component.
   */
  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  /**
   * Read once on creation, so cards already on screen keep their label if the language changes.
   */
  protected readonly soldOut = inject(LangService).isEn ? 'Sold out' : '已售罄';
}
