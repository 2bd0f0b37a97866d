import { expect, it } from 'vitest';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { flightWishes } from './flight-wishes';

it('knows a flight that is chosen anew, on another document', () => {
  const chosen = (id: string, Number: string, AccountId = '1') =>
    ({
      id,
      passenger: { AccountId },
      credential: { Number: id },
      bookInfo: { id, flightSegments: [{ Number, TakeoffTime: '2030-05-01T08:00:00' }] },
    }) as PassengerBookInfo;
  const wishes = flightWishes([chosen('a', 'MU1'), chosen('b', 'MU2'), chosen('c', 'MU1', '2')]);
  expect(new Set(wishes).size).toBe(3);
  expect(flightWishes([chosen('d', 'MU1')])).toEqual([wishes[0]]);

  // A ticket is changed once, to whatever flight.
  const changed = (number: string) => ({
    ...chosen('a', number),
    exchangeInfo: { ticket: { Id: 't' } },
  });
  expect(flightWishes([changed('MU1')])).toEqual(flightWishes([changed('MU2')]));
});
