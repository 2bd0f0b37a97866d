process.env['TZ'] = 'Asia/Shanghai'; // the server's clock, wherever this one runs

const two = (value: number) => String(value).padStart(2, '0');

/** The date so many days from today, as "YYYY-MM-DD", in local time. */
export function day(fromToday = 0): string {
  const date = new Date();
  date.setDate(date.getDate() + fromToday);
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** A day and a time of day, as the server writes them: at(day(3), '08:15'). */
export const at = (date: string, time: string): string => `${date}T${time}:00`;

/** A point in time as the server writes it, in local time. */
export function localTime(ms = Date.now()): string {
  const date = new Date(ms);
  return new Date(ms - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 19);
}
