import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { BookingTravellers } from '~/booking/booking-travellers';
import { leadsAbroad } from '~/core/member/credential-checks';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { BookingRegistry } from '~/core/booking-registry';
import {
  type BookReply,
  completeBookReply,
  type InitializeBookReply,
} from '~/core/company/book-reply';
import { Company } from '~/core/company/company';
import { HrService } from '~/core/company/hr.service';
import { StaffDocuments } from '~/core/company/staff-documents';
import type { CredentialsEntity } from '~/core/records/people';
import type { BookDto } from '~/core/records/booking';
import { AppService } from '~/core/shell/app.service';
import { SelfTraveller } from '~/core/company/self-traveller';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { documentFor } from '~/core/member/product-documents';
import { MemberService } from '~/core/member/member.service';
import { ApprovalType, FlightHotelTrainType, TripType } from '~/core/records/enums';
import { keptSearch } from '~/core/load/kept-search';
import { SharedLoad } from '~/core/load/shared-load';
import type { HotelEntity, PassengerHotelPolicy } from '~/core/records/hotels';
import { StorageService } from '~/core/storage/storage.service';
import type {
  HotelBookInfo,
  HotelEntry,
  HotelPicture,
  HotelTextItem,
  ShownRoom,
} from '~/hotel/model/hotel-records';
import { type HotelPanels, noPanels } from '~/hotel/rules/hotel-panels';
import { allAllowed } from '~/hotel/rules/room-verdicts';
import { type Stay, stayFrom } from '~/hotel/rules/stay';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { InternationalHotelCalls, type InterHotelListReply } from './international-hotel-calls';
import {
  type FoundCity,
  type InterHotelCountry,
  type InterHotelSearchCondition,
  newInterHotelSearch,
} from './model/inter-hotel-search-condition';
import { interBookRequest } from './rules/book-request';
import {
  interDetailRequest,
  interListRequest,
  interPageSize,
  interPolicyRequest,
} from './rules/inter-hotel-request';

const { HotelInternational } = FlightHotelTrainType;

interface StoredCountries {
  lastUpdateTime: number;
  data: InterHotelCountry[];
}

const guestsKey = ({ adultCount, children }: InterHotelSearchCondition): string =>
  JSON.stringify([adultCount, children.map(({ age }) => age)]);

/** Hotels abroad, for company users: the search, which outlives its user in this run, and its guest. */
@Injectable({ providedIn: 'root' })
export class InternationalHotelService {
  private readonly calls = inject(InternationalHotelCalls);
  private readonly storage = inject(StorageService);
  private readonly company = inject(Company);
  private readonly hrService = inject(HrService);
  private readonly documents = inject(StaffDocuments);
  private readonly appService = inject(AppService);
  private readonly calendarService = inject(CalendarService);
  private readonly selfTraveller = inject(SelfTraveller);
  private readonly travellers = new BookingTravellers<HotelBookInfo>(HotelInternational);
  private readonly condition = keptSearch('search abroad', newInterHotelSearch);
  private readonly panels = new BehaviorSubject<HotelPanels>(noPanels);
  private readonly countries = new SharedLoad(() => this.loadCountries(), {
    keep: (countries) => countries.length > 0,
  });

  /** The search that the chosen rooms come from. */
  private roomSearch?: InterHotelSearchCondition;

  /** Stand in for rooms and hotels without a picture. */
  RoomDefaultImg = '';
  HotelDefaultImg = '';
  /** What one screen hands to the next: pictures, a room, a hotel for the map. */
  showImages: HotelPicture[] = [];
  showRoomDetailInfo?: ShownRoom;
  viewHotel?: HotelEntity;

  constructor() {
    inject(BookingRegistry).add(() => this.removeAllBookInfos());
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.forgetBooking());
    inject(MemberService)
      .getCredentialsChangeSource()
      .subscribe(() => void this.initPassengerCredential());
  }

  // The search

  getSearchCondition(): InterHotelSearchCondition {
    return this.condition.value;
  }

  getSearchConditionSource(): Observable<InterHotelSearchCondition> {
    return this.condition;
  }

  /**
   * A hotel chosen by name belongs to its city; a typed keyword goes along to a new one. A room that was
   * chosen for others, or for people of another country, is given up: it would cost something else.
   */
  setSearchConditionSource(condition: InterHotelSearchCondition): void {
    const former = this.condition.value;
    const isMoved = condition.destinationCity.Code !== former.destinationCity.Code;
    const isHotel = !!condition.searchText?.Value;
    this.condition.next(isMoved && isHotel ? { ...condition, searchText: null } : condition);
    const isFromElsewhere = condition.country.Code !== former.country.Code;
    const isForOthers = guestsKey(condition) !== guestsKey(former);
    if (isFromElsewhere || isForOthers) this.giveUpRooms(isFromElsewhere ? '国籍' : '入住人数');
  }

  /** A stay whose first day has passed begins today; true when it had to move. Call it when the search is entered. */
  renewStay(): boolean {
    const condition = this.getSearchCondition();
    const today = getAddDaysDate(0);
    if (condition.checkInDate >= today) return false;
    this.setSearchConditionSource({ ...condition, ...stayFrom(today, condition.checkOutDate) });
    return true;
  }

  /** Lets the user choose a whole stay; only two days change the search, and are given. */
  async openCalendar(tripType = TripType.checkIn): Promise<Stay | undefined> {
    const { checkInDate: beginDate, checkOutDate: endDate } = this.getSearchCondition();
    const days = await this.calendarService.openCalendar({
      ...{ goArrivalTime: '', tripType, title: '请选择入离店日期', isMulti: true },
      forType: HotelInternational,
      ...{ beginDate, endDate },
    });
    const [first, last] = days ?? [];
    if (!first || !last) return undefined;
    const stay = { checkInDate: first.date, checkOutDate: last.date };
    this.setSearchConditionSource({ ...this.getSearchCondition(), ...stay });
    return stay;
  }

  /** What the panels above the list have chosen. */
  getPanels(): HotelPanels {
    return this.panels.value;
  }

  getPanelsSource(): Observable<HotelPanels> {
    return this.panels;
  }

  setPanels(panels: HotelPanels): void {
    this.panels.next(panels);
  }

  /** Begins anew in the same place: of what narrowed and ordered the list only the order lasts. */
  clearFilters(): void {
    this.setPanels({ ...noPanels, orderBy: this.getPanels().orderBy });
    this.setSearchConditionSource({ ...this.getSearchCondition(), searchText: null });
  }

  // Hotels and places

  /** Tells one search from another. */
  searchKey(): string {
    return JSON.stringify(interListRequest(this.getSearchCondition(), this.getPanels(), 0));
  }

  /** One page of the hotels that are searched, from 0. */
  async getHotelList(page: number): Promise<InterHotelListReply> {
    const request = interListRequest(this.getSearchCondition(), this.getPanels(), page);
    const reply = (await this.calls.list(request)) ?? {};
    this.RoomDefaultImg = reply.RoomDefaultImg ?? this.RoomDefaultImg;
    this.HotelDefaultImg = reply.HotelDefaultImg ?? this.HotelDefaultImg;
    return reply;
  }

  /** The hotel with its rooms, for the searched stay and guests. */
  async getHotelDetail(
    hotelId: string,
    search = this.getSearchCondition(),
  ): Promise<HotelEntity | undefined> {
    return (await this.calls.detail(interDetailRequest(search, hotelId)))?.Hotel;
  }

  /** Hotels of the destination that a text names, page by page from 0. */
  async searchHotel(Keyword: string, PageIndex: number): Promise<HotelTextItem[]> {
    const CityCode = this.getSearchCondition().destinationCity.Code;
    return (await this.calls.hotelsNamed({ Keyword, CityCode, PageIndex })) ?? [];
  }

  /** Destinations by name and area, page by page from 0. */
  async searchHotelCity(
    Name: string,
    areaTypes: readonly number[],
    PageIndex: number,
  ): Promise<FoundCity[]> {
    const paging = { PageIndex, PageSize: interPageSize };
    const lang = CoreHelper.getLanguage() || 'cn';
    const DestinationAreaTypes = areaTypes.join();
    return (await this.calls.cities({ Name, ...paging, lang, DestinationAreaTypes })) ?? [];
  }

  /** The countries that guests can be of; asked for once, then stored. */
  getCountries(): Promise<InterHotelCountry[]> {
    return this.countries.get();
  }

  /**
   * What each guest's policy says of the hotel's room plans, under the id of his entry; nothing of whom
   * the server leaves out. Who is not on the company's list may have any. Rejects when the policies
   * cannot be had.
   */
  async getHotelPolicy(
    hotel: HotelEntity,
    search = this.getSearchCondition(),
  ): Promise<PassengerHotelPolicy[]> {
    const guests = this.getBookInfos();
    const listed = guests.filter(({ isNotWhitelist }) => !isNotWhitelist);
    const accountIds = listed.flatMap(({ passenger }) => passenger.AccountId ?? []);
    const { Code } = search.destinationCity;
    const verdicts =
      accountIds.length && hotel.Rooms?.length
        ? ((await this.calls.verdicts(interPolicyRequest(hotel, accountIds, Code))) ?? [])
        : [];
    return guests.flatMap(({ id, passenger, isNotWhitelist }) => {
      if (isNotWhitelist) return allAllowed(hotel, id);
      const own = verdicts.find(({ PassengerKey }) => PassengerKey === passenger.AccountId);
      return own?.HotelPolicies ? { ...own, PassengerKey: id } : [];
    });
  }

  // The guests

  getBookInfos(): HotelEntry[] {
    return this.travellers.all;
  }

  getBookInfoSource(): Observable<HotelEntry[]> {
    return this.travellers.changes;
  }

  setBookInfos(bookInfos: HotelEntry[]): void {
    this.travellers.set(bookInfos);
  }

  /** Gives the guests rooms that the present search has found. */
  setRooms(bookInfos: HotelEntry[]): void {
    this.roomSearch = this.getSearchCondition();
    this.setBookInfos(bookInfos);
  }

  /** Where the chosen rooms are, on the days of the present search: it may have moved on. */
  getRoomSearch(): InterHotelSearchCondition {
    const { checkInDate, checkOutDate } = this.getSearchCondition();
    return { ...(this.roomSearch ?? this.getSearchCondition()), checkInDate, checkOutDate };
  }

  addBookInfo(bookInfo: Parameters<typeof this.travellers.add>[0]): void {
    this.travellers.add(bookInfo);
  }

  /** Who was chosen with a travel form is the guest abroad, unless somebody has been chosen by name. */
  takeFromForm(travellers: readonly HotelEntry[]): void {
    const found = travellers.find(({ passenger }) => passenger.travelNumber);
    if (!found) return;
    const { passenger, credential } = found;
    const { AccountId, travelFormId, travelNumber } = passenger;
    const [guest] = this.getBookInfos();
    if (guest && AccountId && guest.passenger.AccountId === AccountId) {
      const onForm = { ...guest.passenger, travelFormId, travelNumber };
      this.setBookInfos([{ ...guest, passenger: onForm }]);
    } else if (!guest || guest.passenger.travelNumber) {
      this.removeAllBookInfos();
      this.addBookInfo({ passenger, credential });
    }
  }

  /** Drops the chosen room, or with `removePassenger` the guest. */
  removeBookInfo({ id }: Pick<HotelEntry, 'id'>, removePassenger: boolean): void {
    if (removePassenger) this.travellers.remove(id);
    else this.travellers.set(this.travellers.withoutChoice(id));
  }

  removeAllBookInfos(): void {
    this.travellers.set([]);
  }

  /** Gives who books only for himself his own entry, with a document that leads abroad. */
  initSelfBookTypeBookInfos(isShowLoading = false): Promise<void> {
    return this.travellers.addSelf(this.getSearchCondition().checkOutDate, { isShowLoading });
  }

  /** The user's documents have changed: his entry follows. */
  async initPassengerCredential(): Promise<void> {
    if (!this.getBookInfos().length) return;
    const self = await this.selfTraveller.get({ force: true });
    const credential = self && this.documentAbroad(self.credentials);
    if (credential) this.setBookInfos(this.getBookInfos().map((one) => ({ ...one, credential })));
  }

  /**
   * Gives guests without a document that leads abroad one that they have. Tells who still has none.
   */
  async checkCredentialValidate(): Promise<HotelEntry | undefined> {
    const isWithout = ({ credential }: HotelEntry) => !leadsAbroad(credential);
    const ids = this.getBookInfos()
      .filter(isWithout)
      .flatMap(({ passenger }) => passenger.AccountId ?? []);
    if (ids.length) {
      const found = await this.documents.getPassengerCredentials(ids).catch(() => ({}));
      const lists: Record<string, CredentialsEntity[]> = found;
      this.setBookInfos(
        this.getBookInfos().map((one) => {
          const own = this.documentAbroad(lists[one.passenger.AccountId ?? ''] ?? []);
          return own && isWithout(one) ? { ...one, credential: own } : one;
        }),
      );
    }
    return this.getBookInfos().find(isWithout);
  }

  private documentAbroad(owned: readonly CredentialsEntity[]): CredentialsEntity | undefined {
    return documentFor(HotelInternational, owned, this.getSearchCondition().checkOutDate);
  }

  // The order

  /** What the booking form is filled with. Who books for others in his company may skip approval. */
  async getInitializeBookDto(bookDto: BookDto): Promise<InitializeBookReply> {
    const reply = completeBookReply(await this.calls.initialize(bookDto), 'internationalhotel');
    const type = reply.Tmc.InternationalHotelApprovalType;
    const isApproved = !!type && type !== ApprovalType.None;
    const isSkipApprove =
      isApproved && !this.company.isAgent() && !(await this.hrService.isSelfBookType());
    return { ...reply, isSkipApprove };
  }

  async onBook(bookDto: BookDto): Promise<BookReply | null> {
    const channel = await this.appService.getChannel();
    return this.calls.book(interBookRequest(bookDto, this.getBookInfos(), channel));
  }

  private giveUpRooms(changed: string): void {
    const guests = this.getBookInfos();
    if (!guests.some(({ bookInfo }) => bookInfo)) return;
    this.setBookInfos(guests.map((one) => ({ ...one, bookInfo: null })));
    void CoreHelper.alert(`${changed}已更改，已选房型不再适用，请重新选择`);
  }

  private forgetBooking(): void {
    this.removeAllBookInfos();
    this.showImages = [];
    this.showRoomDetailInfo = undefined;
    this.viewHotel = undefined;
  }

  private async loadCountries(): Promise<InterHotelCountry[]> {
    const stored = await this.storage.get<Partial<StoredCountries>>(StorageKeys.nationalities, {});
    if (stored.data?.length) return stored.data;
    const data = (await this.calls.countries()) ?? [];
    const record: StoredCountries = { lastUpdateTime: Date.now(), data };
    if (data.length) void this.storage.set(StorageKeys.nationalities, record);
    return data;
  }
}
