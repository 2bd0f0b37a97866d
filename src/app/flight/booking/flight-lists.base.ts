import type { Observable } from 'rxjs';
import { momentOf } from '~/core/helper/dates';
import type { Lapse } from '~/core/orders/lapse';
import { failedOrders } from '~/core/orders/order-under-way';
import { TripType } from '~/core/records/enums';
import type {
  FlightDetailResult,
  FlightFare,
  FlightListResult,
  FlightSegment,
} from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { cabinName } from '~/flight/rules/cabin-name';
import { listedLegs, mergeDetail, readFlightDetail } from '~/flight/rules/flight-detail';
import { numberOf } from '~/flight/rules/flight-fares';
import { linkRows, rowsOf } from '~/flight/rules/flight-list-reply';
import { onDay, onRoute } from '~/flight/search/flight-search.rules';
import { FlightBookingBase } from './flight-booking.base';
import type { FlightCalls, Ticket } from './flight-calls';
import { KeptLists } from './kept-lists';
import { PriceAge } from './price-age';

const maxTravellers = 9;

export const pricesOld = '您的停留时间过长，价格信息可能发生变动，请重新查询';

/** The part of a flight booking that loads the lists and the fares. */
export abstract class FlightListsBase extends FlightBookingBase {
  protected abstract readonly calls: FlightCalls;
  /** The screen of the chosen flights. */
  protected abstract readonly chosenPath: string;
  protected readonly prices = new PriceAge();
  private readonly lists = new KeptLists();
  /** The search that began when a flight was to be chosen anew. */
  private searchAnew?: SearchFlightModel;

  /** The flight whose fares are shown. */
  currentViewtFlightSegment?: FlightSegment;

  /** The list's rows. */
  readonly getFlightSegments = rowsOf;

  /** The prices are older than ten minutes. */
  checkIfTimeout(): boolean {
    return this.prices.isOver;
  }

  /** Why the chosen flights can't be ordered any more: one has left, or their prices are old. */
  lapse(): Lapse | undefined {
    const hasLeft = this.getBookInfos().some(({ bookInfo }) => {
      const takeoff = bookInfo?.flightSegments[0]?.TakeoffTime;
      return !!takeoff && momentOf(takeoff) <= Date.now();
    });
    if (!hasLeft && !this.checkIfTimeout()) return undefined;
    this.prices.stop(); // the list would tell it once more
    const queryParams = this.stepQuery({ isClearBookInfos: true, doRefresh: true });
    return { text: pricesOld, path: this.listPath, queryParams };
  }

  getBookInfos(): PassengerBookInfo[] {
    return this.travellers.all;
  }

  getBookInfoSource(): Observable<PassengerBookInfo[]> {
    return this.travellers.changes;
  }

  /** Give copies of the records that changed; one without an `id` gets it here. */
  setBookInfosSource(bookInfos: PassengerBookInfo[]): void {
    this.travellers.set(bookInfos);
  }

  override removeAllBookInfos(): void {
    super.removeAllBookInfos();
    this.lists.forget();
  }

  /** Drops the chosen flights of the given travellers, or of all; the travellers stay. */
  clearSelectedBookInfos(bookInfos: PassengerBookInfo[] = []): void {
    this.travellers.set(this.travellers.withoutChoice(...bookInfos.map(({ id }) => id)));
    if (!this.outbound()) this.backToOutbound();
  }

  /** Back to the list of the flight's route and day to choose it anew for the traveller; false when he has none. */
  async reselectPassengerFlightSegments({ id, bookInfo }: PassengerBookInfo): Promise<boolean> {
    if (!bookInfo) return false;
    const { tripType, isExchange } = this.getSearchFlightModel();
    const isTurned = tripType === TripType.returnTrip && !isExchange;
    const isOutbound = bookInfo.tripType === TripType.departureTrip;
    if (isTurned && isOutbound) {
      this.travellers.set(this.travellers.withoutChoice()); // the return flight depends on the outbound one
      this.backToOutbound();
    }
    const day = bookInfo.flightSegments[0]?.TakeoffTime.slice(0, 10);
    const airports = await this.getDomesticAirports().catch(() => []);
    const search = onRoute(this.getSearchFlightModel(), bookInfo.flightSegments, airports);
    this.setSearchFlightModelSource(day ? onDay(search, day) : search);
    this.searchAnew = this.getSearchFlightModel();
    // His flight stays until another one is taken.
    this.travellers.set(this.getBookInfos().map((one) => ({ ...one, isReselect: one.id === id })));
    await this.showList();
    return true;
  }

  /** Somebody holds a flight while he looks for another one. */
  isChosenAnew(): boolean {
    return this.getBookInfos().some(({ bookInfo, isReselect }) => bookInfo && isReselect);
  }

  /**
   * Nobody's flight is chosen anew any more: who had one keeps it, and the return date with it, which a
   * look at later days has moved.
   */
  endReselection(): void {
    if (!this.getBookInfos().some(({ isReselect }) => isReselect)) return;
    if (this.searchAnew && this.isChosenAnew()) this.setSearchFlightModelSource(this.searchAnew);
    this.travellers.set(this.getBookInfos().map((one) => ({ ...one, isReselect: false })));
  }

  async showSelectedBookInfosPage(): Promise<void> {
    await this.openStep(this.chosenPath);
  }

  /** The flights of the leg being chosen: the kept ones when they answer the same search. */
  getFlightListAsync(loadFromServer: boolean): Promise<FlightListResult> {
    return this.flightsFor(this.getSearchFlightModel(), loadFromServer);
  }

  /** The flight is one of those found for the leg being chosen. */
  isListed({ flightListResult }: FlightSegment): boolean {
    return !!flightListResult && flightListResult === this.keptList();
  }

  /** Loads the flight's fares and makes it the shown one; rejects with the text for the user. */
  async initFlightSegmentCabins(segment: FlightSegment): Promise<FlightDetailResult> {
    const ticket = this.repricedTicket();
    const detail = await this.detailOf(segment, ticket);
    this.prices.renew();
    readFlightDetail(detail, segment, { isExchange: !!ticket, cabinName });
    detail.FlightFares = detail.FlightFares?.filter((fare) => this.isOnOffer(fare));
    mergeDetail(detail, segment, !ticket && !!this.changedTicket());
    this.currentViewtFlightSegment = segment;
    return detail;
  }

  /** Without a price a fare is not on sale; only a change may cost nothing. */
  protected isOnOffer({ SalesPrice }: FlightFare): boolean {
    return !!this.changedTicket() || numberOf(SalesPrice) > 0;
  }

  /** For how many seats the fares are asked for. */
  protected abstract seats(): Promise<number>;

  protected async flightsFor(
    model: SearchFlightModel,
    loadFromServer: boolean,
  ): Promise<FlightListResult> {
    const kept = loadFromServer ? undefined : this.keptList(model);
    if (rowsOf(kept).length) return kept!;
    this.prices.stop(); // an earlier list may have grown old: nobody needs to hear that now
    const list = await this.lists.load(model.tripType, this.searchKey(model), async () => {
      const ticket = this.changedTicket();
      if (!ticket) await this.beforeSearch?.();
      const reply = await this.calls.list(model, ticket);
      linkRows(reply, Date.now(), !!ticket);
      return reply;
    });
    this.listLoaded(list);
    return list;
  }

  /** What is settled before flights are asked for. */
  protected beforeSearch?(): Promise<void>;

  /** A list has come from the server. */
  protected listLoaded(list: FlightListResult): void {
    if (rowsOf(list).length) this.prices.renew();
  }

  protected async detailOf(segment: FlightSegment, ticket?: Ticket): Promise<FlightDetailResult> {
    const seats = await this.seats();
    if (seats > maxTravellers) throw `添加的乘客数量不能超过${maxTravellers}个`;
    const detail = await this.calls.detail(segment, this.getSearchFlightModel(), seats, ticket);
    // The change of a ticket may come with its fares alone.
    return detail.FlightSegments?.length
      ? detail
      : { ...detail, FlightSegments: listedLegs(segment) };
  }

  protected keptRows(): FlightSegment[] {
    return rowsOf(this.keptList());
  }

  /** The ticket that fares are asked for as the fee of a change. */
  protected repricedTicket(): Ticket {
    return this.changedTicket();
  }

  protected changedTicket(): Ticket {
    return this.getBookInfos()
      .map(({ exchangeInfo }) => exchangeInfo?.ticket)
      .find((ticket) => ticket?.Id && ticket.Id !== '0');
  }

  private keptList(model = this.getSearchFlightModel()): FlightListResult | undefined {
    return this.lists.get(model.tripType, this.searchKey(model));
  }

  /** Tells two searches apart, and one from itself after an order that failed: the seats may be gone. */
  private searchKey(model: SearchFlightModel): string {
    const { Date, FromCode, ToCode, FromAsAirport, ToAsAirport } = model;
    const places = [FromCode, ToCode, !!FromAsAirport, !!ToAsAirport];
    return JSON.stringify([Date, ...places, this.changedTicket()?.Id, failedOrders()]);
  }
}
