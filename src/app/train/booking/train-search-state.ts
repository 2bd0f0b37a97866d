import { inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { StorageKeys } from '~/core/catalogue/storage-keys';
import { Places } from '~/core/company/places';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { currentIdentity, forEachUser } from '~/core/identity/current-identity';
import { FlightHotelTrainType, TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import { TabFirstStorage } from '~/core/storage/tab-first-storage';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { PlacePickerService } from '~/pickers/places/place-picker.service';
import { placesOnOffer } from '~/pickers/places/places-on-offer';
import { newSearchTrainModel, type SearchTrainModel } from '~/train/model/search-train-model';
import { type ChangeRules, firstDay } from '~/train/rules/search-rules';

/** Where a search begins until the user has searched. */
const firstStations: readonly [TrafficlineEntity, TrafficlineEntity] = [
  { Name: '北京', CityName: '北京', Nickname: '北京', Code: 'BJP' },
  { Name: '上海', CityName: '上海', Nickname: '上海', Code: 'SHH' },
];

/** What a booking searches for, and what is remembered of it for the next one. */
export abstract class TrainSearchState {
  private readonly places = inject(Places);
  private readonly calendarService = inject(CalendarService);
  private readonly storage = inject(TabFirstStorage);
  protected readonly identity = currentIdentity();
  private readonly searchModel = new BehaviorSubject(newSearchTrainModel());

  protected abstract readonly cityPicker: PlacePickerService;
  /** Names the page of the station picker. */
  protected abstract readonly pickerPage: string;
  /** The day of the ticket that is changed, YYYY-MM-DD; empty without one. */
  protected abstract ticketDay(): string;

  constructor() {
    forEachUser(() => void this.initSearchTrainModel());
  }

  /** The station picker is open. */
  get isShowingPage(): boolean {
    return this.cityPicker.isShowingPage;
  }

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

  // Stations

  getStationsAsync(force = false): Promise<TrafficlineEntity[]> {
    return this.places.getStationsAsync(force);
  }

  /** The stations of the last search, else the usual ones; a route that is set meanwhile stays. */
  async initSearchTrainModel(): Promise<void> {
    if (!this.identity()?.Ticket) return;
    const { fromCity, toCity } = this.getSearchTrainModel();
    const [from, to] = await this.lastStations();
    const model = this.getSearchTrainModel();
    if (model.isExchange || model.fromCity !== fromCity || model.toCity !== toCity) return;
    this.setSearchTrainModelSource({ ...model, fromCity: from, toCity: to });
  }

  /** An app started anew on the list of trains goes on with the search that it showed. */
  async resume(): Promise<void> {
    if (!this.getSearchTrainModel().FromStation) await this.repeatLastSearch();
  }

  /** Stations and day of the last search; what is set meanwhile stays. */
  async repeatLastSearch(): Promise<void> {
    const { Date: day } = this.getSearchTrainModel();
    await this.initSearchTrainModel();
    const Date = await this.firstDate();
    const model = this.getSearchTrainModel();
    if (model.Date === day && !model.isExchange) this.setSearchTrainModelSource({ ...model, Date });
  }

  /** What a ticket's change looks for is no search of the user's own: the next booking has no use for it. */
  async cacheLastations(from?: TrafficlineEntity, to?: TrafficlineEntity): Promise<void> {
    if (this.getSearchTrainModel().isExchange) return;
    const id = this.identity()?.Id ?? '';
    await this.storage.set(StorageKeys.fromTrainStation(id), from);
    await this.storage.set(StorageKeys.toTrainStation(id), to);
  }

  /** Lets the user choose a station. Never settles when the picker is closed without a choice. */
  async pickStation(isFrom: boolean, isShowPage = true): Promise<TrafficlineEntity | undefined> {
    const isIosApp = CoreHelper.isIos && CoreHelper.isApp();
    const load = async () => ({ domesticAirports: await this.getStationsAsync() });
    const places = isShowPage ? await placesOnOffer(load()) : {};
    if (!places) return undefined;
    const picked = await this.cityPicker.onSelectCity({
      isFrom,
      isShowPage,
      isDomestic: true,
      internationalAirports: [],
      pageClassName: `${this.pickerPage}${isIosApp ? '-ios' : ''}`,
      ...places,
    });
    return picked?.isDomestic ? picked.city : undefined;
  }

  /** The same for the search; or closes the picker. */
  async onSelectCity({ isFrom = true, isShow = true }): Promise<TrafficlineEntity | null> {
    const city = await this.pickStation(isFrom, isShow);
    if (!city) return null;
    const side = isFrom ? { fromCity: city } : { toCity: city };
    this.setSearchTrainModelSource({ ...this.getSearchTrainModel(), ...side });
    return city;
  }

  onSwapCity(): void {
    const { fromCity, toCity, ...model } = this.getSearchTrainModel();
    this.setSearchTrainModelSource({ ...model, fromCity: toCity, toCity: fromCity });
  }

  // Dates

  /** The date that the user searched last, YYYY-MM-DD. */
  private async lastDate(): Promise<string> {
    const id = this.identity()?.Id;
    const stored = id && (await this.storage.get<string>(StorageKeys.lastTrainDate(id)));
    return /^\d{4}-\d\d-\d\d$/.test(stored || '') ? stored! : '';
  }

  /** The day that a search begins with. */
  async firstDate(): Promise<string> {
    const stored = await this.lastDate();
    return firstDay({ stored, ticketDay: this.ticketDay(), today: getAddDaysDate(0) });
  }

  /** An app left open for days still has the date of then; true when it had to go. */
  async renewDate(): Promise<boolean> {
    if (this.getSearchTrainModel().Date >= getAddDaysDate(0)) return false;
    const Date = await this.firstDate();
    this.setSearchTrainModelSource({ ...this.getSearchTrainModel(), Date });
    return true;
  }

  async rememberDate(date: string): Promise<void> {
    const id = this.identity()?.Id;
    if (!id || this.getSearchTrainModel().isExchange) return;
    await this.storage.set(StorageKeys.lastTrainDate(id), date);
  }

  /** Lets the user choose a day among those that the rules leave him; nothing when he does not. */
  async openCalendar(
    { lastDay, tip }: ChangeRules,
    beginDate = this.getSearchTrainModel().Date,
  ): Promise<string | undefined> {
    const days = await this.calendarService.openCalendarQlv({
      forType: FlightHotelTrainType.Train,
      tripType: TripType.departureTrip,
      beginDate,
      endDate: lastDay,
      disabledSelectDateReason: lastDay && tip,
    });
    return days?.[0]?.date;
  }

  private async lastStations(): Promise<readonly [TrafficlineEntity, TrafficlineEntity]> {
    const id = this.identity()?.Id ?? '';
    const from = await this.storage.get<TrafficlineEntity>(StorageKeys.fromTrainStation(id));
    const to = await this.storage.get<TrafficlineEntity>(StorageKeys.toTrainStation(id));
    if (from?.Code && to?.Code) return [from, to];
    const all = await this.getStationsAsync().catch(() => []);
    const known = (station: TrafficlineEntity) =>
      all.find(({ Code }) => Code?.toUpperCase() === station.Code) ?? station;
    return [known(firstStations[0]), known(firstStations[1])];
  }
}
