import { getDate } from '~/core/helper/dates';
import { TripType } from '~/core/records/enums';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { byTraveller } from './traveller-legs';

/**
 * The way back starts before the way out has ended, or `hasSameMinute` in the same minute. Times that
 * cannot be read raise no doubt.
 */
export function returnLeavesTooEarly(
  outbound: readonly FlightSegment[] | undefined,
  back: readonly FlightSegment[] | undefined,
  hasSameMinute = true,
): boolean {
  const landing = getDate(outbound?.at(-1)?.ArrivalTime ?? '').getTime();
  const takeoff = getDate(back?.[0]?.TakeoffTime ?? '').getTime();
  return takeoff < landing || (hasSameMinute && takeoff === landing);
}

/** Somebody would have to fly back before he arrives. */
export const isReturnTooEarly = (
  entries: readonly PassengerBookInfo[],
  hasSameMinute = true,
): boolean =>
  byTraveller(entries).some((own) => {
    const legOf = (leg: TripType) =>
      own.find(({ bookInfo }) => bookInfo?.tripType === leg)?.bookInfo?.flightSegments;
    return returnLeavesTooEarly(
      legOf(TripType.departureTrip),
      legOf(TripType.returnTrip),
      hasSameMinute,
    );
  });
