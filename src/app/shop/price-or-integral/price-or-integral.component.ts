import { Component, computed, inject, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { LangService } from '~/core/language/lang.service';
import type { MmsGoodsEntity } from '~/core/records/shop';

const chinese = { sold: '已售', integral: '积分', reduced: '可抵', free: '免费' };
const english = { sold: ' Sold ', integral: ' Integral ', reduced: ' Reduced ', free: ' Free ' };

/** What a goods costs, in money and points, and how often it was sold: for the cards of the shop. */
@Component({
  selector: 'app-price-or-integral',
  imports: [AmountPipe],
  template: `
    @if (isShowPrice()) {
      @let item = goods();
      @let points = item.Integral;
      @if (isFree()) {
        <span class="ui-price">{{ texts.free }}</span>
      } @else {
        <p class="ui-cost">
          @if (+(item.Price || 0)) {
            <span class="ui-price"><small>¥</small>{{ item.Price | amount }}</span>
          }
          @if (item.SalesCount) {
            <span class="is-end">{{ texts.sold }}{{ item.SalesCount }}</span>
          }
        </p>
      }
      <p class="ui-cost">
        @if (hasFormer()) {
          <s class="ui-num">¥{{ item.SalesPrice | amount }}</s>
        }
        @if (points?.Amount || +(points?.Price || 0)) {
          <span class="ui-tag is-price" [class.is-stacked]="isEn">
            @if (points?.Amount) {
              <span>{{ texts.integral }} {{ points?.Amount }}</span>
            }
            @if (+(points?.Price || 0)) {
              <span>{{ texts.reduced }} ¥{{ points?.Price | amount }}</span>
            }
          </span>
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .ui-tag {
      display: inline-flex;
      gap: var(--app-space-4);
      white-space: normal;
    }
    .is-stacked {
      flex-direction: column;
      gap: 0;
    }
  `,
})
export class PriceOrIntegralComponent {
  readonly goods = input.required<MmsGoodsEntity>();
  readonly isShowPrice = input(true);

  protected readonly isEn = inject(LangService).isEn;
  protected readonly texts = this.isEn ? english : chinese;
  protected readonly isFree = computed(() => {
    const { Integral, Price } = this.goods();
    return !Integral?.Amount && !Number(Price || 0);
  });
  protected readonly hasFormer = computed(() => {
    const { Price, SalesPrice } = this.goods();
    return !this.isFree() && !!Number(SalesPrice || 0) && Number(SalesPrice) !== Number(Price || 0);
  });
}
