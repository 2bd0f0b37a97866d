import type { RoomEntity, RoomPlanEntity } from './hotels';
import type { OrderTravelPayType, OrderTravelType } from './order-enums';
import type { CredentialsEntity, StaffPolicy } from './people';
import type { TrainEntity } from './trains';

/** A reason for booking out of policy. */
export interface IllegalReasonEntity {
  Name: string;
}

/** The request behind a flight, hotel or train booking. */
export interface BookDto {
  /** Where the order comes from: "客户android", "代理H5" … */
  Channel?: string;
  /** The chosen agent's `Id`. */
  AgentId?: string;
  TmcId?: string;
  TravelFormId?: string;
  /** The ticket being changed. */
  TicketId?: string;
  IsFromOffline?: boolean;
  IsForbidAutoIssue?: boolean;
  IsOfficialBooked?: boolean;
  /** Who pays the order. */
  TravelPayType?: OrderTravelPayType | 0;
  SelfPayAmount?: number;
  /** The railway account that the tickets are booked through; `Number` is its password. */
  AccountNumber?: { Name?: string; Number?: string; IsIdentity?: boolean } | null;
  Linkmans?: { Name?: string; Mobile?: string; Email?: string; MessageLang?: string }[];
  Passengers?: PassengerDto[];
}

/** One traveller of a booking, with what is booked for him. */
export interface PassengerDto {
  /** The id of the traveller's book info; the reply names him by it. */
  ClientId?: string;
  Credentials?: CredentialsEntity;
  Policy?: StaffPolicy;
  travelFormId?: string;
  travelNumber?: string;

  FlightSegments?: object[];
  FlightCabin?: object;
  RoomPlan?: RoomPlanEntity;
  Room?: RoomEntity;
  RoomCount?: number;
  OrderHotelType?: number;
  CheckinTime?: string;
  Train?: TrainEntity;
  TicketNum?: string;

  InsuranceProducts?: object[];
  Mobile?: string;
  Email?: string;
  MessageLang?: string;
  /** Numbers of the traveller's company, such as a project's, by name. */
  OutNumbers?: Record<string, string>;
  CostCenterCode?: string;
  CostCenterName?: string;
  OrganizationCode?: string;
  OrganizationName?: string;
  TravelType?: OrderTravelType;
  /** 0: as the whole order. */
  TravelPayType?: OrderTravelPayType | 0;
  ExpenseType?: string;
  IllegalPolicy?: string;
  IllegalReason?: string;
  ApprovalId?: string;
  IsSkipApprove?: boolean;
  CardName?: string;
  CardNumber?: string;
  OrderCard?: object;
  CustomerName?: string;
  CustomerCredentials?: string;
  CustomerCredentialsType?: string;

  /** Guests of international hotels. */
  Name?: string;
  Surname?: string;
  Givenname?: string;
  ChildrenName?: string;
  Gender?: 'M' | 'F';
  Country?: string;
  IssueCountry?: string;
  Number?: string;
  Type?: number;
}
