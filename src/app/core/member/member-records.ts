import type { AccountEntity, CredentialsEntity } from '~/core/records/people';

/** The personal data of the logged-in account. */
export interface MemberEntity {
  Id?: string;
  Name?: string;
  RealName?: string;
  Nickname?: string;
  HeadUrl?: string;
  Mobile?: string;
  Gender?: string;
  Birthday?: string;
  Province?: string;
  City?: string;
  County?: string;
  Address?: string;
  Remark?: string;
  Account?: AccountEntity;
}

export interface CountryChoice {
  Code?: string;
  Name?: string;
}

/** Somebody an individual user often books for ("常旅客"), with one identity document. */
export interface FrequentPassengerEntity extends CredentialsEntity {
  CredentialsTypeName?: string;
  SurnameGivenname?: string;
  CountryCode?: string;
  IssueCountryCode?: string;
  showCountry?: CountryChoice;
  showIssueCountry?: CountryChoice;
  PassengerType?: number;
  Variables?: { Tag?: string; BankName?: string; Organization?: string };
}

/** A delivery address. Ids arrive as text or number. */
export interface AddressEntity {
  Id?: string | number;
  Recipient?: string;
  Mobile?: string;
  Country?: string;
  Province?: string;
  City?: string;
  County?: string;
  Address?: string;
  Postcode?: string;
  IsDefault?: boolean;
}

export interface DistrictEntity {
  Id: string | number;
  Name: string;
}

export interface CouponEntity {
  Id: string;
  Name: string;
  /** Face value in yuan. */
  Amount: number | string;
  /** The least order amount, when there is one. */
  ProductAmount?: number | string;
  BeginDate?: string;
  EndDate?: string;
  /** Chosen in a list; never sent. */
  isChecked?: boolean;
}

export type CouponStatus = 'UnUsed' | 'IsUsed' | 'OutDated';

export interface CredentialsChange {
  action: 'add' | 'modify' | 'remove';
}
