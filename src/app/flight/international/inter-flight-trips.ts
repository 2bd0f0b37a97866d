import { getAddDaysDate } from '~/core/helper/dates';
import { uuid } from '~/core/helper/uuid';
import type { TrafficlineEntity } from '~/core/records/places';
import {
  FlightVoyageType,
  InterFlightCabin,
  InterFlightCabinType,
  InterFlightSearchModel,
  InterFlightTrip,
} from '~/flight/model/inter-flight-search-model';

const shanghai: TrafficlineEntity = {
  Id: '9260',
  Tag: 'AirportCity',
  Code: 'SHA',
  AirportCityCode: 'SHA',
  CityCode: '3101',
  CityName: '上海',
  Name: '上海',
  Nickname: '上海',
  EnglishName: 'Shanghai',
  Pinyin: 'Shanghai',
  Initial: '',
  CountryCode: 'CN',
  IsHot: true,
  Sequence: 1,
};

const hongKong: TrafficlineEntity = {
  Id: '2919',
  Tag: 'AirportInternational',
  Code: 'HKG',
  AirportCityCode: 'HKG',
  CityCode: 'HKG',
  CityName: '香港',
  Name: '香港国际机场',
  Nickname: '香港国际机场',
  EnglishName: 'HONG KONG INTERNATIONAL APT',
  Pinyin: 'xianggangguojijichang',
  Initial: 'XGGJJC',
  CountryCode: 'HK',
  IsHot: true,
  Sequence: 0,
};

/** The cabins in the order in which they are offered. */
export const cabins = (): InterFlightCabin[] => [
  { label: '经济舱', value: InterFlightCabinType.ECONOMY },
  { label: '超级经济舱', value: InterFlightCabinType.PREMIUM_ECONOMY },
  { label: '商务舱', value: InterFlightCabinType.BUSINESS },
  { label: '超级商务舱', value: InterFlightCabinType.PREMIUM_BUSINESS },
  { label: '头等舱', value: InterFlightCabinType.FIRST },
  { label: '超级头等舱', value: InterFlightCabinType.PREMIUM_FIRST },
];

export const newTrip = (
  date: string,
  fromCity?: TrafficlineEntity,
  toCity?: TrafficlineEntity,
): InterFlightTrip => ({ id: uuid(), date, fromCity, toCity });

/** A new search from tomorrow on, between the places of a leg when one is given. */
export function newSearch(
  voyageType: FlightVoyageType,
  { fromCity = shanghai, toCity = hongKong }: Partial<InterFlightTrip> = {},
): InterFlightSearchModel {
  const later = getAddDaysDate(3);
  const next = {
    [FlightVoyageType.OneWay]: [],
    [FlightVoyageType.GoBack]: [newTrip(later, toCity, fromCity)],
    [FlightVoyageType.MultiCity]: [newTrip(later, hongKong)],
  }[voyageType];
  const trips = [newTrip(getAddDaysDate(1), fromCity, toCity), ...next];
  return { voyageType, trips, cabin: cabins()[0]!, cabins: cabins() };
}

/** Tells the user which places the first incomplete leg lacks; nothing when all are complete. */
export function missingPlaces(trips: readonly InterFlightTrip[]): string {
  const leg = trips.findIndex(({ fromCity, toCity }) => !fromCity || !toCity);
  const trip = trips[leg];
  if (!trip) return '';
  const missing = `${trip.fromCity ? '' : '出发城市'}${trip.toCity ? '' : '到达城市'}`;
  return `请完善第${leg + 1}程的${missing}`;
}

/** A leg that would start before the one ahead of it moves to three days after that. */
export const withRisingDates = (trips: readonly InterFlightTrip[]): InterFlightTrip[] =>
  trips.reduce<InterFlightTrip[]>((done, trip) => {
    const before = done.at(-1);
    const isEarly = before && trip.date < before.date;
    return [...done, isEarly ? { ...trip, date: getAddDaysDate(3, before.date) } : trip];
  }, []);
