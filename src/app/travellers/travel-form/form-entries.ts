import type { TravellerEntry } from '~/booking/traveller-entry';
import { getBkPassengerInfo } from '~/core/company/travel-form-travellers';
import { uuid } from '~/core/helper/uuid';
import type { TravelCodePassenger } from './travel-codes';

/**
 * The entries of travellers chosen from a travel form, nobody's twice. Who is in the booking keeps what
 * is chosen for him.
 */
export function entriesOf(
  travellers: readonly TravelCodePassenger[],
  bookInfos: readonly TravellerEntry[],
): TravellerEntry[] {
  const byNumber = new Map(travellers.map((traveller) => [traveller.Number, traveller]));
  return [...byNumber.values()].flatMap((traveller) => {
    const { travelFormId: TravelFormId, travelNumber: TravelNumber } = traveller;
    const known = bookInfos.filter(
      ({ passenger }) =>
        passenger.Number === traveller.Number && passenger.travelFormId === TravelFormId,
    );
    if (known.length) return known;
    const entry = getBkPassengerInfo({ TravelFormId, TravelNumber }, traveller)!;
    return [{ ...entry, id: uuid() }];
  });
}
