import type { CabinFlags } from './enums';
import type { OrderEntity, OrderTicket } from './orders';

/** A flight ticket being changed. */
export interface FlightExchangeInfo {
  order?: OrderEntity;
  ticket?: OrderTicket & { BookType?: number | string };
  trip?: {
    FromAirport?: string;
    ToAirport?: string;
    TakeoffDate?: string;
    CabinType?: CabinFlags;
    CabinCode?: string;
  };
}
