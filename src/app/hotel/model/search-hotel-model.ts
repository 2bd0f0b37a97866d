import type { TrafficlineEntity } from '~/core/records/places';

/** What hotels are looked for. */
export interface SearchHotelModel {
  destinationCity?: TrafficlineEntity;
  /** "YYYY-MM-DD", like `checkOutDate`. */
  checkInDate?: string;
  checkOutDate?: string;
}
