import { BehaviorSubject, Observable } from 'rxjs';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import { newSearchFlightModel, SearchFlightModel } from '~/flight/model/search-flight-model';

/** What the flight bookings of companies and of individual users share: search model and filter. */
export abstract class FlightBookingBase {
  private readonly searchModel = new BehaviorSubject(newSearchFlightModel());
  private readonly filterCondition = new BehaviorSubject(FlightFilterCondition.init());

  getSearchFlightModel(): SearchFlightModel {
    return this.searchModel.value;
  }

  getSearchFlightModelSource(): Observable<SearchFlightModel> {
    return this.searchModel;
  }

  setSearchFlightModelSource(model: SearchFlightModel): void {
    this.searchModel.next({ ...model });
  }

  getFilterCondition(): FlightFilterCondition {
    return this.filterCondition.value;
  }

  getFilterConditionSource(): Observable<FlightFilterCondition> {
    return this.filterCondition;
  }

  setFilterConditionSource(condition: FlightFilterCondition): void {
    this.filterCondition.next(condition);
  }
}
