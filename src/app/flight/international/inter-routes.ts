/*
 * Joins the separate lists of routes, flights and fares by their ids and narrows them to one leg.
 * A fare's FlightRouteIds is read as a journey in order: the entry at index n is the route of leg
 * n. prepareRoutes has to run first, since routesOfLeg falls back on the cheapest fare that it
 * sets.
 */
import { daysBetween } from '~/core/helper/dates';
import type {
  InterFlightFare,
  InterFlightListResult,
  InterFlightRoute,
} from '~/flight/model/inter-flight-records';
import { numberOf } from '~/flight/rules/flight-fares';

/** "2H15M" */
export function getFlyTime(minutes: number | string = 0): string {
  // 135 gives "2H15M"; missing or unreadable minutes give "0H0M".
  const all = Number(minutes) || 0;
  return `${Math.trunc(all / 60)}H${all % 60}M`;
}

/**
 * True for empty ids, so with nothing chosen yet each fare counts as a match.
 */
const isStart = (ids: readonly string[], all: readonly string[] = []): boolean =>
  ids.every((id, i) => all[i] === id);

/** The first of the cheapest fares of journeys that start with these routes; a single one may stand anywhere. */
export function getMinPriceFlightFare(
  fares: readonly InterFlightFare[],
  routeIds: readonly string[],
): InterFlightFare | undefined {
  const [first = ''] = routeIds;
  const isOn = ({ FlightRouteIds: ids }: InterFlightFare) =>
    !!ids && (routeIds.length > 1 ? isStart(routeIds, ids) : ids.includes(first));
  // On equal prices the earlier fare stays. The undefined start value lets an empty list give
  // undefined, where reduce would otherwise throw.
  return fares
    .filter(isOn)
    .reduce<InterFlightFare | undefined>(
      (lowest, fare) =>
        lowest && numberOf(lowest.SalesPrice) <= numberOf(fare.SalesPrice) ? lowest : fare,
      undefined,
    );
}

/** All routes with their flights and cheapest fares: direct ones first, then by departure. */
export function prepareRoutes({
  FlightRoutes = [],
  FlightSegments = [],
  FlightFares = [],
}: InterFlightListResult): InterFlightRoute[] {
  const segments = new Map(FlightSegments.map((segment) => [segment.Id, segment]));
  return FlightRoutes.map((route): InterFlightRoute => {
    // The flights follow the order of the route's ids, which makes the first and last of them its
    // ends. Ids without a flight are dropped, so both ends may be undefined.
    const flown = (route.FlightSegmentIds ?? []).flatMap((id) => segments.get(id) ?? []);
    const { ArrivalTime = '', FirstTime = '' } = route;
    return {
      ...route,
      transferSegments: flown.map((one) => ({ ...one, FlyTime: getFlyTime(one.Duration) })),
      fromSegment: flown[0],
      toSegment: flown.at(-1),
      isTransfer: flown.length > 1,
      minPriceFlightFare: getMinPriceFlightFare(FlightFares, [route.Id]),
      addDays: daysBetween(FirstTime, ArrivalTime),
      flyTime: getFlyTime(route.Duration),
    };
  }).sort(
    (one, other) =>
      one.transferSegments!.length - other.transferSegments!.length ||
      (one.FirstTime ?? '').localeCompare(other.FirstTime ?? ''),
  );
}

/** The routes that go on from those chosen for the legs before, each with the fares that end with it. */
export function routesOfLeg(
  routes: readonly InterFlightRoute[],
  fares: readonly InterFlightFare[],
  chosen: readonly string[],
): InterFlightRoute[] {
  // With A chosen, the fares [A, B] and [A, C] give B and C. A fare for [A] alone gives undefined,
  // which matches no route.
  const next = new Set(
    fares
      .filter(({ FlightRouteIds }) => isStart(chosen, FlightRouteIds))
      .map(({ FlightRouteIds }) => FlightRouteIds?.[chosen.length]),
  );
  // The first leg goes by Paragraphs and not by fares, so a route is offered there even when no
  // fare names it.
  const offered = chosen.length
    ? routes.filter(({ Id }) => next.has(Id))
    : routes.filter(({ Paragraphs }) => Number(Paragraphs) === 1);
  return offered.map((route) => {
    const journey = [...chosen, route.Id];
    // Only fares for exactly this journey are listed. On the first of two legs a fare for [A, B]
    // is not among those of A, but the fallback below can still show its price. Filtering makes a
    // new array, so the sort leaves the caller's fares in their order.
    const flightFares = fares
      .filter(({ FlightRouteIds: ids }) => ids?.length === journey.length && isStart(journey, ids))
      .sort((one, other) => numberOf(one.SalesPrice) - numberOf(other.SalesPrice));
    const cheapest = flightFares[0] ?? route.minPriceFlightFare;
    return { ...route, flightFares, minPriceFlightFare: cheapest };
  });
}
