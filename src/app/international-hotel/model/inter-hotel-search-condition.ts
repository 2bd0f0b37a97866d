import { getAddDaysDate } from '~/core/helper/dates';
import type { HotelKeyword } from '~/hotel/model/search-hotel-model';
import type { CountryEntity, TrafficlineEntity } from '~/core/records/places';

export type InterHotelCountry = Required<Pick<CountryEntity, 'Code' | 'Name'>> & {
  EnglishName?: string;
  PinYin?: string;
};

/** A city abroad; those of the city screens name their country in either way. */
export interface InterHotelCity extends TrafficlineEntity {
  CountryName?: string;
  Country?: Partial<InterHotelCountry> & { Id?: string; CountryName?: string };
}

/** A city that the search for destinations finds. */
export interface FoundCity {
  Id?: string;
  /** The city's code. */
  Value: string;
  Text: string;
  CountryId?: string;
  CountryName?: string;
  CountryEnName?: string;
  CountryCode?: string;
}

/** What hotels abroad are looked for. */
export interface InterHotelSearchCondition {
  /** "YYYY-MM-DD", like `checkOutDate`. */
  checkInDate: string;
  checkOutDate: string;
  /** In each room. */
  adultCount: number;
  /** In years; 0 is under one. */
  children: { age: number }[];
  hotelType: 'normal' | 'agreement';
  /** The guests' nationality. */
  country: InterHotelCountry;
  destinationCity: InterHotelCity;
  /** A typed keyword, or a hotel by its id. */
  searchText?: HotelKeyword | null;
}

const orlando: InterHotelCity = {
  Code: 'US15760001',
  CityCode: 'US1576',
  Name: '奥兰多',
  CityName: '奥兰多',
  Nickname: '奥兰多',
  EnglishName: 'Orlando',
  Pinyin: 'aolanduo',
  Initial: 'ALD',
  CountryCode: 'US',
  CountryName: '美国(Usa)',
  DestinationAreaType: 7,
  IsHot: false,
  Tag: 'InternationalHotel',
  Country: { Code: 'US', Name: '美国', EnglishName: 'Usa' },
};

/** One night from today, for two. */
export const newInterHotelSearch = (): InterHotelSearchCondition => ({
  checkInDate: getAddDaysDate(0),
  checkOutDate: getAddDaysDate(1),
  adultCount: 2,
  children: [],
  hotelType: 'normal',
  country: { Code: 'CN', Name: '中国', EnglishName: 'China' },
  destinationCity: orlando,
});
