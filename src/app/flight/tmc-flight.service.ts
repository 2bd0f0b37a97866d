import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { BookReply, completeBookReply, InitializeBookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { LogService } from '~/core/log/log.service';
import type { BookDto } from '~/core/records/booking';
import { getStyle } from '~/core/start/style';
import { initializeRequest } from '~/booking/company/initialize-request';
import { logMissingOrder } from '~/booking/company/missing-order';
import { chooseTravelForm, mayAddTravellers, tripOfForms } from '~/booking/travel-forms';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { CompanyFlightList } from './booking/company-flight-list';
import type { Ticket } from './booking/flight-calls';
import { FlightVerdicts, verdictKey } from './booking/flight-verdicts';
import type {
  FlightDetailResult,
  FlightFare,
  FlightListResult,
  FlightPolicy,
  FlightSegment,
  PassengerFlightPolicies,
} from './model/flight-records';
import type {
  FlightBookInfo,
  LowerSegmentInfo,
  PassengerBookInfo,
} from './model/passenger-book-info';
import { bookRequest } from './rules/booking-request';
import { detailFromList } from './rules/flight-detail';
import { isOfClass, priceByFares } from './rules/ticket-change';
import { numberOf } from './rules/flight-fares';
import {
  judged,
  lowerFlightOf,
  rowOf,
  rowsByPolicy,
  rowWithoutPolicy,
  verdictsOfExchange,
} from './rules/flight-verdicts';

/** The domestic flight booking of company users, one at a time, from the search to the order. */
@Injectable({ providedIn: 'root' })
export class TmcFlightService extends CompanyFlightList {
  private readonly verdicts = inject(FlightVerdicts);
  private readonly log = inject(LogService);
  private readonly isCanAddPassenger = new BehaviorSubject(false);
  private readonly isShowReselectDelAction = new BehaviorSubject(true);

  /** Travellers may be added. */
  readonly isCanAddPassengers$: Observable<boolean> = this.isCanAddPassenger;
  /** Chosen flights may be chosen again and removed. */
  readonly isShowReselectDelAction$: Observable<boolean> = this.isShowReselectDelAction;

  readonly getPassengerCredentials = this.tmcService.getPassengerCredentials;
  readonly getDomesticAirports = this.tmcService.getDomesticAirports;

  get isAgent(): boolean {
    return this.tmcService.isAgent;
  }

  // Travellers

  replacePassengerBookInfo({ id }: PassengerBookInfo, fresh: PassengerBookInfo): void {
    this.travellers.set(this.getBookInfos().map((one) => (one.id === id ? fresh : one)));
  }

  setIsCanAddPassengerSource(isCanAdd: boolean): void {
    this.isCanAddPassenger.next(isCanAdd);
  }

  setIsShowReselectDelActionSource(isShown: boolean): void {
    this.isShowReselectDelAction.next(isShown);
  }

  async checkIfCanPassenger(): Promise<boolean> {
    if (this.isAgent) return true;
    if (await this.hrService.isSelfBookType()) return false;
    return mayAddTravellers(this.getBookInfos());
  }

  /** Lets the user choose a travel form, if his company wants one; `ok`: the search may go on. */
  selectAndAddTravelForm(
    filter?: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ): Promise<{ ok: boolean }> {
    const choice = this.tmcService.selectAndAddTravelForm('flight', filter);
    return chooseTravelForm(this.travellers, choice, async (forms) => {
      const trip = tripOfForms(forms, await this.getAllLocalAirports());
      if (!trip) return;
      const codes = { FromCode: undefined, ToCode: undefined }; // not those of the former route
      this.setSearchFlightModelSource({ ...this.getSearchFlightModel(), ...codes, ...trip });
    });
  }

  // Fares and policies

  /** What the policies say of the flight's fares; empty when it has none. */
  async initFlightSegmentCabinsPolicy(segment: FlightSegment): Promise<PassengerFlightPolicies[]> {
    this.policyFlights = [];
    const { flightListResult: list } = segment;
    const changing = this.getBookInfos().find(({ exchangeInfo }) => exchangeInfo?.ticket?.Id);
    if (list && changing) {
      const key = changing.passenger.AccountId ?? '';
      this.policyFlights = verdictsOfExchange(list, key, changing.exchangeInfo!);
    } else if (list?.FlightViews?.length) {
      const passengers = this.getBookInfos().map(({ passenger }) => passenger);
      this.policyFlights = await this.verdicts.load(segment, passengers);
    }
    return this.policyFlights;
  }

  /** The rows of the cabin screen, coloured by the traveller's policy when it is the one that filters. */
  filterPassengerPolicyCabins({
    data,
    flightSegment,
  }: {
    data?: PassengerBookInfo | null;
    flightSegment?: FlightSegment | null;
  }): FlightPolicy[] {
    if (!flightSegment?.Cabins) return [];
    if (data?.isFilterPolicy) {
      const own = this.verdictsOf(data);
      if (own) return rowsByPolicy(own, flightSegment);
    } else if (this.getBookInfos().some(({ isFilterPolicy }) => isFilterPolicy)) {
      this.travellers.set(this.getBookInfos().map((one) => ({ ...one, isFilterPolicy: false })));
    }
    return flightSegment.Cabins.map(rowWithoutPolicy);
  }

  /** The traveller's choice of a fare; without `flightPolicy` when no policy is known for him. */
  getPolicyCabinBookInfo(
    bookInfo: PassengerBookInfo,
    fare: FlightFare,
    segment: FlightSegment,
  ): FlightBookInfo {
    const verdict = this.verdictsOf(bookInfo)?.find(({ Id }) => Id === fare.Id);
    const { transferSegments: legs = [] } = segment;
    const chosen: FlightBookInfo = {
      id: CoreHelper.uuid(),
      flightSegments: (legs.length > 1 ? legs : [segment]).map((one) => ({ ...one })),
      flightPolicy: verdict && rowOf(verdict, fare),
      isDontAllowBook: !!verdict && !verdict.IsAllowBook,
    };
    return { ...chosen, lowerSegmentInfo: this.getLowerFlight({ ...bookInfo, bookInfo: chosen }) };
  }

  getLowerFlight(bookInfo: PassengerBookInfo): LowerSegmentInfo | null {
    return lowerFlightOf(bookInfo, this.getSearchFlightModel().tripType);
  }

  /** Checks the recommended cheaper fare; the verdict on it goes into the fresh choice. */
  async getLowerSegmentPolicy(
    bookInfo: PassengerBookInfo,
    { passenger, bookInfo: choice }: PassengerBookInfo,
  ): Promise<PassengerFlightPolicies[]> {
    const recommended = choice?.flightPolicy?.Cabin;
    const flight = choice?.flightSegments[0] ?? this.currentViewtFlightSegment;
    if (!recommended || !flight) return [];
    const flightListResult = bookInfo.bookInfo?.flightSegments[0]?.flightListResult;
    const verdicts = await this.calls.verdicts(
      { ...flight, flightListResult },
      {
        accountIds: [passenger.AccountId ?? ''],
        travelFormIds: [passenger.travelFormId ?? ''],
        recommended,
      },
    );
    const verdict = verdicts[0]?.FlightPolicies?.[0];
    if (verdict) {
      choice.flightPolicy = judged(choice.flightPolicy!, verdict);
      choice.isDontAllowBook = !verdict.IsAllowBook;
    }
    return verdicts;
  }

  /** The rules for changes and refunds of a fare that came without them. */
  getTravelNDCFlightCabinRuleResult(fare: FlightFare): Promise<string> {
    return this.calls.fareRules(fare);
  }

  // Order

  async getInitializeBookDto(bookDto: BookDto): Promise<InitializeBookReply> {
    const reply = await this.calls.initialize(initializeRequest(bookDto));
    if (!reply) throw LanguageHelper.getNetworkErrorTip();
    return completeBookReply(reply, 'flight');
  }

  async bookFlight(bookDto: BookDto): Promise<BookReply | null> {
    const channel = await this.tmcService.getChannel();
    const reply = await this.calls.book(bookRequest(bookDto, this.getBookInfos(), channel));
    logMissingOrder(this.log, 'TmcApiBookUrl-Flight-Book', reply);
    return reply;
  }

  protected override listLoaded(list: FlightListResult): void {
    super.listLoaded(list);
    if (this.changedTicket()) priceByFares(list, (fare) => this.isOnOffer(fare));
  }

  /** But in the product's own style, a ticket is only changed to fares of its own booking class. */
  protected override isOnOffer(fare: FlightFare): boolean {
    const changed = this.getBookInfos().find(({ exchangeInfo }) => exchangeInfo);
    const isOfAnyClass = !changed || getStyle() === 'qlv';
    return super.isOnOffer(fare) && (isOfAnyClass || isOfClass(fare, changed.exchangeInfo?.trip));
  }

  /** While a ticket is changed, the fares may have come with the list. */
  protected override async detailOf(
    segment: FlightSegment,
    ticket?: Ticket,
  ): Promise<FlightDetailResult> {
    const { flightListResult: list, LowestFare } = segment;
    const listed = ticket && list && numberOf(LowestFare) >= 0 && detailFromList(list, segment);
    const detail = listed && listed.FlightFares?.length ? listed : null;
    return detail ?? super.detailOf(segment, ticket);
  }

  private verdictsOf({ passenger }: PassengerBookInfo): FlightPolicy[] | undefined {
    return this.policyFlights.find(({ PassengerKey }) => PassengerKey === verdictKey(passenger))
      ?.FlightPolicies;
  }
}
