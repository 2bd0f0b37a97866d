import { describe, expect, it } from 'vitest';
import type { FlightSegment } from '~/flight/model/flight-records';
import { transferReminders } from './transfer-reminders';

describe('transferReminders', () => {
  it.each([
    ['虹桥', 'T2', '浦东', 'T2', /机场不同/],
    ['浦东', 'T2', '浦东', 'T3', /航站楼不同/],
    ['浦东', 'T2', '浦东', '2', /^$/],
    ['浦东', 'T2', '浦东', undefined, /航站楼不同/],
    ['浦东', undefined, '浦东', undefined, /^$/],
  ])('landing at %s %s and leaving from %s %s', (ToAirportName, ToTerminal, from, door, text) => {
    const legs = [
      { ToAirportName, ToTerminal },
      { FromAirportName: from, FromTerminal: door },
    ];
    const [first, second] = transferReminders(legs as FlightSegment[]);
    expect(first).toBe('');
    expect(second).toMatch(text);
  });
});
