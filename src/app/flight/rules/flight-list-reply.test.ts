import { expect, it } from 'vitest';
import { tidy } from '~/core/api/tidy';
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
  linkRows(reply, 0);
  expect(rowsOf(reply).map(({ Data, Cabins }) => [Data, Cabins])).toEqual([['c', undefined]]);
});
