import { uuid } from '~/core/helper/uuid';
import { TripType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** Travellers are told apart by their documents. */
const travellerOf = ({ credential, passenger }: PassengerBookInfo) =>
  credential.Number || passenger.AccountId;

/** The entries of each traveller, in their order. */
export function byTraveller(entries: readonly PassengerBookInfo[]): PassengerBookInfo[][] {
  const travellers = new Map<string | undefined, PassengerBookInfo[]>();
  for (const entry of entries) {
    const own = travellers.get(travellerOf(entry));
    if (own) own.push(entry);
    else travellers.set(travellerOf(entry), [entry]);
  }
  return [...travellers.values()];
}

/**
 * One entry for each traveller, on a round trip two: the first for the way out, the second for the
 * way back. New ones go to the end of the list.
 */
export function withAllLegs(
  entries: readonly PassengerBookInfo[],
  isRoundTrip: boolean,
): PassengerBookInfo[] {
  const travellers = byTraveller(entries);
  if (!isRoundTrip) return travellers.map(([entry]) => entry!);
  const missing = travellers.flatMap(([entry, second]) =>
    second ? [] : { ...entry!, id: uuid(), bookInfo: null },
  );
  return [...entries, ...missing];
}

/** The entries that hold the flights of one leg. */
export const entriesOfLeg = (
  entries: readonly PassengerBookInfo[],
  leg: TripType,
): PassengerBookInfo[] =>
  byTraveller(entries).flatMap((own) => own[leg === TripType.returnTrip ? 1 : 0] ?? []);
