/*
 * Pins how `./dates` reads, writes and compares date texts. Expected values are built in local
 * time, as `getDate` does.
 */
import { describe, expect, it } from 'vitest';
import {
  getAddDaysDate,
  dayText,
  daysBetween,
  getDate,
  isNoDate,
  linkedDate,
  serverTime,
} from './dates';

describe('dates of the server', () => {
  it.each([
    ['2026-03-09', new Date(2026, 2, 9)],
    ['2026/3/9 08:05', new Date(2026, 2, 9, 8, 5)],
    ['2026-12-31T23:59:58.1234567', new Date(2026, 11, 31, 23, 59, 58)],
  ])('%s is local time', (text, expected) => expect(getDate(text)).toEqual(expected));

  it('keeps early years, and tells placeholders', () => {
    // Without `setFullYear` in `getDate` the year 1 would come back as 1901.
    expect(dayText(getDate('0001-01-01T00:00:00'))).toBe('0001-01-01');
    expect(
      ['0001-01-01', '1800-01-01T00:00:00', '1900-01-01', '1970-01-01', '', undefined].every(
        isNoDate,
      ),
    ).toBe(true);
    expect(isNoDate('2026-01-01')).toBe(false);
    expect(getDate('soon').getTime()).toBeNaN();
    // Seconds are cut off, not rounded: 08:05:59 stays 08:05.
    expect(['2026-03-09T08:05:59', '1970-01-01', 'soon'].map(serverTime)).toEqual([
      '2026-03-09 08:05',
      '',
      '',
    ]);
  });

  it('takes a date from a link when it lies ahead, or whenever it can be read', () => {
    const [today, yesterday] = [getAddDaysDate(0), getAddDaysDate(-1)];
    expect(linkedDate('2999.3.05')).toBe('2999-03-05');
    // Today still counts as ahead, because the comparison includes equality.
    expect(linkedDate(today.replaceAll('-', '.'))).toBe(today);
    expect([yesterday, 'soon'].map((text) => linkedDate(text))).toEqual([undefined, undefined]);
    const past = { mayBePast: true };
    expect([yesterday, 'soon'].map((text) => linkedDate(text, past))).toEqual([
      yesterday,
      undefined,
    ]);
  });

  it('counts whole days', () => {
    // Only 50 hours lie between these, yet three midnights are crossed.
    expect(daysBetween('2026-12-30T23:00:00', '2027-01-02 01:00')).toBe(3);
    // Where summer time starts on 29 March this span has 47 local hours; counting from UTC
    // midnights still gives 2.
    expect(daysBetween('2026-03-28', '2026-03-30')).toBe(2);
  });
});
