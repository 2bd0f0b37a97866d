import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import type { BookReply, InitializeBookReply } from '~/core/company/book-reply';
import type { BookDto } from '~/core/records/booking';
import type { TripType } from '~/core/records/enums';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import type { CredentialsEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { DayModel } from '~/pickers/calendar/day-model';
import type { CityPickerOptions, CityPickerResult } from '~/pickers/places/city-picker.records';
import { FlightBookingBase } from './booking/flight-booking.base';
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

const notYet = (...given: unknown[]): never => {
  throw new Error(`TmcFlightService is not built yet: ${given.length}`);
};

/** The domestic flight booking of company users, one at a time, from the search to the order. */
@Injectable({ providedIn: 'root' })
export class TmcFlightService extends FlightBookingBase {
  /** The flight whose fares are shown. */
  currentViewtFlightSegment?: FlightSegment;
  /** What the travellers' policies say of the fares of the shown flight. */
  policyFlights: PassengerFlightPolicies[] = [];

  private readonly bookInfos = new BehaviorSubject<PassengerBookInfo[]>([]);
  private readonly isCanAddPassenger = new BehaviorSubject(false);
  private readonly isShowReselectDelAction = new BehaviorSubject(true);
  private readonly pagePopTimeout = new Subject<boolean>();

  /** Travellers may be added. */
  readonly isCanAddPassengers$: Observable<boolean> = this.isCanAddPassenger;
  /** Chosen flights may be chosen again and removed. */
  readonly isShowReselectDelAction$: Observable<boolean> = this.isShowReselectDelAction;

  /** The place picker is open. */
  get isShowingPage(): boolean {
    return notYet();
  }

  get isAgent(): boolean {
    return notYet();
  }

  /** The filter lets less than everything pass. */
  get filterConditionIsFiltered(): boolean {
    return notYet();
  }

  /** No order was chosen. */
  get isDefaultSort(): boolean {
    return notYet();
  }

  // Travellers

  getBookInfos(): PassengerBookInfo[] {
    return this.bookInfos.value;
  }

  getBookInfoSource(): Observable<PassengerBookInfo[]> {
    return this.bookInfos;
  }

  /** Give copies of the records that changed; one without an `id` gets it here. */
  setBookInfosSource(bookInfos: PassengerBookInfo[]): void {
    this.bookInfos.next([...bookInfos]);
  }

  /** Says so when passenger or document is missing. */
  addPassengerBookInfo(bookInfo: Partial<PassengerBookInfo>): void {
    notYet(bookInfo);
  }

  /** Drops the chosen flight, or with `removeWhole` the traveller. */
  async removePassengerBookInfo(bookInfo: PassengerBookInfo, removeWhole: boolean): Promise<void> {
    notYet(bookInfo, removeWhole);
  }

  /** Forgets the booking: travellers, return leg and ticket change. */
  removeAllBookInfos(): void {
    notYet();
  }

  /** Drops the chosen flights; the travellers stay. */
  clearSelectedBookInfos(bookInfos: PassengerBookInfo[] = []): void {
    notYet(bookInfos);
  }

  /** Back to the list to choose the traveller's flight anew; false when he has none. */
  async reselectPassengerFlightSegments(bookInfo: PassengerBookInfo): Promise<boolean> {
    return notYet(!!bookInfo);
  }

  replacePassengerBookInfo(old: PassengerBookInfo, fresh: PassengerBookInfo): void {
    notYet(old, fresh);
  }

  setIsCanAddPassengerSource(isCanAdd: boolean): void {
    this.isCanAddPassenger.next(isCanAdd);
  }

  setIsShowReselectDelActionSource(isShown: boolean): void {
    this.isShowReselectDelAction.next(isShown);
  }

  async checkIfCanPassenger(): Promise<boolean> {
    return notYet();
  }

  /** Gives who books only for himself his own entry, if there is none. */
  async addOneBookInfoToSelfBookType(isShowLoading = false): Promise<void> {
    notYet(isShowLoading);
  }

  /** The same, with a second entry for the return leg of a round trip. */
  async checkOrAddSelfBookTypeBookInfo(isShowLoading = true): Promise<void> {
    notYet(isShowLoading);
  }

  async initSelfBookTypeBookInfos(): Promise<void> {
    notYet();
  }

  /** Documents by account id. */
  async getPassengerCredentials(
    accountIds: string[],
  ): Promise<Record<string, CredentialsEntity[]>> {
    return notYet(accountIds);
  }

  /** Chooses whose policy filters the list. */
  async setDefaultFilterInfo(): Promise<void> {
    notYet();
  }

  /** Lets the user choose a travel form, if his company wants one; `ok`: the search may go on. */
  async selectAndAddTravelForm(
    filter?: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ): Promise<{ ok: boolean }> {
    return notYet(filter);
  }

  // Search

  async initLastSelectDate(): Promise<void> {
    notYet();
  }

  /** Turns the search round for the return leg and goes to the list. */
  async onSelectReturnTrip(): Promise<void> {
    notYet();
  }

  /** Turns the search back to the outbound leg, as it was; chosen flights stay. */
  backToOutbound(): void {
    notYet();
  }

  async openCalendar(isMulti: boolean, tripType?: TripType): Promise<DayModel[] | undefined> {
    return notYet(isMulti, tripType);
  }

  /** Never settles when the picker is closed without a choice. */
  async onSelectCity(options: Partial<CityPickerOptions>): Promise<CityPickerResult | null> {
    return notYet(options);
  }

  onCitySelected(city: TrafficlineEntity, isFrom: boolean): void {
    notYet(city, isFrom);
  }

  onSwapCity(): void {
    notYet();
  }

  async getDomesticAirports(force = false): Promise<TrafficlineEntity[]> {
    return notYet(force);
  }

  async getAllLocalAirports(force = false): Promise<TrafficlineEntity[]> {
    return notYet(force);
  }

  checkIosApp(): boolean {
    return notYet();
  }

  // List

  /** The flights of the leg being chosen: the kept ones when they answer the same search. */
  async getFlightListAsync(loadFromServer: boolean): Promise<FlightListResult> {
    return notYet(loadFromServer);
  }

  /** The list's rows. */
  getFlightSegments(reply: FlightListResult | null | undefined): FlightSegment[] {
    return notYet(reply);
  }

  startCheckPageTimeout(): void {
    notYet();
  }

  stopCheckPageTimout(): void {
    notYet();
  }

  /** The prices are older than ten minutes. */
  checkIfTimeout(): boolean {
    return notYet();
  }

  /** Emits true ten minutes after the list was loaded. */
  getPagePopTimeoutSource(): Observable<boolean> {
    return this.pagePopTimeout;
  }

  /** Tells the user that prices may have changed; false when another screen is shown. */
  async showTimeoutPop(clearChosen: boolean, pageUrl: string): Promise<boolean> {
    return notYet(clearChosen, pageUrl);
  }

  async dismissAllTopOverlays(): Promise<void> {
    notYet();
  }

  async dismissTopOverlay(): Promise<void> {
    notYet();
  }

  /** The filter with the choices that the current list offers; ticks stay. */
  getInitFilterConditionInfo(condition?: FlightFilterCondition): FlightFilterCondition {
    return notYet(condition);
  }

  filterByFromAirports(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByToAirports(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByAirportCompanies(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByAirTypes(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByCabins(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByTakeOffTimeSpan(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByFlightDirect(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  filterByIsAgreement(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  /** Lowest first when ascending. */
  sortByPrice(segments: FlightSegment[], isAscending: boolean): FlightSegment[] {
    return notYet(segments, isAscending);
  }

  sortByTime(segments: FlightSegment[], isAscending: boolean): FlightSegment[] {
    return notYet(segments, isAscending);
  }

  isExchangeSortByPrice(segments: FlightSegment[], isAscending: boolean): FlightSegment[] {
    return notYet(segments, isAscending);
  }

  initLowestPriceSegments(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  getDefaultSortedFlights(segments: FlightSegment[]): FlightSegment[] {
    return notYet(segments);
  }

  // Fares and policies

  /** Loads the flight's fares and makes it the shown one; rejects with the text for the user. */
  async initFlightSegmentCabins(segment: FlightSegment): Promise<FlightDetailResult> {
    return notYet(segment);
  }

  /** What the policies say of the flight's fares; empty when it has none. */
  async initFlightSegmentCabinsPolicy(segment: FlightSegment): Promise<PassengerFlightPolicies[]> {
    return notYet(segment);
  }

  /** The rows of the cabin screen, coloured by the traveller's policy when it is the one that filters. */
  filterPassengerPolicyCabins(options: {
    data?: PassengerBookInfo | null;
    flightSegment?: FlightSegment | null;
  }): FlightPolicy[] {
    return notYet(options);
  }

  getNotWhitelistCabins(passengerKey: string): PassengerFlightPolicies {
    return notYet(passengerKey);
  }

  /** The traveller's choice of a fare; without `flightPolicy` when no policy is known for him. */
  getPolicyCabinBookInfo(
    bookInfo: PassengerBookInfo,
    fare: FlightFare,
    segment: FlightSegment,
  ): FlightBookInfo {
    return notYet(bookInfo, fare, segment);
  }

  getLowerFlight(bookInfo: PassengerBookInfo): LowerSegmentInfo | null {
    return notYet(bookInfo);
  }

  /** Checks the recommended cheaper fare; its verdict's rules go into the fresh choice. */
  async getLowerSegmentPolicy(
    bookInfo: PassengerBookInfo,
    newBookInfo: PassengerBookInfo,
  ): Promise<PassengerFlightPolicies[]> {
    return notYet(bookInfo, newBookInfo);
  }

  async showSelectedBookInfosPage(): Promise<void> {
    notYet();
  }

  /** The rules for changes and refunds of a fare that came without them. */
  async getTravelNDCFlightCabinRuleResult(fare: FlightFare): Promise<string> {
    return notYet(fare);
  }

  // Order

  async getInitializeBookDto(bookDto: BookDto): Promise<InitializeBookReply> {
    return notYet(bookDto);
  }

  async bookFlight(bookDto: BookDto): Promise<BookReply> {
    return notYet(bookDto);
  }
}
