import { expect, it } from 'vitest';
import { tidy } from './tidy';

it('names people and records by text, however the server writes their ids', () => {
  const reply = { PassengerKey: 3, AccountId: 5, RoomIds: [7], Price: 2 };
  expect(tidy(reply)).toEqual({ PassengerKey: '3', AccountId: '5', RoomIds: ['7'], Price: 2 });
});
