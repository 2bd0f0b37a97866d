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
  const names = new Set(allowed.flatMap((list) => list?.split(',') ?? []).map((one) => one.trim()));
  names.delete('');
  return Object.entries(offered)
    .map(([key, label]) => ({ label, value: Number(key) as OrderTravelPayType }))
    .filter(
      ({ label, value }) =>
        !names.size || names.has(label) || names.has(OrderTravelPayType[value] ?? ''),
    );
}
