import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import { allAllowed } from '~/hotel/rules/room-verdicts';

/** What may be booked: whose policies are known may also have the plans that they do not judge. */
export const bookable = (
  verdicts: readonly PassengerHotelPolicy[],
  hotel: HotelEntity,
): PassengerHotelPolicy[] =>
  verdicts.map((one) => {
    const { HotelPolicies: all = [] } = allAllowed(hotel, one.PassengerKey);
    return one.HotelPolicies ? { ...one, HotelPolicies: [...one.HotelPolicies, ...all] } : one;
  });
