import type { FlightListResult, FlightSegment } from '~/flight/model/flight-records';
import { numberOf } from './flight-fares';
import { shownTimes } from './flight-times';

/** Flights that take off sooner are marked. */
const soon = 45 * 60_000;

/** The rows of a list: one for each flight offered that says when it leaves. */
export function rowsOf(reply: FlightListResult | null | undefined): FlightSegment[] {
  const segments = (reply?.FlightViews ?? []).flatMap(({ Segment }) =>
    Segment?.TakeoffTime ? Segment : [],
  );
  return (
    segments[0]?.totalSegments ?? segments.map((segment) => Object.assign(segment, named(segment)))
  );
}

const named = (segment: FlightSegment) => ({
  ...shownTimes(segment),
  FlightNumber: segment.FlightNumber || segment.Number,
  AirlineSrc: segment.AirlineSrc?.toLowerCase(),
});

/**
 * Completes the rows of a list that has just come, and links every flight with the whole list. Only the
 * change of a ticket may cost nothing: a flight at 0 has no price yet.
 */
export function linkRows(reply: FlightListResult, now: number, isChange = false): void {
  const totalSegments = rowsOf(reply);
  const list = { flightListResult: reply, totalSegments };
  for (const { Segment: row, Data, Price, Tax } of reply.FlightViews ?? []) {
    if (!row) continue;
    Object.assign(row, list, {
      Number: row.FlightNumber,
      Data,
      LowestFare: isChange || numberOf(Price) > 0 ? Price : undefined,
      Tax,
      CodeShareNumber: row.CodeShareFlightNumber,
      FlyTimeName: String(row.Duration ?? ''),
      isAlertAboutTime: row.TakeoffTimeStamp! <= now + soon,
    });
  }
  for (const flown of reply.Result?.FlightSegments ?? []) Object.assign(flown, list);
}

/** Two records of one flight: two journeys may start with the same flight, and differ in their key. */
export const isSameFlight = (one: FlightSegment, other: FlightSegment): boolean =>
  one.Number === other.Number && one.Data === other.Data;
