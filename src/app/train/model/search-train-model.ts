import { getAddDaysDate } from '~/core/helper/dates';
import { TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';

export interface SearchTrainModel {
  /** YYYY-MM-DD */
  Date: string;
  /** The codes of the stations, which the service keeps in step with them. */
  FromStation?: string;
  ToStation?: string;
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  TrainCode?: string;
  tripType: TripType;
  isRoundTrip?: boolean;
  /** The stations stay as they are. */
  isLocked?: boolean;
  /** The search is for the change of a ticket. */
  isExchange?: boolean;
  /** That ticket's day is the last one on offer, and its stations stay. */
  IsRangeExchange?: boolean;
}

export const newSearchTrainModel = (): SearchTrainModel => ({
  Date: getAddDaysDate(0),
  tripType: TripType.departureTrip,
});
