import { inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BookingRegistry } from '~/core/booking-registry';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { HrService } from '~/core/company/hr.service';
import { StaffDocuments } from '~/core/company/staff-documents';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { BookingTravellers } from '~/booking/booking-travellers';
import { isSameTraveller } from '~/booking/traveller-entry';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import { TabFirstStorage } from '~/core/storage/tab-first-storage';
import { onNewDay } from '~/core/time/today';
import type {
  FlightBookInfo,
  FlightExchangeInfo,
  PassengerBookInfo,
} from '~/flight/model/passenger-book-info';
import { newSearchFlightModel, SearchFlightModel } from '~/flight/model/search-flight-model';
import {
  codeOf,
  isOutdated,
  movedReturn,
  searchProblem,
  withPlace,
} from '~/flight/search/flight-search.rules';
import { placeChoice } from '~/flight/search/place-choice';
import { rememberedDate } from '~/flight/search/remembered-date';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { DayModel } from '~/pickers/calendar/day-model';
import type { CityPickerOptions, CityPickerResult } from '~/pickers/places/city-picker.records';
import type { PlacePickerService } from '~/pickers/places/place-picker.service';
import { placesOnOffer } from '~/pickers/places/places-on-offer';
import { FlightFilterBase } from './flight-filter.base';

/**
 * One domestic flight booking at a time: the search and the travellers with what is chosen for them.
 * Companies and individual users have a service each on top of it.
 */
export abstract class FlightBookingBase extends FlightFilterBase {
  protected readonly hrService = inject(HrService);
  protected readonly travellers = new BookingTravellers<FlightBookInfo, FlightExchangeInfo>(
    FlightHotelTrainType.Flight,
    (ids, force) => this.documentsOf(ids, force),
  );
  private readonly staffDocuments = inject(StaffDocuments);
  private readonly calendarService = inject(CalendarService);
  private readonly storage = inject(TabFirstStorage);
  private readonly identity = currentIdentity();
  private readonly searchModel = new BehaviorSubject(newSearchFlightModel());
  /** The search for the outbound leg while the return leg is chosen. */
  private outboundSearch?: SearchFlightModel;
  /** The date that a search began with. */
  private presetDate = '';
  /** The places that the user looked for before he changed a ticket. */
  private ownPlaces: Partial<SearchFlightModel> = {};

  protected abstract readonly cityPicker: PlacePickerService;
  /** The name of the picker's page. */
  protected abstract readonly cityPage: string;
  /** The route of the list that shows the flights. */
  protected abstract readonly listPath: string;

  constructor() {
    super();
    inject(BookingRegistry).add(
      () => this.removeAllBookInfos(),
      () => this.travellers.all.some(({ exchangeInfo }) => exchangeInfo),
    );
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => {
        this.removeAllBookInfos();
        this.backToOutbound({ isRoundTrip: false }); // not every user can change that
        void this.initLastSelectDate();
      });
    void this.initLastSelectDate();
    onNewDay(() => void this.initLastSelectDate({ isNewDay: true }));
  }

  /** The place picker is open. */
  get isShowingPage(): boolean {
    return this.cityPicker.isShowingPage;
  }

  abstract getAllLocalAirports(force?: boolean): Promise<TrafficlineEntity[]>;

  /** Those that a flight of this booking can use. Who goes on waits for no others. */
  abstract getDomesticAirports(force?: boolean): Promise<TrafficlineEntity[]>;

  /** Never settles when the picker is closed without a choice. */
  async onSelectCity(options: Partial<CityPickerOptions>): Promise<CityPickerResult | null> {
    const pageClassName = `${this.cityPage}${this.checkIosApp() ? '-ios' : ''}`;
    const places = options.isShowPage === false ? {} : await placesOnOffer(this.pickerPlaces());
    if (!places) return null;
    return this.cityPicker.onSelectCity({ ...options, pageClassName, ...places });
  }

  checkIosApp(): boolean {
    return CoreHelper.isIos && CoreHelper.isApp();
  }

  /** What the picker offers. */
  protected abstract pickerPlaces(): Promise<Partial<CityPickerOptions>>;

  /** Opens a screen of the booking. While a ticket is changed the address names it, for a reload. */
  async openStep(name: string, query?: Record<string, unknown>): Promise<void> {
    const all = this.stepQuery(query);
    await (all ? CoreHelper.open(name, all) : CoreHelper.open(name));
  }

  protected stepQuery(query?: Record<string, unknown>): Record<string, unknown> | undefined {
    const ticketId = this.travellers.all[0]?.exchangeInfo?.ticket?.Id;
    return ticketId ? { ...query, ticketId } : query;
  }

  // The search

  getSearchFlightModel(): SearchFlightModel {
    return this.searchModel.value;
  }

  getSearchFlightModelSource(): Observable<SearchFlightModel> {
    return this.searchModel;
  }

  /** Codes follow the places, a return follows the departure; the search for a ticket change is locked. */
  setSearchFlightModelSource(model: SearchFlightModel): void {
    const { fromCity, toCity, FromAsAirport, ToAsAirport, tripType, isExchange } = model;
    if (tripType !== TripType.returnTrip) this.outboundSearch = undefined;
    const BackDate = movedReturn(model);
    const former = this.getSearchFlightModel();
    if (isExchange && !former.isExchange) this.ownPlaces = placesIn(former);
    const isChangeOver = !isExchange && former.isExchange;
    this.searchModel.next({
      ...model,
      ...(BackDate && { BackDate }),
      ...(fromCity &&
        toCity && {
          FromCode: codeOf(fromCity, FromAsAirport),
          ToCode: codeOf(toCity, ToAsAirport),
        }),
      ...(isExchange && { isLocked: true }),
    });
    if (isChangeOver) void this.initLastSelectDate(); // the day was that of the changed ticket
  }

  onSwapCity(): void {
    const model = this.getSearchFlightModel();
    const { fromCity, toCity, FromCode, ToCode, FromAsAirport, ToAsAirport } = model;
    this.setSearchFlightModelSource({
      ...model,
      fromCity: toCity,
      toCity: fromCity,
      FromCode: ToCode,
      ToCode: FromCode,
      FromAsAirport: ToAsAirport,
      ToAsAirport: FromAsAirport,
    });
  }

  onCitySelected(city: TrafficlineEntity, isFrom: boolean): void {
    this.setSearchFlightModelSource(withPlace(this.getSearchFlightModel(), city, isFrom));
  }

  /** Lets the user change a place of a list, which loads at once: from a city to itself it stays. */
  async changePlace(isFrom: boolean): Promise<void> {
    if (this.getSearchFlightModel().isLocked) return;
    const choice = await this.onSelectCity(placeChoice(isFrom));
    if (!choice?.isDomestic) return;
    const problem = searchProblem(withPlace(this.getSearchFlightModel(), choice.city, isFrom));
    if (problem) await CoreHelper.alert(problem);
    else this.onCitySelected(choice.city, isFrom);
  }

  /**
   * The date that the user searched last, if it lies ahead; else tomorrow. On a new day only a date moves
   * on that he has neither chosen nor searched.
   */
  async initLastSelectDate({ isNewDay = false } = {}): Promise<void> {
    const id = this.identity()?.Id;
    if (!id) return;
    const { Date } = this.getSearchFlightModel();
    const stored = await this.storage.get<string>(StorageKeys.lastFlightDate(id));
    const model = this.getSearchFlightModel();
    if (model.Date !== Date || model.isLocked) return; // another date has been set meanwhile
    if (isNewDay && (Date !== this.presetDate || Date === stored)) return;
    const date = (this.presetDate = rememberedDate(stored));
    const BackDate = CoreHelper.getAddDaysDate(1, date);
    this.setSearchFlightModelSource({ ...model, Date: date, BackDate });
  }

  /** An app left open for days still has the date of then; true when it had to go. */
  async renewDate(): Promise<boolean> {
    if (!isOutdated(this.getSearchFlightModel())) return false;
    await this.initLastSelectDate();
    return true;
  }

  /** Lets the user choose the day of a leg, or with `isMulti` those of both. */
  async openCalendar(isMulti = false, tripType?: TripType): Promise<DayModel[] | undefined> {
    const model = this.getSearchFlightModel();
    const outbound = this.outbound();
    const landing = outbound?.bookInfo?.flightSegments.at(-1)?.ArrivalTime;
    const isReturn = tripType === TripType.returnTrip;
    return this.calendarService.openCalendarQlv({
      goArrivalTime: landing ?? ((isReturn && model.Date) || CoreHelper.getAddDaysDate(0)),
      tripType: tripType ?? (model.isRoundTrip && outbound ? TripType.returnTrip : model.tripType),
      forType: FlightHotelTrainType.Flight,
      isMulti,
      beginDate: model.Date,
      endDate: (model.isRoundTrip || isMulti) && model.BackDate ? model.BackDate : '',
    });
  }

  /** Turns the search round for the return leg of who has chosen his outbound flight. */
  async onSelectReturnTrip(): Promise<void> {
    const outbound = this.outbound();
    const segments = outbound?.bookInfo?.flightSegments;
    if (!segments?.length) {
      await CoreHelper.alert(LanguageHelper.Flight.getPlsSelectGoFlightTip());
      return;
    }
    const airports = await this.getDomesticAirports();
    const airport = (code: string) => airports.find(({ Code }) => Code === code);
    const isBack = (one: PassengerBookInfo) => one !== outbound && isSameTraveller(one, outbound!);
    // Whoever had a way back keeps its document, and what he typed for it.
    if (!this.travellers.all.some(isBack)) {
      this.travellers.set([outbound!, withoutFlight(outbound!)]);
    }
    const model = this.getSearchFlightModel();
    if (model.tripType !== TripType.returnTrip) this.outboundSearch = model;
    const there = this.outboundSearch ?? model;
    this.setSearchFlightModelSource({
      ...model,
      fromCity: airport(segments.at(-1)!.ToAirport) ?? there.toCity,
      toCity: airport(segments[0]!.FromAirport) ?? there.fromCity,
      FromAsAirport: false,
      ToAsAirport: false,
      Date: model.BackDate,
      tripType: TripType.returnTrip,
      isLocked: true,
    });
    await this.showList();
  }

  /** Turns the search back to the outbound leg, as it was before the return leg was looked for. */
  backToOutbound(change: Partial<SearchFlightModel> = {}): void {
    this.setSearchFlightModelSource({
      ...(this.outboundSearch ?? this.getSearchFlightModel()),
      tripType: TripType.departureTrip,
      isLocked: false,
      ...change,
    });
  }

  // The travellers

  /** Says so when passenger or document is missing. */
  addPassengerBookInfo(bookInfo: Partial<PassengerBookInfo>): void {
    const { passenger, credential } = bookInfo;
    if (passenger && credential) {
      this.travellers.add({ ...bookInfo, passenger });
    } else void CoreHelper.alert(LanguageHelper.Flight.getSelectedFlightInvalideTip());
  }

  /** Forgets the booking: travellers, return leg and ticket change. */
  removeAllBookInfos(): void {
    const { isExchange } = this.getSearchFlightModel();
    this.travellers.set([]);
    this.backToOutbound({ ...(isExchange && this.ownPlaces), isExchange: false });
  }

  /** Drops the chosen flight, or with `removeWhole` the traveller. */
  async removePassengerBookInfo(
    { id, bookInfo }: PassengerBookInfo,
    removeWhole: boolean,
  ): Promise<void> {
    const isSelf = await this.hrService.isSelfBookType();
    const others = this.travellers.all.filter((one) => one.id !== id);
    if (!isSelf) {
      this.travellers.set(removeWhole ? others : this.travellers.withoutChoice(id));
    } else if (bookInfo?.tripType === TripType.returnTrip) {
      this.travellers.set(others);
    } else if (bookInfo) {
      this.travellers.set(this.travellers.withoutChoice()); // the return flight depends on the outbound one
      this.backToOutbound();
    }
  }

  /** Gives who books only for himself his own entry, if there is none. */
  addOneBookInfoToSelfBookType(isShowLoading = false): Promise<void> {
    const { isRoundTrip, Date, BackDate } = this.getSearchFlightModel();
    return this.travellers.addSelf(isRoundTrip ? BackDate : Date, { isShowLoading });
  }

  initSelfBookTypeBookInfos(): Promise<void> {
    return this.addOneBookInfoToSelfBookType();
  }

  /** The same, with a second entry for the return leg of a round trip. */
  async checkOrAddSelfBookTypeBookInfo(isShowLoading = true): Promise<void> {
    if (!(await this.hrService.isSelfBookType())) return;
    await this.addOneBookInfoToSelfBookType(isShowLoading);
    const [entry, second] = this.travellers.all;
    if (entry && !second && this.getSearchFlightModel().isRoundTrip) {
      this.travellers.set([entry, withoutFlight(entry)]);
    }
  }

  /** Identity documents by account id. */
  protected documentsOf(
    ids: string[],
    force?: boolean,
  ): Promise<Record<string, CredentialsEntity[]>> {
    return this.staffDocuments.getPassengerCredentials(ids, force);
  }

  dismissAllTopOverlays(): Promise<void> {
    return CoreHelper.dismissModalLayers();
  }

  /** Goes to the list and has it loaded anew. */
  protected async showList(): Promise<void> {
    await this.dismissAllTopOverlays();
    await this.openStep(this.listPath, { doRefresh: true });
  }

  protected outbound(): PassengerBookInfo | undefined {
    return this.travellers.all.find(
      ({ bookInfo }) => bookInfo?.tripType === TripType.departureTrip,
    );
  }
}

/** The traveller's entry for another leg. */
const withoutFlight = (entry: PassengerBookInfo): PassengerBookInfo => ({
  ...entry,
  id: CoreHelper.uuid(),
  bookInfo: null,
});

const placesIn = (search: SearchFlightModel): Partial<SearchFlightModel> => {
  const { fromCity, toCity, FromCode, ToCode, FromAsAirport, ToAsAirport } = search;
  return { fromCity, toCity, FromCode, ToCode, FromAsAirport, ToAsAirport };
};
