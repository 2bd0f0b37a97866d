import type { LunarInfo } from './day-model';

const day = 86_400_000;
const start = Date.UTC(2019, 11, 26);

/**
 * The lunar months from the one that begins on 26 December 2019 to January 2051, four to a digit: a
 * set bit is a month of 30 days, a clear one of 29. The platform's own calendar is a day off in some.
 */
const months =
  'ba55aaab5536a96d4aea4ed26e936a9ad535aa5b52ba95b49ba4bd25d52daa5ad2b6a56d26e92f49754b6a56d2ada55b';

const firstDays = [...months]
  .flatMap((digit) => [8, 4, 2, 1].map((bit) => (parseInt(digit, 16) & bit ? 30 : 29)))
  .reduce((days, length) => [...days, days.at(-1)! + length], [0]);

const digits = '一二三四五六七八九十';

/** 1 is 初一, 30 is 三十. */
function dayName(lunarDay: number): string {
  if (lunarDay === 20) return '二十';
  if (lunarDay === 30) return '三十';
  return '初十廿'[Math.floor((lunarDay - 1) / 10)]! + digits[(lunarDay - 1) % 10]!;
}

/** The lunar day of a Gregorian date; nothing for one outside the years that are known. */
export function lunarInfo(year: number, month: number, date: number): LunarInfo | undefined {
  const days = (Date.UTC(year, month - 1, date) - start) / day;
  const next = firstDays.findIndex((first) => first > days);
  if (next < 1) return undefined;
  const lunarDayName = dayName(days - firstDays[next - 1]! + 1);
  return { year, month, day: date, lunarDayName };
}
