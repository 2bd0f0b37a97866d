import { getAddDaysDate } from '~/core/helper/dates';
import type { TrafficlineEntity } from '~/core/records/places';

/** The kinds of hotel that companies tell apart. */
export enum EnumHotelType {
  /** Under an agreement with the company. */
  Tmc = 'Tmc',
  Normal = 'Normal',
  /** At a special price of the travel company. */
  Agent = 'Agent',
}

/** Where the device was located. */
export interface HotelPosition {
  Lat: string | number;
  Lng: string | number;
  /** The street address; empty when only the city was wanted. */
  Text: string;
}

/** What a keyword screen chose. */
export interface HotelKeyword {
  Text: string;
  /** The id of a hotel, when it is one. */
  Value?: string;
  /** Those of a place. */
  Lat?: string | number;
  Lng?: string | number;
}

/** What hotels are looked for. */
export interface SearchHotelModel {
  destinationCity?: TrafficlineEntity;
  /** "YYYY-MM-DD", like `checkOutDate`. */
  checkInDate: string;
  checkOutDate: string;
  /** Empty: any. */
  hotelType: EnumHotelType | '';
  /** What `hotelType` is called in requests; the service sets it. */
  tag?: string;
  myPosition?: HotelPosition | null;
  searchText?: HotelKeyword | null;
}

/** One night, from today. */
export const newSearchHotelModel = (
  destinationCity: TrafficlineEntity,
  hotelType: SearchHotelModel['hotelType'],
): SearchHotelModel => ({
  destinationCity,
  hotelType,
  checkInDate: getAddDaysDate(0),
  checkOutDate: getAddDaysDate(1),
});
