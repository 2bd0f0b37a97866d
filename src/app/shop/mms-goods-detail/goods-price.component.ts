import { Component, computed, input } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import type { Money } from '~/core/records/shop';

/** What a goods or one of its variants costs, in money, in points, or in both. */
@Component({
  selector: 'app-goods-price',
  imports: [AmountPipe],
  template: `
    @if (price()) {
      <span class="ui-price is-big"><small>¥</small>{{ price() | amount }}</span>
    } @else if (!points()) {
      <span class="ui-price is-big">免费</span>
    }
    @if (points() || isWorth()) {
      <span class="ui-worth">
        @if (points()) {
          积分{{ points() }}
        }
        @if (isWorth()) {
          可抵￥{{ pointsPrice() | amount }}
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 2px var(--app-space-8);
    }
  `,
})
export class GoodsPriceComponent {
  /** Empty without a price in money. */
  readonly price = input('');
  readonly points = input<number>();
  /** The money that the points stand for. */
  readonly pointsPrice = input<Money>();

  protected readonly isWorth = computed(() => !!Number(this.pointsPrice() || 0));
}
