import { computed, signal, type Signal } from '@angular/core';
import { SearchedList } from '~/core/load/searched-list';
import { TripType } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { filterFlights, withOptionsOf } from '~/flight/rules/flight-filter';
import { lowestFirst, sortByPrice, sortByTime } from '~/flight/rules/flight-order';
import { type FlightOrder, isSameSearch } from '~/flight-list/shown-flights';

export interface TakenFlight {
  readonly flight: FlightSegment;
  readonly fare: FlightFare;
}

/** Where a side's flights come from, and what the booking holds so far. */
export interface SideSource {
  readonly search: Signal<SearchFlightModel>;
  readonly legs: Signal<readonly PassengerBookInfo[]>;
  load(isGoTrip: boolean): Promise<readonly FlightSegment[]>;
}

/** One list of a round trip, there or back, with a day, a filter and an order of its own. */
export class FlightSide {
  readonly isGo: boolean;
  readonly list = new SearchedList<SearchFlightModel, FlightSegment>({
    load: () => this.source.load(this.isGo),
    isSame: isSameSearch,
  });
  readonly condition = signal(FlightFilterCondition.init());
  readonly order = signal<FlightOrder | undefined>(undefined);

  readonly date = computed(() => {
    const { Date, BackDate } = this.source.search();
    return (this.isGo ? Date : BackDate) ?? '';
  });
  /** Nobody flies back before the day on which he leaves. */
  readonly earliest = computed(() => (this.isGo ? '' : (this.source.search().Date ?? '')));
  /** In every order the cheapest flight stays on top. */
  readonly flights = computed(() => {
    const order = this.order();
    const sort = order?.by === 'time' ? sortByTime : sortByPrice;
    const flights = order ? sort(this.list.items(), order.isAscending) : [...this.list.items()];
    return lowestFirst(filterFlights(flights, this.condition()));
  });
  /** How many choices narrow the list. */
  readonly filterCount = computed(() => {
    const { isAgreement, onlyDirect, userOps } = this.condition();
    return [isAgreement, onlyDirect, ...Object.values(userOps)].filter(Boolean).length;
  });
  /** The flight that the user has taken for this leg, at the price of his fare. */
  readonly taken = computed((): TakenFlight | undefined => {
    const leg = this.source.legs().find(({ bookInfo }) => bookInfo?.tripType === this.leg);
    const flight = leg?.bookInfo?.flightSegments[0];
    const fare = leg?.bookInfo?.flightPolicy?.Cabin;
    const price = { LowestFare: fare?.SalesPrice, isLowestPrice: false };
    return flight && fare && { flight: { ...flight, ...price }, fare };
  });

  constructor(
    readonly leg: TripType,
    private readonly source: SideSource,
  ) {
    this.isGo = leg === TripType.departureTrip;
  }

  /** Loads the flights of the search; filter and order stay when another day alone is looked at. */
  async load(isOtherDay = false): Promise<void> {
    if (!isOtherDay) {
      this.condition.set(FlightFilterCondition.init());
      this.order.set(undefined);
    }
    const { fromCity, toCity, ...search } = this.source.search();
    const places = this.isGo ? { fromCity, toCity } : { fromCity: toCity, toCity: fromCity };
    if (!(await this.list.load({ ...search, Date: this.date() }))) return;
    this.condition.update((condition) =>
      withOptionsOf({ ...condition, ...places }, this.list.items()),
    );
  }

  /** The fares of one flight have been loaded: its price may be new. */
  showLoadedFares(): void {
    this.list.items.update((flights) => [...(flights[0]?.totalSegments ?? flights)]);
  }
}
