import { isSameDocument } from '~/core/member/credential-checks';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { NewTraveller, TravellerProduct } from './traveller-products';

/** Somebody ticked in the picker. Who is in the booking already has an `id`, and keeps his choices. */
export type PendingTraveller = NewTraveller & Partial<TravellerEntry>;

const isSame = (one: NewTraveller, other: NewTraveller): boolean =>
  !one.isNotWhitelist === !other.isNotWhitelist && isSameDocument(one.credential, other.credential);

export const isTicked = (pending: readonly PendingTraveller[], traveller: NewTraveller): boolean =>
  !!traveller.credential.Number && pending.some((one) => isSame(one, traveller));

/**
 * A staff member travels on one document: ticking another drops the first. So does ticking somebody else
 * where `most` is one.
 */
export function withTicked(
  pending: readonly PendingTraveller[],
  traveller: NewTraveller,
  most = Infinity,
): PendingTraveller[] {
  if (isTicked(pending, traveller)) return [...pending];
  if (most === 1) return [{ ...traveller }];
  const { AccountId } = traveller.passenger;
  const isOtherDocument = (one: PendingTraveller) =>
    !traveller.isNotWhitelist && !one.isNotWhitelist && one.passenger.AccountId === AccountId;
  return [...pending.filter((one) => !isOtherDocument(one)), { ...traveller }];
}

export const withoutTicked = (
  pending: readonly PendingTraveller[],
  traveller: NewTraveller,
): PendingTraveller[] => pending.filter((one) => !isSame(one, traveller));

/** Staff first, each group in the order of ticking. */
export const staffFirst = (pending: readonly PendingTraveller[]): PendingTraveller[] => [
  ...pending.filter((one) => !one.isNotWhitelist),
  ...pending.filter((one) => one.isNotWhitelist),
];

/** After a document was changed: who is ticked with it travels on the new data. */
export const withFreshDocuments = (
  pending: readonly PendingTraveller[],
  fresh: readonly NewTraveller[],
): PendingTraveller[] =>
  pending.map((one) => {
    const now = fresh.find(
      ({ credential, isNotWhitelist }) =>
        credential.Id === one.credential.Id && !isNotWhitelist === !one.isNotWhitelist,
    );
    return now && !one.id ? { ...one, ...now } : one;
  });

/** Adds a traveller to the booking; false when it is full. */
export function addTraveller(
  { travellers, most, isDocumentUnique }: TravellerProduct,
  { passenger, credential, isNotWhitelist }: NewTraveller,
): boolean {
  const held = travellers.getBookInfos();
  if (held.length >= most) return false;
  const isThere =
    isDocumentUnique && held.some((one) => isSameDocument(one.credential, credential));
  if (!isThere) travellers.add({ passenger, credential, isNotWhitelist });
  return true;
}

/** Makes the booking's travellers those that are ticked; false when not all found room. */
export async function applyTravellers(
  product: TravellerProduct,
  pending: readonly PendingTraveller[],
): Promise<boolean> {
  const kept = new Set(pending.map(({ id }) => id));
  for (const entry of product.travellers.getBookInfos()) {
    if (!kept.has(entry.id)) await product.travellers.remove(entry);
  }
  return staffFirst(pending)
    .filter(({ id }) => !id)
    .every((traveller) => addTraveller(product, traveller));
}
