import { isSameTraveller } from '~/booking/traveller-entry';
import { uuid } from '~/core/helper/uuid';
import { TripType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** The entries of each traveller, in their order: each leg may be flown on another document. */
export function byTraveller(entries: readonly PassengerBookInfo[]): PassengerBookInfo[][] {
  const travellers: PassengerBookInfo[][] = [];
  for (const entry of entries) {
    const own = travellers.find((known) => known.some((one) => isSameTraveller(one, entry)));
    if (own) own.push(entry);
    else travellers.push([entry]);
  }
  return travellers;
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
