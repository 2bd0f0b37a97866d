import { inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import type { BackendCalls } from '~/core/api/api.service';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { DeltaList } from '~/core/company/delta-list';
import { getFirstLetter } from '~/core/helper/first-letter';
import { readVariables } from '~/core/helper/variables';
import { IdentityService } from '~/core/identity/identity.service';
import { keptUserSearch } from '~/core/load/kept-search';
import { userLoad } from '~/core/load/user-load';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { HotelEntity } from '~/core/records/hotels';
import type { TrafficlineEntity } from '~/core/records/places';
import { stillHere } from '~/core/screen/still-here';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { CalendarOptions, DayModel } from '~/pickers/calendar/day-model';
import type { CityPickerResult } from '~/pickers/places/city-picker.records';
import type { PlacePickerService } from '~/pickers/places/place-picker.service';
import { placesOnOffer } from '~/pickers/places/places-on-offer';
import { MapService } from '~/platform/map/map.service';
import type { MapPoint } from '~/platform/map/map-provider';
import type { HotelConditionModel, HotelGeo } from '../model/hotel-conditions';
import type {
  HotelDayPrice,
  HotelListReply,
  HotelPicture,
  HotelTextItem,
  ShownRoom,
} from '../model/hotel-records';
import type { HotelKeyword, HotelPosition, SearchHotelModel } from '../model/search-hotel-model';
import { cityNamed } from '../rules/hotel-city';
import { type HotelPanels, noPanels } from '../rules/hotel-panels';
import { detailRequest, type HotelPage, type HotelRequest, tagOf } from '../rules/hotel-request';
import { currentStay, mayCheckInYesterday, type PlannedStay } from '../rules/stay';
import { HotelCalls } from './hotel-calls';

/** Who the hotels are for. */
export interface HotelOptions {
  readonly calls: BackendCalls;
  readonly group: 'TmcApiHotelUrl' | 'TmcTouristHotelUrl';
  /** The method that lists the cities, and the list's name in its reply. */
  readonly cities: readonly [method: string, received: string];
  readonly cityPicker: PlacePickerService;
  /** Names the page that it opens. */
  readonly cityPage: string;
  /** The kind that a search for any hotel goes by. */
  readonly anyTag: 'Tmc' | 'Agent';
}

/** Where the user is, and the hotel city there. */
export interface LocatedCity {
  city: TrafficlineEntity;
  position: HotelPosition;
}

/**
 * The search for domestic hotels: where, when and under which conditions. It outlives the screens and
 * ends with the user. Companies and individual users have a service each on top of it.
 */
export abstract class HotelSearchBase {
  protected readonly hotelCalls: HotelCalls;
  protected readonly calendarService = inject(CalendarService);
  private readonly map = inject(MapService);
  private readonly cityList: DeltaList<TrafficlineEntity>;
  private readonly searchModel: BehaviorSubject<SearchHotelModel>;
  private readonly panels = new BehaviorSubject<HotelPanels>(noPanels);
  private readonly conditions = new BehaviorSubject<HotelConditionModel | null>(null);
  private readonly conditionsOf = userLoad((code: string) => this.loadConditions(code));

  /** Stand in for rooms and hotels without a picture. */
  RoomDefaultImg = '';
  HotelDefaultImg = '';
  /** What one screen hands to the next: pictures, a room, a hotel for the map. */
  showImages: HotelPicture[] = [];
  showRoomDetailInfo?: ShownRoom;
  curViewHotel?: HotelDayPrice;

  constructor(private readonly options: HotelOptions) {
    const [method, received] = options.cities;
    this.hotelCalls = new HotelCalls(options.calls, options.group);
    this.cityList = new DeltaList({
      method,
      received,
      calls: options.calls,
      storageKey: StorageKeys.hotelCities,
      stored: ['LastUpdateTime', 'HotelCities'],
      since: (LastUpdateTime) => ({ LastUpdateTime }),
      id: ({ Code }) => Code,
      isAskedEachRun: true,
      prepare: (cities) => cities.map(withFirstLetter),
    });
    this.searchModel = keptUserSearch(`search ${options.group}`, () => this.firstSearch());
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.forgetSearch());
  }

  /** Where a new user begins. */
  protected abstract firstSearch(): SearchHotelModel;
  protected abstract listRequest(page: HotelPage): HotelRequest;
  protected abstract openCalendarOf(options: CalendarOptions): Promise<DayModel[] | undefined>;

  /** The city picker is open. */
  get isShowingPage(): boolean {
    return this.options.cityPicker.isShowingPage;
  }

  // What is searched

  getSearchHotelModel(): SearchHotelModel {
    return this.searchModel.value;
  }

  getSearchHotelModelSource(): Observable<SearchHotelModel> {
    return this.searchModel;
  }

  /** A new destination goes by `chooseCity`. */
  setSearchHotelModelSource(model: SearchHotelModel): void {
    this.searchModel.next({ ...model, tag: tagOf(model.hotelType, this.options.anyTag) });
  }

  /** Position, keyword and places belong to the city: they end with it. */
  chooseCity(city: TrafficlineEntity | undefined, myPosition: HotelPosition | null = null): void {
    const model = this.getSearchHotelModel();
    const isSame = !!city && city.Code === model.destinationCity?.Code;
    if (!isSame) this.setPanels({ ...this.getPanels(), place: undefined });
    this.setSearchHotelModelSource({
      ...model,
      destinationCity: city,
      myPosition,
      searchText: isSame ? model.searchText : null,
    });
    void this.getConditions();
  }

  /** Looks for what the user has typed or chosen by name, no longer around him. */
  narrowBy(searchText: HotelKeyword): void {
    this.setSearchHotelModelSource({
      ...this.getSearchHotelModel(),
      searchText,
      myPosition: null,
    });
  }

  /** Takes over where and when hotels are wanted. */
  searchFor(stay: PlannedStay | undefined): void {
    if (!stay) return;
    const { destinationCity, checkInDate, checkOutDate } = stay;
    this.chooseCity(destinationCity);
    const model = this.getSearchHotelModel();
    this.setSearchHotelModelSource({ ...model, checkInDate, checkOutDate });
  }

  /**
   * A stay whose first day has passed begins today; true when it had to move. Call it when a screen that
   * shows it is entered.
   */
  renewStay(): boolean {
    const model = this.getSearchHotelModel();
    const stay = currentStay(model);
    const isMoved = stay.checkInDate !== model.checkInDate;
    if (isMoved || stay.checkOutDate !== model.checkOutDate)
      this.setSearchHotelModelSource({ ...model, ...stay });
    return isMoved;
  }

  /** A new search: nothing chosen in the panels of an earlier one narrows it. */
  startSearch({ keepsKeyword = false } = {}): void {
    this.setPanels(noPanels);
    if (!keepsKeyword) {
      this.setSearchHotelModelSource({ ...this.getSearchHotelModel(), searchText: null });
    }
    void this.getConditions();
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

  // Cities, conditions, dates

  getHotelCityAsync(force = false): Promise<TrafficlineEntity[]> {
    return this.cityList.get(force);
  }

  /** By what the hotels of the city can be narrowed; null until that is known. */
  getConditionModelSource(): Observable<HotelConditionModel | null> {
    return this.conditions;
  }

  /** Loads the conditions of the city that is searched, if need be; a failure leaves none. */
  async getConditions(): Promise<HotelConditionModel | null> {
    const city = this.getSearchHotelModel().destinationCity;
    if (this.conditions.value?.city?.Code !== city?.Code) this.conditions.next(null);
    const found = city?.Code && (await this.conditionsOf.get(city.Code).catch(console.error));
    const isWanted = city && city.Code === this.getSearchHotelModel().destinationCity?.Code;
    if (!found || !isWanted) return null;
    const conditions = { ...found, city };
    if (!this.conditions.value) this.conditions.next(conditions);
    return conditions;
  }

  /** The reply may name the city by its `CityCode` alone: it is the `Code` that searches go by. */
  async getCityByMap(point: MapPoint): Promise<TrafficlineEntity | null> {
    const found = await this.hotelCalls.cityAt(point);
    if (!found?.CityCode) return found;
    const cities = await this.getHotelCityAsync();
    const listed = cities.find(({ Code }) => Code === found.CityCode);
    return listed ?? { Code: found.CityCode, ...found };
  }

  /** Opens the city picker and takes its choice over; one closed without a choice never answers. */
  async onSelectCity({ isShow }: { isShow: boolean }): Promise<CityPickerResult | null> {
    const load = async () => ({ cities: await this.getHotelCityAsync() });
    const places = isShow ? await placesOnOffer(load()) : {};
    if (!places) return null;
    const { cityPicker, cityPage: pageClassName } = this.options;
    const choice = await cityPicker.onSelectCity({ pageClassName, isShow, ...places });
    if (choice) this.chooseCity(choice.city);
    return choice;
  }

  /** Lets the user choose a whole stay; only two days change the search. */
  async openCalendar({
    tripType = TripType.checkIn,
    title = '请选择入离店日期',
  }: Pick<CalendarOptions, 'tripType' | 'title'> = {}): Promise<DayModel[] | undefined> {
    const { checkInDate, checkOutDate } = this.getSearchHotelModel();
    const days = await this.openCalendarOf({
      goArrivalTime: '',
      tripType,
      title,
      isMulti: true,
      isCanSelectYesterday: mayCheckInYesterday(),
      forType: FlightHotelTrainType.Hotel,
      beginDate: checkInDate,
      endDate: checkOutDate,
    });
    if (days?.length === 2) {
      this.setSearchHotelModelSource({
        ...this.getSearchHotelModel(),
        checkInDate: days[0]!.date,
        checkOutDate: days[1]!.date,
      });
    }
    return days;
  }

  // Hotels

  /** Tells one search from another: not by who travels nor where he is, which only orders the hotels. */
  searchKey(): string {
    const request = this.listRequest({ panels: this.getPanels(), PageIndex: 0, PageSize: 0 });
    return JSON.stringify({ ...request, Passengers: undefined, staffCityCode: undefined });
  }

  /** One page of the hotels that are searched. */
  async getHotelList(page: HotelPage): Promise<HotelListReply> {
    const reply = (await this.hotelCalls.list(this.listRequest(page))) ?? {};
    this.RoomDefaultImg = reply.RoomDefaultImg ?? this.RoomDefaultImg;
    this.HotelDefaultImg = reply.HotelDefaultImg ?? this.HotelDefaultImg;
    return reply;
  }

  /** Hotels and places of the city that a text names, 20 a page from 0. */
  async searchHotelByText(Keyword: string, PageIndex: number): Promise<HotelTextItem[]> {
    const { Code, Name } = this.getSearchHotelModel().destinationCity ?? {};
    const data = { PageIndex, CityName: Name, CityCode: Code, Keyword };
    return (await this.hotelCalls.found(data)) ?? [];
  }

  /** The hotel with its rooms, for the searched stay. */
  protected async loadHotel(hotelId: string, more: object = {}): Promise<HotelEntity | undefined> {
    const data = { ...detailRequest(this.getSearchHotelModel(), hotelId), ...more };
    return (await this.hotelCalls.detail(data))?.Hotel;
  }

  /**
   * Call it before the device is located. After that the result tells whether its place is still wanted:
   * who has left the screen or named a city meanwhile keeps his destination.
   */
  awaitingPlace(): () => boolean {
    const isHere = stillHere();
    const { destinationCity } = this.getSearchHotelModel();
    return () => isHere() && this.getSearchHotelModel().destinationCity === destinationCity;
  }

  /** Where the device is; nothing when no hotel city is found there. */
  protected async locate(withAddress: boolean): Promise<LocatedCity | undefined> {
    try {
      const info = await this.map.getMyPositionInfo();
      if (!info) return undefined;
      const { position } = info;
      const city =
        cityNamed(position.cityName, await this.getHotelCityAsync()) ??
        (await this.getCityByMap(position));
      const { city: town = '', district = '', street = '' } = position.address ?? {};
      const Text = withAddress ? town + district + street : '';
      return city ? { city, position: { Lat: position.lat, Lng: position.lng, Text } } : undefined;
    } catch (failure) {
      console.error('locate', failure);
      return undefined;
    }
  }

  /** What the service forgets when another user is there. */
  protected forgetSearch(): void {
    this.setPanels(noPanels);
    this.conditions.next(null); // a company has places of its own
    this.showImages = [];
    this.showRoomDetailInfo = undefined;
    this.curViewHotel = undefined;
  }

  protected async loadConditions(code: string): Promise<HotelConditionModel> {
    const { Geos = [], ...conditions } = (await this.hotelCalls.conditions(code)) ?? {};
    const withLine = (geo: HotelGeo) => ({ ...geo, VariablesObj: readVariables(geo.Variables) });
    return { ...conditions, Geos: Geos.map(withLine) };
  }
}

const withFirstLetter = (city: TrafficlineEntity): TrafficlineEntity => ({
  ...city,
  FirstLetter:
    city.FirstLetter || city.Pinyin?.charAt(0).toUpperCase() || getFirstLetter(city.Name),
});
