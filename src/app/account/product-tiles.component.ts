/*
 * Pairs product tabs with icons and draws them as a card of tiles. tilesOf does the pairing for
 * any list of tabs, the component just shows what it is given and emits the tapped tile, and the
 * parent decides which orders to open. Exactly four tiles get a layout class of their own.
 */
import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { grid, key } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { OrderProductTabs, type ProductTab } from '~/core/orders/product-tabs';
import { ProductItemType } from '~/core/records/enums';

addIcons({ grid, key });

/** A product whose orders a "my" tab leads to. */
export interface ProductTile extends ProductTab {
  readonly icon?: string;
}

/**
 * Partial, so a product type without an entry yields an undefined icon and its tile keeps the
 * label alone.
 */
const icons: Partial<Record<ProductItemType, string>> = {
  [ProductItemType.plane]: 'airplane',
  [ProductItemType.hotel]: 'bed',
  [ProductItemType.train]: 'train',
  [ProductItemType.car]: 'car-sport',
  [ProductItemType.rentalCar]: 'key',
  [ProductItemType.feature]: 'grid',
};

/**
 * Copies each tab, so the shared tab objects stay unchanged, and keeps their order.
 */
export const tilesOf = (tabs: readonly ProductTab[]): readonly ProductTile[] =>
  tabs.map((tab) => ({ ...tab, icon: icons[tab.value] }));

/** The products of company users. */
export const MyTabProductItems = tilesOf(OrderProductTabs);

/** A card with one tile for each product. */
@Component({
  selector: 'app-product-tiles',
  imports: [Ionic],
  template: `
    <div class="ui-tiles notranslate" [class.is-four]="tiles().length === 4">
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
