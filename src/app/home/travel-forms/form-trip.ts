import { placeOfForm } from '~/booking/travel-forms';
import { dayOf, getAddDaysDate } from '~/core/helper/dates';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';

/** What a booking on a travel form is searched for. */
export interface FormTrip {
  from: string;
  to: string;
  /** YYYY-MM-DD, never in the past. */
  day: string;
  /** YYYY-MM-DD; empty when the form names none. */
  end: string;
}

/** The journey is not over yet. */
export const isCurrent = ({ EndDate }: TravelUrlInfo): boolean =>
  !dayOf(EndDate) || dayOf(EndDate) >= getAddDaysDate(0);

/** A form without details has other texts in the place of its cities. */
export const citiesOf = ({ Trips = [], Extensions }: TravelUrlInfo): string[] =>
  Extensions ? Trips.map((city) => city.replace('市', '')) : [];

/** The way from the form's first city to its second; one under way is gone on with today. */
export function tripOf(form: TravelUrlInfo): FormTrip {
  const [from = '', to = ''] = citiesOf(form);
  const today = getAddDaysDate(0);
  const start = dayOf(form.StartDate);
  return { from, to, day: start > today ? start : today, end: dayOf(form.EndDate) };
}

/** Both ends as the product knows them; nothing when it lacks one. */
export function routeOf(
  { from, to }: Pick<FormTrip, 'from' | 'to'>,
  places: readonly TrafficlineEntity[],
): { fromCity: TrafficlineEntity; toCity: TrafficlineEntity } | undefined {
  const fromCity = placeOfForm(from, undefined, places);
  const toCity = placeOfForm(to, undefined, places);
  return fromCity && toCity && { fromCity, toCity };
}
