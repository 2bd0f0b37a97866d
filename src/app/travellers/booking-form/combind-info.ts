import type { InsuranceProduct } from '~/core/company/book-reply';
import type { OrderTravelType } from '~/core/records/enums';
import type { Approver, CodedName, CredentialsEntity, StaffEntity } from '~/core/records/people';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';

/** One of the company's own numbers that a booking carries, such as a project's. */
export interface TmcOutNumberInfo {
  label: string;
  /** Under which the value is sent. */
  key: string;
  value?: string;
  required?: boolean;
  isLoadNumber?: boolean;
  isLoadingNumber?: boolean;
  staffNumber?: string;
  staffOutNumber?: string;
  /** It takes the number of a travel form. */
  isTravelNumber?: boolean;
  canSelect?: boolean;
  isDisabled?: boolean;
  labelDataList?: string[];
  travelUrlInfos?: TravelUrlInfo[];
  placeholder?: string;
  loadTravelUrlErrorMsg?: string;
}

/** One level of an approval. */
export interface ApproverGroup {
  Tag?: string;
  Type?: string;
  approvers: Approver[];
}

/** One traveller's block of a corporate flight booking. */
export interface CombindInfo {
  id: string;
  modal: PassengerBookInfo;
  vmCredential?: CredentialsEntity;
  credentials: CredentialsEntity[];
  credentialStaff?: StaffEntity;
  credentialStaffMobiles: { checked: boolean; mobile: string }[];
  credentialStaffOtherMobile?: string;
  credentialStaffEmails: { checked: boolean; email: string }[];
  credentialStaffOtherEmail?: string;
  credentialStaffApprovers?: ApproverGroup[];
  appovalStaff?: Approver;
  isSkipApprove?: boolean;
  isShowApproveNode?: boolean;
  isAllowSelectApprove?: boolean;
  notifyLanguage?: string;
  organization?: CodedName;
  otherOrganizationName?: string;
  costCenter?: { code?: string; name?: string };
  otherCostCenterCode?: string;
  otherCostCenterName?: string;
  illegalReason?: string;
  otherIllegalReason?: string;
  expenseType?: string;
  travelType?: OrderTravelType;
  insuranceProducts: { insuranceResult: InsuranceProduct; disabled?: boolean }[];
  selectedInsuranceProductId?: string;
  tmcOutNumberInfos: TmcOutNumberInfo[];
  isShowGroupedInfo?: boolean;
  isShowCredentialDetail?: boolean;
  isShowTravelDetail?: boolean;
  showFriendlyReminder?: boolean;
}
