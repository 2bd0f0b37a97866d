import { TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';

/** What flights are looked for. */
export interface SearchFlightModel {
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  FromCode?: string;
  ToCode?: string;
  /** The code names one airport, not a city. */
  FromAsAirport?: boolean;
  ToAsAirport?: boolean;
  /** YYYY-MM-DD of the leg being chosen. */
  Date?: string;
  /** The return date of a round trip. */
  BackDate?: string;
  isRoundTrip?: boolean;
  /** The leg being chosen. */
  tripType: TripType;
  /** Places and dates must stay as they are. */
  isLocked?: boolean;
  /** An issued ticket is being changed. */
  isExchange?: boolean;
}

export const newSearchFlightModel = (): SearchFlightModel => ({
  tripType: TripType.departureTrip,
});
