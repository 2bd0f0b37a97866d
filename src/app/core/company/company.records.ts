import type { ApprovalType } from '~/core/records/enums';
import type { OrderTravelPayType } from '~/core/records/order-enums';
import type { AccountEntity, StaffEntity } from '~/core/records/people';

/** A customer company of the travel management company, with its booking rules. */
export interface TmcEntity {
  Id?: string;
  Name?: string;
  Code?: string;
  /** The account that administers the company. */
  Account?: AccountEntity;
  GroupCompany?: { Id?: string; Name?: string };
  Hotline?: string;
  Telephone?: string;
  IsShowServiceFee?: boolean;
  IsNeedIllegalReason?: boolean;
  IsAllowCustomReason?: boolean;
  AllowAddingNonTmcUser?: boolean;
  FlightApprovalType?: ApprovalType;
  HotelApprovalType?: ApprovalType;
  TrainApprovalType?: ApprovalType;
  InternationalHotelApprovalType?: ApprovalType;
  FlightPayType?: OrderTravelPayType;
  HotelPayType?: OrderTravelPayType;
  TrainPayType?: OrderTravelPayType;
  InternationalHotelPayType?: OrderTravelPayType;
  /** Names of the allowed travel types. */
  FlightOrderType?: string;
  /** Names of the allowed pay types. */
  HotelOrderPayType?: string;
  /** "1": rooms may be booked at the traveller's own cost. */
  HotelSelfPayAmount?: string;
  MandatoryBuyInsurance?: boolean;
  TrainMandatoryBuyInsurance?: boolean;
  TrainExchangeOnlineFee?: number | string;
  TrainIsForbidAutoIssue?: boolean;
  TrainIsBindNumber?: boolean;
  OutNumberNameArray?: string[];
  OutNumberRequiryNameArray?: string[];
  /** Where travel forms come from. */
  GetTravelUrl?: string;
  CheckTravelUrl?: string;
  /** JSON text, or already an object. */
  Variables?: string | TmcVariables;
  /** `Variables`, read. */
  VariablesObj?: TmcVariables;
}

export interface TmcVariables {
  [name: string]: unknown;
  GetTravelUrl?: string;
  CheckPolicyUrl?: string;
}

/** The travel management company that serves the user's company. */
export interface AgentEntity {
  LogoUrl?: string;
  HotelLogoUrl?: string;
  LogoFullFileName?: string;
  HotelLogoFullFileName?: string;
  /** Flight status is offered. */
  HasFlightDynamic?: boolean;
  HasShop?: boolean;
}

/** The products that the company may book. */
export interface RegionTypes {
  HasFlight?: boolean;
  HasInternationalFlight?: boolean;
  HasHotel?: boolean;
  HasInternationalHotel?: boolean;
  HasTrain?: boolean;
  HasCar?: boolean;
  HasRentalCar?: boolean;
  HasGP?: boolean;
}

export interface WorkbenchItem {
  Name: string;
  ImageUrl?: string;
  /** The icon itself, so that it shows without a network. */
  ImageBase64?: string;
  Url?: { url?: string; tag?: string };
}

/** A titled part of a home screen's menu. */
export interface WorkbenchGroup {
  Name: string;
  Value: WorkbenchItem[];
}

/** The company that an agent works for. */
export interface SelectedCompany {
  Id?: string;
  Name?: string;
  Code?: string;
}

export interface Banner {
  ImageUrl?: string;
  Url?: string | { path?: string };
  Name?: string;
}

export interface Notice {
  Id: string;
  Title: string;
  Description?: string;
  /** HTML. */
  Detail?: string;
  FullFileName?: string;
  Url?: string;
}

/** What a picker offers: a text to show and the value behind it. */
export interface SelectItem {
  Text: string;
  Value: string;
}

export interface OrganizationEntity {
  Id: string;
  Code?: string;
  Name: string;
  ParentId?: string;
  Parent?: OrganizationEntity;
}

export interface RecommendHotelQuery {
  CityCode: string;
  PageIndex: number;
  PageSize: number;
  SearchDate: string;
}

export interface RecommendedHotels {
  HotelDefaultImg?: string;
  HotelDayPrices?: {
    Id: string;
    HotelName?: string;
    HotelFileName?: string;
    HotelCategory?: string;
    HotelAddress?: string;
    Price?: number | string;
  }[];
}

/** An organisation that one account belongs to. */
export interface HrEntity {
  /** The HR id. */
  Number: string;
  Name: string;
  /** The one of the current ticket. */
  IsIdentity?: boolean;
}

/** Sent with the staff record when something has been confirmed. */
export type ConfirmedInfo = Pick<StaffEntity, 'IsModifyPassword'> & {
  IsModifyCredentials?: boolean;
};

interface Chosen {
  Id?: string;
  Name?: string;
}

/** An application to join a company's staff list. */
export interface HrInvitation {
  hrId?: string;
  roleIds?: string;
  roleNames?: string;
  policy?: Chosen;
  organization?: Chosen;
  costCenter?: Chosen;
  country?: { Id?: string; Code?: string };
  name?: string;
  /** The staff number. */
  number?: string;
  gender?: string;
  birthday?: string;
}

/** An application that waits for an answer. */
export interface InvitationEntity {
  Id: string;
  Name?: string;
  /** The staff number. */
  Number?: string;
  OrganizationName?: string;
  Status?: string | number;
  StatusName?: string;
}
