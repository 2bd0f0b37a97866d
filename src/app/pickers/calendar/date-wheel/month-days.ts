import { dayText } from '~/core/helper/dates';
import { today } from '~/core/time/today';

/** The days of a month, 1 to 12, that a wheel offers: every one, or from today on. */
export function monthDays(year: number, month: number, canSelectAll: boolean): number[] {
  const count = new Date(year, month, 0).getDate();
  const first = today();
  return Array.from({ length: count }, (_, i) => i + 1).filter(
    (day) => canSelectAll || dayText(new Date(year, month - 1, day)) >= first,
  );
}
