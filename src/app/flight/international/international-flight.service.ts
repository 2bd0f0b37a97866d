import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BookingRegistry } from '~/core/booking-registry';
import { SelfTraveller } from '~/core/company/self-traveller';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { SharedLoad } from '~/core/load/shared-load';
import { userLoad } from '~/core/load/user-load';
import { travelDocuments } from '~/core/member/credential-checks';
import { documentFor } from '~/core/member/product-documents';
import { MemberService } from '~/core/member/member.service';
import { BookingTravellers } from '~/booking/booking-travellers';
import { CredentialsType, FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import {
  FlightVoyageType,
  InterFlightBookInfo,
  InterFlightPassengerBookInfo,
  InterFlightSearchModel,
  InterFlightTrip,
} from '~/flight/model/inter-flight-search-model';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { CalendarOptions, DayModel } from '~/pickers/calendar/day-model';
import { cabins, missingPlaces, newSearch, newTrip, withRisingDates } from './inter-flight-trips';

const { InternationalFlight } = FlightHotelTrainType;

const isTravelDocument = (type?: CredentialsType): boolean =>
  !!type && travelDocuments.includes(type);

/** The international flight booking of company users: its search and its travellers. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightService {
  private readonly calendarService = inject(CalendarService);
  private readonly tmcService = inject(TmcService);
  private readonly selfTraveller = inject(SelfTraveller);
  private readonly travellers = new BookingTravellers<InterFlightBookInfo>(InternationalFlight);
  private readonly searchModel = new BehaviorSubject(newSearch(FlightVoyageType.OneWay));
  /** The other kinds of journey take their places from it. */
  private lastOneWaySearchModel = this.searchModel.value;
  /** Ends with the user: nobody finds a former one in his booking. */
  private readonly findingSelf = userLoad(
    (force: boolean) => this.selfTraveller.get({ isShowLoading: force, force }),
    { keep: false },
  );
  private readonly addingSelf = new SharedLoad((force: boolean) => this.addSelf(force), {
    keep: false,
    key: () => 0,
  });

  readonly isPassportHmTwPass = isTravelDocument;
  /** Documents by account id. */
  readonly getPassengerCredentials = this.tmcService.getPassengerCredentials;

  constructor() {
    inject(BookingRegistry).add(() => this.removeAllBookInfos());
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.disposal());
    inject(MemberService)
      .getCredentialsChangeSource()
      .subscribe(() => void this.renewCredentials());
  }

  get cabins() {
    return cabins();
  }

  // The search

  getSearchModel(): InterFlightSearchModel {
    return this.searchModel.value;
  }

  getSearchModelSource(): Observable<InterFlightSearchModel> {
    return this.searchModel;
  }

  /** The return leg always mirrors the outbound one. */
  setSearchModelSource(model: InterFlightSearchModel): void {
    const [go, back] = model.trips;
    const isGoBack = model.voyageType === FlightVoyageType.GoBack && go && back;
    const fresh = isGoBack
      ? { ...model, trips: [go, { ...back, fromCity: go.toCity, toCity: go.fromCity }] }
      : { ...model };
    if (model.voyageType === FlightVoyageType.OneWay) this.lastOneWaySearchModel = fresh;
    this.searchModel.next(fresh);
  }

  /** Keeps the places of the current search. */
  initOneWaySearModel(): void {
    this.setSearchModelSource(newSearch(FlightVoyageType.OneWay, this.getSearchModel().trips[0]));
  }

  initGoBackSearchModel(): void {
    this.setSearchModelSource(
      newSearch(FlightVoyageType.GoBack, this.lastOneWaySearchModel.trips[0]),
    );
  }

  initMultiTripSearchModel(): void {
    this.setSearchModelSource(
      newSearch(FlightVoyageType.MultiCity, this.lastOneWaySearchModel.trips[0]),
    );
  }

  /** Says which place is missing when a leg is not complete. */
  addMoreTrip(): void {
    const model = this.getSearchModel();
    const missing = missingPlaces(model.trips);
    if (missing) {
      void CoreHelper.alert(missing);
      return;
    }
    const last = model.trips.at(-1);
    const date = CoreHelper.getAddDaysDate(3, last?.date);
    const trips = [...model.trips, newTrip(date, last?.toCity)];
    this.setSearchModelSource({ ...model, trips });
  }

  /** The place is for the leg marked `isSelectInfo`. */
  onCitySelected(city: TrafficlineEntity, isFrom: boolean): void {
    const model = this.getSearchModel();
    const chosen = model.trips.find(({ isSelectInfo }) => isSelectInfo);
    const place = isFrom ? { fromCity: city } : { toCity: city };
    this.setTrips((trip) => ({ ...trip, ...(trip === chosen && place), isSelectInfo: false }));
  }

  async onSelectFlyDate(isGo: boolean, trip: InterFlightTrip): Promise<void> {
    const date = (await this.openCalendar(false, isGo, trip))?.[0]?.date;
    if (!date) return;
    const { voyageType } = this.getSearchModel();
    const isMulti = voyageType === FlightVoyageType.MultiCity;
    const place = voyageType === FlightVoyageType.GoBack && !isGo ? 1 : 0;
    this.setTrips((one, i) => ({
      ...one,
      ...((isMulti ? one.id === trip.id : i === place) && { date }),
      ...(isMulti && { isSelectInfo: false }),
    }));
    this.checkTripsDate();
  }

  openCalendar(
    isMulti: boolean,
    isGo: boolean,
    trip: InterFlightTrip,
  ): Promise<DayModel[] | undefined> {
    const { trips, voyageType } = this.getSearchModel();
    const before = trips[trips.findIndex(({ id }) => id === trip.id) - 1];
    const first = {
      [FlightVoyageType.OneWay]: undefined,
      [FlightVoyageType.GoBack]: isGo ? undefined : trips[0]?.date,
      [FlightVoyageType.MultiCity]: before?.date,
    }[voyageType];
    const options: CalendarOptions = {
      goArrivalTime: first ?? '',
      tripType: isGo ? TripType.departureTrip : TripType.returnTrip,
      forType: InternationalFlight,
      isMulti,
      beginDate: first ?? trips[0]?.date ?? '',
      endDate: '',
    };
    return this.calendarService.openCalendar(options);
  }

  /** Moves legs that would start before the one ahead of them. */
  checkTripsDate(): void {
    const model = this.getSearchModel();
    this.setSearchModelSource({ ...model, trips: withRisingDates(model.trips) });
  }

  // The travellers

  getBookInfos(): InterFlightPassengerBookInfo[] {
    return this.travellers.all;
  }

  getBookInfoSource(): Observable<InterFlightPassengerBookInfo[]> {
    return this.travellers.changes;
  }

  setBookInfoSource(bookInfos: InterFlightPassengerBookInfo[]): void {
    this.travellers.set(bookInfos);
  }

  /** Does nothing without a passenger. */
  addPassengerBookInfo({ passenger, ...rest }: Partial<InterFlightPassengerBookInfo>): void {
    if (!passenger) return;
    this.travellers.add({ ...rest, passenger });
  }

  /** Drops the chosen flight, or with `removeWhole` the traveller. */
  removeBookInfo({ id }: InterFlightPassengerBookInfo, removeWhole: boolean): void {
    if (removeWhole) this.travellers.remove(id);
    else this.travellers.set(this.travellers.withoutChoice(id));
  }

  removeAllBookInfos(): void {
    this.setBookInfoSource([]);
  }

  /** Gives who books only for himself his own entry, with a document to travel abroad on. */
  initSelfBookTypeBookInfos(force = false): Promise<void> {
    return this.addingSelf.get(force);
  }

  /** Another user starts afresh; the places stay. */
  private disposal(): void {
    this.initOneWaySearModel();
    this.removeAllBookInfos();
  }

  private setTrips(change: (trip: InterFlightTrip, i: number) => InterFlightTrip): void {
    const model = this.getSearchModel();
    this.setSearchModelSource({ ...model, trips: model.trips.map(change) });
  }

  private async addSelf(force: boolean): Promise<void> {
    const all = this.getBookInfos();
    if (all.length && all.every(({ credential }) => isTravelDocument(credential.Type))) return;
    const self = await this.findingSelf.get(force);
    if (!self) return;
    const { passenger, credentials } = self;
    const credential = this.documentAbroad(credentials);
    if (!this.getBookInfos().length) this.addPassengerBookInfo({ passenger, credential });
    else if (credential) this.giveDocument(credential);
  }

  /** The user's documents have changed: his entries follow. */
  private async renewCredentials(): Promise<void> {
    if (!this.getBookInfos().length) return;
    const self = await this.findingSelf.get(true);
    const credential = self && this.documentAbroad(self.credentials);
    if (credential) this.giveDocument(credential);
  }

  private documentAbroad(owned: readonly CredentialsEntity[]): CredentialsEntity | undefined {
    return documentFor(InternationalFlight, owned, this.getSearchModel().trips.at(-1)?.date);
  }

  private giveDocument(credential: CredentialsEntity): void {
    this.setBookInfoSource(this.getBookInfos().map((one) => ({ ...one, credential })));
  }
}
