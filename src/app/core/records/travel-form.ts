import type { CredentialsType } from './enums';

/** What makes a traveller book within an approved business trip. */
export interface TravelFormEntity {
  TravelFormId?: string;
  TravelNumber?: string;
}

/** A traveller of a travel form. */
export interface TravelFormPassenger {
  id?: string;
  AccountId?: string;
  /** May carry the staff number in front: "XL0217-李雨桐". */
  Name?: string;
  Number?: string;
  HideNumber?: string;
  Type?: CredentialsType;
  TypeName?: string;
  Gender?: 'M' | 'F';
  Surname?: string;
  Givenname?: string;
  CredentialsSurname?: string;
  CredentialsGivenname?: string;
  Birthday?: string;
  Country?: string;
  IssueCountry?: string;
  ExpirationDate?: string;
  /** The staff number once split off the name, with its "-". */
  jobNumber?: string;
  isSelected?: boolean;
  disabled?: boolean;
}

/** A route of a travel form, read from its `Trips`. */
export interface TravelFormTrip {
  fromCityName?: string;
  toCityName?: string;
  startDate?: string;
  endDate?: string;
  from?: { Code?: string };
  to?: { Code?: string };
}

/** An approved application for a business trip. */
export interface TravelUrlInfo extends TravelFormEntity {
  /** Taken as the value in preference to `TravelNumber`. */
  key?: string;
  /** Routes with dates; the last may name who applied. */
  Trips?: string[];
  trips?: TravelFormTrip[];
  Passengers?: TravelFormPassenger[];
  /** The travellers as one text. */
  Partner?: string;
  DingTalkTravels?: {
    StartTime?: string;
    EndTime?: string;
    Departure?: string;
    Arrival?: string;
    Vehicle?: string;
    SingleOrReturn?: string;
  }[];
  Extensions?: { Tag?: string; Content?: string; Number?: string }[];
  CostCenterCode?: string;
  CostCenterName?: string;
  OrganizationCode?: string;
  OrganizationName?: string;
  StartDate?: string;
  EndDate?: string;
  isSelected?: boolean;
  checked?: boolean;
}
