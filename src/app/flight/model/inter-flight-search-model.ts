import type { TravellerBookInfo } from '~/core/records/book-info';
import type { TrafficlineEntity } from '~/core/records/places';

export enum FlightVoyageType {
  OneWay = 1,
  GoBack = 2,
  MultiCity = 3,
}

export enum InterFlightCabinType {
  ECONOMY = 11,
  PREMIUM_ECONOMY = 12,
  FIRST = 13,
  BUSINESS = 14,
  PREMIUM_BUSINESS = 15,
  PREMIUM_FIRST = 16,
}

export interface InterFlightCabin {
  label: string;
  value: InterFlightCabinType;
}

/** A chosen international route. */
export interface InterFlightBookInfo {
  flightRoute?: object;
}

/** One leg of an international journey. */
export interface InterFlightTrip {
  id: string;
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  /** YYYY-MM-DD */
  date: string;
  /** A city of this leg is being chosen. */
  isSelectInfo?: boolean;
  bookInfo?: InterFlightBookInfo;
}

export interface InterFlightSearchModel {
  voyageType: FlightVoyageType;
  /** In travel order; the return leg of two mirrors the first. */
  trips: InterFlightTrip[];
  /** Only `value` counts: the search screens leave `label` as it was. */
  cabin: InterFlightCabin;
  cabins: InterFlightCabin[];
}

/** One traveller of an international booking. */
export type InterFlightPassengerBookInfo = TravellerBookInfo<InterFlightBookInfo>;
