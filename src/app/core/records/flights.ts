import type { CabinFlags } from './enums';
import type { OrderEntity, OrderFlightTicketEntity } from './orders';

/** A flight ticket being changed. */
export interface FlightExchangeInfo {
  order?: OrderEntity;
  ticket?: OrderFlightTicketEntity & { BookType?: number | string };
  trip?: {
    FromAirport?: string;
    ToAirport?: string;
    TakeoffDate?: string;
    CabinType?: CabinFlags;
    CabinCode?: string;
  };
}
