import { dayText, getDate } from '~/core/helper/dates';
import type { DayModel } from './day-model';
import { lunarInfo } from './lunar';

/** Today's date, and the words for days in the user's language. */
export interface DayNames {
  /** YYYY-MM-DD */
  readonly date: string;
  readonly today: string;
  /** 0 is Sunday. */
  weekday(dayOfWeek: number): string;
}

export function dayRecord(moment: Date, names: DayNames): DayModel {
  const date = dayText(moment);
  const number = String(moment.getDate());
  const isToday = date === names.date;
  const lunar = lunarInfo(moment.getFullYear(), moment.getMonth() + 1, moment.getDate());
  return {
    date,
    day: number,
    displayName: isToday ? names.today : number,
    dayOfWeek: moment.getDay(),
    dayOfWeekName: names.weekday(moment.getDay()),
    timeStamp: Math.floor(moment.getTime() / 1000),
    enabled: moment >= getDate(names.date),
    toolTipPos: 'center',
    ...(isToday && { isToday, color: 'primary' }),
    ...(lunar && { lunarInfo: lunar, bottomDesc: lunar.lunarDayName, descColor: 'medium' }),
  };
}

/** The days of a month, 1 to 12, after those of the month before that fill its first week. */
export function monthDays(
  year: number,
  month: number,
  dayOf: (date: Date) => DayModel,
): DayModel[] {
  const leading = new Date(year, month - 1, 1).getDay();
  const count = new Date(year, month, 0).getDate();
  return Array.from({ length: leading + count }, (_, i) => {
    const day = dayOf(new Date(year, month - 1, 1 + i - leading));
    return i < leading ? { ...day, isLastMonthDay: true } : day;
  });
}
