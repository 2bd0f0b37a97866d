import { getAddDaysDate } from '~/core/helper/dates';

/** The day searched last, if it lies ahead; else tomorrow. */
export function rememberedDate(stored: string | null | undefined): string {
  const tomorrow = getAddDaysDate(1);
  return stored && /^\d{4}-\d\d-\d\d$/.test(stored) && stored >= tomorrow ? stored : tomorrow;
}
