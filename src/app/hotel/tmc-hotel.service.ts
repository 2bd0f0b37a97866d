import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BookingTravellers } from '~/booking/booking-travellers';
import { initializeRequest } from '~/booking/company/initialize-request';
import { logMissingOrder } from '~/booking/company/missing-order';
import { chooseTravelForm, mayAddTravellers } from '~/booking/travel-forms';
import { ApiService } from '~/core/api/api.service';
import { askedFor } from '~/core/api/asked-for';
import { requestFor } from '~/core/api/request';
import { distinct } from '~/core/api/request-copy';
import { answerOf } from '~/core/api/unanswered';
import { BookingRegistry } from '~/core/booking-registry';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { type BookReply, completeBookReply, InitializeBookReply } from '~/core/company/book-reply';
import { Company } from '~/core/company/company';
import { HrService } from '~/core/company/hr.service';
import { isStartedTravelForm } from '~/core/company/travel-form-number';
import { TravelForms } from '~/core/company/travel-forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { smallStore } from '~/core/helper/small-store';
import { LogService } from '~/core/log/log.service';
import type { BookDto } from '~/core/records/booking';
import { FlightHotelTrainType } from '~/core/records/enums';
import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import type { StaffEntity } from '~/core/records/people';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { stillHere } from '~/core/screen/still-here';
import { AppService } from '~/core/shell/app.service';
import type { CalendarOptions, DayModel } from '~/pickers/calendar/day-model';
import { TmcHotelCityService } from '~/pickers/places/city-services';
import { initTravelTrips } from '~/travellers/travel-form/travel-form-trips';
import { HotelSearchBase } from './booking/hotel-search.base';
import { HotelVerdicts } from './booking/hotel-verdicts';
import type { HotelConditionModel } from './model/hotel-conditions';
import type { HotelBookInfo, HotelEntry, RoomChoice } from './model/hotel-records';
import { newSearchHotelModel, type SearchHotelModel } from './model/search-hotel-model';
import { bookRequest } from './rules/booking-request';
import { companyHotelLook } from './rules/company-look';
import { companyListRequest, type HotelPage, type HotelRequest } from './rules/hotel-request';
import { isWithin, type PlannedStay, stayOfTrip } from './rules/stay';
import { isFull, isNoPermission, soldOut } from './rules/room-plan';
import { chosenRoom, refusedText, verdictKey, verdictOf, withRoom } from './rules/room-verdicts';

type FormOfJourney = Pick<StaffEntity, 'travelFormId' | 'travelNumber'>;

/** The domestic hotel booking of company users, one at a time, from the search to the order. */
@Injectable({ providedIn: 'root' })
export class TmcHotelService extends HotelSearchBase {
  private readonly api: ApiService;
  private readonly company = inject(Company);
  private readonly hrService = inject(HrService);
  private readonly travelForms = inject(TravelForms);
  private readonly verdicts = inject(HotelVerdicts);
  private readonly appService = inject(AppService);
  private readonly log = inject(LogService);
  private readonly travellers = new BookingTravellers<HotelBookInfo>(FlightHotelTrainType.Hotel);
  private readonly isCanAddPassenger = new BehaviorSubject(false);
  /** The travel form of the journey that led to a city. */
  private formOfJourney?: FormOfJourney & { readonly city?: string };

  /** Travellers may be added. */
  readonly isCanAddPassengers$: Observable<boolean> = this.isCanAddPassenger;

  constructor() {
    const api = inject(ApiService);
    super({
      calls: api,
      group: 'TmcApiHotelUrl',
      cities: ['TmcApiHomeUrl-Resource-DomesticHotelCity', 'Trafficlines'],
      cityPicker: inject(TmcHotelCityService),
      cityPage: 'tmc-hotel-city-page-container',
      anyTag: 'Tmc',
    });
    this.api = api;
    inject(BookingRegistry).add(() => this.removeAllBookInfos());
  }

  get isAgent(): boolean {
    return this.company.isAgent();
  }

  // Travellers

  getBookInfos(): HotelEntry[] {
    return this.travellers.all;
  }

  getBookInfoSource(): Observable<HotelEntry[]> {
    return this.travellers.changes;
  }

  /** Give copies of the records that changed; one without an `id` gets it here. */
  setBookInfosSource(bookInfos: HotelEntry[]): void {
    this.travellers.set(bookInfos);
  }

  addBookInfo(entry: Partial<HotelEntry> & Pick<HotelEntry, 'passenger'>): void {
    this.travellers.add(entry);
  }

  replaceBookInfo(entry: HotelEntry): void {
    this.travellers.replace(entry.id, entry);
  }

  /** Drops the chosen room, or with `isWhole` the traveller. */
  removeBookInfo({ id }: HotelEntry, isWhole: boolean): void {
    if (isWhole) this.travellers.remove(id);
    else this.travellers.set(this.travellers.withoutChoice(id));
  }

  removeAllBookInfos(): void {
    this.travellers.set([]);
    this.formOfJourney = undefined;
    this.travelForms.isShowTravelWin = true;
  }

  /** Gives who books only for himself his own entry, if there is none. */
  initSelfBookTypeBookInfos(force = false): Promise<void> {
    const { checkOutDate } = this.getSearchHotelModel();
    return this.travellers.addSelf(checkOutDate, { isShowLoading: force, force });
  }

  async checkIfCanAddPassenger(): Promise<boolean> {
    if (this.isAgent) return true;
    if (await this.hrService.isSelfBookType()) return false;
    return mayAddTravellers(this.getBookInfos());
  }

  setIsCanAddPassengerSource(isCanAdd: boolean): void {
    this.isCanAddPassenger.next(isCanAdd);
  }

  /** Whose policy colours the room plans: the first who has no room yet. */
  async setDefaultFilterPolicy(): Promise<void> {
    if (!this.getBookInfos().length) return;
    const isSelf = await this.hrService.isSelfBookType();
    const all = this.getBookInfos();
    const first = isSelf || all.length === 1 ? all[0] : all.find(({ bookInfo }) => !bookInfo);
    if (first) {
      this.travellers.set(all.map((one) => ({ ...one, isFilterPolicy: one === first })));
    }
  }

  /** Looks for hotels where a journey led; who stays there is on its travel form, too. */
  searchAfter(stay: PlannedStay, form: FormOfJourney): void {
    this.searchFor(stay);
    this.formOfJourney = { ...form, city: stay.destinationCity.Code };
  }

  /** Puts the guests on the travel form of the journey that led here; false when there was none. */
  joinJourney(): boolean {
    const { travelFormId, travelNumber, city } = this.formOfJourney ?? {};
    const isHere = city === this.getSearchHotelModel().destinationCity?.Code;
    if (!travelFormId || !isHere) return false;
    this.travellers.set(
      this.getBookInfos().map((one) =>
        one.passenger.travelFormId
          ? one
          : { ...one, passenger: { ...one.passenger, travelFormId, travelNumber } },
      ),
    );
    return true;
  }

  /** Lets the user choose a travel form, if his company wants one; `ok`: the search for its trip may go on. */
  selectAndAddTravelForm(
    filter?: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ): Promise<{ ok: boolean }> {
    const choice = this.travelForms.selectAndAddTravelForm('hotel', filter);
    return chooseTravelForm(this.travellers, choice, async (forms) => {
      const trip = forms.flatMap(({ trips }) => trips ?? [])[0];
      this.searchFor(stayOfTrip(trip, await this.getHotelCityAsync()));
    });
  }

  /** The same once hotel, days and guests are chosen: none is offered but one that fits. */
  async selectFormOfStay(
    filter: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ): Promise<{ ok: boolean }> {
    const cities = await this.getHotelCityAsync();
    const choice = this.travelForms.selectAndAddTravelForm('hotel', (forms) => {
      const offered = initTravelTrips(filter(forms));
      const isOfStay = ({ trips }: TravelUrlInfo) =>
        !!trips?.some((trip) => isWithin(stayOfTrip(trip, cities), this.getSearchHotelModel()));
      const meant = offered.find(isStartedTravelForm) ?? offered.find(isOfStay);
      return offered.map((form) => ({ ...form, isSelected: form === meant }));
    });
    return chooseTravelForm(this.travellers, choice);
  }

  // Rooms

  /** The hotel with its rooms; who books for himself is among the travellers by then. */
  async getHotelDetail(hotelId: string, MinPrice?: string): Promise<HotelEntity | undefined> {
    await this.initSelfBookTypeBookInfos();
    return this.loadHotel(hotelId, { MinPrice });
  }

  /** What the travellers' policies say of the hotel's room plans. */
  getPolicy(hotel: HotelEntity, isShowLoading = false): Promise<PassengerHotelPolicy[]> {
    const CityCode = this.getSearchHotelModel().destinationCity?.Code;
    return this.verdicts.load(hotel, this.getBookInfos(), CityCode, isShowLoading);
  }

  /**
   * Gives the room to all whose policy allows it, and names the others; true when somebody has it. Who
   * leaves the screen meanwhile does not want it.
   */
  async onBookRoomPlan(choice?: Partial<RoomChoice>): Promise<boolean> {
    const { hotel, room, roomPlan } = choice ?? {};
    if (!hotel || !room || !roomPlan) return refuse('没有选择房型信息！');
    if (isNoPermission(roomPlan) && !this.isAgent) return refuse('您没有权限预订该类型产品！');
    if (isFull(roomPlan)) return refuse(soldOut);
    const isHere = stillHere();
    const verdicts = await this.getPolicy(hotel, true);
    if (!isHere()) return false;
    const given = withRoom(this.getBookInfos(), { hotel, room, roomPlan }, verdicts, this.isAgent);
    this.travellers.set(given.travellers);
    if (given.refused.length) {
      await CoreHelper.alert(refusedText(given.refused, companyHotelLook().isSkin));
    }
    return given.travellers.some(({ bookInfo }) => bookInfo);
  }

  /** Gives the room to everybody: what is over their policy they pay themselves. */
  async onFreeBookRoom(choice: RoomChoice): Promise<boolean> {
    if (isFull(choice.roomPlan)) return refuse(soldOut);
    const isHere = stillHere();
    const verdicts = await this.getPolicy(choice.hotel, true);
    if (!isHere()) return false;
    const verdict = (one: HotelEntry) => verdictOf(verdicts, verdictKey(one), choice.roomPlan);
    this.travellers.set(
      this.getBookInfos().map((one) => ({
        ...one,
        bookInfo: chosenRoom(choice, verdict(one), true, one.bookInfo),
      })),
    );
    return this.getBookInfos().length > 0;
  }

  // Order

  async getInitializeBookDto(bookDto: BookDto): Promise<InitializeBookReply> {
    const request = requestFor('TmcApiBookUrl-Hotel-Initialize', initializeRequest(bookDto), {
      IsShowLoading: true,
      Timeout: 60,
    });
    const reply = await askedFor<Partial<InitializeBookReply> | null>(this.api, request);
    return completeBookReply(reply, 'hotel');
  }

  /** Rejects with `Unanswered` when the order may have been made all the same. */
  async onBook(bookDto: BookDto): Promise<BookReply | null> {
    const channel = await this.appService.getChannel();
    const data = bookRequest(bookDto, this.getBookInfos(), channel);
    const options = { IsShowLoading: true, LoadingMsg: '正在预订，请稍候', Timeout: 60 };
    const request = requestFor('TmcApiBookUrl-Hotel-Book', data, options);
    const reply = await answerOf<BookReply | null>(this.api, request);
    logMissingOrder(this.log, request.Method, reply, '酒店');
    return reply;
  }

  // Where the user is

  /** Makes the city where the device is the destination; where there is none, nothing changes. */
  async getMyPosition(withAddress = false): Promise<void> {
    const isWanted = this.awaitingPlace();
    const found = await this.locate(withAddress);
    if (!found) return;
    smallStore.set(SmallKeys.staffCity, found.city.Code);
    if (isWanted()) this.chooseCity(found.city, found.position);
  }

  protected override firstSearch(): SearchHotelModel {
    const { firstCity, firstType } = companyHotelLook();
    return newSearchHotelModel(firstCity, firstType);
  }

  protected override forgetSearch(): void {
    super.forgetSearch();
    this.removeAllBookInfos();
    this.setIsCanAddPassengerSource(false);
  }

  protected override listRequest(page: HotelPage): HotelRequest {
    const { Tag, ...data } = companyListRequest(this.getSearchHotelModel(), page);
    if (!companyHotelLook().isSkin) return { ...data, ...(Tag && { Tag }) };
    const listed = this.getBookInfos().filter(({ isNotWhitelist }) => !isNotWhitelist);
    return {
      ...data,
      Passengers: distinct(listed.map(({ passenger }) => passenger.AccountId)),
      staffCityCode: smallStore.get(SmallKeys.staffCity, '') || null,
    };
  }

  protected override openCalendarOf(options: CalendarOptions): Promise<DayModel[] | undefined> {
    return companyHotelLook().isSkin
      ? this.calendarService.openCalendarQlv(options)
      : this.calendarService.openCalendar(options);
  }

  /** The company may have places of its own. */
  protected override async loadConditions(code: string): Promise<HotelConditionModel> {
    const [conditions, tmc] = await Promise.all([
      super.loadConditions(code),
      this.company.getTmc(false, false).catch(() => null),
    ]);
    return { ...conditions, Tmc: conditions.Tmc ?? tmc };
  }
}

async function refuse(reason: string): Promise<false> {
  await CoreHelper.alert(reason);
  return false;
}
