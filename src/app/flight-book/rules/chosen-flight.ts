import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** The flights that a traveller's ticket covers: one, or the legs of a connecting flight. */
export function legsOf({ bookInfo }: PassengerBookInfo): FlightSegment[] {
  const segments = bookInfo?.flightSegments ?? [];
  const legs = segments[0]?.IsTransfer ? segments[0].transferSegments : undefined;
  return legs?.length ? legs : segments;
}

export const fareOf = ({ bookInfo }: PassengerBookInfo): FlightFare | undefined =>
  bookInfo?.flightPolicy?.Cabin;

/** The policy rules that the chosen fare breaks. */
export const brokenRulesOf = ({ bookInfo }: PassengerBookInfo): string[] =>
  bookInfo?.flightPolicy?.Rules ?? [];

/** The airline sells only what is issued at once. */
export const isIssuedAtOnce = (traveller: PassengerBookInfo): boolean => {
  const [first] = traveller.bookInfo?.flightSegments ?? [];
  return first?.Carrier === '9C' || !!first?.AirlineName?.includes('春秋航空');
};
