import { computed, DestroyRef, Directive, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import { Places } from '~/core/company/places';
import { dayMoved } from '~/booking/moved-day';
import { CoreHelper } from '~/core/helper/core-helper';
import { linkedDate } from '~/core/helper/dates';
import { idle } from '~/core/helper/idle';
import { TripType } from '~/core/records/enums';
import { onNewDay } from '~/core/time/today';
import type { FlightListsBase } from '~/flight/booking/flight-lists.base';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { newSearchFlightModel, SearchFlightModel } from '~/flight/model/search-flight-model';
import type { DayModel } from '~/pickers/calendar/day-model';
import {
  isReturnDateTooEarly,
  movedReturn,
  placesOf,
  searchProblem,
  SearchRules,
} from './flight-search.rules';
import { FlightSearchStore } from './flight-search.store';
import { placeChoice } from './place-choice';

/** How long the places take to change sides. */
const swapTime = 240;

/**
 * The domestic search of companies and individual users: places, dates, one way or round trip. The
 * screen shows what the booking holds and writes the user's choices back into it.
 */
@Directive()
export abstract class FlightSearchBase implements OnInit {
  protected readonly store = inject(FlightSearchStore);
  private readonly destroyRef = inject(DestroyRef);
  private readonly places = inject(Places);

  protected abstract readonly service: FlightListsBase;
  /** The screen's route in every look. */
  protected abstract readonly path: string;
  protected abstract get rules(): SearchRules;

  protected readonly searchFlightModel = signal<SearchFlightModel>(newSearchFlightModel());
  /** A return leg is being chosen or a ticket changed: places and dates stay. */
  protected readonly disabled = computed(() => !!this.searchFlightModel().isLocked);
  protected readonly isSwapingCity = signal(false);
  /** The screen may be left without a question. */
  protected readonly isCanleave = signal(true);
  /** The user is on his way to another screen, where a moved date needs no word. */
  protected readonly isleave = signal(true);

  /** Lets the user choose a day for one of the dates. */
  protected abstract openCalendar(leg: TripType): Promise<DayModel[] | undefined>;
  /** What happens to chosen flights when the user leaves; false when he stays. */
  protected abstract giveUpFlights(): Promise<boolean>;

  constructor() {
    onNewDay(() => void this.service.renewDate());
  }

  ngOnInit(): void {
    this.service
      .getSearchFlightModelSource()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((model) => this.searchFlightModel.set(model));
    // Thousands of airports: who taps on a place then finds them there.
    void idle().then(() => this.places.getDomesticAirports());
  }

  canDeactivate(): boolean | Promise<boolean> {
    if (this.service.isShowingPage) {
      void this.service.onSelectCity({ isShowPage: false, isFrom: false });
      return false;
    }
    return this.isCanleave() || this.giveUpFlights();
  }

  /** A picker closed without a choice never answers. */
  protected async onSelectCity(isFrom = true): Promise<void> {
    this.isCanleave.set(true);
    const choice = await this.service.onSelectCity(placeChoice(isFrom));
    if (choice?.isDomestic) this.service.onCitySelected(choice.city, isFrom);
  }

  protected onSwapCity(): void {
    if (this.disabled() || this.isSwapingCity()) return;
    this.isSwapingCity.set(true);
    this.service.onSwapCity();
    setTimeout(() => this.isSwapingCity.set(false), swapTime);
  }

  protected async onSelecFlyDate(isGo: boolean): Promise<void> {
    if (this.disabled() && !this.rules.opensLockedCalendar) return;
    const leg = isGo ? TripType.departureTrip : TripType.returnTrip;
    const [{ date } = {}, second] = (await this.openCalendar(leg)) ?? [];
    // While the return flight is chosen, both dates stand for its day.
    const isReturnLeg = this.searchFlightModel().tripType === TripType.returnTrip;
    this.change({
      ...(date && (isGo || isReturnLeg) && { Date: date }),
      ...(date && (!isGo || isReturnLeg) && { BackDate: date }),
      ...(second && { Date: date, BackDate: second.date }),
    });
    if (!isReturnLeg) void this.store.cachLastSelectedFlightGoDate(this.searchFlightModel().Date);
  }

  /** Starts from a link that tells the journey, else from the last search if there is none yet. */
  protected async initPlaces(query: Params, isNew: boolean): Promise<void> {
    if (!(await this.initTravelCondition(query)) && isNew) await this.initFlightCities();
  }

  /** Settles the search that the user starts; nothing once he knows what it lacks. */
  protected async settled(
    chosen: readonly PassengerBookInfo[],
  ): Promise<SearchFlightModel | undefined> {
    const refuse = (text: string) => void CoreHelper.alert(text);
    if (await this.service.renewDate()) return refuse(dayMoved);
    const model = this.service.getSearchFlightModel();
    const problem = searchProblem(model);
    if (problem) return refuse(problem);
    this.leave();
    // A return flight may land at any airport of the city, and its places are no start for next time.
    const isReturnLeg = model.isLocked && !model.isExchange;
    const places = isReturnLeg ? undefined : placesOf(model.fromCity!, model.toCity!);
    if (places) void this.store.setCities(places.fromCity, places.toCity);
    if (isReturnDateTooEarly(model, chosen, this.rules)) {
      return refuse('返程时间不能在去程时间之前');
    }
    if (!isReturnLeg) void this.store.cachLastSelectedFlightGoDate(model.Date);
    return { ...model, ...places, ...(isReturnLeg && { Date: model.BackDate }) };
  }

  protected leave(): void {
    this.isCanleave.set(true);
    this.isleave.set(true);
  }

  /** Takes places and date from a link that names them all and knows them; else gives false. */
  private async initTravelCondition(query: Params): Promise<boolean> {
    const { FromCityCode, ToCityCode, StartDate } = query;
    if (!FromCityCode || !ToCityCode || !StartDate) return false;
    try {
      const airports = await this.service.getAllLocalAirports();
      const from = airports.find(({ CityCode }) => CityCode === FromCityCode);
      const to = airports.find(({ CityCode }) => CityCode === ToCityCode);
      if (!from || !to) return false;
      this.begin({
        ...placesOf(from, to),
        Date: linkedDate(StartDate) ?? this.searchFlightModel().Date,
      });
      return true;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }

  /** Starts from the places that were searched last. */
  private async initFlightCities(): Promise<void> {
    this.begin(placesOf(...(await this.store.getCities())));
  }

  /** A locked search keeps what it has. */
  private begin(change: Partial<SearchFlightModel>): void {
    if (!this.service.getSearchFlightModel().isLocked) this.change(change);
  }

  protected change(change: Partial<SearchFlightModel>): void {
    const model = { ...this.service.getSearchFlightModel(), ...change };
    const isSeen = !this.isleave() && CoreHelper.Router.url.includes(this.path);
    if (isSeen && model.isRoundTrip && model.BackDate && movedReturn(model)) {
      void CoreHelper.alert('您选择的去程日期在返程日期之后，返程日期自动更新为去程日期后一天');
    }
    this.service.setSearchFlightModelSource(model);
  }
}
