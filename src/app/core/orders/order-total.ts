import { add } from '~/core/helper/money';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type { OrderEntity } from '~/core/records/orders';

const companyPays = [OrderTravelPayType.Company, OrderTravelPayType.Balance];

/** The sum of the order's money lines, never below 0. Whoever does not pay may not see the fees. */
export function orderTotal(order: OrderEntity | undefined, isShowServiceFee: boolean): number {
  const { OrderItems = [], TravelPayType } = order ?? {};
  const isHidden = !isShowServiceFee && companyPays.includes(Number(TravelPayType));
  const lines = OrderItems.filter(({ Tag }) => !isHidden || !Tag?.toLowerCase().endsWith('fee'));
  return Math.max(0, add(...lines.map(({ Amount }) => Amount)));
}
