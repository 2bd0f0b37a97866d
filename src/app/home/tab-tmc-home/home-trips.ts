import { getAddDaysDate, getDate, isNoDate, momentOf } from '~/core/helper/dates';
import { type TripEntity, tripState } from '~/core/records/trip';
import { today } from '~/core/time/today';

/** Seconds until a trip begins; 0 for stays, for what has begun or is off, and for what has no time. */
export function secondsUntil(trip: TripEntity, now: number): number {
  const { Type, StartTime } = trip;
  if (Type === 'Hotel' || isNoDate(StartTime) || tripState(trip) === 'off') return 0;
  return Math.max(0, Math.floor((momentOf(StartTime!) - now) / 1000)) || 0;
}

/** Such as "1天1小时05秒": minutes are left out when there are none, hours only below a day. */
export function countdownText(seconds: number, isEn = false): string {
  if (seconds <= 0) return '';
  const days = Math.floor(seconds / 86_400);
  const hours = Math.floor((seconds % 86_400) / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  const [h, m, s] = isEn ? ['h', 'm', 's'] : ['小时', '分钟', '秒'];
  return [
    days > 0 && `${days}天`,
    (days > 0 || hours > 0) && `${hours}${h}`,
    minutes > 0 && `${minutes}${m}`,
    `${String(seconds % 60).padStart(2, '0')}${s}`,
  ]
    .filter(Boolean)
    .join('');
}

/** One day of the strip that shows the week ahead. */
export interface WeekDay {
  /** Day of the month. */
  date: number;
  /** "今天", "明天", then the weekday. */
  week: string;
  /** The first of the day. */
  trip?: TripEntity;
}

const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

/** Today and the six days after it. */
export function weekAhead(trips: readonly TripEntity[], first = today()): WeekDay[] {
  return Array.from({ length: 7 }, (_, i) => {
    const text = getAddDaysDate(i, first);
    const day = getDate(text);
    return {
      date: day.getDate(),
      week: ['今天', '明天'][i] ?? weekdays[day.getDay()]!,
      trip: trips.find(({ StartTime }) => StartTime?.slice(0, 10) === text),
    };
  });
}

/** The icon of a trip's product. */
export const tripIcons: Record<TripEntity['Type'], string> = {
  Flight: 'airplane',
  Train: 'train',
  Hotel: 'bed',
  Car: 'car-sport',
};
