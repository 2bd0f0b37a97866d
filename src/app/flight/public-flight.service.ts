import { inject, Injectable } from '@angular/core';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import { requestFor } from '~/core/api/request';
import type { ResponseEntity } from '~/core/api/response-entity';
import { Methods } from '~/core/api/methods';
import { flightPayCheck } from '~/core/api/unconfirmed-methods';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicResourceService } from '~/core/public/public-resources';
import { PublicService } from '~/core/public/public.service';
import type { BookDto } from '~/core/records/booking';
import { TripType } from '~/core/records/enums';
import type { CredentialsEntity } from '~/core/records/people';
import { getStyle } from '~/core/start/style';
import type { CityPickerOptions } from '~/pickers/places/city-picker.records';
import { PublicFlightCityService } from '~/pickers/places/city-services';
import type { Ticket } from './booking/flight-calls';
import { FlightListsBase, pricesOld } from './booking/flight-lists.base';
import { PublicFlightCalls } from './booking/public-flight-calls';
import type {
  FlightDetailResult,
  FlightFare,
  FlightListResult,
  FlightSegment,
} from './model/flight-records';
import type {
  FlightChangeAmounts,
  IndividualFlightOffers,
  UnconfirmedTraveller,
} from './model/individual-booking';
import type { PassengerBookInfo } from './model/passenger-book-info';
import type { SearchFlightModel } from './model/search-flight-model';
import { rowWithoutPolicy } from './rules/flight-verdicts';
import { exchangeRequest, individualRequest } from './rules/individual-request';
import { heldAlready, isHeldAlready } from './rules/ticket-change';

/**
 * The domestic flight booking of individual users, one at a time, from the search to the order. Each
 * entry is a leg with the flight chosen for it; who travels is chosen at the booking.
 */
@Injectable({ providedIn: 'root' })
export class PublicFlightService extends FlightListsBase {
  private readonly publicService = inject(PublicService);
  private readonly resources = inject(PublicResourceService);
  private readonly chosen = ChosenTravellers.of('flight');
  protected override readonly calls = inject(PublicFlightCalls);
  protected override readonly cityPicker = inject(PublicFlightCityService);
  protected override readonly cityPage = 'public-flight-select-city-page-container';
  protected override readonly listPath = 'public-flight-list';
  protected override readonly chosenPath = 'public-flight-selected-bookinfos';

  readonly getAllLocalAirports = this.resources.getAllLocalAirports;
  readonly getDomesticAirports = this.resources.getDomesticAirports;

  /** One side of a round trip, both of which are shown at once. */
  getRoundTripFlightListAsync({
    isGoTrip,
    loadDataFromServer,
  }: {
    isGoTrip: boolean;
    loadDataFromServer: boolean;
  }): Promise<FlightListResult> {
    const model = this.getSearchFlightModel();
    return this.flightsFor(isGoTrip ? model : wayBack(model), loadDataFromServer);
  }

  /** Loads the flight's fares unless they are there, and young; false when nobody can book it any more. */
  async hasFares(flight: FlightSegment): Promise<boolean> {
    if (!flight.isCabinsLoaded || !flight.Cabins?.length || this.checkIfTimeout())
      await this.initFlightSegmentCabins(flight);
    this.currentViewtFlightSegment = flight;
    return !!flight.Cabins?.length;
  }

  // Legs

  /** The legs that have a flight, in the order in which they are flown. */
  legs(): PassengerBookInfo[] {
    const isBack = ({ bookInfo }: PassengerBookInfo) =>
      Number(bookInfo?.tripType === TripType.returnTrip);
    return this.getBookInfos()
      .filter(({ bookInfo }) => bookInfo?.flightSegments.length)
      .sort((one, other) => isBack(one) - isBack(other));
  }

  /**
   * Takes the flight at this fare for a leg, in place of the one taken before. Throws the text for the
   * user when the fare has grown old, or when the ticket that he changes is for it already.
   */
  takeFlight(
    flight: FlightSegment,
    fare: FlightFare,
    tripType = this.getSearchFlightModel().tripType,
  ): void {
    const all = this.getBookInfos();
    const own =
      all.find(({ bookInfo }) => bookInfo?.tripType === tripType) ??
      all.find(({ bookInfo }) => !bookInfo) ??
      newLeg();
    if (this.checkIfTimeout()) throw pricesOld;
    if (isHeldAlready(fare, flight, own.exchangeInfo)) throw heldAlready;
    const bookInfo = {
      id: CoreHelper.uuid(),
      flightSegments: [{ ...flight }],
      flightPolicy: rowWithoutPolicy(fare),
      tripType,
    };
    const taken = { ...own, bookInfo, isReselect: false };
    const { isRoundTrip } = this.getSearchFlightModel();
    if (!isRoundTrip) this.travellers.set([taken]);
    else if (all.includes(own)) this.travellers.replace(own.id, taken);
    else this.travellers.set([...all, taken]);
  }

  // Order

  /** What the booking form offers; without a ticket that is changed for a new booking. */
  async getInitializeBookDto(bookDto: BookDto): Promise<IndividualFlightOffers> {
    return this.calls.initialize(bookDto);
  }

  /** The same while a ticket is changed, with what the change costs. */
  async getExchangeInitializeBookDto(bookDto: BookDto): Promise<IndividualFlightOffers> {
    return this.calls.initialize(bookDto, 'ExchangeInitialize');
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  async bookFlight(bookDto: BookDto, change?: FlightChangeAmounts): Promise<BookReply | null> {
    return this.calls.book(individualRequest(bookDto, this.getBookInfos(), change));
  }

  /** Changes the ticket to the flight chosen; rejects as `bookFlight` does. */
  async exchangeBook(leg: PassengerBookInfo): Promise<BookReply | null> {
    return this.calls.book(exchangeRequest(leg), 'ExchangeBook');
  }

  getChannel(): Promise<string> {
    return this.publicService.getChannel();
  }

  checkPay(orderId: string, isShowLoading = true): Promise<boolean> {
    return this.resources.checkPay(orderId, flightPayCheck, isShowLoading);
  }

  /** Whether the travellers may have a soldiers' fare; `Data` names those who may not. */
  bookValidateInfo(bookDto: BookDto): Promise<ResponseEntity<UnconfirmedTraveller[] | null>> {
    return this.publicService.getPromise(requestFor(Methods.validateFlightInfo, bookDto));
  }

  protected override documentsOf(ids: string[]): Promise<Record<string, CredentialsEntity[]>> {
    return this.resources.getPassengerCredentials(ids);
  }

  protected override async pickerPlaces(): Promise<Partial<CityPickerOptions>> {
    return { domesticAirports: await this.getDomesticAirports() };
  }

  /** The skin changes a ticket at the fee of each fare; elsewhere the form tells what a change costs. */
  protected override repricedTicket(): Ticket {
    return getStyle() === 'qlv' ? this.changedTicket() : undefined;
  }

  protected override async seats(): Promise<number> {
    const isAlone = !!this.changedTicket() || (await this.hrService.isSelfBookType());
    return isAlone ? 1 : Math.max(1, this.chosen.all.length);
  }

  protected override async detailOf(
    ...[flight, ticket]: Parameters<FlightListsBase['detailOf']>
  ): Promise<FlightDetailResult> {
    const detail = await super.detailOf(flight, ticket);
    flight.Cabins = []; // those of the list are there to filter by, nobody can book them
    return detail;
  }
}

const newLeg = (): PassengerBookInfo => ({
  id: CoreHelper.uuid(),
  passenger: {},
  credential: {},
});

/** The search for the return flight of a round trip. */
const wayBack = (model: SearchFlightModel): SearchFlightModel => ({
  ...model,
  fromCity: model.toCity,
  toCity: model.fromCity,
  FromCode: model.ToCode,
  ToCode: model.FromCode,
  FromAsAirport: model.ToAsAirport,
  ToAsAirport: model.FromAsAirport,
  Date: model.BackDate,
  tripType: TripType.returnTrip,
});
