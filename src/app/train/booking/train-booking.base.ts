import { inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BookingTravellers } from '~/booking/booking-travellers';
import type { ResponseEntity } from '~/core/api/response-entity';
import { BookingRegistry } from '~/core/booking-registry';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import type { BookReply } from '~/core/company/book-reply';
import { Places } from '~/core/company/places';
import { documentOf } from '~/core/company/self-traveller';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity, forEachUser } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import type { BookDto } from '~/core/records/booking';
import { CredentialsType, FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import type { TrafficlineEntity } from '~/core/records/places';
import { StorageService } from '~/core/storage/storage.service';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { DayModel } from '~/pickers/calendar/day-model';
import type { PlacePickerService } from '~/pickers/places/place-picker.service';
import type {
  PassengerBookInfo,
  TrainBookInfo,
  TrainExchangeInfo,
} from '~/train/model/passenger-book-info';
import { newSearchTrainModel, type SearchTrainModel } from '~/train/model/search-train-model';
import type {
  Account12306,
  SearchedTrain,
  TrainChoice,
  TrainStop,
} from '~/train/model/train-records';
import { changedBooking } from '~/train/rules/ticket-change';
import { stopsOf } from '~/train/rules/train-reply';
import type { TrainCalls, TrainExchangeReply } from '~/train/train-calls';

/** Where a search begins until the user has searched. */
const firstStations: readonly [TrafficlineEntity, TrafficlineEntity] = [
  { Name: '北京', CityName: '北京', Nickname: '北京', Code: 'BJP' },
  { Name: '上海', CityName: '上海', Nickname: '上海', Code: 'SHH' },
];

/**
 * One train booking at a time: the search, and the travellers with what is chosen for them. Companies
 * and individual users have a service each on top of it.
 */
export abstract class TrainBookingBase {
  protected readonly places = inject(Places);
  protected readonly travellers = new BookingTravellers<TrainBookInfo, TrainExchangeInfo>(
    (credentials) => documentOf(credentials, [CredentialsType.IdCard]) ?? credentials[0] ?? {},
  );
  private readonly calendarService = inject(CalendarService);
  private readonly storage = inject(StorageService);
  private readonly overlays = inject(Overlays);
  protected readonly identity = currentIdentity();
  private readonly searchModel = new BehaviorSubject(newSearchTrainModel());

  protected abstract readonly calls: TrainCalls;
  protected abstract readonly cityPicker: PlacePickerService;
  /** Names the page of the station picker. */
  protected abstract readonly pickerPage: string;
  /** The routes of the list and of the search. */
  protected abstract readonly listPath: string;
  protected abstract readonly searchPath: string;
  /** Whose account those travel under who are not on the staff list. */
  protected abstract outsiderAccount(reply: TrainExchangeReply): string | undefined;

  constructor() {
    inject(BookingRegistry).add(() => this.removeAllBookInfos());
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.removeAllBookInfos());
    forEachUser(() => void this.initSearchTrainModel());
  }

  /** The station picker is open. */
  get isShowingPage(): boolean {
    return this.cityPicker.isShowingPage;
  }

  /** An issued ticket is being changed. */
  get isExchangeBook(): boolean {
    return !!this.exchangedTicket;
  }

  get exchangedTicket(): OrderTrainTicketEntity | undefined {
    return this.getBookInfos().find(({ exchangeInfo }) => exchangeInfo)?.exchangeInfo?.ticket;
  }

  /** The trains of the current search; rejects with the text for the user. */
  abstract loadPolicyedTrainsAsync(progress?: (text: string) => void): Promise<SearchedTrain[]>;

  /** Gives the travellers the seat; true when one of them holds a seat now. */
  abstract addOrReselectBookInfo(choice: TrainChoice): Promise<boolean>;

  // The search

  getSearchTrainModel(): SearchTrainModel {
    return this.searchModel.value;
  }

  getSearchTrainModelSource(): Observable<SearchTrainModel> {
    return this.searchModel;
  }

  /** The codes follow the stations. */
  setSearchTrainModelSource(model: SearchTrainModel): void {
    const { fromCity, toCity } = model;
    this.searchModel.next({
      ...model,
      ...(fromCity && { FromStation: fromCity.Code }),
      ...(toCity && { ToStation: toCity.Code }),
    });
  }

  readonly getStationsAsync = (force = false): Promise<TrafficlineEntity[]> =>
    this.places.getStationsAsync(force);

  /** The stations of the last search, else the usual ones; a route that is set meanwhile stays. */
  async initSearchTrainModel(): Promise<void> {
    if (!this.identity()?.Ticket) return;
    const { fromCity, toCity } = this.getSearchTrainModel();
    const [from, to] = await this.lastStations();
    const model = this.getSearchTrainModel();
    if (model.fromCity !== fromCity || model.toCity !== toCity) return;
    this.setSearchTrainModelSource({ ...model, fromCity: from, toCity: to });
  }

  async cacheLastations(from: TrafficlineEntity, to: TrafficlineEntity): Promise<void> {
    await this.storage.set(StorageKeys.fromTrainStation, from);
    await this.storage.set(StorageKeys.toTrainStation, to);
  }

  /** Never settles when the picker is closed without a choice. */
  async onSelectCity({
    isFrom = true,
    isShow = true,
  }: {
    isFrom?: boolean;
    isShow?: boolean;
  }): Promise<TrafficlineEntity | null> {
    const isIosApp = CoreHelper.isIos && CoreHelper.isApp();
    const picked = await this.cityPicker.onSelectCity({
      isFrom,
      isShowPage: isShow,
      isDomestic: true,
      domesticAirports: isShow ? await this.getStationsAsync() : [],
      internationalAirports: [],
      pageClassName: `${this.pickerPage}${isIosApp ? '-ios' : ''}`,
    });
    if (!picked?.isDomestic) return null;
    const { city } = picked;
    const model = this.getSearchTrainModel();
    this.setSearchTrainModelSource({
      ...model,
      ...(isFrom ? { fromCity: city } : { toCity: city }),
    });
    return city;
  }

  onSwapCity(): void {
    const { fromCity: toCity, toCity: fromCity, ...model } = this.getSearchTrainModel();
    this.setSearchTrainModelSource({ ...model, fromCity, toCity });
  }

  /** Lets the user choose the day; `endDate` is the last one on offer. */
  async openCalendar(endDate = ''): Promise<DayModel | undefined> {
    const changing = this.getBookInfos().find(({ exchangeInfo }) => exchangeInfo);
    const days = await this.calendarService.openCalendarQlv({
      forType: FlightHotelTrainType.Train,
      tripType: TripType.departureTrip,
      beginDate: this.getSearchTrainModel().Date,
      endDate,
      disabledSelectDateReason: endDate && changing?.exchangeInfo?.rangeExchangeDateTip,
    });
    return days?.[0];
  }

  /** The train's stops; none when they cannot be had. */
  async scheduleAsync(train: SearchedTrain): Promise<TrainStop[]> {
    const { FromStationCode, ToStationCode, TrainNo, TrainCode, StartTime = '' } = train;
    const request = { FromStation: FromStationCode, ToStation: ToStationCode, TrainNo, TrainCode };
    const reply = this.calls.schedule({ Date: StartTime.slice(0, 10), ...request });
    return stopsOf(await reply.catch(() => null));
  }

  // The travellers

  getBookInfos(): PassengerBookInfo[] {
    return this.travellers.all;
  }

  getBookInfoSource(): Observable<PassengerBookInfo[]> {
    return this.travellers.changes;
  }

  setBookInfosSource(list: readonly PassengerBookInfo[]): void {
    this.travellers.set(list);
  }

  addBookInfo(entry: Partial<PassengerBookInfo> & Pick<PassengerBookInfo, 'passenger'>): void {
    this.travellers.add(entry);
  }

  /** Takes a traveller whose record has changed. */
  replaceBookInfo(entry: PassengerBookInfo): void {
    this.travellers.replace(entry.id, entry);
  }

  /** Drops the chosen train, or with `removeWhole` the traveller. */
  removeBookInfo({ id }: PassengerBookInfo, removeWhole: boolean): void {
    if (removeWhole) this.travellers.remove(id);
    else this.travellers.set(this.travellers.withoutChoice(id));
  }

  /** Forgets the booking: travellers, chosen trains and ticket change. */
  removeAllBookInfos(): void {
    this.travellers.set([]);
    this.setSearchTrainModelSource({
      ...this.getSearchTrainModel(),
      isLocked: false,
      isExchange: false,
      IsRangeExchange: false,
    });
  }

  /** Back to the list of the chosen train's day, to choose the traveller's train anew. */
  async reelectBookInfo({ id, bookInfo }: PassengerBookInfo): Promise<void> {
    if (!bookInfo) return;
    const Date = bookInfo.trainEntity.StartTime?.slice(0, 10);
    this.setSearchTrainModelSource({
      ...this.getSearchTrainModel(),
      ...(Date && { Date }),
      tripType: TripType.departureTrip,
      isLocked: false,
    });
    this.travellers.set(
      this.travellers.withoutChoice(id).map((one) => ({ ...one, isReselect: one.id === id })),
    );
    await this.dismissAllTopOverlays();
    await CoreHelper.open(this.listPath, { doRefresh: true });
  }

  dismissAllTopOverlays(): Promise<void> {
    return CoreHelper.dismissModalLayers();
  }

  // Issued tickets

  /** Starts the change of a ticket with the search for another train. Failures are shown here. */
  async onExchange({ Id }: OrderTrainTicketEntity): Promise<void> {
    try {
      const [reply, stations] = await Promise.all([
        this.calls.exchangeInfo(Id ?? ''),
        this.getStationsAsync().catch(() => []),
      ]);
      const account = reply ? this.outsiderAccount(reply) : undefined;
      const change = changedBooking(reply, stations, this.getSearchTrainModel(), account);
      if (!change) {
        await CoreHelper.alert('改签失败，请联系客服人员');
        return;
      }
      this.travellers.set([change.entry]);
      this.setSearchTrainModelSource(change.model);
      await CoreHelper.open(this.searchPath);
    } catch (failure) {
      console.error('onExchange', failure);
      await CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  /** Lets the user refund a ticket; true once the refund is asked for. Failures are shown here. */
  async refund(ticketId: string): Promise<boolean> {
    try {
      const ticket = await this.calls.refundInfo(ticketId);
      const { TrainRefundComponent } = await import('~/train/train-refund/train-refund.component');
      const isConfirmed = await this.overlays.popover<
        InstanceType<typeof TrainRefundComponent>,
        boolean
      >(TrainRefundComponent, { ticket }, { cssClass: 'ui-dialog', backdropDismiss: false });
      if (!isConfirmed) return false;
      const reply = await this.calls.refund(ticketId);
      await CoreHelper.alert(reply?.Message || '申请已提交');
      return true;
    } catch (failure) {
      await CoreHelper.alert(CoreHelper.reasonOf(failure));
      return false;
    }
  }

  // The order

  /** Rejects with `Unanswered` when the order may have been made all the same, like the next one. */
  abstract bookTrain(dto: BookDto): Promise<BookReply | null>;
  abstract exchangeBook(dto: BookDto): Promise<BookReply | null>;

  getBindAccountNumber(): Promise<Account12306 | null> {
    return this.calls.boundAccount();
  }

  /** The whole reply: its `Code` tells what the railway asks for next. */
  bind12306(data: object): Promise<ResponseEntity> {
    return this.calls.bindAccount(data);
  }

  codeValidateAndBind12306(data: object): Promise<ResponseEntity> {
    return this.calls.checkCode(data);
  }

  Unbind12306(): Promise<unknown> {
    return this.calls.unbindAccount();
  }

  private async lastStations(): Promise<readonly [TrafficlineEntity, TrafficlineEntity]> {
    const from = await this.storage.get<TrafficlineEntity>(StorageKeys.fromTrainStation);
    const to = await this.storage.get<TrafficlineEntity>(StorageKeys.toTrainStation);
    if (from && to) return [from, to];
    const all = await this.getStationsAsync().catch(() => []);
    const known = (station: TrafficlineEntity) =>
      all.find(({ Code }) => Code?.toUpperCase() === station.Code) ?? station;
    return [known(firstStations[0]), known(firstStations[1])];
  }
}
