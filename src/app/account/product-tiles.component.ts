import { Component, input, output } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { ProductItemType } from '~/core/records/enums';

/** A product whose orders a "my" tab leads to. */
export interface ProductTile {
  readonly label: string;
  readonly value: ProductItemType;
  readonly icon: string;
}

/** The products of company users. */
export const MyTabProductItems: readonly ProductTile[] = [
  { label: '机票', value: ProductItemType.plane, icon: 'airplane' },
  { label: '酒店', value: ProductItemType.hotel, icon: 'bed' },
  { label: '火车票', value: ProductItemType.train, icon: 'train' },
  { label: '用车', value: ProductItemType.car, icon: 'car-sport' },
  { label: '租车', value: ProductItemType.rentalCar, icon: 'key' },
  { label: '其他服务', value: ProductItemType.feature, icon: 'grid' },
];

/** A card with one tile for each product. */
@Component({
  selector: 'app-product-tiles',
  imports: [Ionic],
  template: `
    <div class="ui-tiles notranslate" [class.is-six]="tiles().length === 6">
      @for (tile of tiles(); track tile.value) {
        <button type="button" (click)="chosen.emit(tile)">
          <i class="ui-tile"><ion-icon [name]="tile.icon" /></i>{{ tile.label }}
        </button>
      }
    </div>
  `,
  host: { class: 'ui-card' },
})
export class ProductTilesComponent {
  readonly tiles = input.required<readonly ProductTile[]>();
  readonly chosen = output<ProductTile>();
}
