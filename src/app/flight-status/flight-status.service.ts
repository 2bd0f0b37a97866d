import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { Places } from '~/core/company/places';
import { getAddDaysDate } from '~/core/helper/dates';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { PublicService } from '~/core/public/public.service';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import { StorageService } from '~/core/storage/storage.service';
import { rememberedDate } from '~/flight/search/remembered-date';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { DayModel } from '~/pickers/calendar/day-model';
import type { CityPickerOptions, CityPickerResult } from '~/pickers/places/city-picker.records';
import { FlightCityService } from '~/pickers/places/city-services';
import { placesOnOffer } from '~/pickers/places/places-on-offer';
import type {
  FlightDynamicDetail,
  FlightDynamicRow,
  SearchDynamicModel,
  StatusQuestion,
} from './status-records';

/** The search for a flight's status, which its screens share, and what the server knows of flights. */
@Injectable()
export abstract class FlightStatusService {
  private readonly apiService = inject(ApiService);
  private readonly places = inject(Places);
  private readonly cityPicker = inject(FlightCityService);
  private readonly calendarService = inject(CalendarService);
  private readonly storage = inject(StorageService);
  private readonly identity = currentIdentity();
  private readonly model = new BehaviorSubject<SearchDynamicModel>({ Date: getAddDaysDate(1) });
  /** The day that the search began with. */
  private presetDate = '';

  constructor() {
    void this.initLastSelectDate();
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => {
        this.model.next({ Date: getAddDaysDate(1) });
        void this.initLastSelectDate();
      });
  }

  /** The airport picker is open. */
  get isShowingPage(): boolean {
    return this.cityPicker.isShowingPage;
  }

  getSearchDynamicModel(): SearchDynamicModel {
    return { ...this.model.value };
  }

  getSearchDynamicModelSource(): Observable<SearchDynamicModel> {
    return this.model;
  }

  setSearchDynamicModelSource(model: SearchDynamicModel): void {
    const { fromCity, toCity, FromAsAirport, ToAsAirport } = model;
    const codeOf = (place: TrafficlineEntity, isAirport?: boolean) =>
      isAirport ? place.Code : place.AirportCityCode;
    const codes = fromCity &&
      toCity && {
        FromAirport: codeOf(fromCity, FromAsAirport),
        ToAirport: codeOf(toCity, ToAsAirport),
      };
    this.model.next({ ...model, ...codes });
  }

  onSwapsCity(): void {
    const { fromCity, toCity, FromAsAirport, ToAsAirport, ...rest } = this.model.value;
    this.setSearchDynamicModelSource({
      ...rest,
      fromCity: toCity,
      toCity: fromCity,
      FromAsAirport: ToAsAirport,
      ToAsAirport: FromAsAirport,
    });
  }

  /** Searches once more for a former route. */
  onHisCity(route: SearchDynamicModel): void {
    this.setSearchDynamicModelSource({ ...route });
  }

  /** Never settles when the picker is closed without a choice. */
  async onSelectCity(options: Partial<CityPickerOptions>): Promise<CityPickerResult | null> {
    const load = async () => ({ domesticAirports: await this.getDomesticAirports() });
    const places = options.isShowPage ? await placesOnOffer(load()) : {};
    if (!places) return null;
    return this.cityPicker.onSelectCity({
      ...options,
      hideCityCodes: ['BJS', 'SHA', 'CAN'],
      extraHotAirports: ['SHA', 'PVG', 'PKX', 'PEK'],
      pageClassName: 'select-flight-dynamic-city-page-container',
      isShow3Code: true,
      ...places,
    });
  }

  getDomesticAirports(forceFetch = false): Promise<TrafficlineEntity[]> {
    return this.places.getDomesticAirports(forceFetch);
  }

  /** Any day: flights that have flown have a status, too. */
  openCalendar(isMulti: boolean, tripType?: TripType): Promise<DayModel[] | undefined> {
    const { Date } = this.model.value;
    return this.calendarService.openCalendar({
      goArrivalTime: tripType === TripType.returnTrip ? Date : getAddDaysDate(0),
      tripType,
      forType: FlightHotelTrainType.Flight,
      isMulti,
      beginDate: Date,
      endDate: '',
      isEnableSelectAllDate: true,
    });
  }

  /** Takes the day, and remembers it for the next run. */
  async chooseDate(Date: string): Promise<void> {
    this.setSearchDynamicModelSource({ ...this.model.value, Date });
    const id = this.identity()?.Id;
    if (id) await this.storage.set(StorageKeys.lastStatusDate(id), Date);
  }

  /** The day that the search began with moves on, unless the user has chosen it. */
  async renewDate(): Promise<void> {
    if (this.model.value.Date === this.presetDate) await this.initLastSelectDate(true);
  }

  /** The flights of a route on a day. */
  getFlightDynamicList(route: {
    Date?: string;
    FromAirport?: string;
    ToAirport?: string;
    FlightNumber?: string;
  }): Promise<FlightDynamicRow[] | null> {
    const { Date, FromAirport, ToAirport, FlightNumber } = route;
    return this.ask('Search', { Date, FromAirport, ToAirport, FlightNumber });
  }

  /** All legs that fly under a number on a day. */
  getFlightDynamicDetails(
    date: string | undefined,
    flightNumber: string,
  ): Promise<FlightDynamicDetail[] | null> {
    return this.ask('Detail', { date, flightNumber }, '正在获取详情');
  }

  /** The legs between two cities. */
  getFlightDynamicDetail(flight: {
    FlightNumber: string;
    Date: string;
    distinguish?: string;
  }): Promise<FlightDynamicDetail[] | null> {
    const { FlightNumber: flightNumber, Date: date, distinguish } = flight;
    return this.ask('Detail', { flightNumber, date, distinguish }, '正在获取详情');
  }

  /** The leg with these planned times. */
  getFlightDynamicDetailes(flight: {
    FlightNumber: string;
    Date: string;
    startDate: string;
    enDate: string;
  }): Promise<FlightDynamicDetail[] | null> {
    const { FlightNumber: flightNumber, Date: date, startDate, enDate } = flight;
    return this.ask('Detail', { flightNumber, date, startDate, enDate }, '正在获取详情');
  }

  async answer(question: StatusQuestion): Promise<FlightDynamicDetail[]> {
    const records =
      question.by === 'cities'
        ? this.getFlightDynamicDetail(question)
        : this.getFlightDynamicDetailes(question);
    return (await records) ?? [];
  }

  /** Adds what the requests of this kind of user carry. */
  protected async prepare(request: RequestEntity): Promise<RequestEntity> {
    return request;
  }

  private async ask<T>(action: string, data: object, LoadingMsg?: string): Promise<T> {
    const options = { IsShowLoading: true, LoadingMsg };
    const request = requestFor(`TmcApiFlightDynamicUrl-Home-${action}`, data, options);
    return this.apiService.getPromiseData<T>(await this.prepare(request));
  }

  private async initLastSelectDate(isRenewed = false): Promise<void> {
    const id = this.identity()?.Id;
    if (!id) return;
    const { Date } = this.model.value;
    const stored = await this.storage.get<string>(StorageKeys.lastStatusDate(id)).catch(() => '');
    if (this.model.value.Date !== Date || this.identity()?.Id !== id) return; // set meanwhile
    if (isRenewed && Date === stored) return;
    this.presetDate = rememberedDate(stored);
    this.setSearchDynamicModelSource({ ...this.model.value, Date: this.presetDate });
  }
}

/** For company users. */
@Injectable({ providedIn: 'root' })
export class FlightDynamicService extends FlightStatusService {}

/** For individual users, whose requests name the travel company and the shop that serve them. */
@Injectable({ providedIn: 'root' })
export class PublicFlightDynamicService extends FlightStatusService {
  private readonly publicService = inject(PublicService);

  protected override async prepare(request: RequestEntity): Promise<RequestEntity> {
    await this.publicService.addTouristTmcMmsIds(request);
    return request;
  }
}
