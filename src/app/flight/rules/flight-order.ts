import type { FlightSegment } from '~/flight/model/flight-records';

/** The lowest fare as a number; Infinity when it is not known, as it may be during a ticket change. */
const fareOf = ({ LowestFare }: FlightSegment): number => {
  const fare = Number.parseFloat(String(LowestFare));
  return fare >= 0 ? fare : Infinity;
};

const lowestFare = (segments: readonly FlightSegment[]): number =>
  segments.reduce((lowest, segment) => Math.min(lowest, fareOf(segment)), Infinity);

const takeoff = ({ TakeoffTimeStamp = 0 }: FlightSegment): number => TakeoffTimeStamp;
const arrival = ({ ArrivalTimeStamp = 0 }: FlightSegment): number => ArrivalTimeStamp;

/** By fare, then by take-off; flights without a known fare come last either way. */
export function sortByPrice(
  segments: readonly FlightSegment[],
  isAscending: boolean,
): FlightSegment[] {
  const rank = (segment: FlightSegment) => {
    const fare = fareOf(segment);
    return isAscending || fare === Infinity ? fare : -fare;
  };
  return [...segments].sort((a, b) => compare(rank(a), rank(b)) || takeoff(a) - takeoff(b));
}

export const sortByTime = (
  segments: readonly FlightSegment[],
  isAscending: boolean,
): FlightSegment[] =>
  [...segments].sort((a, b) => (isAscending ? takeoff(a) - takeoff(b) : takeoff(b) - takeoff(a)));

/** Marks the flights with the lowest fare; those whose mark changes are new copies. */
export function markLowest(segments: readonly FlightSegment[]): FlightSegment[] {
  const lowest = lowestFare(segments);
  return segments.map((segment) => {
    const isLowestPrice = lowest < Infinity && fareOf(segment) === lowest;
    return !!segment.isLowestPrice === isLowestPrice ? segment : { ...segment, isLowestPrice };
  });
}

/** The first of the cheapest flights on top, the others as they were. */
export function lowestFirst(segments: readonly FlightSegment[]): FlightSegment[] {
  const marked = markLowest(segments);
  const first = marked.find(({ isLowestPrice }) => isLowestPrice);
  return first ? [first, ...marked.filter((segment) => segment !== first)] : marked;
}

/** Direct flights, then those with a stop, the cheapest of each kind first; changes of planes last. */
export function defaultOrder(segments: readonly FlightSegment[]): FlightSegment[] {
  const marked = markLowest(segments);
  const lowestStop = lowestFare(marked.filter((one) => one.IsStop && !one.IsTransfer));
  const group = (segment: FlightSegment) => {
    if (segment.IsTransfer) return 4;
    if (segment.IsStop) return fareOf(segment) === lowestStop ? 2 : 3;
    return segment.isLowestPrice ? 0 : 1;
  };
  return marked.sort(
    (a, b) =>
      group(a) - group(b) ||
      takeoff(a) - takeoff(b) ||
      (a.IsTransfer ? 0 : arrival(a) - arrival(b)),
  );
}

const compare = (a: number, b: number): number => (a === b ? 0 : a < b ? -1 : 1);
