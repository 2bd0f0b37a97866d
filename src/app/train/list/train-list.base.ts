import { computed, Directive, inject, signal, type Type, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import {
  arrowForward,
  caretDownOutline,
  funnel,
  hourglass,
  logoYen,
  personAddOutline,
  swapHorizontalOutline,
  time,
} from 'ionicons/icons';
import { dayMoved } from '~/booking/moved-day';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { SearchedList } from '~/core/load/searched-list';
import { SingleRun } from '~/core/load/single-run';
import { failedOrders } from '~/core/orders/order-under-way';
import { Overlays } from '~/core/overlays';
import type { Leaving } from '~/core/routes/can-deactivate.guard';
import { entered, type Entering } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { onNewDay } from '~/core/time/today';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { TrainBookingBase } from '~/train/booking/train-booking.base';
import type { SearchTrainModel } from '~/train/model/search-train-model';
import type { SearchedTrain, SeatOffer, TrainChoice } from '~/train/model/train-records';
import { changeRules } from '~/train/rules/search-rules';
import {
  isFiltered,
  noTrainFilter,
  shownTrains,
  type TrainFilterCondition,
  type TrainGroup,
  trainGroups,
  type TrainOrder,
} from '~/train/rules/shown-trains';
import type { SelectedTrainsBase } from '~/train/selected-trains/selected-trains.base';
import {
  TrainFilterComponent,
  trainFilterSheet,
} from '~/train/train-filter/train-filter.component';
import { trainKey, trainStops } from '~/train/train-schedule/train-stops';
import type { ListTravellers } from './list-travellers';
import type { TrainListLook } from './train-list-look';

addIcons({
  arrowForward,
  caretDownOutline,
  funnel,
  hourglass,
  logoYen,
  personAddOutline,
  swapHorizontalOutline,
  time,
});

const pageSize = 15;
/** How many days ahead the railway sells. */
const daysOnSale = 14;

type Tab = 'none' | 'filter' | 'duration' | 'time' | 'price';

/**
 * The trains of a day. They come whole; filter, order and page only change what is shown of them, and
 * hold for the next day's trains, too.
 */
@Directive()
export abstract class TrainListBase<S extends TrainBookingBase = TrainBookingBase> {
  protected readonly service: S = this.injectService();
  private readonly calendarService = inject(CalendarService);
  protected readonly overlays = inject(Overlays);

  protected abstract readonly look: TrainListLook;
  /** Only companies choose their travellers before the train. */
  protected readonly travellers?: ListTravellers;
  /** The last day of the strip, YYYY-MM-DD, where no change limits it. */
  protected lastStripDay(): string {
    return '';
  }

  protected readonly search = toSignal(this.service.getSearchTrainModelSource(), {
    requireSync: true,
  });
  protected readonly bookInfos = toSignal(this.service.getBookInfoSource(), { requireSync: true });
  protected readonly rules = computed(() => {
    const changing = this.bookInfos().find(({ exchangeInfo }) => exchangeInfo);
    const isDayFixedOnLastDay = !this.look.isSkin;
    return changeRules(this.search(), changing, getAddDaysDate(0), { isDayFixedOnLastDay });
  });

  protected readonly progressName = signal('');
  protected readonly list = new SearchedList<string, SearchedTrain>({
    load: () => this.service.loadPolicyedTrainsAsync((text) => this.progressName.set(text)),
  });
  protected readonly isLoading = computed(() => this.list.isLoading() || !this.list.asked());
  protected readonly filter = signal<TrainFilterCondition>(noTrainFilter);
  protected readonly isFiltered = computed(() => isFiltered(this.filter()));
  protected readonly order = signal<TrainOrder>({});
  protected readonly trains = computed(() =>
    shownTrains(this.judged(this.list.items()), this.filter(), this.order()),
  );
  private readonly limit = signal(pageSize);
  protected readonly rows = computed(() => this.trains().slice(0, this.limit()));
  /** Why there is nothing to choose. */
  protected readonly emptyText = computed(() => {
    if (this.list.items().length) return '没有符合筛选条件的车次';
    return this.search().Date > getAddDaysDate(daysOnSale) ? '所选日期的车票尚未开售' : '暂无数据';
  });
  protected readonly noFilter = noTrainFilter;
  protected readonly waiting = Array.from({ length: 8 }, (_, row) => row);

  protected readonly activeTab = signal<Tab>('none');
  protected readonly timeOrdM2N = signal(false);
  protected readonly priceOrderL2H = signal(false);
  /** The panel that changes stations and day together is open. */
  protected readonly isUpdateCity = signal(false);

  protected readonly keyOf = trainKey;
  protected readonly groups = trainGroups;
  /** What opens something runs one at a time, however often it is tapped. */
  protected readonly opening = new SingleRun();
  protected readonly stops = trainStops((train) => this.service.scheduleAsync(train));
  protected readonly stopsOf = (train: SearchedTrain) => this.stops.get(train);
  private readonly content = viewChild(IonContent);

  constructor() {
    entered(async (query, why) => {
      if (why === 'created' && !(await this.service.resumeChange(query['ticketId']))) return;
      await this.service.resume();
      this.enter(query, why);
    });
    onNewDay(async () => {
      if (!(await this.service.renewDate())) return;
      void CoreHelper.alert(dayMoved);
      this.enter({}, 'returned'); // with its trains
    });
  }

  protected abstract injectService(): S;
  /** Gives the seat to the travellers; false when none of them holds it now. */
  protected abstract book(choice: TrainChoice): Promise<boolean>;
  /** The modal of the chosen trains. */
  protected abstract chosenPanel(): Promise<Type<SelectedTrainsBase>>;

  canDeactivate({ nextState }: Pick<Leaving, 'nextState'>): boolean | Promise<boolean> {
    if (!this.service.isShowingPage) return this.service.mayLeaveFor(nextState.url);
    void this.service.onSelectCity({ isShow: false });
    return false;
  }

  /** The user enters the screen. A return shows what he left, unless it is another search by now. */
  protected enter({ doRefresh, isClearBookInfos }: Params, why: Entering): void {
    if (isClearBookInfos) this.service.dropLeftTrains();
    const isAsked = why === 'created' || (why === 'query' && doRefresh);
    const areOthers = this.travellers?.haveChanged();
    if (isAsked || areOthers || !this.list.isOf(this.searchKey())) void this.reload();
    else this.showDay();
  }

  /** Loads the trains of the search, whatever is loading. */
  protected async reload(): Promise<void> {
    this.list.clear();
    this.progressName.set('正在获取火车票列表');
    if (this.isFiltered()) this.activeTab.set('filter');
    this.showDay();
    this.toTop();
    const { fromCity, toCity } = this.service.getSearchTrainModel();
    void this.service.cacheLastations(fromCity, toCity); // what `resume` goes on with
    await this.list.load(this.searchKey());
  }

  protected async pull({ target }: RefresherCustomEvent): Promise<void> {
    await target.complete();
    await this.reload();
  }

  protected async more({ target }: InfiniteScrollCustomEvent): Promise<void> {
    this.limit.update((limit) => limit + pageSize);
    await target.complete();
  }

  /** The trains with what the travellers' policies say of them. */
  protected judged(trains: readonly SearchedTrain[]): readonly SearchedTrain[] {
    return trains;
  }

  // The search

  protected async onSelectStation(isFrom: boolean): Promise<void> {
    if (!this.rules()[isFrom ? 'from' : 'to']) return;
    const city = await this.service.pickStation(isFrom);
    const side = isFrom ? { fromCity: city } : { toCity: city };
    if (city) await this.searchTrain({ ...this.service.getSearchTrainModel(), ...side });
  }

  protected async onSwapStation(): Promise<void> {
    if (!this.rules().swap) return;
    this.service.onSwapCity();
    await this.reload();
  }

  protected async onChangedDay(Date: string): Promise<void> {
    if (!this.rules().day) return this.showDay();
    this.order.set({});
    this.activeTab.set('none');
    this.service.setSearchTrainModelSource({ ...this.service.getSearchTrainModel(), Date });
    void this.service.rememberDate(Date);
    await this.reload();
  }

  protected async onCalenderClick(): Promise<void> {
    if (!this.rules().day) return;
    const day = await this.opening.run(() => this.service.openCalendar(this.rules()));
    if (day) await this.onChangedDay(day);
  }

  /** Stations and day come from the panel that changes them together; nothing when it is left. */
  protected async searchTrain(search?: SearchTrainModel): Promise<void> {
    if (search && search.fromCity?.Code === search.toCity?.Code) {
      return void CoreHelper.alert('出发地和目的地不能相同');
    }
    this.isUpdateCity.set(false);
    if (!search) return;
    this.service.setSearchTrainModelSource(search);
    await this.reload();
  }

  // Filter and order

  protected async onFilter(): Promise<void> {
    this.activeTab.set('filter');
    await this.opening.run(async () => {
      const sheet = await this.overlays.openModal<TrainFilterComponent, TrainFilterCondition>(
        TrainFilterComponent,
        { filterCondition: this.filter() },
        trainFilterSheet,
      );
      const filter = await sheet.closing; // the rows are there when the sheet has gone
      if (filter) this.setFilter(filter);
      await sheet.closed;
    });
  }

  /** Keeps the trains of the group, or no longer only those. */
  protected filterByHandleCheckBox(group: TrainGroup): void {
    const { groups } = this.filter();
    const others = groups.filter((one) => one !== group);
    this.setFilter({
      ...this.filter(),
      groups: others.length < groups.length ? others : [...groups, group],
    });
  }

  protected onTimeOrder(): void {
    this.timeOrdM2N.update((isAscending) => !isAscending);
    this.sortTrains('time', { by: 'time', isAscending: this.timeOrdM2N() });
  }

  protected onPriceOrder(): void {
    this.priceOrderL2H.update((isAscending) => !isAscending);
    this.sortTrains('price', { by: 'price', isAscending: this.priceOrderL2H() });
  }

  /** Lies on top of the order beneath, which shows again when it is switched off. */
  protected onDurationOrder(): void {
    const order = this.order();
    this.sortTrains('duration', { ...order, isByDuration: !order.isByDuration });
  }

  // Trains

  protected async schedules(train: SearchedTrain): Promise<void> {
    await this.opening.run(async () => {
      const isHere = stillHere();
      const schedules = await this.stopsOf(train);
      if (!isHere()) return;
      await this.overlays.modal(
        import('~/train/train-schedule/train-schedule.component').then(
          (m) => m.TrainScheduleComponent,
        ),
        { train, schedules },
      );
    });
  }

  protected async onBookTicket(train: SearchedTrain, selectedSeat: SeatOffer): Promise<void> {
    try {
      await this.opening.run(async () => {
        const isHere = stillHere();
        if (!(await this.book({ train, selectedSeat })) || !isHere()) return;
        const isTaken = this.bookInfos().some(
          ({ bookInfo }) => bookInfo && trainKey(bookInfo.trainEntity) === trainKey(train),
        );
        await this.showChosen(isTaken);
      });
    } catch (failure) {
      await CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  /**
   * Shows what is chosen. Whose train is chosen anew there gets it from this list. Who has just kept
   * another train than the one tapped sees it before any form.
   */
  protected async showChosen(isTaken = true): Promise<void> {
    await this.service.dismissAllTopOverlays();
    if (this.look.isSkin && isTaken) await this.service.openForm();
    else if (await this.overlays.modal(this.chosenPanel())) void this.reload();
  }

  /** Tells one search from another, and from itself after an order that failed: the seats may be gone. */
  private searchKey(): string {
    const { Date, FromStation, ToStation } = this.service.getSearchTrainModel();
    return [Date, FromStation, ToStation, failedOrders()].join();
  }

  protected setFilter(filter: TrainFilterCondition): void {
    this.filter.set(filter);
    this.toTop();
  }

  private sortTrains(tab: Tab, order: TrainOrder): void {
    this.activeTab.set(tab);
    this.order.set(order);
    this.toTop();
  }

  /** The day strip follows the days that the app's screens choose, not this screen alone. */
  private showDay(): void {
    const { Date } = this.service.getSearchTrainModel();
    this.calendarService.setSelectedDaysSource([this.calendarService.generateDayModelByDate(Date)]);
  }

  private toTop(): void {
    this.limit.set(pageSize);
    void this.content()?.scrollToTop(50);
  }
}
