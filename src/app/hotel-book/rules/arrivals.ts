import { getAddDaysDate, getDate, serverClock } from '~/core/helper/dates';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { variablesOf } from '~/hotel/rules/room-plan';
import type { ArrivalTime } from '../public-hotel-book/arrival-times';

/**
 * When a guest can say that he arrives, "YYYY-MM-DD HH:mm": as the hotel offers it, else each half hour
 * from noon to six in the morning that is still to come. In the list the time alone tells them apart.
 */
export function arrivalsOf(
  plan: RoomPlanEntity | undefined,
  now = serverClock(),
): readonly ArrivalTime[] {
  const day = plan?.BeginDate?.slice(0, 10);
  const nextDay = day && getAddDaysDate(1, day);
  const offered = variablesOf(plan).ArrivalTime;
  const times = offered?.length ? offered : day && nextDay ? halfHours(day, nextDay, now) : [];
  return times.map((value) => ({
    value,
    text: value.replace(`${day} `, '').replace(`${nextDay} `, '次日 '),
  }));
}

function halfHours(day: string, nextDay: string, now: Date): string[] {
  const all = Array.from({ length: 37 }, (_, i) => {
    const hour = 12 + Math.floor(i / 2);
    const time = `${String(hour % 24).padStart(2, '0')}:${i % 2 ? '30' : '00'}`;
    return `${hour < 24 ? day : nextDay} ${time}`;
  });
  return all.filter((time) => getDate(time) > now);
}
