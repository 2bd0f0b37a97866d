import { inject, Injectable } from '@angular/core';
import { getFirstLetter } from '~/core/helper/first-letter';
import { shake } from '~/core/helper/shake';
import { MemberService } from '~/core/member/member.service';
import { AppService } from '~/core/shell/app.service';
import { Company } from './company';
import { CompanyHome } from './company-home';
import { CompanyLists } from './company-lists';
import { OrderMessages } from './order-messages';
import { OrderPay } from './order-pay';
import { filterNotices, filterWorkbench } from './personal-content';
import { Places } from './places';
import { StaffDocuments } from './staff-documents';
import { showTimeoutPop } from './timeout-tip';
import {
  clearTravelFormNumberFromQueryParamers,
  getTravelFormNumberFromQueryParamers,
} from './travel-form-number';
import { getBkPassengerInfo } from './travel-form-travellers';
import { TravelForms } from './travel-forms';

/**
 * All that company users need around a booking, under the one name that the screens know. Each group
 * of members is at home, and described, in a file of its own.
 */
@Injectable({ providedIn: 'root' })
export class TmcService {
  private readonly company = inject(Company);
  private readonly home = inject(CompanyHome);
  private readonly pay = inject(OrderPay);
  private readonly places = inject(Places);
  private readonly messages = inject(OrderMessages);
  private readonly lists = inject(CompanyLists);
  private readonly documents = inject(StaffDocuments);
  private readonly travelForms = inject(TravelForms);
  private readonly memberService = inject(MemberService);
  private readonly appService = inject(AppService);

  readonly getTmc = this.company.getTmc;
  readonly getTmcVariablesValue = this.company.getTmcVariablesValue;
  readonly getAgent = this.company.getAgent;
  readonly reloadLogos = this.company.reloadLogos;
  readonly getGetRegionType = this.company.getGetRegionType;
  readonly hasBookRight = this.company.hasBookRight;
  readonly checkHasHotelBookRight = this.company.checkHasHotelBookRight;
  readonly isShowApprove = this.company.isShowApprove;
  readonly setSelectedCompanySource = this.company.setSelectedCompanySource;
  readonly getSelectedCompanySource = this.company.getSelectedCompanySource;
  readonly checkShouldAndHasSelectTmc = this.company.checkShouldAndHasSelectTmc;
  /** Every company's notices go out in Chinese, in English or not at all, as the booker chooses. */
  readonly isShowNotifyLanguage = true;

  readonly workbenchesUpdatedSource = this.home.workbenchesUpdatedSource;
  readonly getWorkbenches = this.home.getWorkbenches;
  readonly getFilteredWorkbench = filterWorkbench;
  readonly getBanners = this.home.getBanners;
  readonly getAgentNotices = this.home.getAgentNotices;
  readonly getFilteredNotices = filterNotices;
  readonly getNoticeDetail = this.home.getNoticeDetail;
  readonly getTripList = this.home.getTripList;
  readonly getIntegral = this.home.getIntegral;
  readonly getAccountWaitingTasks = this.home.getAccountWaitingTasks;
  readonly getRecommendHotel = this.home.getRecommendHotel;

  readonly checkPay = this.pay.checkPay;

  readonly getCountries = this.places.getCountries;
  readonly getCountriesAsync = this.places.getCountriesAsync;
  readonly getDomesticAirports = this.places.getDomesticAirports;
  readonly getInternationalAirports = this.places.getInternationalAirports;
  readonly getAllLocalAirports = this.places.getAllLocalAirports;
  readonly getStationsAsync = this.places.getStationsAsync;
  readonly getCachedTrafficLinesAsync = this.places.getCachedTrafficLinesAsync;
  readonly cacheTrafficLinesAsync = this.places.cacheTrafficLinesAsync;
  readonly getFirstLetter = getFirstLetter;

  readonly getEmailTemplateSelectItemList = this.messages.getEmailTemplateSelectItemList;
  readonly getMobileTemplateSelecItemtList = this.messages.getMobileTemplateSelecItemtList;
  readonly getFlightMessage = this.messages.getFlightMessage;
  readonly GetFlightEmail = this.messages.GetFlightEmail;
  readonly sendSms = this.messages.sendSms;
  readonly sendEmail = this.messages.sendEmail;

  readonly getOrganizations = this.lists.getOrganizations;
  readonly getCostCenter = this.lists.getCostCenter;
  readonly searchLinkman = this.lists.searchLinkman;
  readonly searchApprovals = this.lists.searchApprovals;
  readonly checkIfHasCostCenter = this.lists.checkIfHasCostCenter;
  readonly checkIfHasOrganizations = this.lists.checkIfHasOrganizations;

  readonly getStaffCredentials = this.documents.getStaffCredentials;
  readonly getPassengerCredentials = this.documents.getPassengerCredentials;
  readonly getPassengerCredentialsNoEm = this.documents.getPassengerCredentialsNoEm;

  readonly hasGetTravelUrl = this.company.hasGetTravelUrl;
  readonly getStaffTravelNumber = this.travelForms.getStaffTravelNumber;
  readonly getStaffsTravelNumbers = this.travelForms.getStaffsTravelNumbers;
  readonly isSearchHasTravelFormId = this.travelForms.isSearchHasTravelFormId;
  readonly checkIfShouldAddTravelNumberPassenger =
    this.travelForms.checkIfShouldAddTravelNumberPassenger;
  readonly selectAndAddTravelForm = this.travelForms.selectAndAddTravelForm;
  readonly checkAndProcessSearchHasTravelFormId =
    this.travelForms.checkAndProcessSearchHasTravelFormId;
  readonly checkAndInitPassengerCredential = this.travelForms.checkAndInitPassengerCredential;
  readonly getBkPassengerInfo = getBkPassengerInfo;
  readonly getTravelFormNumberFromQueryParamers = getTravelFormNumberFromQueryParamers;
  readonly clearTravelFormNumberFromQueryParamers = clearTravelFormNumberFromQueryParamers;

  readonly generateAnimation = shake;
  readonly showTimeoutPop = showTimeoutPop;

  /** The user acts for customers of the travel management company. */
  get isAgent(): boolean {
    return this.company.isAgent();
  }

  /** Whether the question for a travel form may still come. */
  get isShowTravelWin(): boolean {
    return this.travelForms.isShowTravelWin;
  }

  set isShowTravelWin(isShown: boolean) {
    this.travelForms.isShowTravelWin = isShown;
  }

  /** The company's record, for its contact numbers. */
  getTmcData() {
    return this.company.getTmc();
  }

  /** The order channel: who books, and in which kind of app. */
  getChannel(): Promise<string> {
    return this.appService.getChannel();
  }

  getMemberDetail(force = false, isShowLoading = false) {
    return this.memberService.getMember(force, isShowLoading);
  }
}
