import { chinaOffset, today } from '~/core/time/today';

/** The current time in whole seconds since 1970. */
export const getTimestamp = (): number => Math.floor(Date.now() / 1000);

const serverDate =
  /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[T ](\d{1,2}):(\d{2})(?::(\d{2})(?:\.(\d{1,7}))?)?)?/;

/** The point in time that a date text of the server names, read in the phone's local time. */
export function getDate(text: string): Date {
  const match = serverDate.exec(text.trim());
  if (!match) return new Date(NaN);
  const [year, month, day, hour, minute, second] = match
    .slice(1, 7)
    .map((part) => Number(part ?? 0));
  const date = new Date(year!, month! - 1, day, hour, minute, second);
  date.setFullYear(year!); // the constructor takes years below 100 as 19xx
  return date;
}

/** Milliseconds since 1970 at the time that a date text of the server names. */
export function momentOf(text: string): number {
  const date = getDate(text);
  return date.getTime() - date.getTimezoneOffset() * 60_000 - chinaOffset;
}

/** What the server's clock shows, now or at another moment: to compare with what `getDate` reads. */
export const serverClock = (moment = Date.now()): Date =>
  getDate(new Date(moment + chinaOffset).toISOString());

/** The server writes 0001, 1800, 1900 or 1970 where there is no date. */
export const isNoDate = (text: string | null | undefined): boolean =>
  !text || /^(0001|1800|1900|1970)/.test(text.trim());

const two = (value: number) => String(value).padStart(2, '0');

/** YYYY-MM-DD of a local date. */
export function dayText(date: Date): string {
  return `${String(date.getFullYear()).padStart(4, '0')}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** YYYY-MM-DD HH:mm of a local date. */
export const minuteText = (date: Date): string =>
  `${dayText(date)} ${two(date.getHours())}:${two(date.getMinutes())}`;

/** YYYY-MM-DD HH:mm of a date text of the server; empty where it means no date, or none can be read. */
export function serverTime(text: string | null | undefined): string {
  if (!text || isNoDate(text)) return '';
  const date = getDate(text);
  return isNaN(date.getTime()) ? '' : minuteText(date);
}

/** Its day alone, YYYY-MM-DD. */
export const dayOf = (text: string | null | undefined): string => serverTime(text).slice(0, 10);

/** The date that lies so many days after a date, or after today. */
export function getAddDaysDate(days: number, date = ''): string {
  const from = getDate(date || today());
  return dayText(new Date(from.getFullYear(), from.getMonth(), from.getDate() + days));
}

/** Whole days from one date to another, whatever their times of day. */
export function daysBetween(from: string, to: string): number {
  const midnight = (text: string) => {
    const date = getDate(text);
    return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
  };
  return Math.round((midnight(to) - midnight(from)) / 86_400_000);
}

/**
 * The date that a link asks for, its parts divided by dots or hyphens; nothing unless it can be read
 * and, where the past is no use, lies ahead.
 */
export function linkedDate(text = '', { mayBePast = false } = {}): string | undefined {
  const date = getDate(text.replaceAll('.', '-'));
  const isWanted = mayBePast ? !isNaN(+date) : +date >= +getDate(getAddDaysDate(0));
  return isWanted ? dayText(date) : undefined;
}
