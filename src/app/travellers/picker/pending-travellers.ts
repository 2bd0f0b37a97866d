import { isSameDocument } from '~/core/member/credential-checks';
import {
  isKept,
  isSameRecord,
  isSameTraveller,
  type TravellerEntry,
} from '~/booking/traveller-entry';
import type { NewTraveller, TravellerProduct } from './traveller-products';

/** Somebody ticked in the picker. Who is in the booking already has an `id`, and keeps his choices. */
export type PendingTraveller = NewTraveller & Partial<TravellerEntry>;

const isSame = (one: NewTraveller, other: NewTraveller): boolean =>
  !one.isNotWhitelist === !other.isNotWhitelist &&
  isSameDocument(one.credential, other.credential) &&
  isSameRecord(one, other);

export const isTicked = (pending: readonly PendingTraveller[], traveller: NewTraveller): boolean =>
  !!traveller.credential.Number && pending.some((one) => isSame(one, traveller));

/** The last tick counts: whom it names drops his former one, and where `most` is one, so does anybody. */
export function withTicked(
  pending: readonly PendingTraveller[],
  traveller: NewTraveller,
  most = Infinity,
): PendingTraveller[] {
  if (isTicked(pending, traveller)) return [...pending];
  const others = most === 1 ? [] : pending.filter((one) => !isSameTraveller(one, traveller));
  return [...others, { ...traveller }];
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

/** After a document was changed: who travels on it does so on the new data. The others stay as they are. */
export const withFreshDocuments = (
  travellers: readonly PendingTraveller[],
  fresh: readonly NewTraveller[],
): PendingTraveller[] =>
  travellers.map((one) => {
    // A staff member's first document has his own `Id`, which may be that of another one's document.
    const now = fresh.find(
      (row) =>
        isKept(row.credential.Id) &&
        row.credential.Id === one.credential.Id &&
        isSameTraveller(row, one),
    );
    return now ? { ...one, ...now, passenger: { ...one.passenger, ...now.passenger } } : one;
  });

/** Adds a traveller to the booking, or gives who is there his new document; false when it is full. */
export function addTraveller(
  { travellers, most }: TravellerProduct,
  { passenger, credential, isNotWhitelist }: NewTraveller,
): boolean {
  const traveller = { passenger, credential, isNotWhitelist };
  const others = travellers.getBookInfos().filter((one) => !isSameTraveller(one, traveller));
  if (others.length >= most) return false;
  travellers.add(traveller);
  return true;
}

/** Makes the booking's travellers those that are ticked; false when not all found room. */
export async function applyTravellers(
  product: TravellerProduct,
  pending: readonly PendingTraveller[],
): Promise<boolean> {
  for (const entry of product.travellers.getBookInfos()) {
    const isStaying = pending.some((one) => one.id === entry.id || isSameTraveller(one, entry));
    if (!isStaying) await product.travellers.remove(entry);
  }
  return staffFirst(pending)
    .filter(({ id }) => !id)
    .every((traveller) => addTraveller(product, traveller));
}
