import { getAddDaysDate, getDate, serverClock } from '~/core/helper/dates';
import type { RoomPlanEntity } from '~/core/records/hotels';
import { variablesOf } from '~/hotel/rules/room-plan';

/**
 * When a guest can say that he arrives, "YYYY-MM-DD HH:mm": as the hotel offers it, else each half hour
 * from noon to six in the morning that is still to come.
 */
export function arrivalsOf(
  plan: RoomPlanEntity | undefined,
  now = serverClock(),
): readonly string[] {
  const { ArrivalTime } = variablesOf(plan);
  if (ArrivalTime?.length) return ArrivalTime;
  const day = plan?.BeginDate?.slice(0, 10);
  if (!day) return [];
  const nextDay = getAddDaysDate(1, day);
  const halfHours = Array.from({ length: 37 }, (_, i) => {
    const hour = 12 + Math.floor(i / 2);
    const time = `${String(hour % 24).padStart(2, '0')}:${i % 2 ? '30' : '00'}`;
    return `${hour < 24 ? day : nextDay} ${time}`;
  });
  return halfHours.filter((time) => getDate(time) > now);
}
