import { CoreHelper } from '~/core/helper/core-helper';

/** Opens a company user's order by the product's name, such as "Flight" or "RentalCar". */
export function openOrder(type: string, orderId: string): Promise<boolean> {
  const product = type.toLowerCase();
  // The cars' screens read the order's number by another name.
  const queryParams = product.endsWith('car') ? { Id: orderId } : { orderId };
  return CoreHelper.open(`tmc-order-${product}-detail`, queryParams);
}
