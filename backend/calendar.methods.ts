import type { Methods } from './methods.ts';

interface Holiday {
  Date: string;
  Name: string;
}

const oneDay = 24 * 60 * 60 * 1000;
const text = (time: number) => new Date(time).toISOString().slice(0, 10);

const lunar = new Intl.DateTimeFormat('en-u-ca-chinese', {
  month: 'numeric',
  day: 'numeric',
  timeZone: 'UTC',
});

/** The day of a year that a lunar date, such as "5/5", falls on. */
function lunarDay(year: number, date: string): number {
  // Four minutes before midnight: the platform's calendar takes this new moon for the next day's.
  if (year === 2027 && date === '1/1') return Date.UTC(2027, 1, 6);
  const first = Date.UTC(year, 0, 20);
  return Array.from({ length: 300 }, (_, i) => first + i * oneDay).find(
    (time) => lunar.format(time) === date,
  )!;
}

/** The solar term moves between 4 and 6 April; the rule holds for this century. */
const qingming = (year: number) => {
  const short = year % 100;
  return Date.UTC(year, 3, Math.floor(short * 0.2422 + 4.81) - Math.floor(short / 4));
};

const holidays = (year: number): Holiday[] => {
  const spans: [string, number, number][] = [
    ['元旦', Date.UTC(year, 0, 1), 1],
    ['除夕', lunarDay(year, '1/1') - oneDay, 1],
    ['春节', lunarDay(year, '1/1'), 7],
    ['清明节', qingming(year), 1],
    ['劳动节', Date.UTC(year, 4, 1), 5],
    ['端午节', lunarDay(year, '5/5'), 1],
    ['中秋节', lunarDay(year, '8/15'), 1],
    ['国庆节', Date.UTC(year, 9, 1), 7],
  ];
  return spans.flatMap(([Name, start, days]) =>
    Array.from({ length: days }, (_, i) => ({ Date: text(start + i * oneDay), Name })),
  );
};

export const methods: Methods = {
  'ApiHomeUrl-Home-GetCalendar': (data?: { beginDate?: string }) => {
    const year = new Date().getFullYear();
    return [...holidays(year), ...holidays(year + 1)].filter(
      ({ Date }) => Date >= (data?.beginDate ?? ''),
    );
  },
};
