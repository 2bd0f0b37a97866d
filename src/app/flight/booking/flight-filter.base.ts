import { BehaviorSubject, Observable } from 'rxjs';
import type { CabinFlags } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { filterBy, isFiltered, withOptionsOf } from '~/flight/rules/flight-filter';
import { defaultOrder, markLowest, sortByPrice, sortByTime } from '~/flight/rules/flight-order';

/** Filters and orders a service's flights by the condition that it holds. */
export abstract class FlightFilterBase {
  private readonly filterCondition = new BehaviorSubject(FlightFilterCondition.init());

  /** The cabins that the filter offers; all of them unless told otherwise. */
  protected readonly listedCabins?: readonly CabinFlags[];

  readonly sortByPrice = sortByPrice;
  /** The price order while a ticket is changed: flights whose fee is not known yet come last. */
  readonly isExchangeSortByPrice = sortByPrice;
  readonly sortByTime = sortByTime;
  readonly initLowestPriceSegments = markLowest;

  readonly filterByFromAirports = this.filter('fromAirports');
  readonly filterByToAirports = this.filter('toAirports');
  readonly filterByAirportCompanies = this.filter('airCompanies');
  readonly filterByAirTypes = this.filter('airTypes');
  readonly filterByCabins = this.filter('cabins');
  readonly filterByTakeOffTimeSpan = this.filter('takeOffTimeSpan');
  readonly filterByFlightDirect = this.filter('onlyDirect');
  readonly filterByIsAgreement = this.filter('isAgreement');

  /** The filter lets less than everything pass. */
  get filterConditionIsFiltered(): boolean {
    return isFiltered(this.getFilterCondition());
  }

  /** The user has chosen no order. */
  get isDefaultSort(): boolean {
    const { priceFromL2H, timeFromM2N } = this.getFilterCondition();
    return priceFromL2H === 'initial' && timeFromM2N === 'initial';
  }

  abstract getSearchFlightModel(): SearchFlightModel;
  /** The flights of the current leg, as far as they are loaded. */
  protected abstract keptRows(): FlightSegment[];

  getFilterCondition(): FlightFilterCondition {
    return this.filterCondition.value;
  }

  getFilterConditionSource(): Observable<FlightFilterCondition> {
    return this.filterCondition;
  }

  setFilterConditionSource(condition: FlightFilterCondition): void {
    this.filterCondition.next({ ...condition });
  }

  /** Makes it the filter, with the choices that the current list offers; ticks stay. */
  getInitFilterConditionInfo(condition = FlightFilterCondition.init()): FlightFilterCondition {
    const { fromCity, toCity } = this.getSearchFlightModel();
    const places = { ...condition, fromCity, toCity };
    this.setFilterConditionSource(withOptionsOf(places, this.keptRows(), this.listedCabins));
    return this.getFilterCondition();
  }

  /** The list as it is once the user has chosen an order. */
  getDefaultSortedFlights(segments: FlightSegment[]): FlightSegment[] {
    return this.isDefaultSort ? defaultOrder(segments) : segments;
  }

  private filter(part: Parameters<typeof filterBy>[0]) {
    return (segments: FlightSegment[]): FlightSegment[] =>
      filterBy(part, segments, this.getFilterCondition());
  }
}
