import type { Amount } from '~/core/helper/money';
import type { PayWayItem } from '~/core/pay/pay-way';
import type { OrderEntity } from '~/core/records/orders';
import type { TrafficlineEntity } from '~/core/records/places';
import type { FlightExchangeInfo } from '~/core/records/flights';

/** Cancels an order, or one ticket of it. */
export interface AbolishRequest {
  OrderId: string;
  /** Empty for the whole order. */
  TicketId?: string;
  Tag?: 'flight' | 'train' | 'hotel';
  Channel?: string;
}

export interface AbolishHotelRequest {
  OrderId: string;
  orderHotelId: string;
  Channel?: string;
}

export interface RefundFlightRequest {
  orderId: string;
  ticketId: string;
  IsVoluntary: boolean;
  /** The proof of an involuntary refund: its name, and its content as a data address or Base64. */
  FileName?: string;
  FileValue?: string;
  Channel?: string;
}

export interface ExchangeTripRequest {
  OrderId: string;
  TicketId: string;
  ExchangeDate?: string;
}

/** What the server knows of a flight ticket that is to be changed. */
export interface ExchangeTrip {
  order?: OrderEntity;
  trip?: FlightExchangeInfo['trip'];
  credentails?: { CredentialsNumber?: string; HideCredentialsNumber?: string }[];
  TravelFormId?: string;
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
}

export interface RefundInfo {
  RefundFee?: Amount;
  CanAutoRefund?: boolean;
  IsOffline?: boolean;
}

/** One notice of an order to a customer's own system. */
export interface RepushItem {
  OrderId: string;
  LinkmanId?: string;
  LinkmanName?: string;
  LinkmanMobile?: string;
  PassengerId?: string;
}

export interface RepushLinkman {
  Name?: string;
  Account?: { Id?: string; Mobile?: string };
}

/** An insurance for a trip; the product travels as JSON text. */
export interface BookInsurance {
  key?: string;
  travelkey?: string;
  OrderId: string;
  Product: string;
  PassagerId?: string;
}

/** The insurance is an order of its own. */
export interface BookedInsurance {
  Key?: string;
  TradeNo?: string;
}

export interface TotalPayAmount {
  TotalPayAmount?: Amount;
  /** The minutes left to pay. */
  PayHoldTime?: number;
}

export interface OrderPayment {
  orderId: string;
  /** The part of the order to pay; empty for all of it. */
  key?: string;
  /** The user pays later. */
  giveup?: boolean;
  /** Further ways; offered with `isAppendPayways`. */
  payways?: PayWayItem[];
  /** False: only the ways on offer, not the host's own. */
  isAppendPayways?: boolean;
}
