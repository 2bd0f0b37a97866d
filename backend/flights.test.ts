// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest';
import { day } from './dates.ts';
import { dice } from './flights.ts';

afterEach(() => vi.useRealTimers());

test('tomorrow offers the same whatever day it is', () => {
  // Tomorrow crosses a month's end in one case, a year's in the other.
  const [first, second] = ['2030-02-28', '2031-12-31'].map((today) => {
    vi.setSystemTime(`${today}T12:00:00`);
    return [1, 2].map((fromToday) => dice(`${day(fromToday)}BJSSHA`)());
  });
  expect(first).toEqual(second);
  // Without this, dice that ignored the date would pass too.
  expect(first![0]).not.toBe(first![1]);
});
