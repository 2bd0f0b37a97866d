import { proofOf, requestCopy } from '~/core/api/request-copy';
import { readVariables } from '~/core/helper/variables';
import type {
  FareVariables,
  FlightDetailResult,
  FlightFare,
  FlightListResult,
  FlightSegment,
} from '~/flight/model/flight-records';
import { FareReading, isFareOf, numberOf, readFare } from './flight-fares';
import { isSameFlight } from './flight-list-reply';
import { shownTimes } from './flight-times';

/** Completes the detail of a flight and hangs it on the flight. */
export function readFlightDetail(
  detail: FlightDetailResult,
  flight: FlightSegment,
  reading: FareReading,
): void {
  const { FlightFares: fares, FlightSegments: legs = [] } = detail;
  if (!fares) return;
  for (const leg of legs) {
    for (const fare of leg.Cabins ?? []) {
      fare.FlightNumber ||=
        readVariables<FareVariables>(fare.Variables).FlightNumber || leg.Number || leg.FlightNumber;
    }
  }
  const detailResultForVerify = proofOf(detail); // before anything is added to it
  Object.assign(flight, { isCabinsLoaded: true, detailResult: detail, detailResultForVerify });
  const { totalSegments, flightListResult, Transfer, IsTransfer } = flight;
  for (const leg of legs) {
    Object.assign(leg, shownTimes(leg), {
      totalSegments,
      flightListResult,
      detailResultForVerify,
      transferSegments: undefined, // a leg of the list may have been opened before
      FlightNumber: leg.FlightNumber || leg.Number,
      FlyTimeName: leg.FlyTimeName || String(leg.Duration ?? ''),
      FlightRule: detail.FlightRule,
      Meal: leg.Meal || totalSegments?.find(({ Number }) => Number === leg.Number)?.Meal,
      ...(Transfer && { Transfer, IsTransfer }),
    });
  }
  for (const fare of fares) readFare(fare, legs, reading);
}

/**
 * Brings the flight, its row in the list and the flown flight behind it up to its detail. `listsFees`:
 * the list tells what a ticket change costs, which no price of a fare may replace.
 */
export function mergeDetail(
  detail: FlightDetailResult,
  flight: FlightSegment,
  listsFees = false,
): void {
  const { FlightFares: fares, FlightSegments: legs } = detail;
  if (!fares?.length) flight.Cabins = []; // sold out, whatever the list said
  if (!fares || !legs) return;
  fares.sort((a, b) => numberOf(a.SalesPrice) - numberOf(b.SalesPrice));
  const leg = legs.find(({ Number }) => Number === flight.Number);
  if (leg) {
    const dynamic = leg.FlightDynamics?.find(
      ({ FlightNumber }) => FlightNumber === leg.FlightNumber,
    );
    const onSale = fares.filter((fare) => isFareOf(fare, flight.Number));
    const cheapest = onSale[0] ?? fares[0];
    Object.assign(flight, {
      Id: leg.Id,
      Cabins: onSale.length ? onSale : flight.Cabins,
      PlaneAge: leg.PlaneAge,
      FlightDynamicPlaneType: leg.PlaneTypeDescribe || leg.PlaneType,
      takeoffOntimeRate: dynamic?.TakeoffOntimeRate,
      averageDelay: dynamic?.AverageDelay,
      FlightRule: detail.FlightRule,
      ...(cheapest && !listsFees && { LowestFare: cheapest.SalesPrice, Tax: cheapest.Tax }),
    });
  }
  flight.transferSegments = legs;

  const { Id, Cabins, LowestFare, Tax, transferSegments, totalSegments } = flight;
  const flown = flight.flightListResult?.Result?.FlightSegments?.find(
    ({ Number }) => Number === flight.Number,
  );
  if (flown) Object.assign(flown, { Id, Cabins, LowestFare, Tax, transferSegments });
  const row = totalSegments?.findIndex((one) => isSameFlight(one, flight)) ?? -1;
  if (row >= 0) totalSegments![row] = { ...flight }; // a new record, so that the list shows it
}

/** The flights flown, as the list knows them. */
export const listedLegs = (flight: FlightSegment): FlightSegment[] =>
  detailFromList(flight.flightListResult ?? {}, flight)?.FlightSegments ?? [requestCopy(flight)];

/** The detail of a flight whose fares came with the list, as they do while a ticket is changed. */
export function detailFromList(
  { Result }: FlightListResult,
  flight: FlightSegment,
): FlightDetailResult | undefined {
  const { FlightSegments = [], FlightRoutes = [], FlightFares = [] } = Result ?? {};
  const first = FlightSegments.find(({ Number }) => Number === flight.Number);
  const routes = FlightRoutes.filter(
    ({ FlightSegmentIds: ids = [] }) =>
      ids[0] === first?.Id && ids.length > 1 === !!flight.IsTransfer,
  );
  const route = routes[0];
  if (!first || !route) return undefined;
  const isOnRoute = ({ FlightRouteIds }: FlightFare) =>
    routes.some(({ Id }) => FlightRouteIds?.includes(Id));
  return requestCopy({
    FlightSegments: FlightSegments.filter(({ Id }) => Id && route.FlightSegmentIds!.includes(Id)),
    FlightFares: FlightFares.filter(isOnRoute).map((fare) => ({
      ...fare,
      FlightNumber: flight.Number,
    })),
    FlightRule: Result?.['FlightRule'] as FlightDetailResult['FlightRule'],
  });
}
