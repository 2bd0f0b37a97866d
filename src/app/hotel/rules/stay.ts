import { dayOf, daysBetween, getAddDaysDate, getDate, serverClock } from '~/core/helper/dates';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelFormTrip } from '~/core/records/travel-form';
import { cityNamed } from './hotel-city';

/** The days of check-in and check-out, "YYYY-MM-DD". */
export interface Stay {
  checkInDate: string;
  checkOutDate: string;
}

/** Who arrives after midnight stays from the day before. */
export const mayCheckInYesterday = (now = serverClock()): boolean => now.getHours() < 6;

/** The first day on which a stay may begin now. */
export const firstCheckIn = (now = serverClock()): string =>
  getAddDaysDate(mayCheckInYesterday(now) ? -1 : 0);

/** What a search says in the small hours; empty at any other time. */
export function earlyTip(now = serverClock()): string {
  if (!mayCheckInYesterday(now)) return '';
  const [, month, day] = getAddDaysDate(-1).split('-');
  return `如需00:00-06:00入住，请选择${month}月${day}日入住`;
}

/** 0 while a date is missing; a stay is never shorter than one night. */
export const nightsOf = ({ checkInDate, checkOutDate }: Partial<Stay>): number =>
  checkInDate && checkOutDate ? Math.max(1, Math.abs(daysBetween(checkInDate, checkOutDate))) : 0;

/**
 * The stay from one day until another, or of one night without a later one. Whatever a stay follows from
 * (a link, a travel form, a journey) tells both: the end of an earlier search says nothing of it.
 */
export const stayFrom = (checkInDate: string, until = ''): Stay => ({
  checkInDate,
  checkOutDate: until > checkInDate ? until : getAddDaysDate(1, checkInDate),
});

/**
 * The stay where a journey ends, until it goes on. Who arrives after midnight has the night that is under
 * way, as everywhere.
 */
export function stayAfter(arrival: string, until?: string): Stay {
  const isEarly = mayCheckInYesterday(getDate(arrival)) && /\d:\d/.test(arrival);
  return stayFrom(getAddDaysDate(isEarly ? -1 : 0, arrival), until?.slice(0, 10));
}

/** The stay, begun today when its first day has passed. */
export function currentStay({ checkInDate, checkOutDate }: Stay, now = serverClock()): Stay {
  const isOver = checkInDate < firstCheckIn(now);
  return stayFrom(isOver ? getAddDaysDate(0) : checkInDate, checkOutDate);
}

/** Whether a stay lies within the other one, in the same city. */
export const isWithin = (
  planned: PlannedStay | undefined,
  { destinationCity, checkInDate, checkOutDate }: Stay & { destinationCity?: TrafficlineEntity },
): boolean =>
  !!planned &&
  planned.destinationCity.Code === destinationCity?.Code &&
  planned.checkInDate <= checkInDate &&
  checkOutDate <= planned.checkOutDate;

/** What a link to a search asks for. */
export interface StayLink {
  FromCityCode?: string;
  ToCityCode?: string;
  /** Its parts divided by dots or hyphens. */
  StartDate?: string;
}

/** Where and when hotels are wanted. */
export interface PlannedStay extends Stay {
  destinationCity: TrafficlineEntity;
}

/** One night from the day of a link; nothing unless it names two cities that are known. */
export function linkedStay(
  { FromCityCode, ToCityCode, StartDate }: StayLink,
  cities: readonly TrafficlineEntity[],
): PlannedStay | undefined {
  if (!FromCityCode || !ToCityCode || !StartDate) return undefined;
  const cityOf = (code: string) => cities.find(({ Code }) => Code === code);
  const destinationCity = cityOf(ToCityCode);
  if (!destinationCity || !cityOf(FromCityCode)) return undefined;
  const today = getAddDaysDate(0);
  const start = getDate(StartDate.replaceAll('.', '-'));
  const checkInDate = isNaN(+start) ? today : getAddDaysDate(0, StartDate.replaceAll('.', '-'));
  return { destinationCity, ...stayFrom(checkInDate < today ? today : checkInDate) };
}

/** City and nights of a trip; nothing unless city and first day are known. */
export function stayOfTrip(
  { startDate, endDate, to, toCityName }: TravelFormTrip = {},
  cities: readonly TrafficlineEntity[],
): PlannedStay | undefined {
  const destinationCity =
    cityNamed(toCityName, cities) ?? cities.find(({ Code }) => Code === to?.Code);
  const day = dayOf(startDate);
  return day && destinationCity ? { destinationCity, ...stayFrom(day, endDate) } : undefined;
}
