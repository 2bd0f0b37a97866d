import { inject } from '@angular/core';
import { Observable } from 'rxjs';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { normalizeRoutePath } from '~/core/routes/route-path';
import type {
  FlightListResult,
  FlightSegment,
  PassengerFlightPolicies,
} from '~/flight/model/flight-records';
import type { FlightExchangeInfo, PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { linkRows, rowsOf } from '~/flight/rules/flight-list-reply';
import { FlightCityService } from '~/pickers/places/city-services';
import { CompanyFlightCalls } from './company-flight-calls';
import { FlightBookingBase } from './flight-booking.base';
import { KeptLists } from './kept-lists';
import { PriceAge } from './price-age';

/** The part of the company's flight booking that loads the lists and watches over their age. */
export abstract class CompanyFlightList extends FlightBookingBase {
  protected readonly tmcService = inject(TmcService);
  protected readonly calls = inject(CompanyFlightCalls);
  protected readonly prices = new PriceAge();
  protected readonly cityPicker = inject(FlightCityService);
  protected readonly listPath = 'tmc-flight-list';
  private readonly lists = new KeptLists();
  private readonly timeoutPop = new SharedLoad(
    (clearChosen: boolean) => this.tellTimeout(clearChosen),
    { keep: false, key: () => 0 },
  );

  /** What the travellers' policies say of the fares of the shown flight. */
  policyFlights: PassengerFlightPolicies[] = [];

  readonly getAllLocalAirports = this.tmcService.getAllLocalAirports;
  /** The list's rows. */
  readonly getFlightSegments = rowsOf;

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
    this.policyFlights = [];
    this.tmcService.isShowTravelWin = true;
  }

  /** Drops the chosen flights of the given travellers, or of all; the travellers stay. */
  clearSelectedBookInfos(bookInfos: PassengerBookInfo[] = []): void {
    this.travellers.set(this.travellers.withoutChoice(...bookInfos.map(({ id }) => id)));
    if (!this.outbound()) this.backToOutbound();
  }

  /** Chooses whose policy filters the list: the one whose flight is being chosen, if that is clear. */
  async setDefaultFilterInfo(): Promise<void> {
    const isSelf = await this.hrService.isSelfBookType();
    const all = this.getBookInfos();
    const open = all.filter(({ bookInfo }) => !bookInfo);
    const filtering =
      isSelf || all.length === 1
        ? all[0]
        : (open.find(({ isReselect }) => isReselect) ?? (open.length === 1 ? open[0] : undefined));
    this.travellers.set(all.map((one) => ({ ...one, isFilterPolicy: one === filtering })));
  }

  /** The flights of the leg being chosen: the kept ones when they answer the same search. */
  async getFlightListAsync(loadFromServer: boolean): Promise<FlightListResult> {
    const model = this.getSearchFlightModel();
    const kept = loadFromServer ? undefined : this.keptList();
    if (rowsOf(kept).length) return kept!;
    const list = await this.lists.load(model.tripType, this.searchKey(), async () => {
      const ticket = this.changedTicket();
      const reply = await (ticket ? this.calls.list(model, ticket) : this.getFlightList(model));
      linkRows(reply, Date.now());
      return reply;
    });
    this.policyFlights = [];
    if (rowsOf(list).length) this.startCheckPageTimeout();
    return list;
  }

  /** The flight is one of those found for the leg being chosen. */
  isListed({ flightListResult }: FlightSegment): boolean {
    return !!flightListResult && flightListResult === this.keptList();
  }

  startCheckPageTimeout(): void {
    this.prices.start();
  }

  stopCheckPageTimout(): void {
    this.prices.stop();
  }

  /** The prices are older than ten minutes. */
  checkIfTimeout(): boolean {
    return this.prices.isOver;
  }

  /** Emits true ten minutes after the list was loaded; who listens later hears it at once. */
  getPagePopTimeoutSource(): Observable<boolean> {
    return this.prices.ended;
  }

  /** Tells the user that prices may have changed; false when another screen is shown. */
  async showTimeoutPop(clearChosen: boolean, pageUrl: string): Promise<boolean> {
    if (normalizeRoutePath(CoreHelper.Router.url) !== normalizeRoutePath(pageUrl)) return false;
    this.stopCheckPageTimout();
    return this.timeoutPop.get(clearChosen);
  }

  protected keptRows(): FlightSegment[] {
    return rowsOf(this.keptList());
  }

  protected changedTicket(): FlightExchangeInfo['ticket'] {
    return this.getBookInfos()
      .map(({ exchangeInfo }) => exchangeInfo?.ticket)
      .find((ticket) => ticket?.Id && ticket.Id !== '0');
  }

  private keptList(): FlightListResult | undefined {
    return this.lists.get(this.getSearchFlightModel().tripType, this.searchKey());
  }

  /** Tells two searches apart. */
  private searchKey(): string {
    const { Date, FromCode, ToCode, FromAsAirport, ToAsAirport } = this.getSearchFlightModel();
    const ticketId = this.changedTicket()?.Id;
    return JSON.stringify([Date, FromCode, ToCode, !!FromAsAirport, !!ToAsAirport, ticketId]);
  }

  private async getFlightList(model: SearchFlightModel): Promise<FlightListResult> {
    this.stopCheckPageTimout();
    await this.dismissAllTopOverlays();
    await this.checkOrAddSelfBookTypeBookInfo();
    await this.setDefaultFilterInfo();
    return this.calls.list(model);
  }

  private async tellTimeout(clearChosen: boolean): Promise<boolean> {
    const popover = await this.tmcService.showTimeoutPop();
    await popover.present();
    await popover.onDidDismiss();
    if (clearChosen) this.clearSelectedBookInfos();
    return true;
  }
}
