/*
 * Gives the span from the first takeoff to the last landing as hours and minutes, or a lone
 * flight's own stated time.
 */
import { getDate } from '~/core/helper/dates';
import type { FlightSegment } from '~/flight/model/flight-records';

/** How long a journey takes, with the waiting between its flights. */
export function journeyTime(flights: readonly FlightSegment[]): string {
  const first = flights[0];
  const last = flights.at(-1);
  // An empty list gives '', and a lone flight without FlyTimeName falls back to its Duration as
  // text.
  if (!first || first === last) return first?.FlyTimeName || String(first?.Duration ?? '');
  const time = getDate(last!.ArrivalTime).getTime() - getDate(first.TakeoffTime).getTime();
  // Rounding comes before the split, so 125 minutes give 2h05m and the minutes stay below 60.
  const minutes = Math.round(time / 60_000);
  return `${Math.floor(minutes / 60)}h${String(minutes % 60).padStart(2, '0')}m`;
}
