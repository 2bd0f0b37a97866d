import { Component, computed, inject, input } from '@angular/core';
import { LangService } from '~/core/language/lang.service';
import type { MmsGoodsEntity } from '~/core/records/shop';

const chinese = { sold: '已售', integral: '积分', reduced: '可抵', free: '免费' };
const english = { sold: ' Sold ', integral: ' Integral ', reduced: ' Reduced ', free: ' Free ' };

/** What a goods costs, in money and points, and how often it was sold: for the cards of the shop. */
@Component({
  selector: 'app-price-or-integral',
  template: `
    @if (isShowPrice()) {
      @let item = goods();
      @let points = item.Integral;
      @if (isFree()) {
        <span class="ui-price">{{ texts.free }}</span>
      } @else {
        <p class="ui-cost">
          @if (+(item.Price || 0)) {
            <span class="ui-price"><small>¥</small>{{ item.Price }}</span>
          }
          @if (item.SalesCount) {
            <span>{{ texts.sold }}{{ item.SalesCount }}</span>
          }
          @if (+(item.SalesPrice || 0) && +item.SalesPrice! !== +(item.Price || 0)) {
            <s>¥{{ item.SalesPrice }}</s>
          }
        </p>
      }
      @if (points?.Amount || +(points?.Price || 0)) {
        <p class="ui-cost points" [class.is-stacked]="isEn">
          @if (points?.Amount) {
            <span>{{ texts.integral }} {{ points?.Amount }}</span>
          }
          @if (+(points?.Price || 0)) {
            <span>{{ texts.reduced }} ¥{{ points?.Price }}</span>
          }
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .points {
      color: var(--app-price);
    }
    .is-stacked {
      flex-direction: column;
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
}
