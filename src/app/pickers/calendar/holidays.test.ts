/*
 * Checks how markHolidays changes the day models in place: which days become days off, and which
 * single day carries the name.
 */
import { describe, expect, it } from 'vitest';
import type { DayModel } from './day-model';
import { markHolidays } from './holidays';

const days = (...dates: string[]) =>
  dates.map((date) => ({ date, bottomDesc: '初一' }) as DayModel);

describe('markHolidays', () => {
  it('names a holiday once, on a day of the month itself', () => {
    const month = days('2027-02-28', '2027-03-01', '2027-03-02');
    // The hidden day is skipped before its name is noted, so 1 March still gets the name and 2
    // March is only a day off.
    month[0]!.isLastMonthDay = true;
    const holidays = month.map(({ date }) => ({ Date: `${date}T00:00:00`, Name: '春节' }));
    markHolidays(month, holidays);
    expect(month.map((day) => [day.dayoff, day.bottomDesc])).toEqual([
      [undefined, '初一'],
      [true, '春节'],
      [true, '初一'],
    ]);
  });

  it('names both holidays of a national day, and none where there is no name', () => {
    const month = days('2020-10-01', '2020-10-02');
    markHolidays(month, [{ Date: '2020-10-01', Name: '中秋节' }, { Date: '2020-10-02' }]);
    expect(month.map((day) => day.bottomDesc)).toEqual(['中秋,国庆', '初一']);
    expect(month[1]!.dayoff).toBe(true);
  });
});
