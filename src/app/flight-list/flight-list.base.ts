import { afterNextRender, computed, Directive, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import type { LeadsBack } from '~/core/back';
import { HrService } from '~/core/company/hr.service';
import { dayMoved } from '~/booking/moved-day';
import { CoreHelper } from '~/core/helper/core-helper';
import { reasonOf } from '~/core/helper/dialogs';
import { idle, painted } from '~/core/helper/idle';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { TripType } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { entered, type Entering } from '~/core/screen/entered';
import { onNewDay } from '~/core/time/today';
import type { FlightListsBase } from '~/flight/booking/flight-lists.base';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { isFiltered } from '~/flight/rules/flight-filter';
import { onDay } from '~/flight/search/flight-search.rules';
import { FlightSearchStore } from '~/flight/search/flight-search.store';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { DayModel } from '~/pickers/calendar/day-model';
import { FlyFilterComponent, FlyFilterResult } from './fly-filter/fly-filter.component';
import type { ListFoot, ListTab } from './list-parts/list-foot.component';
import {
  earliestReturn,
  FlightOrder,
  isSameSearch,
  markTooEarly,
  noFlightsText,
  shownFlights,
} from './shown-flights';

/** A list shown again within this time is as it was left. */
const freshFor = 120_000;

/** More flights than fit a screen. */
const screenful = 20;

const currentProcessStatus = '正在获取航班列表';

/**
 * The flights of one leg. Search, travellers, filter and the loaded flights belong to the flight
 * service of the list's users; filter and order only change what is shown of them.
 */
@Directive()
export abstract class FlightListBase<S extends FlightListsBase>
  implements CanComponentDeactivate, LeadsBack
{
  protected readonly flightService: S = this.injectService();
  protected readonly hrService = inject(HrService);
  protected readonly overlays = inject(Overlays);
  private readonly calendarService = inject(CalendarService);
  private readonly store = inject(FlightSearchStore);

  protected readonly searchFlightModel = toSignal(this.flightService.getSearchFlightModelSource(), {
    requireSync: true,
  });
  protected readonly filterCondition = toSignal(this.flightService.getFilterConditionSource(), {
    requireSync: true,
  });
  protected readonly bookInfos = toSignal(this.flightService.getBookInfoSource(), {
    requireSync: true,
  });

  protected readonly isLoading = signal(false);
  protected readonly currentProcessStatus = currentProcessStatus;
  /** Why the last load failed. */
  protected readonly failure = signal('');
  private readonly flights = signal<readonly FlightSegment[]>([]);
  private readonly order = signal<FlightOrder | undefined>(undefined);
  protected readonly vmFlights = computed(() =>
    shownFlights(this.flights(), this.filterCondition(), this.order()),
  );
  /** New flights show by the screenful first: hundreds of rows would keep the eye waiting. */
  private readonly rowLimit = signal(Infinity);
  protected readonly rows = computed(() => this.vmFlights().slice(0, this.rowLimit()));
  protected readonly noMoreDataDesc = computed(
    () =>
      this.failure() ||
      noFlightsText(this.bookInfos(), this.searchFlightModel(), this.filterCondition()),
  );

  /** The order in which loaded flights are shown; the service's own unless told otherwise. */
  protected readonly firstOrder?: FlightOrder;
  protected readonly activeTab = signal<ListFoot['activeTab']>('none');
  protected readonly timeOrdM2N = signal(false);
  protected readonly priceOrderL2H = signal(false);
  protected readonly filterConditionIsFiltered = computed(() => isFiltered(this.filterCondition()));
  protected readonly foot = computed((): ListFoot => ({
    activeTab: this.activeTab(),
    isFiltered: this.filterConditionIsFiltered(),
    isEarliestFirst: this.timeOrdM2N(),
    isCheapestFirst: this.priceOrderL2H(),
  }));

  /** The places are changing sides. */
  protected readonly isRotatingIcon = signal(false);
  protected readonly isUpdateCity = signal(false);

  /** What opens something runs one at a time, however often it is tapped. */
  protected readonly opening = new SingleRun();
  /** Leaving loses nothing: no ticket is being changed, or its change goes on elsewhere. */
  protected readonly isCanLeave = signal(true);
  private readonly lastFetch = signal<{ search?: SearchFlightModel; time: number }>({ time: 0 });
  private readonly content = viewChild(IonContent);

  constructor() {
    afterNextRender(() => this.showDay());
    entered((query, why) => this.enter(query, why));
    onNewDay(async () => {
      if (!(await this.flightService.renewDate())) return;
      void CoreHelper.alert(dayMoved);
      this.enter({}, 'returned'); // with its flights
    });
  }

  protected abstract injectService(): S;

  /** Who was choosing a flight anew goes back to those chosen, which do not lie behind the list. */
  goBack(): Promise<void> | undefined {
    if (!this.flightService.isChosenAnew()) return undefined;
    this.isCanLeave.set(true); // the change of a ticket goes on there
    return this.flightService.showSelectedBookInfosPage();
  }

  /** The user enters the screen. A return shows what he left, unless that has grown old. */
  protected enter({ doRefresh, isClearBookInfos }: Params, why: Entering): void {
    if (why !== 'returned' && isClearBookInfos === 'true')
      this.flightService.clearSelectedBookInfos();
    this.isCanLeave.set(!this.flightService.getSearchFlightModel().isExchange);
    const isAsked = why !== 'returned' && doRefresh === 'true';
    if (isAsked || !this.vmFlights().length || this.isStale()) {
      void this.doRefresh();
    } else {
      this.showDay();
      this.showLoadedFares();
    }
  }

  protected isStale(): boolean {
    const isListed = this.flights().some((flight) => this.flightService.isListed(flight));
    return !isListed || Date.now() - this.lastFetch().time >= freshFor;
  }

  protected isOtherSearch(): boolean {
    return !isSameSearch(this.flightService.getSearchFlightModel(), this.lastFetch().search);
  }

  /** Loads the flights of the search. Another search may be loading still: its flights are dropped. */
  async doRefresh(keepSearchCondition = false): Promise<void> {
    const search = this.flightService.getSearchFlightModel();
    if (this.isLoading() && !this.isOtherSearch()) return;
    this.lastFetch.set({ search, time: Date.now() });
    this.isLoading.set(true);
    this.failure.set('');
    this.flights.set([]);
    this.order.set(undefined);
    if (!keepSearchCondition) {
      this.flightService.setFilterConditionSource(FlightFilterCondition.init());
      this.activeTab.set('none');
    }
    this.showDay();
    this.scrollToTop();
    const isLate = () => this.lastFetch().search !== search;
    try {
      const flights = await this.load(search);
      if (isLate()) return;
      const wasFiltered = this.filterConditionIsFiltered();
      this.flightService.getInitFilterConditionInfo(this.filterCondition());
      // What the user had ticked may be missing on the new day.
      if (wasFiltered && !this.filterConditionIsFiltered()) this.activeTab.set('none');
      this.flights.set(flights);
      this.startOrder();
      this.rowLimit.set(screenful);
      void painted()
        .then(idle)
        .then(() => this.rowLimit.set(Infinity));
    } catch (failure) {
      if (!isLate()) this.failure.set(reasonOf(failure));
    } finally {
      if (!isLate()) this.isLoading.set(false);
    }
  }

  protected async pull({ target }: RefresherCustomEvent): Promise<void> {
    await target.complete();
    await this.doRefresh();
  }

  /** Two journeys may start with the same flight. */
  protected keyOf({ Number, Data }: FlightSegment): string {
    return `${Number} ${Data}`;
  }

  /** Other screens and the user's taps have the fares of single flights loaded: prices may be new. */
  protected showLoadedFares(): void {
    this.flights.update((flights) => [...(flights[0]?.totalSegments ?? [])]);
  }

  // The search

  protected async onChangedDay({ date }: DayModel): Promise<void> {
    const model = this.flightService.getSearchFlightModel();
    if (date === model.Date || this.isLoading()) return this.showDay();
    this.flightService.setSearchFlightModelSource(onDay(model, date));
    this.setOrder();
    this.activeTab.set(this.filterConditionIsFiltered() ? 'filter' : 'none');
    void this.rememberDay();
    await this.doRefresh(true);
  }

  protected async onCalenderClick(): Promise<void> {
    const days = await this.opening.run(() => this.flightService.openCalendar(false));
    if (days?.[0]) await this.onChangedDay(days[0]);
  }

  protected async onSelectCity(isFrom: boolean): Promise<void> {
    await this.flightService.changePlace(isFrom);
    if (this.isOtherSearch()) await this.doRefresh();
  }

  protected onSwapCity(): void {
    if (this.searchFlightModel().isLocked || this.isRotatingIcon()) return;
    this.isRotatingIcon.set(true);
    this.flightService.onSwapCity();
    void this.doRefresh();
  }

  /** Places and day come from the panel that changes them together; nothing when it is left. */
  protected async searchFlight(search?: SearchFlightModel): Promise<void> {
    this.isUpdateCity.set(false);
    if (!search) return;
    this.flightService.setSearchFlightModelSource(search);
    void this.rememberDay();
    await this.doRefresh();
  }

  // Filter and order

  protected async onTab(tab: ListTab): Promise<void> {
    if (tab === 'filter') await this.onFilter();
    else if (tab === 'time') this.onTimeOrder();
    else this.onPriceOrder();
  }

  protected async onFilter(): Promise<void> {
    this.activeTab.set('filter');
    await this.opening.run(async () => {
      const sheet = await this.overlays.openModal<FlyFilterComponent, FlyFilterResult>(
        FlyFilterComponent,
        { filterCondition: this.filterCondition() },
        { cssClass: 'ui-sheet', breakpoints: [0, 1], initialBreakpoint: 1, handle: false },
      );
      const answer = await sheet.closing; // the rows are there when the sheet has gone
      if (answer?.confirm) {
        this.order.set(undefined);
        this.flightService.setFilterConditionSource(answer.filterCondition);
      }
      await sheet.closed;
    });
  }

  protected onTimeOrder(): void {
    this.timeOrdM2N.update((isAscending) => !isAscending);
    this.sortFlights({ by: 'time', isAscending: this.timeOrdM2N() });
  }

  protected onPriceOrder(): void {
    this.priceOrderL2H.update((isAscending) => !isAscending);
    this.sortFlights({ by: 'price', isAscending: this.priceOrderL2H() });
  }

  private startOrder(): void {
    if (!this.firstOrder) return;
    this.timeOrdM2N.set(this.firstOrder.by === 'time' && this.firstOrder.isAscending);
    this.activeTab.set(this.firstOrder.by);
    this.setOrder(this.firstOrder);
  }

  private sortFlights(order: FlightOrder): void {
    this.activeTab.set(order.by);
    this.setOrder(order);
    this.scrollToTop();
  }

  private setOrder(order?: FlightOrder): void {
    const { by, isAscending } = order ?? {};
    this.order.set(order);
    this.flightService.setFilterConditionSource({
      ...this.filterCondition(),
      priceFromL2H: by !== 'price' ? 'initial' : isAscending ? 'low2Height' : 'height2Low',
      timeFromM2N: by !== 'time' ? 'initial' : isAscending ? 'am2pm' : 'pm2am',
    });
  }

  // Leaving

  async canDeactivate(): Promise<boolean> {
    if (this.flightService.isShowingPage) {
      await this.flightService.onSelectCity({ isShowPage: false, isFrom: false });
      return false;
    }
    if (this.isCanLeave() || !this.flightService.getSearchFlightModel().isExchange) return true;
    const isGivenUp = await CoreHelper.alert('是否放弃改签？', true, '是', '否');
    if (isGivenUp) this.flightService.removeAllBookInfos();
    return !!isGivenUp;
  }

  private async load({ tripType }: SearchFlightModel): Promise<FlightSegment[]> {
    const reply = await this.flightService.getFlightListAsync(true);
    const flights = this.flightService.getFlightSegments(reply);
    const earliest = earliestReturn(this.bookInfos());
    if (tripType === TripType.returnTrip && earliest && (await this.hrService.isSelfBookType())) {
      markTooEarly(flights, earliest);
    }
    return [...flights];
  }

  /** The next search starts with this day, if it is that of a departure and of no ticket's change. */
  private async rememberDay(): Promise<void> {
    const { Date, isExchange, isRoundTrip, tripType } = this.flightService.getSearchFlightModel();
    if (isExchange || (isRoundTrip && tripType === TripType.returnTrip)) return;
    await this.store.cachLastSelectedFlightGoDate(Date);
  }

  /** The day strip follows the days that the app's screens choose, not this screen alone. */
  private showDay(): void {
    const { Date } = this.flightService.getSearchFlightModel();
    if (!Date) return;
    this.calendarService.setSelectedDaysSource([this.calendarService.generateDayModelByDate(Date)]);
  }

  private scrollToTop(): void {
    void this.content()?.scrollToTop(100);
  }
}
