import { Directive } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import type { ProductTab } from '~/core/orders/product-tabs';

/** Lets the user choose whose orders he wants to see. */
@Directive()
export abstract class ProductList {
  protected abstract readonly products: readonly ProductTab[];
  /** The order list that a product opens. */
  protected abstract readonly listPath: string;

  protected goToProductTab({ value: tabId }: ProductTab): void {
    void CoreHelper.open(this.listPath, { tabId });
  }
}
