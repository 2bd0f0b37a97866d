import { InjectionToken } from '@angular/core';
import { getFirstLetter } from '~/core/helper/first-letter';
import type { TrafficlineEntity } from '~/core/records/places';
import { PickHistory } from '~/pickers/places/pick-history';
import type { PlaceProduct } from './place-products';

type TextField =
  'Code' | 'Name' | 'Nickname' | 'CityName' | 'Pinyin' | 'Initial' | 'FirstLetter' | 'EnglishName';

/** What one screen of places differs in from the others. */
export interface PlaceList {
  readonly product: PlaceProduct;
  readonly history: PickHistory<TrafficlineEntity>;
  /** By `Sequence`, with the hot places first; or as the backend gives them. */
  readonly order: 'up' | 'down' | 'given';
  readonly pageSize: number;
  /** The request code that asks for the place where a journey begins. */
  readonly fromCode?: string;
  readonly placeholder: string;
  readonly emptyText: string;
  readonly loadingText: string;
  /** Shown while the user pulls the list. */
  readonly refreshText?: string;
  /** The query can take the mark from the hot places. */
  readonly mayHideHotIcon?: boolean;
  /** The search box takes the focus when the screen opens. */
  readonly hasFocus?: boolean;
  /** A pulled list empties the search box, and keeps what it has found. */
  readonly emptiesBox?: boolean;
  /** Milliseconds between the choice and the way back. */
  readonly leaveDelay: number;
  /** A name that finds nothing of use, and what to search in its place. */
  readonly suggestion?: { readonly typed: string; readonly name: string; readonly search: string };
  /** Whether a text in lower case finds the place. */
  finds(place: TrafficlineEntity, text: string): boolean;
  name(place: TrafficlineEntity, isEnglish: boolean): string | undefined;
  /** Follow the name in brackets. */
  notes(place: TrafficlineEntity): readonly (string | undefined)[];
}

/** Each screen provides its own. */
export const PLACE_LIST = new InjectionToken<PlaceList>('PlaceList');

const textsOf = (place: TrafficlineEntity, fields: readonly TextField[]): string[] =>
  fields.map((field) => place[field]?.toLowerCase() ?? '');

/** An airport that was closed; its name stands for the others of the city. */
const closedAirport = '北京南苑';

const isClosed = ({ Name, Nickname, CityName }: TrafficlineEntity): boolean =>
  [Name, Nickname, CityName].includes(closedAirport);

/** Three letters are a code: they find no part of a name. */
export function findsAirport(place: TrafficlineEntity, text: string): boolean {
  if (isClosed(place)) return false;
  const texts = textsOf(place, ['Code', 'Name', 'Nickname', 'CityName', 'Pinyin']);
  if (text === closedAirport) return texts.some((each) => each.includes('北京'));
  if (/^[a-z]{3}$/.test(text)) return texts.includes(text);
  return texts.some((each) => each.includes(text));
}

/** A single letter finds all places under it, too. */
export const findsCity = (place: TrafficlineEntity, text: string): boolean =>
  place.FirstLetter?.toLowerCase() === text ||
  textsOf(place, ['Name', 'Nickname', 'CityName', 'Pinyin']).some((each) => each.includes(text));

export const findsHotelCity = (place: TrafficlineEntity, text: string): boolean =>
  textsOf(place, ['Name', 'Nickname', 'Pinyin', 'Initial', 'FirstLetter', 'CityName']).some(
    (each) => each.includes(text),
  );

/** How a hotel city is called in a search: with the city that it belongs to. */
export function hotelCityName(
  { Name, CityName, Pinyin = '', EnglishName = '' }: TrafficlineEntity,
  isEnglish: boolean,
): string {
  const isPart = !!CityName && CityName !== Name;
  if (!isEnglish) return isPart ? `${Name},${CityName}` : Name;
  if (!CityName) return EnglishName;
  return isPart ? `${Pinyin},${EnglishName}` : Pinyin;
}

/** The places in the order of the list. */
export function sortedPlaces(
  places: readonly TrafficlineEntity[],
  order: PlaceList['order'],
): TrafficlineEntity[] {
  if (order === 'given') return [...places];
  const sign = order === 'up' ? 1 : -1;
  const sorted = [...places].sort((a, b) => sign * ((a.Sequence ?? 0) - (b.Sequence ?? 0)));
  return [...sorted.filter(({ IsHot }) => IsHot), ...sorted.filter(({ IsHot }) => !IsHot)];
}

/** The hot places that can be chosen. */
export const hotPlaces = (places: readonly TrafficlineEntity[]): TrafficlineEntity[] =>
  places.filter((place) => place.IsHot && !isClosed(place));

/** The places under their initials, in the order in which these first occur. */
export function byInitial(places: readonly TrafficlineEntity[]): [string, TrafficlineEntity[]][] {
  const groups = new Map<string, TrafficlineEntity[]>();
  for (const place of places) {
    const text = place.Initial || place.Pinyin || getFirstLetter(place.Name);
    const initial = text.charAt(0).toUpperCase();
    groups.set(initial, [...(groups.get(initial) ?? []), place]);
  }
  return [...groups];
}

/** Shared with the flight status. */
const airportHistory = new PickHistory<TrafficlineEntity>(
  'historyDomesticAirports',
  20,
  'Id',
  'stay',
);

export const flightCities: PlaceList = {
  product: 'tmcFlight',
  history: airportHistory,
  order: 'up',
  pageSize: 30,
  fromCode: 'select_from_city',
  placeholder: '城市名称/拼音/三字码',
  emptyText: '暂无数据',
  loadingText: '正在搜索...',
  refreshText: '正在刷新数据',
  leaveDelay: 0,
  suggestion: { typed: closedAirport, name: '北京', search: 'BJS' },
  finds: findsAirport,
  name: ({ Nickname, EnglishName }, isEnglish) => (isEnglish && EnglishName) || Nickname,
  notes: ({ Pinyin, Code }) => [Pinyin, Code],
};

/** All airports of individual users, under their initials. */
export const publicFlightCities: PlaceList = {
  ...flightCities,
  product: 'publicFlight',
  order: 'given',
  pageSize: Infinity,
  name: ({ Name }) => Name,
  notes: ({ CityName }) => [CityName],
};

const cityList = {
  placeholder: '中文/拼音/首字母/城市',
  emptyText: '没有符合条件的数据',
  loadingText: '正在加载...',
  pageSize: 30,
  hasFocus: true,
  emptiesBox: true,
  leaveDelay: 200,
  finds: findsCity,
  name: ({ Name }: TrafficlineEntity) => Name,
};

export const hotelHistoryKey = 'history_hotel_cities';

export const publicHotelCities: PlaceList = {
  ...cityList,
  product: 'publicHotel',
  history: new PickHistory<TrafficlineEntity>(hotelHistoryKey, 20, 'Code', 'twice'),
  order: 'down',
  notes: ({ Pinyin }) => [Pinyin],
};

export const tmcStations: PlaceList = {
  ...cityList,
  product: 'tmcTrain',
  history: new PickHistory<TrafficlineEntity>('cache_key_stations', 20, 'Code', 'stay'),
  order: 'up',
  fromCode: 'from_station',
  mayHideHotIcon: true,
  notes: ({ CityName, Pinyin }) => [CityName, Pinyin],
};

export const publicStations: PlaceList = {
  ...tmcStations,
  product: 'publicTrain',
  mayHideHotIcon: false,
};
