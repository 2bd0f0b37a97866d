import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { arrowDown, arrowUp, checkmark } from 'ionicons/icons';
import { dayMoved } from '~/booking/moved-day';
import { CoreHelper } from '~/core/helper/core-helper';
import { add } from '~/core/helper/money';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { TripType } from '~/core/records/enums';
import type { CanComponentDeactivate } from '~/core/routes/can-deactivate.guard';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { onNewDay } from '~/core/time/today';
import { pricesOld } from '~/flight/booking/flight-lists.base';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { PublicFlightService } from '~/flight/public-flight.service';
import { FlightSearchStore } from '~/flight/search/flight-search.store';
import { PublicFlightListGuard } from '~/flight/search/public-flight-step.guards';
import {
  FlyFilterComponent,
  type FlyFilterResult,
} from '~/flight-list/fly-filter/fly-filter.component';
import { PublicFlightSegmentItemComponent } from '~/flight-list/flight-segment-item/public-flight-segment-item.component';
import { ListTitleComponent } from '~/flight-list/list-parts/list-title.component';
import { type FlightOrder, isSameSearch } from '~/flight-list/shown-flights';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { PriceBarComponent } from '~/widgets/booking/price-bar.component';
import { FlightSide } from './flight-side';
import { FlightSideComponent } from './flight-side.component';
import { RoundTripContainerComponent, type Side } from './round-trip-container.component';
import { RoundtripFlightItemCabinsComponent } from './roundtrip-flight-item-cabins.component';

addIcons({ arrowDown, arrowUp, checkmark });

/** Both flights of a round trip, chosen on one screen. */
@Component({
  selector: 'app-public-flight-roundtrip-list',
  imports: [
    Ionic,
    BackButtonComponent,
    BookingSheetComponent,
    FlightSideComponent,
    ListTitleComponent,
    PriceBarComponent,
    PublicFlightSegmentItemComponent,
    RoundTripContainerComponent,
  ],
  templateUrl: './public-flight-roundtrip-list.page.html',
  styleUrl: './public-flight-roundtrip-list.page.css',
})
export class PublicFlightRoundtripListPage implements CanComponentDeactivate {
  private readonly service = inject(PublicFlightService);
  private readonly calendarService = inject(CalendarService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(FlightSearchStore);
  /** One thing at a time: a second tap does nothing. */
  private readonly step = new SingleRun();

  protected readonly search = toSignal(this.service.getSearchFlightModelSource(), {
    requireSync: true,
  });
  private readonly source = {
    search: this.search,
    legs: toSignal(this.service.getBookInfoSource(), { requireSync: true }),
    load: async (isGoTrip: boolean) =>
      this.service.getFlightSegments(
        await this.service.getRoundTripFlightListAsync({ isGoTrip, loadDataFromServer: true }),
      ),
  };
  private readonly go = new FlightSide(TripType.departureTrip, this.source);
  private readonly back = new FlightSide(TripType.returnTrip, this.source);
  protected readonly sides = [this.go, this.back];
  protected readonly side = signal<Side>('left');
  protected readonly active = computed(() => (this.side() === 'left' ? this.go : this.back));
  /** The price of both flights, without taxes; nothing until both are chosen. */
  protected readonly total = computed(() => {
    const [go, back] = [this.go.taken(), this.back.taken()];
    return go && back && add(go.fare.SalesPrice, back.fare.SalesPrice);
  });

  protected readonly orders: readonly (FlightOrder & { name: string })[] = [
    { name: '价格低→高', by: 'price', isAscending: true },
    { name: '价格高→低', by: 'price', isAscending: false },
    { name: '时间早→晚', by: 'time', isAscending: true },
    { name: '时间晚→早', by: 'time', isAscending: false },
  ];
  protected readonly isOrdering = signal(false);
  protected readonly isShowingTaken = signal(false);
  /** The places are changing sides. */
  protected readonly isTurning = signal(false);

  constructor() {
    this.start();
    entered((_, why) => {
      const isOld = why === 'returned' && this.service.checkIfTimeout();
      if (why === 'query' || isOld) this.start();
      // After a failed order the seats may be gone; what is chosen stays.
      else if (!this.go.list.items().every((flight) => this.service.isListed(flight)))
        for (const side of this.sides) void side.load(true);
    });
    onNewDay(async () => {
      if (!(await this.service.renewDate())) return;
      void CoreHelper.alert(dayMoved);
      this.start();
    });
  }

  canDeactivate(): boolean {
    const isPicking = this.service.isShowingPage;
    if (isPicking) void this.service.onSelectCity({ isShowPage: false, isFrom: false });
    return !isPicking;
  }

  protected dayOf({ TakeoffTime }: FlightSegment): string {
    return this.calendarService.getDescOfDate(TakeoffTime.slice(0, 10));
  }

  protected show(side: FlightSide): void {
    this.side.set(side.isGo ? 'left' : 'right');
  }

  protected async onChangedDay(date: string, side: FlightSide): Promise<void> {
    if (date === side.date()) return;
    await this.changeDays(side.isGo ? { Date: date } : { BackDate: date });
  }

  protected async onCalenderClick(): Promise<void> {
    const [go, back] = (await this.step.run(() => this.service.openCalendar(true))) ?? [];
    if (go) await this.changeDays({ Date: go.date, ...(back && { BackDate: back.date }) });
  }

  protected async onSelectCity(isFrom: boolean): Promise<void> {
    const search = this.search();
    await this.service.changePlace(isFrom);
    if (!isSameSearch(search, this.search())) this.start();
  }

  protected onSwapCity(): void {
    if (this.search().isLocked || this.isTurning()) return;
    this.isTurning.set(true);
    this.service.onSwapCity();
    this.start();
  }

  protected async onFilter(): Promise<void> {
    const side = this.active();
    const answer = await this.step.run(() =>
      this.overlays.modal<FlyFilterComponent, FlyFilterResult>(
        FlyFilterComponent,
        { filterCondition: side.condition() },
        { cssClass: 'ui-sheet', breakpoints: [0, 1], initialBreakpoint: 1, handle: false },
      ),
    );
    if (answer?.confirm) side.condition.set(answer.filterCondition);
  }

  protected onOrder({ by, isAscending }: FlightOrder): void {
    this.active().order.set({ by, isAscending });
    this.isOrdering.set(false);
  }

  /** Lets the user take one of the flight's fares, and leads on to the side that lacks a flight. */
  protected async onSelect(flight: FlightSegment, side: FlightSide): Promise<void> {
    this.show(side);
    try {
      const fare = await this.step.run(() => this.chooseFare(flight, side));
      if (!fare) return;
      this.service.takeFlight(flight, fare, side.leg);
      const other = side.isGo ? this.back : this.go;
      if (!other.taken()) this.show(other);
    } catch (failure) {
      await CoreHelper.alert(failure);
      if (this.service.checkIfTimeout()) this.start();
    }
  }

  protected async onNext(): Promise<void> {
    await this.step.run(async () => {
      if (await this.isForShownDays()) await CoreHelper.open('public-flight-book');
    });
  }

  /** The days may have been changed since a flight was taken: it stays, and he is told. */
  private async isForShownDays(): Promise<boolean> {
    const others = this.sides.flatMap((side) => {
      const day = side.taken()?.flight.TakeoffTime.slice(0, 10);
      return day && day !== side.date() ? `${side.isGo ? '去程' : '返程'}航班为${day}` : [];
    });
    if (!others.length) return true;
    return CoreHelper.ask(`已选${others.join('、')}，与当前查询日期不同。是否继续？`);
  }

  /** New places: what was chosen between others is void. */
  private start(): void {
    this.service.clearSelectedBookInfos();
    for (const side of this.sides) void side.load();
  }

  /** Another departure may leave other flights back. */
  private async changeDays(days: Pick<SearchFlightModel, 'Date' | 'BackDate'>): Promise<void> {
    this.service.setSearchFlightModelSource({ ...this.search(), ...days });
    if (days.Date) void this.store.cachLastSelectedFlightGoDate(days.Date);
    const sides = days.Date ? this.sides : [this.back];
    await Promise.all(sides.map((side) => side.load(true)));
  }

  private async chooseFare(
    flight: FlightSegment,
    side: FlightSide,
  ): Promise<FlightFare | undefined> {
    const isHere = stillHere();
    // This flight's new prices must not stand for those of the other one.
    if (this.service.checkIfTimeout()) throw pricesOld;
    const hasFares = await this.service.hasFares(flight);
    side.showLoadedFares();
    if (!isHere()) return undefined;
    if (!hasFares) return void CoreHelper.alert('改航班已无可售舱位');
    return this.overlays.modal<RoundtripFlightItemCabinsComponent, FlightFare>(
      RoundtripFlightItemCabinsComponent,
      { condition: side.condition() },
    );
  }
}

export const PublicFlightRoundtripListPageModule = screenRoutes(
  PublicFlightRoundtripListPage,
  StyleRouteGuard,
  AuthorizeGuard,
  PublicFlightListGuard,
);
