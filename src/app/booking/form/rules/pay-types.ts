import { OrderTravelPayType } from '~/core/records/order-enums';

export interface PayTypeOption {
  readonly label: string;
  readonly value: OrderTravelPayType;
}

/**
 * The ways to pay on offer. Each of the lists names, by label or by its own name, what one traveller's
 * choice allows; together they narrow the offer.
 */
export function payTypeOptions(
  offered: Readonly<Record<string, string>> = {},
  allowed: readonly (string | undefined)[] = [],
): PayTypeOption[] {
  const lists = allowed.join(' ').trim(); // whatever stands between their names
  const isNamed = (name = '') => !!name && lists.includes(name);
  return Object.entries(offered)
    .map(([key, label]) => ({ label, value: Number(key) as OrderTravelPayType }))
    .filter(({ label, value }) => !lists || isNamed(label) || isNamed(OrderTravelPayType[value]));
}
