import { dayText, getAddDaysDate, serverClock } from '~/core/helper/dates';

/** When a guest expects to arrive. */
export interface ArrivalTime {
  readonly text: string;
  /** As the order carries it; hours after midnight have one digit. */
  readonly value: string;
}

/**
 * The hours from the first one on to the morning after the day of check-in, without those that have
 * passed or begun.
 */
export function arrivalTimes(
  checkIn: string,
  firstHour: number,
  now = serverClock(),
): readonly ArrivalTime[] {
  if (!checkIn) return [];
  const today = dayText(now);
  const nextDay = getAddDaysDate(1, checkIn);
  const isToCome = (day: string, hour: number) =>
    day > today || (day === today && hour > now.getHours());
  const evening = hoursFrom(firstHour, 23).filter((hour) => isToCome(checkIn, hour));
  const night = hoursFrom(1, 6).filter((hour) => isToCome(nextDay, hour));
  return [
    ...evening.map((hour) =>
      hour === 23
        ? { text: '23:59', value: `${checkIn} 23:59:59` }
        : { text: `${hour}:00`, value: `${checkIn} ${hour}:00:00` },
    ),
    ...night.map((hour) => ({ text: `次日${hour}点`, value: `${nextDay} ${hour}:00:00` })),
  ];
}

const hoursFrom = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i);
