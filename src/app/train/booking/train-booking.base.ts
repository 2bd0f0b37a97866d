import { inject } from '@angular/core';
import type { Params } from '@angular/router';
import { Observable } from 'rxjs';
import { BookingTravellers } from '~/booking/booking-travellers';
import { mayReplace } from '~/booking/replaced-journeys';
import type { ResponseEntity } from '~/core/api/response-entity';
import { BookingRegistry } from '~/core/booking-registry';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import type { Lapse } from '~/core/orders/lapse';
import { isChanged } from '~/core/orders/ticket-changes';
import { Overlays } from '~/core/overlays';
import type { BookDto } from '~/core/records/booking';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import { normalizeRoutePath } from '~/core/routes/route-path';
import { stillHere } from '~/core/screen/still-here';
import type {
  PassengerBookInfo,
  TrainBookInfo,
  TrainExchangeInfo,
} from '~/train/model/passenger-book-info';
import type {
  Account12306,
  SearchedTrain,
  TrainChoice,
  TrainStop,
} from '~/train/model/train-records';
import { ticketDay } from '~/train/rules/search-rules';
import { changedBooking } from '~/train/rules/ticket-change';
import { hasLeft, leftText } from '~/train/rules/train-fault';
import { TrainSearchState } from './train-search-state';
import type { TrainCalls, TrainExchangeReply } from '~/train/train-calls';

/**
 * One train booking at a time: the search, and the travellers with what is chosen for them. Companies
 * and individual users have a service each on top of it.
 */
export abstract class TrainBookingBase extends TrainSearchState {
  protected readonly travellers = new BookingTravellers<TrainBookInfo, TrainExchangeInfo>(
    FlightHotelTrainType.Train,
  );
  protected readonly overlays = inject(Overlays);

  protected abstract readonly calls: TrainCalls;
  /** The routes of the search, the list and the booking form. */
  abstract readonly searchPath: string;
  protected abstract readonly listPath: string;
  protected abstract readonly bookPath: string;
  /** Whose account those travel under who are not on the staff list. */
  protected abstract outsiderAccount(reply: TrainExchangeReply): string | undefined;

  private readonly identityService = inject(IdentityService);

  constructor() {
    super();
    inject(BookingRegistry).add(
      () => this.removeAllBookInfos(),
      () => this.isExchangeBook,
    );
    this.identityService.getUserChange().subscribe(() => this.removeAllBookInfos());
  }

  /** An issued ticket is being changed. */
  get isExchangeBook(): boolean {
    return !!this.exchangedTicket;
  }

  get exchangedTicket(): OrderTrainTicketEntity | undefined {
    return this.getBookInfos().find(({ exchangeInfo }) => exchangeInfo)?.exchangeInfo?.ticket;
  }

  protected ticketDay(): string {
    return ticketDay(this.getBookInfos().find(({ exchangeInfo }) => exchangeInfo));
  }

  /** The trains of the current search; rejects with the text for the user. */
  abstract loadPolicyedTrainsAsync(progress?: (text: string) => void): Promise<SearchedTrain[]>;

  /** Gives the travellers the seat; true when one of them holds a seat now. */
  abstract addOrReselectBookInfo(choice: TrainChoice): Promise<boolean>;

  scheduleAsync(train: SearchedTrain): Promise<TrainStop[]> {
    return this.calls.stops(train);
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

  /** Whether the travellers may give up their trains for this one: asked who travels on from there. */
  protected async mayTake(
    { FromStationCode, FromStationName }: SearchedTrain,
    entries: readonly PassengerBookInfo[],
  ): Promise<boolean> {
    if (!this.getBookInfos().some(({ bookInfo }) => bookInfo)) return true; // without the stations
    const stations = await this.getStationsAsync().catch(() => []);
    const cityOf = (code?: string, name?: string) =>
      stations.find(({ Code }) => Code === code)?.CityName || name;
    const start = cityOf(FromStationCode, FromStationName);
    return mayReplace(this.getBookInfos(), entries, start, ({ trainEntity: train }) => ({
      legs: [train],
      end: cityOf(train.ToStationCode, train.ToStationName),
    }));
  }

  /** Drops the chosen train, or with `removeWhole` the traveller. */
  removeBookInfo({ id }: PassengerBookInfo, removeWhole: boolean): void {
    if (removeWhole) this.travellers.remove(id);
    else this.travellers.set(this.travellers.withoutChoice(id));
  }

  /** Forgets the booking: travellers, chosen trains and ticket change. */
  removeAllBookInfos(): void {
    const model = this.getSearchTrainModel();
    this.travellers.set([]);
    this.setSearchTrainModelSource({
      ...model,
      isLocked: false,
      isExchange: false,
      IsRangeExchange: false,
    });
    if (model.isExchange) void this.repeatLastSearch(); // it was the ticket's route
  }

  /** The traveller's train is chosen anew, in the list of its route and day. */
  async reelectBookInfo({ id, bookInfo }: PassengerBookInfo): Promise<void> {
    if (!bookInfo) return;
    const { StartTime, FromStationCode, ToStationCode } = bookInfo.trainEntity;
    const Date = StartTime?.slice(0, 10);
    const stations = await this.getStationsAsync().catch(() => []);
    const model = this.getSearchTrainModel();
    // Another journey may have been looked for since. Its places stay where they are of the same city.
    const placeOf = (code?: string) => {
      const station = stations.find(({ Code }) => Code === code);
      const places = [model.fromCity, model.toCity];
      return station && (places.find((one) => one?.CityName === station.CityName) ?? station);
    };
    const [fromCity, toCity] = [placeOf(FromStationCode), placeOf(ToStationCode)];
    this.setSearchTrainModelSource({
      ...model,
      ...(fromCity && toCity && { fromCity, toCity }),
      ...(Date && { Date }),
      tripType: TripType.departureTrip,
      isLocked: false,
    });
    // His train stays until another one is taken.
    this.travellers.set(this.getBookInfos().map((one) => ({ ...one, isReselect: one.id === id })));
  }

  /** Nobody's train is chosen anew any more: who had one keeps it. */
  endReselection(): void {
    if (!this.getBookInfos().some(({ isReselect }) => isReselect)) return;
    this.travellers.set(this.getBookInfos().map((one) => ({ ...one, isReselect: false })));
  }

  /** Why the chosen trains can't be ordered any more: one has left. */
  lapse(): Lapse | undefined {
    const left = this.leftTrains()[0]?.bookInfo;
    const queryParams = { ...this.changeQuery(), isClearBookInfos: true, doRefresh: true };
    return left ? { text: leftText(left), path: this.listPath, queryParams } : undefined;
  }

  /** Drops the trains that have left; their travellers stay. */
  dropLeftTrains(): void {
    const ids = this.leftTrains().map(({ id }) => id);
    if (ids.length) this.travellers.set(this.travellers.withoutChoice(...ids));
  }

  /** Opens the trains of the search. */
  openList(): Promise<void> {
    return this.open(this.listPath);
  }

  /** Opens the form for the chosen trains. */
  openForm(): Promise<void> {
    return this.open(this.bookPath);
  }

  dismissAllTopOverlays(): Promise<void> {
    return CoreHelper.dismissModalLayers();
  }

  // Issued tickets

  /** A change that has begun is given up only after a question; its own screens are free to enter. */
  async mayLeaveFor(url: string): Promise<boolean> {
    const isOwnScreen = /-train-(search|list|book)/.test(normalizeRoutePath(url));
    if (!this.isExchangeBook || isOwnScreen) return true;
    if (!(await CoreHelper.ask('是否放弃改签？'))) return false;
    this.removeAllBookInfos();
    return true;
  }

  /** Starts the change of a ticket with the search for another train. Failures are shown here. */
  async onExchange({ Id: ticketId = '' }: OrderTrainTicketEntity): Promise<void> {
    if (await this.startChange(ticketId, stillHere())) {
      await CoreHelper.open(this.searchPath, { ticketId });
    }
  }

  /**
   * An app started anew within a change goes on with it: a search like any other would end in a second
   * ticket. False when there is nothing to go on with, once the user knows why and has left. Who goes back
   * from the order of a change has nothing to go on with.
   */
  async resumeChange(ticketId?: string): Promise<boolean> {
    if (!ticketId || this.isExchangeBook) return true;
    await this.identityService.getIdentityAsync(); // whoever logs in forgets the booking
    if (!isChanged(ticketId) && (await this.startChange(ticketId))) return true;
    await CoreHelper.goRoot('');
    return false;
  }

  private leftTrains(): PassengerBookInfo[] {
    return this.getBookInfos().filter(({ bookInfo }) => bookInfo && hasLeft(bookInfo));
  }

  private async open(path: string): Promise<void> {
    await CoreHelper.open(path, this.changeQuery());
  }

  /** In a change the address names the ticket. */
  private changeQuery(): Params {
    const ticketId = this.exchangedTicket?.Id;
    return ticketId ? { ticketId } : {};
  }

  private async startChange(ticketId: string, isHere = () => true): Promise<boolean> {
    try {
      const [reply, stations] = await Promise.all([
        this.calls.exchangeInfo(ticketId),
        this.getStationsAsync().catch(() => []),
      ]);
      if (!isHere()) return false;
      const account = reply ? this.outsiderAccount(reply) : undefined;
      const change = changedBooking(reply, stations, this.getSearchTrainModel(), account);
      if (change) {
        this.travellers.set([change.entry]);
        this.setSearchTrainModelSource(change.model);
      } else await CoreHelper.alert('改签失败，请联系客服人员');
      return !!change;
    } catch (failure) {
      console.error('onExchange', failure);
      await CoreHelper.alert(CoreHelper.reasonOf(failure));
      return false;
    }
  }

  /**
   * Lets the user refund a ticket; true once the refund has been sent: the ticket may have changed even
   * when no answer came. Failures are shown here.
   */
  async refund(ticketId: string): Promise<boolean> {
    const isHere = stillHere();
    let isSent = false;
    try {
      const ticket = await this.calls.refundInfo(ticketId);
      if (!isHere()) return false;
      const isConfirmed = await this.overlays.popover(
        import('~/train/train-refund/train-refund.component').then((m) => m.TrainRefundComponent),
        { ticket },
        { backdropDismiss: false },
      );
      if (!isConfirmed) return false;
      isSent = true;
      const reply = await this.calls.refund(ticketId);
      await CoreHelper.alert(reply?.Message || '申请已提交');
    } catch (failure) {
      await CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
    return isSent;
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
}
