import type { OrderProduct } from '~/core/orders/product-tabs';
import type { TaskStatusType } from '~/core/records/enums';
import type { OrderEntity, OrderPart, OrderPassengerEntity } from '~/core/records/orders';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TripEntity } from '~/core/records/trip';

/** One decision of an approver. */
export interface OrderHistoryEntity extends OrderPart {
  Account?: { RealName?: string };
  Status?: TaskStatusType;
  StatusName?: string;
  InsertTime?: string;
  UpdateTime?: string;
  /** Until when he may decide; empty without a deadline. */
  ExpiredTime?: string;
}

export interface OrderDetailEntity {
  Order?: OrderEntity;
  OrderPassengers?: OrderPassengerEntity[];
  Histories?: OrderHistoryEntity[];
  /** Text, such as "因公". */
  TravelType?: string;
  /** Text, such as "公付"; the number stands on the order. */
  TravelPayType?: string;
}

/** A choice of the search form. */
export interface TicketStatusChoice {
  Value: string;
  Text: string;
}

/** Where the next page of trips begins. */
export interface TripCursors {
  LastFlightId?: string | null;
  LastHotelId?: string | null;
  LastTrainId?: string | null;
  LastTime?: string | null;
}

/** The search form of the order lists. */
export interface OrderSearchCondition extends TripCursors {
  /** From 0. */
  pageIndex?: number;
  /** "YYYY-MM-DD", like `toDate`. */
  fromDate?: string;
  toDate?: string;
  vmFromDate?: string;
  vmToDate?: string;
  orderNumber?: string;
  orderStatus?: string;
  passengerName?: string;
  fromCityName?: string;
  toCityName?: string;
  fromCity?: Partial<TrafficlineEntity>;
  toCity?: Partial<TrafficlineEntity>;
  orderFlightTicketStatusTypes?: TicketStatusChoice[];
  orderFlightTicketStatusType?: string;
}

/** What order and trip lists are asked for; the form's own fields go along. */
export interface OrderQueryEntity extends OrderSearchCondition {
  Type?: OrderProduct;
  PageIndex?: number;
  PageSize?: number;
  StartDate?: string;
  EndDate?: string;
  Id?: string;
  Status?: string;
  Passenger?: string;
  Orders?: { OrderPassengers: { Name: string }[] }[];
  FromCityName?: string;
  ToCityName?: string;
  OrderTrips?: { FromName?: string; ToName?: string }[];
}

export interface OrderListReply {
  Orders?: OrderEntity[];
  /** All that match. */
  DataCount?: number;
  OrderFlightTicketStatusTypes?: TicketStatusChoice[];
}

export interface TripListReply extends TripCursors {
  Trips?: TripEntity[];
  DataCount?: number;
}

export interface TravelsReply extends TripListReply {
  /** Of every trip that has none of its own. */
  InsuranceResult?: unknown;
}

export interface OrderTaskQuery {
  PageIndex: number;
  PageSize: number;
  /** 1: waiting for the user, 2: handled. */
  Type?: 1 | 2;
}

/** An approval that somebody waits for. */
export interface OrderTaskEntity extends OrderPart {
  /** "TravelForm" for a travel form. */
  Tag?: string;
  /** What became of it: "Pass", "Refuse", "Close" or "Overdue". */
  StatusPicName?: string;
  /** The page's title stands between "【" and "】". */
  Name?: string;
  Status?: TaskStatusType;
  StatusName?: string;
  IsOverdue?: boolean;
  InsertTime?: string;
  ExpiredTime?: string;
  /** Where the task is handled. */
  HandleUrl?: string;
}
