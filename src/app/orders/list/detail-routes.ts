import { CoreHelper } from '~/core/helper/core-helper';
import type { ProductTab } from '~/core/orders/product-tabs';

/** The details that take the order's number as "Id"; all others as "orderId", with the list's tab. */
const byId = ['car', 'rentalcar', 'feature'];

/** Opens the order in the detail screen of its kind, such as "Flight". */
export async function openOrderDetail(
  orderId: string,
  kind: string,
  tab: ProductTab,
): Promise<void> {
  const name = kind.toLowerCase();
  await CoreHelper.open(
    `tmc-order-${name}-detail`,
    byId.includes(name) ? { Id: orderId } : { tab: JSON.stringify(tab), orderId },
  );
}
