import type { OrderStatusType, OrderTravelPayType } from './enums';
import type { AccountEntity } from './people';

/** Amounts come as numbers or as text. */
type Amount = number | string;

/** What every part of an order carries. */
export interface OrderPart {
  Id?: string;
  /** Joins the part to its lines in `OrderItems`. */
  Key?: string;
  /** JSON text. */
  Variables?: string;
  /** `Variables`, read. */
  VariablesObj?: Record<string, unknown>;
}

/** One money line of an order. */
export interface OrderItemEntity extends OrderPart {
  Tag?: string;
  Name?: string;
  Amount?: Amount;
}

export interface OrderPassengerEntity extends OrderPart {
  Name?: string;
  HideCredentialsNumber?: string;
  CredentialsNumber?: string;
  CredentialsType?: number;
  CredentialsTypeName?: string;
  Mobile?: string;
  Email?: string;
}

export interface OrderLinkmanEntity extends OrderPart {
  Name?: string;
  Mobile?: string;
  Email?: string;
}

/** A ticket, stay or ride of an order. */
export interface OrderTicket extends OrderPart {
  Status?: number;
  StatusName?: string;
  Passenger?: OrderPassengerEntity;
}

export interface OrderNumberEntity extends OrderPart {
  Tag?: string;
  Name?: string;
  Number?: string;
}

export interface OrderEntity extends OrderPart {
  Account?: AccountEntity;
  /** "Flight", "Train", "Hotel" … */
  Type?: string;
  Status?: OrderStatusType | string;
  StatusName?: string;
  TotalAmount?: Amount;
  PayAmount?: Amount;
  RefundAmount?: Amount;
  Integral?: Amount;
  InsertTime?: string;
  InsertDateTime?: string;
  SignTime?: string;
  TravelPayType?: OrderTravelPayType;
  CurrencyCode?: string;
  OrderItems?: OrderItemEntity[];
  OrderNumbers?: OrderNumberEntity[];
  OrderPassengers?: OrderPassengerEntity[];
  OrderLinkmans?: OrderLinkmanEntity[];
  OrderTravels?: OrderPart[];
  OrderFlightTickets?: OrderTicket[];
  OrderTrainTickets?: OrderTicket[];
  OrderHotels?: OrderTicket[];
  OrderCars?: OrderTicket[];
  OrderRentalCars?: OrderTicket[];
  OrderInsurances?: OrderTicket[];
  OrderProducts?: OrderPart[];
  Expresses?: OrderPart[];
  Coupon?: OrderPart;
}
