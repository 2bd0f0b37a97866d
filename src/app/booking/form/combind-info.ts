import type { InsuranceProduct } from '~/core/company/book-reply';
import type { OrderTravelType } from '~/core/records/order-enums';
import type { Approver, CodedName, CredentialsEntity, StaffEntity } from '~/core/records/people';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { TravellerEntry } from '~/booking/traveller-entry';
import type { HotelExtras } from './card-guarantee';
import type { AddContactEntity, NotifyLanguage } from './contacts';

/**
 * What the form knows of one traveller and what is booked for him: a row of the form. Rows are never
 * changed, only replaced; `CorporateBookingForm` does so.
 */
export interface CombindInfo<
  Entry extends TravellerEntry = TravellerEntry,
> extends Partial<HotelExtras> {
  readonly id: string;
  /** The booking service's own entry. */
  readonly modal: Entry;

  /** The document that goes with the order, and those to choose from. */
  readonly vmCredential?: CredentialsEntity;
  readonly credentials: readonly CredentialsEntity[];
  /** All documents of the traveller have been loaded. */
  readonly credentialsRequested?: boolean;
  /** The user has none that this journey asks for, and may add one. */
  readonly isCanEditCrendentails?: boolean;

  /** The traveller as the company knows him; missing for those that it does not employ. */
  readonly credentialStaff?: StaffEntity;
  readonly credentialStaffMobiles: readonly { mobile: string; checked: boolean }[];
  readonly credentialStaffEmails: readonly { email: string; checked: boolean }[];
  readonly credentialStaffOtherMobile?: string;
  readonly credentialStaffOtherEmail?: string;

  /** Who approves, level by level. */
  readonly credentialStaffApprovers: readonly ApproverGroup[];
  readonly isShowApproveNode?: boolean;
  /** The booker names the approver himself. */
  readonly isAllowSelectApprove?: boolean;
  /** The approver that he named; one for all rows of an account, as are the next two. */
  readonly appovalStaff?: Approver;
  readonly isSkipApprove: boolean;
  readonly notifyLanguage: NotifyLanguage;

  /** Typed texts count only while their switch is on. */
  readonly organization: CodedName;
  readonly isOtherOrganization: boolean;
  readonly otherOrganizationName?: string;
  readonly costCenter: CostCenter;
  readonly isOtherCostCenter: boolean;
  readonly otherCostCenterCode?: string;
  readonly otherCostCenterName?: string;
  readonly illegalReason?: string;
  readonly isOtherIllegalReason: boolean;
  readonly otherIllegalReason?: string;

  readonly expenseType?: string;
  readonly travelType: OrderTravelType;
  /** The company's own numbers; flights and trains have one list for all rows of an account. */
  readonly tmcOutNumberInfos: readonly TmcOutNumberInfo[];
  readonly insuranceProducts: readonly { insuranceResult: InsuranceProduct; disabled: boolean }[];
  readonly selectedInsuranceProductId?: string;
  /** Contacts of this traveller alone, where the product asks for them so. */
  readonly addContacts: readonly AddContactEntity[];

  /** The row that shows what all rows of its account have in common. */
  readonly isShowGroupedInfo: boolean;
  /** What the travel company charges: for the row, or for all rows of the account on its last one. */
  readonly serviceFee?: number;

  /** Which parts are open. */
  readonly isShowInsurance?: boolean;
  readonly isShowCredentialDetail?: boolean;
  readonly isShowTravelDetail?: boolean;
  readonly showFriendlyReminder?: boolean;
}

export interface CostCenter {
  readonly code?: string;
  readonly name?: string;
}

/** The approvers of one level. */
export interface ApproverGroup {
  readonly Tag?: string;
  /** 1: all of them have to agree; else one of them is enough. */
  readonly Type?: string;
  readonly approvers: readonly Approver[];
}

/** A number that the company wants with every booking, such as the travel form's or a project's. */
export interface TmcOutNumberInfo {
  readonly label: string;
  /** Names the value in the order. */
  readonly key: string;
  readonly value?: string;
  readonly required: boolean;
  /** The number of a travel form. */
  readonly isTravelNumber: boolean;
  /** Travel forms can be asked for. */
  readonly isLoadNumber: boolean;
  /** Settled by the travel form that the booking belongs to. */
  readonly isDisabled: boolean;
  /** Whose travel forms are asked for. */
  readonly staffNumber?: string;
  readonly staffOutNumber?: string;
  /** Suggestions. */
  readonly labelDataList: readonly string[];
  /** The travel forms on offer. */
  readonly travelUrlInfos: readonly TravelUrlInfo[];
  /** Why there are no travel forms, or that one is to be chosen. */
  readonly loadTravelUrlErrorMsg?: string;
}

/** A number was chosen. */
export interface OutNumberChoice {
  readonly tmcOutNumberInfo: TmcOutNumberInfo;
  /** The whole list, with the new value. */
  readonly tmcOutNumberInfos: readonly TmcOutNumberInfo[];
  readonly travelUrlInfo: TravelUrlInfo;
}

/** What the department field tells. */
export type OrganizationChange = Pick<
  CombindInfo,
  'organization' | 'isOtherOrganization' | 'otherOrganizationName'
>;

/** What the cost centre field tells. */
export type CostCenterChange = Pick<
  CombindInfo,
  'costCenter' | 'isOtherCostCenter' | 'otherCostCenterCode' | 'otherCostCenterName'
>;

/** What the field for the reason of a booking out of policy tells. */
export type IllegalReasonChange = Pick<
  CombindInfo,
  'illegalReason' | 'isOtherIllegalReason' | 'otherIllegalReason'
>;
