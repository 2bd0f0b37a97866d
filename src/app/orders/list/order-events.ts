import type { RefundFlightRequest } from '~/core/orders/order-actions';
import type { FlightTripView, HotelView } from './order-card-records';

// What the card of an order asks of the list that holds it.

export interface AbolishOrderEvent {
  orderId: string;
  tag: 'flight' | 'train';
  /** Empty for the whole order. */
  ticketId: string;
}

export interface AbolishHotelEvent {
  orderId: string;
  orderHotelId: string;
}

export interface ExchangeFlightEvent {
  orderId: string;
  ticketId: string;
  trip: FlightTripView;
}

export interface HotelEvent {
  orderId: string;
  orderHotel: HotelView;
}

export type RefundFlightEvent = RefundFlightRequest;
