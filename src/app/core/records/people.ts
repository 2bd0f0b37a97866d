import type { CredentialsType, StaffBookType } from './enums';

/** The numbers of the user's roles. */
export interface IdentityNumbers {
  /** Agent of a travel management company. */
  AgentId?: string;
  /** Customer company of a travel management company. */
  TmcId?: string;
  /** Staff of a company. */
  HrId?: string;
  /** Workbench user. */
  BpmId?: string;
  /** Shop customer. */
  MmsClientId?: string;
  TravelNumber?: string;
  TmcCompanyId?: string;
}

/** Who is logged in; an `Id` of "0" or none means nobody. */
export interface IdentityEntity {
  Id?: string | null;
  Ticket?: string | null;
  Name?: string;
  /** Logs this device in without a password. */
  Token?: string;
  WebTicket?: string;
  Numbers?: IdentityNumbers;
}

export interface AccountEntity {
  Id?: string;
  Name?: string;
  Mobile?: string;
  Email?: string;
  RealName?: string;
}

/** One identity document. */
export interface CredentialsEntity {
  Id?: string;
  Account?: AccountEntity;
  AccountId?: string;
  Name?: string;
  Surname?: string;
  Givenname?: string;
  Number?: string;
  HideNumber?: string;
  HideCredentialsNumber?: string;
  Type?: CredentialsType;
  /** The same as `Type` on the records of some lists. */
  CredentialsType?: CredentialsType;
  TypeName?: string;
  Gender?: 'M' | 'F';
  Birthday?: string;
  ExpirationDate?: string;
  /** Valid without end. */
  isLongPeriodOfTime?: boolean;
  Country?: string;
  IssueCountry?: string;
  Mobile?: string;
  OrgName?: string;
  IsQlv?: boolean;
  /** Typed while booking, and saved nowhere. */
  isAdd?: boolean;
  /** The user says that it is not the colleague's on whose row it was typed. */
  isGuest?: boolean;
  /**
   * Set where it is no document of the account that it is booked under; "FrequentPassenger" is somebody
   * who travelled with the staff member.
   */
  variables?: string;
  /** Whose document it is, on those of the booker's own company. */
  Staff?: StaffEntity;
}

/** What a traveller may book, with the texts that explain it. */
export interface StaffPolicy {
  Id?: string;
  Name?: string;
  FlightDescription?: string;
  HotelDescription?: string;
  TrainDescription?: string;
  InternationalFlightDescription?: string;
  InternationalHotelDescription?: string;
  FlightIllegalTip?: string;
  HotelIllegalTip?: string;
  FlightLegalTip?: string;
  FlightForceInsuranceId?: string;
  TrainForceInsuranceId?: string;
}

export interface Approver {
  Tag?: string;
  Type?: string;
  Name?: string;
  AccountId?: string;
  Account?: AccountEntity;
  Email?: string;
  Number?: string;
}

/** A department or a cost centre. */
export interface CodedName {
  Code?: string;
  Name?: string;
}

/** A staff member as traveller. */
export interface StaffEntity {
  Id?: string;
  /** His key on a travel form. */
  id?: string;
  AccountId?: string;
  Account?: AccountEntity;
  Name?: string;
  Nickname?: string;
  Number?: string;
  StaffNumber?: string;
  StaffOutNumber?: string;
  OutNumber?: string;
  HideNumber?: string;
  HideCredentialsNumber?: string;
  Mobile?: string;
  Email?: string;
  BookType?: StaffBookType;
  BookTypeName?: string;
  Policy?: StaffPolicy;
  Organization?: CodedName;
  OrganizationCode?: string;
  OrganizationName?: string;
  CostCenter?: CodedName;
  CostCenterCode?: string;
  CostCenterName?: string;
  Approvers?: Approver[];
  Password?: string;
  IsModifyPassword?: boolean;
  IsConfirmInfo?: boolean;
  isNotWhiteList?: boolean;
  /** Known from earlier orders. */
  OrderPassengerId?: string;
  travelFormId?: string;
  travelNumber?: string;
}
