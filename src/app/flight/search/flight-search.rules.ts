import { getAddDaysDate } from '~/core/helper/dates';
import { TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';

/** In what the search screens differ. */
export interface SearchRules {
  /** Whether chosen flights are given up only after a question. */
  readonly asksBeforeLeaving: boolean;
  /** Opening the search ends the choice of a return flight. */
  readonly resetsReturnLeg: boolean;
  /** A locked date can still be changed. */
  readonly opensLockedCalendar: boolean;
  /** One way leaves who books for himself with one entry. */
  readonly dropsReturnEntry: boolean;
  /** The return date must follow the outbound flight only once both flights are chosen. */
  readonly checksChosenReturn: boolean;
}

/** The places with what the server has to know of them: one airport, or all of a city. */
export const placesOf = (fromCity: TrafficlineEntity, toCity: TrafficlineEntity) => ({
  fromCity,
  toCity,
  FromAsAirport: fromCity.Tag === 'Airport',
  ToAsAirport: toCity.Tag === 'Airport',
});

/** The search on another day. While the return flight is chosen, that day is the return date, too. */
export const onDay = (search: SearchFlightModel, Date?: string): SearchFlightModel => ({
  ...search,
  Date,
  ...(search.tripType === TripType.returnTrip && { BackDate: Date }),
});

/** The search between the cities of a flight, as it is when it has them already. */
export function onRoute(
  search: SearchFlightModel,
  flights: readonly FlightSegment[],
  airports: readonly TrafficlineEntity[],
): SearchFlightModel {
  // The city's own record: an airport's would narrow the next search down to it.
  const cityAt = (airport?: string) => {
    const place = airports.find(({ Code }) => Code === airport);
    const isItsCity = ({ Tag, AirportCityCode }: TrafficlineEntity) =>
      Tag === 'AirportCity' && AirportCityCode === place?.AirportCityCode;
    return place && (airports.find(isItsCity) ?? place);
  };
  const fromCity = cityAt(flights[0]?.FromAirport);
  const toCity = cityAt(flights.at(-1)?.ToAirport);
  const cities = (...places: (TrafficlineEntity | undefined)[]) =>
    places.map((place) => place && codeOf(place)).join();
  const isThere = cities(fromCity, toCity) === cities(search.fromCity, search.toCity);
  if (isThere || !fromCity || !toCity) return search;
  return { ...search, fromCity, toCity, FromAsAirport: false, ToAsAirport: false };
}

/** The return date that takes the place of a missing one, or of one before the departure. */
export function movedReturn({ Date, BackDate, isExchange }: SearchFlightModel): string | undefined {
  if (!Date || isExchange || (BackDate && BackDate >= Date)) return undefined;
  return getAddDaysDate(1, Date);
}

/** The search from another place, or to one. */
export const withPlace = (
  search: SearchFlightModel,
  place: TrafficlineEntity,
  isFrom: boolean,
): SearchFlightModel => {
  const isAirport = place.Tag === 'Airport';
  return isFrom
    ? { ...search, fromCity: place, FromAsAirport: isAirport }
    : { ...search, toCity: place, ToAsAirport: isAirport };
};

/** By what the server knows a place: an airport, or all of its city. */
export const codeOf = (
  { Code, AirportCityCode }: TrafficlineEntity,
  isAirport?: boolean,
): string | undefined => (isAirport ? Code : AirportCityCode || Code);

/** What keeps a search from starting, for the user; empty when nothing does. */
export function searchProblem(search: SearchFlightModel): string {
  const { fromCity, toCity, FromAsAirport, ToAsAirport } = search;
  if (!toCity?.Code) return '请选择目的地';
  if (!fromCity?.Code) return '请选择出发地';
  const isSame = codeOf(fromCity, FromAsAirport) === codeOf(toCity, ToAsAirport);
  return isSame ? '出发地和目的地不能相同' : '';
}

/** The departure date has passed while the app was open. */
export const isOutdated = ({ Date, isLocked }: SearchFlightModel): boolean =>
  !!Date && !isLocked && Date < getAddDaysDate(0);

/** The return date lies before the day on which the chosen outbound flight lands. */
export function isReturnDateTooEarly(
  { isRoundTrip, BackDate = '' }: SearchFlightModel,
  bookInfos: readonly PassengerBookInfo[],
  { checksChosenReturn }: SearchRules,
): boolean {
  const outbound = flightOf(bookInfos, TripType.departureTrip);
  if (!isRoundTrip || !outbound) return false;
  if (checksChosenReturn && !flightOf(bookInfos, TripType.returnTrip)) return false;
  return BackDate < (outbound.flightSegments.at(-1)?.ArrivalTime.slice(0, 10) ?? '');
}

export const flightOf = (bookInfos: readonly PassengerBookInfo[], leg: TripType) =>
  bookInfos.find(({ bookInfo }) => bookInfo?.tripType === leg)?.bookInfo;

/** The travellers, without the flights chosen for the return leg. */
export const withoutReturnFlights = (bookInfos: readonly PassengerBookInfo[]) =>
  bookInfos.map((one) =>
    one.bookInfo?.tripType === TripType.returnTrip ? { ...one, bookInfo: null } : one,
  );
