import { Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, Observable } from 'rxjs';
import type { ResponseEntity } from '~/core/api/response-entity';
import type { Amount } from '~/core/helper/money';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import type { CountryEntity, TrafficlineEntity } from '~/core/records/places';
import type {
  TravelFormEntity,
  TravelFormPassenger,
  TravelUrlInfo,
} from '~/core/records/travel-form';
import type { TripEntity } from '~/core/records/trip';
import type { PayWayItem } from '~/orders/pay/pay.service';
import type {
  AgentEntity,
  Banner,
  Notice,
  OrganizationEntity,
  RecommendedHotels,
  RecommendHotelQuery,
  RegionTypes,
  SelectedCompany,
  SelectItem,
  TmcEntity,
  WorkbenchGroup,
} from './company.records';

/** What `hasBookRight` is asked for. */
export type BookRight =
  | 'international-flight'
  | 'international-hotel'
  | 'hotel'
  | 'train'
  | 'flight'
  | 'useCar'
  | 'rentalCar'
  | 'flightGp'
  | 'bulletin';

export interface PayOrderOptions {
  giveup?: boolean;
  totalAmount: Amount;
  payTimeMinute: number | string;
  payways: PayWayItem[];
  isAppendPayways?: boolean;
  tradeNo: string;
  key?: string;
}

export interface TravelNumberRequest {
  staffNumber: string | null;
  staffOutNumber: string | null;
  name: string | null;
  AccountId?: string;
  outNumberName?: string;
}

export type TravelType = 'Flight' | 'Hotel' | 'Train' | null;

/** The travel forms of one staff member, or why there are none. */
export interface TravelNumberAnswer {
  Data: TravelUrlInfo[] | null;
  Message?: string;
}

export type TravelFormTag = 'flight' | 'hotel' | 'train';

export interface TravelFormResult {
  tag: TravelFormTag;
  /** Searches need a travel form. */
  hasSearchTravelFormId?: boolean;
  /** What the user chose; missing when he left. */
  result?: TravelUrlInfo[];
}

/** A traveller made of a travel form: the start of a product's book info. */
export interface TravelFormBookInfo {
  id: string;
  passenger: StaffEntity;
  credential: CredentialsEntity;
}

const later = () => Promise.reject(new Error('尚未提供'));

/** The company that the user travels for. */
@Injectable({ providedIn: 'root' })
export class TmcService {
  readonly workbenchesUpdatedSource = new BehaviorSubject<WorkbenchGroup[] | null>(null);
  /** Whether the travel-form question may still be asked. */
  isShowTravelWin = true;
  readonly isAgent: boolean = false;
  readonly isShowNotifyLanguage: boolean = false;

  readonly getTmc: (force?: boolean) => Promise<TmcEntity> = later;
  readonly getTmcData: () => Promise<TmcEntity> = later;
  readonly getTmcVariablesValue: (key: string) => Promise<unknown> = later;
  readonly getAgent: (force?: boolean, tmcId?: string) => Promise<AgentEntity | undefined> = later;
  readonly reloadLogos: (tmcId?: string) => Promise<void> = later;
  readonly getGetRegionType: (force?: boolean) => Promise<RegionTypes | undefined> = later;
  readonly hasBookRight: (kind: BookRight | '') => Promise<boolean> = later;
  readonly checkHasHotelBookRight: () => Promise<boolean> = later;
  readonly getChannel: () => Promise<string> = later;
  readonly isShowApprove: (product: 'Flight' | 'Hotel' | 'Train', hasRules: boolean) => boolean =
    () => false;
  readonly checkIfHasCostCenter: () => Promise<boolean> = later;
  readonly checkIfHasOrganizations: () => Promise<boolean> = later;
  readonly setSelectedCompanySource: (company: SelectedCompany | null) => void = () => undefined;
  readonly getSelectedCompanySource: () => Observable<SelectedCompany | null> = () => EMPTY;
  readonly checkShouldAndHasSelectTmc: () => boolean = () => false;

  readonly getWorkbenches: (force?: boolean) => Promise<WorkbenchGroup[] | null> = later;
  readonly getFilteredWorkbench: (groups: WorkbenchGroup[]) => WorkbenchGroup[] = (groups) =>
    groups;
  readonly getBanners: () => Promise<Banner[]> = later;
  readonly getAgentNotices: (pageIndex: number) => Promise<Notice[]> = later;
  readonly getFilteredNotices: (notices: Notice[]) => Notice[] = (notices) => notices;
  readonly getNoticeDetail: (id: string) => Promise<Notice> = later;
  readonly getTripList: () => Promise<{ Trips: TripEntity[] }> = later;
  readonly getIntegral: (query: { Tag: string; PageSize: number }) => Promise<unknown[]> = later;
  readonly getAccountWaitingTasks: () => Promise<{ DataCount: number }> = later;
  readonly getMemberDetail: (
    force?: boolean,
    isShowLoading?: boolean,
  ) => Promise<{ HeadUrl?: string; RealName?: string; Mobile?: string }> = later;
  readonly getRecommendHotel: (query: RecommendHotelQuery) => Promise<RecommendedHotels | null> =
    later;

  readonly payOrder: (options: PayOrderOptions) => Promise<boolean> = later;
  readonly wechatPay: (orderId: string, key?: string, method?: string) => Promise<boolean> = later;
  readonly aliPay: (orderId: string, key?: string, method?: string) => Promise<boolean> = later;
  /** Whether the order can be paid now; a failure counts as no. */
  readonly checkPay: (orderId: string, isShowLoading?: boolean) => Promise<boolean> = later;

  readonly getCountries: (force?: boolean) => Promise<readonly CountryEntity[]> = later;
  readonly getCountriesAsync: () => Promise<readonly CountryEntity[]> = later;
  readonly getDomesticAirports: (force?: boolean) => Promise<readonly TrafficlineEntity[]> = later;
  readonly getInternationalAirports: (force?: boolean) => Promise<readonly TrafficlineEntity[]> =
    later;
  readonly getAllLocalAirports: (force?: boolean) => Promise<readonly TrafficlineEntity[]> = later;
  readonly getStationsAsync: (force?: boolean) => Promise<readonly TrafficlineEntity[]> = later;

  readonly getEmailTemplateSelectItemList: () => Promise<SelectItem[]> = later;
  readonly getMobileTemplateSelecItemtList: () => Promise<SelectItem[]> = later;
  readonly getFlightMessage: (
    type: string,
    ticketId: string,
    language: string,
  ) => Promise<{ Body: string; ToMobiles: string[] }> = later;
  readonly GetFlightEmail: (
    type: string,
    ticketId: string,
    language: string,
  ) => Promise<{ Subject: string; Body: string; ToEmails: string[] }> = later;
  readonly sendSms: (mobiles: string[], text: string, orderId: string) => Promise<unknown> = later;
  readonly sendEmail: (
    addresses: string[],
    subject: string,
    text: string,
    orderId: string,
  ) => Promise<unknown> = later;

  readonly getOrganizations: () => Promise<OrganizationEntity[]> = later;
  readonly getCostCenter: (keyword: string) => Promise<SelectItem[]> = later;
  readonly searchLinkman: (keyword: string) => Promise<SelectItem[]> = later;
  readonly searchApprovals: (
    keyword: string,
    pageIndex: number,
    pageSize: number,
  ) => Observable<ResponseEntity<SelectItem[]>> = () => EMPTY;

  readonly getStaffCredentials: (
    accountId: string,
    force?: boolean,
  ) => Promise<CredentialsEntity[]> = later;
  readonly getPassengerCredentials: (
    accountIds: string[],
    force?: boolean,
  ) => Promise<Record<string, CredentialsEntity[]>> = later;
  readonly getPassengerCredentialsNoEm: (
    ids: string[],
  ) => Promise<Record<string, CredentialsEntity[]>> = later;
  readonly getStaffsTravelNumbers: (
    requests: TravelNumberRequest[],
    travelType: TravelType,
    isShowLoading?: boolean,
  ) => Promise<Record<string, TravelNumberAnswer>> = later;
  readonly hasGetTravelUrl: () => boolean = () => false;
  readonly getTravelFormNumberFromQueryParamers: () => string | undefined = () => undefined;
  readonly clearTravelFormNumberFromQueryParamers: () => void = () => undefined;
  readonly isSearchHasTravelFormId: () => Promise<boolean> = later;
  readonly checkIfShouldAddTravelNumberPassenger: (
    bookInfos: { passenger?: StaffEntity }[],
  ) => Promise<boolean> = later;
  readonly selectAndAddTravelForm: (
    tag: TravelFormTag,
    mapping?: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ) => Promise<TravelFormResult> = later;
  readonly checkAndProcessSearchHasTravelFormId: (
    tag: TravelFormTag,
    forms: TravelUrlInfo[],
  ) => Promise<TravelFormResult> = later;
  readonly getBkPassengerInfo: (
    form: TravelFormEntity | undefined,
    traveller: TravelFormPassenger | undefined,
  ) => TravelFormBookInfo | null = () => null;

  /** Shakes a field whose input is wrong. */
  readonly generateAnimation: (element: HTMLElement) => void = () => undefined;
  /** The notice that the shown data has timed out: the caller presents it. */
  readonly showTimeoutPop: () => Promise<HTMLIonPopoverElement> = later;
}
