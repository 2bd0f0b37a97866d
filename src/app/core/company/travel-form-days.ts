import { dayOf } from '~/core/helper/dates';
import type { TravelUrlInfo } from '~/core/records/travel-form';

/** A form's journey, from its first day to its last. */
export interface FormDays {
  readonly first: string;
  readonly last: string;
}

/** Forms tell their days as details, or only in the texts of their trips; nothing where they don't. */
export function daysOfForm(form: TravelUrlInfo): FormDays | undefined {
  const { StartDate, EndDate, Extensions = [], Trips = [] } = form;
  const details = Extensions.filter(({ Tag = '' }) => ['StartDate', 'EndDate'].includes(Tag));
  const trips = Trips.filter((text) => text.includes('～'));
  const days = [
    ...[StartDate, EndDate, ...details.map(({ Content }) => Content)],
    ...trips.flatMap((text) => text.match(/\d{4}-\d{1,2}-\d{1,2}/g) ?? []),
  ]
    .map(dayOf)
    .filter(Boolean)
    .sort();
  return days.length ? { first: days[0]!, last: days.at(-1)! } : undefined;
}
