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

/** Why so many travellers cannot fly: a fare has fewer seats left. Without a number nobody knows. */
export function seatFault(legs: readonly PassengerBookInfo[], travellers: number): string {
  for (const leg of legs) {
    const { Count, TypeName = '' } = fareOf(leg) ?? {};
    if (Number(Count) > 0 && travellers > Number(Count)) {
      return `${legsOf(leg)[0]?.Number ?? ''}航班${TypeName}仅剩${Count}张票，请重新选择`;
    }
  }
  return '';
}

/** The policy rules that the chosen fare breaks. */
export const brokenRulesOf = ({ bookInfo }: PassengerBookInfo): string[] =>
  bookInfo?.flightPolicy?.Rules ?? [];

/** The airline sells only what is issued at once. */
export const isIssuedAtOnce = (traveller: PassengerBookInfo): boolean => {
  const [first] = traveller.bookInfo?.flightSegments ?? [];
  return first?.Carrier === '9C' || !!first?.AirlineName?.includes('春秋航空');
};
