/*
 * Feeds linkRows with replies that have gaps or a price of 0, and reads the rows back through
 * rowsOf.
 */
import { expect, it } from 'vitest';
import { tidy } from '~/core/api/tidy';
import type { FlightListResult } from '~/flight/model/flight-records';
import { linkRows, rowsOf } from './flight-list-reply';

it('a list is read whatever the server leaves empty', () => {
  const segment = { Number: 'MU1', TakeoffTime: '2030-05-01T08:00:00', ArrivalTime: null };
  const reply = tidy({
    FlightViews: [
      { Segment: null, Data: 'a' },
      { Segment: { ...segment, TakeoffTime: null }, Data: 'b' },
      { Segment: { ...segment, AirlineSrc: null, Cabins: null }, Data: 'c', Price: null },
    ],
    Result: { FlightSegments: null },
  }) as object;
  // Only the third view becomes a row: the first has no segment and the second no takeoff time.
  // Its empty cabins arrive as undefined because tidy has removed the null.
  linkRows(reply, 0);
  expect(rowsOf(reply).map(({ Data, Cabins }) => [Data, Cabins])).toEqual([['c', undefined]]);
});

it.each([
  [false, [undefined, '680']],
  [true, [0, '680']],
])('a flight at 0 has no price, unless a ticket is changed: %s', (isChange, fares) => {
  const Segment = { Number: 'MU1', TakeoffTime: '2030-05-01T08:00:00' };
  // Each view needs its own segment, since linkRows writes the price into it; a shared one would
  // show '680' twice.
  const FlightViews = [0, '680'].map((Price) => ({ Segment: { ...Segment }, Price }));
  const reply = { FlightViews } as FlightListResult;
  linkRows(reply, 0, isChange);
  expect(rowsOf(reply).map(({ LowestFare }) => LowestFare)).toEqual(fares);
});
