import type { Params } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';

/** Whose order it is: the detail screens' names begin with it. */
export type OrderOwner = 'tmc' | 'public';

/** The details that take the order's number as "Id"; all others as "orderId". */
const byId = ['car', 'rentalcar', 'feature'];

/**
 * Opens an order in the detail screen of its product, such as "Flight" or "RentalCar". `ticketKey` in the
 * query names the ticket to begin with, by the `Key` that it shares with its trips.
 */
export function openOrder(
  type: string,
  orderId: string,
  owner: OrderOwner = 'tmc',
  query: Params = {},
): Promise<boolean> {
  const product = type.toLowerCase();
  const queryParams = byId.includes(product) ? { Id: orderId } : { ...query, orderId };
  return CoreHelper.open(`${owner}-order-${product}-detail`, queryParams);
}
