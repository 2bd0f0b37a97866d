import type {
  HotelPaymentType,
  OrderHotelType,
  OrderStatusType,
  OrderTravelPayType,
} from './order-enums';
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
  PassengerTypeName?: string;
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
  InsertTime?: string;
  /** Often only its `Id`: the rest stands among the order's passengers. */
  Passenger?: OrderPassengerEntity;
}

export interface OrderFlightTripEntity extends OrderPart {
  Status?: number;
  FlightNumber?: string;
  Carrier?: string;
  CodeShareNumber?: string;
  PlaneType?: string;
  CabinType?: string;
  CabinCode?: string;
  IsStop?: boolean;
  StopCities?: string;
  FlyTime?: string;
  TakeoffTime?: string;
  TakeoffDate?: string;
  /** "HH:mm" */
  TakeoffShortTime?: string;
  ArrivalTime?: string;
  FromCityName?: string;
  /** Its code. */
  FromAirport?: string;
  FromAirportName?: string;
  FromTerminal?: string;
  ToCityName?: string;
  ToAirport?: string;
  ToAirportName?: string;
  ToTerminal?: string;
  OrderFlightTicket?: Pick<OrderTicket, 'Id' | 'Passenger'>;
}

export interface OrderFlightTicketEntity extends OrderTicket {
  TicketType?: number;
  FullTicketNo?: string;
  /** The rules for refunds and changes, as HTML. */
  Explain?: string;
  OrderFlightTrips?: OrderFlightTripEntity[];
}

export interface OrderTrainTripEntity extends OrderPart {
  TrainNo?: string;
  TrainCode?: string;
  FromStationName?: string;
  FromStationCode?: string;
  ToStationName?: string;
  ToStationCode?: string;
  StartTime?: string;
  ArrivalTime?: string;
}

export interface OrderTrainTicketEntity extends OrderTicket {
  TicketNo?: string;
  SeatType?: number;
  SeatTypeName?: string;
  TicketPrice?: Amount;
  Detail?: string;
  Explain?: string;
  OrderTrainTrips?: OrderTrainTripEntity[];
}

export interface OrderHotelEntity extends OrderTicket {
  Type?: OrderHotelType;
  HotelName?: string;
  HotelContact?: string;
  RoomName?: string;
  BeginDate?: string;
  EndDate?: string;
  CheckinTime?: string;
  CheckoutTime?: string;
  PaymentType?: HotelPaymentType;
  ConfirmNumber?: string;
  HotelAddress?: string;
  /** How many come with the room. */
  Breakfast?: number;
  RuleDescription?: string;
  /** The adults who stay there; how their names are divided differs by the kind of order. */
  CustomerName?: string;
  ChildrenName?: string;
  HotelInvoice?: string;
  TotalSalesAmount?: Amount;
}

export interface OrderCarEntity extends OrderTicket {
  ActualFromAddress?: string;
  ActualToAddress?: string;
  FromTime?: string;
  ArriveTime?: string;
  PersonPayAmount?: Amount;
}

export interface OrderRentalCarEntity extends OrderTicket {
  VehicleName?: string;
  TicketNo?: string;
  VehicleSeat?: string;
  TakeStore?: string;
  BackStore?: string;
  TakeTime?: string;
  BackTime?: string;
}

export interface OrderInsuranceEntity extends OrderTicket {
  /** The `Key` of the ticket that it covers. */
  TravelKey?: string;
  /** The `Key` of the trip that it covers. */
  AdditionKey?: string;
  Name?: string;
  PolicyNo?: string;
  Number?: string;
  Count?: number;
  Premium?: Amount;
  InsuredAmount?: Amount;
  Detail?: string;
  BookTime?: string;
  EffectiveDate?: string;
  ExpireDate?: string;
  TravelPayType?: OrderTravelPayType;
}

/** What a journey costs whom, joined to its ticket by `Key`. */
export interface OrderTravelEntity extends OrderPart {
  CostCenterCode?: string;
  CostCenterName?: string;
  OrganizationCode?: string;
  OrganizationName?: string;
  IllegalPolicy?: string;
  IllegalReason?: string;
  ExpenseType?: string;
}

export interface OrderPayEntity extends OrderPart {
  Status?: number;
  Amount?: Amount;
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
  /** Who booked, and in which kind of app. */
  Channel?: string;
  Status?: OrderStatusType | string;
  StatusName?: string;
  TotalAmount?: Amount;
  /** What the rides cost, without fees. */
  TotalCostAmount?: Amount;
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
  OrderTravels?: OrderTravelEntity[];
  OrderFlightTickets?: OrderFlightTicketEntity[];
  OrderTrainTickets?: OrderTrainTicketEntity[];
  OrderHotels?: OrderHotelEntity[];
  OrderCars?: OrderCarEntity[];
  OrderRentalCars?: OrderRentalCarEntity[];
  OrderInsurances?: OrderInsuranceEntity[];
  OrderPays?: OrderPayEntity[];
  /** What an order for another service holds. */
  OrderDetails?: (OrderPart & { Name?: string; Content?: string })[];
  OrderProducts?: (OrderPart & { Name?: string })[];
  Expresses?: OrderPart[];
  Coupon?: OrderPart;
}
