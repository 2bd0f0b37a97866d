import type { Amount } from '~/core/helper/money';
import type { TravellerBookInfo } from '~/core/records/book-info';
import type { TripType } from '~/core/records/enums';
import type { HotelEntity, RoomEntity, RoomPlanEntity } from '~/core/records/hotels';

/** A hotel with the price of a night of the searched stay: a row of the lists. */
export interface HotelDayPrice {
  AvgPrice?: string | number;
  Hotel?: HotelEntity;
}

/** One page of a hotel list. */
export interface HotelListReply {
  HotelDayPrices?: HotelDayPrice[];
  /** The same under another name, which wins. */
  HotelSearchResultDtoList?: HotelDayPrice[];
  DataCount?: number;
  HotelDefaultImg?: string;
  RoomDefaultImg?: string;
}

/** What the search for a keyword finds. */
export interface HotelTextItem {
  Text: string;
  /** The hotel's id, when it is one. */
  Value?: string;
  IsHotel?: boolean;
  IsAddress?: boolean;
  Lat?: string | number;
  Lng?: string | number;
}

/** The room that a traveller has chosen. */
export interface HotelBookInfo {
  id?: string;
  tripType?: TripType;
  hotelEntity: HotelEntity;
  hotelRoom: RoomEntity;
  /** A copy of his own: its rules are those that he breaks. */
  roomPlan: RoomPlanEntity;
}

export type HotelEntry = TravellerBookInfo<HotelBookInfo>;

/** A room plan that is to be booked, with where it belongs. */
export interface RoomChoice {
  hotel: HotelEntity;
  room: RoomEntity;
  roomPlan: RoomPlanEntity;
}

export interface HotelPicture {
  url: string;
  imageUrl?: string;
}

/** What the screen about one room shows. */
export interface ShownRoom {
  hotel?: HotelEntity;
  room?: RoomEntity;
  roomImages?: string[];
}

/** What the booking form of individual users is filled with. */
export interface PublicHotelReply {
  /** By the id that the guest was asked for with. */
  RoomPlans?: {
    PassengerClientId?: string;
    /** The card's guarantee is due for an arrival between them. */
    GuaranteeStartTime?: string;
    GuaranteeEndTime?: string;
  }[];
  Linkman?: { Name?: string; Mobile?: string };
  ServiceFee?: Amount;
  /** What the user's points take off the price. */
  IntegralDeduct?: Amount;
  TmcServices?: { Id: string; Name: string }[];
}
