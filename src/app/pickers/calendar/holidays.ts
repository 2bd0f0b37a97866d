import type { DayModel, HolidayEntity } from './day-model';

/** A holiday that falls on the national day names both. */
function label(name: string, date: string): string {
  const both = date.endsWith('-10-01') && !name.includes('国庆');
  return both ? `${name.replace('节', '')},国庆` : name;
}

/** Marks the days off of a month. The name of a holiday stands at its first day only. */
export function markHolidays(days: readonly DayModel[], holidays: readonly HolidayEntity[]): void {
  // A name on a hidden day of the month before would be missing in this one.
  const visible = new Map(days.filter((day) => !day.isLastMonthDay).map((day) => [day.date, day]));
  const named = new Set<string>();
  for (const { Date: date, Name: name = '' } of holidays) {
    const day = visible.get(date.slice(0, 10));
    if (!day) continue;
    day.dayoff = true;
    day.holidayName = name;
    if (!name || named.has(name)) continue;
    named.add(name);
    day.bottomDesc = label(name, day.date);
    day.descColor = 'danger';
  }
}
