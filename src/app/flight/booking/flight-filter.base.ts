import { BehaviorSubject, Observable } from 'rxjs';
import type { CabinFlags } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { withOptionsOf } from '~/flight/rules/flight-filter';

/** Holds the condition by which lists filter and order the flights. */
export abstract class FlightFilterBase {
  private readonly filterCondition = new BehaviorSubject(FlightFilterCondition.init());

  /** The cabins that the filter offers; all of them unless told otherwise. */
  protected readonly listedCabins?: readonly CabinFlags[];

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
}
