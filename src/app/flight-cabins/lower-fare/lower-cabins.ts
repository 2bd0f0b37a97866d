import { add } from '~/core/helper/money';
import type { FlightPolicy, FlightSegment, LowerSegment } from '~/flight/model/flight-records';
import { rowWithoutPolicy } from '~/flight/rules/flight-verdicts';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** The cheaper flight that the policy recommends to a traveller, as the list holds it now. */
export function lowerFlight({ bookInfo }: PassengerBookInfo): FlightSegment | undefined {
  const number = bookInfo?.lowerSegmentInfo?.lowestFlightSegment?.Number;
  const rows = bookInfo?.flightSegments[0]?.totalSegments;
  return number ? rows?.find((row) => row.Number === number) : undefined;
}

/** Its fares in the recommended booking classes, or else in those of its cheapest fare. */
export function recommendedCabins(
  { Cabins = [], Number: FlightNo }: FlightSegment,
  recommended?: LowerSegment | null,
): FlightPolicy[] {
  const fares = [...Cabins].sort((a, b) => add(a.SalesPrice) - add(b.SalesPrice));
  const cheapest = fares[0]?.FlightFareBasics?.map(({ CabinCode }) => CabinCode).join();
  const codes = recommended?.LowestCabinCode || cheapest;
  if (!codes) return [];
  return fares
    .filter((fare) =>
      fare.FlightFareBasics?.some(
        ({ CabinCode, FareBasic }) =>
          (CabinCode && codes.includes(CabinCode)) || FareBasic?.includes(codes),
      ),
    )
    .map((fare) => ({ ...rowWithoutPolicy(fare), FlightNo }));
}

/** What changes with the other flight, for a traveller who relies on his airports. */
export function airportChanges(chosen: readonly FlightSegment[], lower: FlightSegment): string[] {
  const first = chosen[0];
  const last = chosen.at(-1);
  const change = (end: string, from?: string, to?: string) =>
    `${end}机场将由【${from}】 变更为 【${to}】`;
  return [
    ...(last?.ToAirport === lower.ToAirport
      ? []
      : [change('抵达', last?.ToAirportName, lower.ToAirportName)]),
    ...(first?.FromAirport === lower.FromAirport
      ? []
      : [change('出发', first?.FromAirportName, lower.FromAirportName)]),
  ];
}
