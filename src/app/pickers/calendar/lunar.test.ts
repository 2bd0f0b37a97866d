/*
 * Checks lunarInfo against known new year days and at the edges of its month table and day names.
 */
import { describe, expect, it } from 'vitest';
import { lunarInfo } from './lunar';

const nameOf = (date: string) => {
  const [year = 0, month = 0, day = 0] = date.split('-').map(Number);
  return lunarInfo(year, month, day)?.lunarDayName;
};

describe('lunarInfo', () => {
  it('begins the new year on the known days', () => {
    const newYears =
      '2020-01-25 2021-02-12 2022-02-01 2023-01-22 2024-02-10 2025-01-29 2026-02-17 2027-02-06 ' +
      '2028-01-26 2029-02-13 2030-02-03 2033-01-31 2034-02-19 2040-02-12 2050-01-23';
    for (const date of newYears.split(' ')) expect([date, nameOf(date)]).toEqual([date, '初一']);
  });

  // 25 December 2019 is one day before the table starts and 1 February 2051 lies past its end, so
  // both give undefined.
  it.each([
    ['2027-01-07', '三十'],
    ['2027-02-15', '初十'],
    ['2027-02-16', '十一'],
    ['2027-02-25', '二十'],
    ['2027-02-26', '廿一'],
    ['2019-12-25', undefined],
    ['2051-02-01', undefined],
  ])('names %s %s', (date, name) => expect(nameOf(date)).toBe(name));
});
