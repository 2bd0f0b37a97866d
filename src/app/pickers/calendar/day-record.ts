import dayjs, { type Dayjs } from 'dayjs';
import type { DayModel } from './day-model';
import { lunarInfo } from './lunar';

/** The words for days in the user's language. */
export interface DayNames {
  readonly today: string;
  /** 0 is Sunday. */
  weekday(dayOfWeek: number): string;
}

/** The day of a date value, of milliseconds since 1970 or of a platform date. */
export function dayRecord(date: Dayjs | Date | number, names: DayNames): DayModel {
  const moment = dayjs(date);
  const number = moment.format(dayjs.isDayjs(date) ? 'D' : 'DD');
  const isToday = moment.isSame(dayjs(), 'day');
  const timeStamp = moment.unix();
  const lunar = lunarInfo(moment.year(), moment.month() + 1, moment.date());
  return {
    date: moment.format('YYYY-MM-DD'),
    day: number,
    displayName: isToday ? names.today : number,
    dayOfWeek: moment.day(),
    dayOfWeekName: names.weekday(moment.day()),
    timeStamp,
    enabled: isToday || timeStamp >= dayjs().unix(),
    toolTipPos: 'center',
    ...(isToday && { isToday, color: 'primary' }),
    ...(lunar && { lunarInfo: lunar, bottomDesc: lunar.lunarDayName, descColor: 'medium' }),
  };
}

/** The days of a month, 1 to 12, after those of the month before that fill its first week. */
export function monthDays(
  year: number,
  month: number,
  dayOf: (date: Dayjs) => DayModel,
): DayModel[] {
  const first = dayjs(new Date(year, month - 1, 1));
  const leading = first.day();
  return Array.from({ length: leading + first.daysInMonth() }, (_, i) => {
    const day = dayOf(first.add(i - leading, 'day'));
    return i < leading ? { ...day, isLastMonthDay: true } : day;
  });
}
