import type { Amount } from '~/core/helper/money';
import type { CabinFlags } from '~/core/records/enums';
import type { TransferChange } from '~/flight/rules/transfer-change';

/** Kinds of fares as bit flags. */
export enum FlightFareType {
  Pub = 1,
  Net = 2,
  Agreement = 4,
  Official = 8,
  Policy = 16,
  Ndc = 32,
}

/** A day's flights between two places. */
export interface FlightListResult {
  FlightViews?: FlightView[];
  Result?: FlightResult;
}

/** All flights flown that day, the legs of transfers among them, with what the server needs back. */
export interface FlightResult {
  [field: string]: unknown;
  FlightSegments?: FlightSegment[];
  FlightFares?: FlightFare[];
  FlightRoutes?: FlightRoute[];
}

/** A flight as offered: direct, with a stop, or with a change of planes. */
export interface FlightView {
  Segment?: FlightSegment;
  /** The key by which the flight's fares are asked for. */
  Data?: string;
  /** The lowest fare. */
  Price?: Amount;
  Tax?: Amount;
  /** The booking source. */
  BookType?: number | string;
}

/** A way from departure to arrival, by the ids of the segments flown. */
export interface FlightRoute {
  Id: string;
  FlightSegmentIds?: string[];
}

export interface FlightTransfer {
  CityName?: string;
  Duration?: string;
  FlightNumber?: string;
}

export interface FlightDynamic {
  FlightNumber?: string;
  TakeoffOntimeRate?: number | string;
  AverageDelay?: number | string;
}

/** One flight. What the client adds starts with a small letter, save for a few names of old. */
export interface FlightSegment {
  Id?: string;
  Number: string;
  FlightNumber?: string;
  /** The flight that is really flown. */
  CodeShareFlightNumber?: string;
  Carrier?: string;
  CarrierName?: string;
  Airline?: string;
  AirlineName?: string;
  /** The airline's logo. */
  AirlineSrc?: string;
  FromAirport: string;
  ToAirport: string;
  FromAirportName?: string;
  ToAirportName?: string;
  FromCityName?: string;
  ToCityName?: string;
  FromTerminal?: string;
  ToTerminal?: string;
  /** YYYY-MM-DDTHH:mm:ss, local */
  TakeoffTime: string;
  ArrivalTime: string;
  Duration?: number | string;
  PlaneType?: string;
  PlaneTypeDescribe?: string;
  PlaneAge?: number | string;
  Meal?: number | string;
  IsStop?: boolean;
  StopCity?: string | { CityName?: string };
  StopCities?: { CityName?: string; StayTime?: string }[];
  IsTransfer?: boolean;
  Transfer?: FlightTransfer;
  /** The company has an agreement with the airline. */
  IsAgreement?: boolean;
  /** The fares on sale, once loaded. */
  Cabins?: FlightFare[];
  FlightDynamics?: FlightDynamic[];
  /** The key by which the fares are asked for. */
  Data?: string;
  CabinCode?: string;

  /** Milliseconds since 1970. */
  TakeoffTimeStamp?: number;
  ArrivalTimeStamp?: number;
  /** HH:mm */
  TakeoffShortTime?: string;
  ArrivalShortTime?: string;
  /** "+1天" when it lands a day later; else empty. */
  AddOneDayTip?: string;
  /** Takes off too soon: within 45 minutes, or before the outbound has landed. */
  isAlertAboutTime?: boolean;
  /** `Duration` as text. */
  FlyTimeName?: string;
  /** Below 0 during a ticket change: the fares are not known yet. */
  LowestFare?: Amount;
  Tax?: Amount;
  /** What the lowest fare costs without the agreement. */
  BasicPrice?: Amount;
  LowestCabinFareType?: FlightFareType;
  CodeShareNumber?: string;
  /** No flight of the list costs less. */
  isLowestPrice?: boolean;
  isCabinsLoaded?: boolean;
  /** Notices about the ticket: title and content. */
  FlightRule?: FlightRule;
  /** The legs of the journey. */
  transferSegments?: FlightSegment[];
  FlightDynamicPlaneType?: string;
  takeoffOntimeRate?: number | string;
  averageDelay?: number | string;
  /** What changes before this leg. */
  showRemind?: TransferChange;

  /** The list that holds the flight. */
  flightListResult?: FlightListResult;
  /** All flights of that list, the same list object for each. */
  totalSegments?: FlightSegment[];
  detailResult?: FlightDetailResult;
  /** The detail as it came, read-only: it goes back as proof of the fares shown. */
  detailResultForVerify?: FlightDetailResult;
}

export type FlightRule = Record<string, unknown>;

/** A flight's legs and fares. */
export interface FlightDetailResult {
  FlightSegments?: FlightSegment[];
  FlightFares?: FlightFare[];
  FlightRule?: FlightRule;
}

/** Further data of a fare; the server sends it as JSON text or as record. */
export interface FareVariables {
  [name: string]: unknown;
  Baggage?: string;
  Change?: string;
  Refund?: string;
  FlightNumber?: string;
}

/** One fare of one cabin. */
export interface FlightFare {
  Id: string;
  /** Names the fare in bookings. */
  Key?: string;
  Code?: string;
  /** The booking class when a ticket is changed. */
  BookCode?: string;
  /** Flight number to booking class, for fares over several segments. */
  CabinCodes?: Record<string, string>;
  Type?: CabinFlags;
  TypeName?: string;
  FareType?: FlightFareType;
  Discount?: number;
  SalesPrice?: Amount;
  TicketPrice?: Amount;
  Tax?: Amount;
  /** Seats left. */
  Count?: number | string;
  /** The flight or flights that it covers. */
  FlightNumber?: string;
  FlightRouteIds?: string[];
  Variables?: string | FareVariables | null;
  VariablesObj?: FareVariables;
  /** The rules for changes and refunds. */
  Explain?: string;
  IsAgreement?: boolean;
  FlightFareRules?: FlightFareRule[];
  FlightFareBasics?: FlightFareBasic[];
  FlightPolicy?: { OrderTravelPayNames?: string; OrderTravelPays?: string };
  LowerSegment?: LowerSegment;
  /** Broken policy rules by key; only in the request that starts a booking. */
  Rules?: Record<string, string>;
  /** The insurances chosen with it. */
  InsuranceProducts?: object[];
}

/** The base of a fare on one or more segments. */
export interface FlightFareBasic {
  CabinType?: CabinFlags;
  CabinTypeName?: string;
  /** Shown in place of `CabinTypeName`. */
  CabinTypeAttach?: string;
  CabinCode?: string;
  FareBasic?: string;
  Discount?: number;
  FlightTaxs?: FlightTax[];
  FlightSegmentIds?: string[];
  flightAndTaxFeesInfos?: FlightFees[];
}

/** What a segment costs, for display. */
export interface FlightFees {
  flightSegment: FlightSegment;
  flightTaxs: FlightTax[];
  /** The fare, or the fee for the change. */
  exchangeFee: number;
  /** The taxes. */
  upgradeFee: number;
  totalExchangeFee: number;
}

export interface FlightTax {
  Name?: string;
  /** "tax" for a tax; "exchangeFee" for the client's own line about a change. */
  Tag?: string;
  Tax?: Amount;
}

export interface FlightFareRule {
  Tag?: string;
  Name?: string;
  Description?: string;
  Variables?: string | Record<string, unknown>;
  /** `Variables`, read, with its entries as a list for display. */
  VariablesObj?: Record<string, unknown> & { Details: { name: string; value: unknown }[] };
}

/** A cheaper flight that the policy recommends. */
export interface LowerSegment {
  Number?: string;
  TakeoffTime?: string;
  LowestFare?: Amount;
  LowestCabinCode?: string;
  /** How many minutes before and after the chosen flight it was looked for; "0-0:00" for none. */
  LowerSegmentFlightLowerFare?: string;
  Cabins?: FlightFare[];
}

/** What a traveller's policy says of a fare; also a row of the cabin screens. */
export interface FlightPolicy {
  /** The fare's. */
  Id: string;
  FlightNo?: string;
  CabinCode?: string;
  Cabin?: FlightFare;
  Discount?: number;
  IsAllowBook?: boolean;
  /** The rules that the fare breaks. */
  Rules?: string[];
  Descriptions?: string[];
  LowerSegment?: LowerSegment;
  OrderTravelPayNames?: string;
  OrderTravelPays?: string;
  /** No policy, within policy, out of policy, forbidden. */
  color?: 'secondary' | 'success' | 'warning' | 'danger';
}

export interface PassengerFlightPolicies {
  /** The traveller's account id. */
  PassengerKey: string;
  FlightPolicies: FlightPolicy[];
}
