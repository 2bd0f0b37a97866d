import type { OrderFlightTicketEntity, OrderFlightTripEntity } from '~/core/records/orders';
import { secondsOf } from '../base/detail-values';
import { joined } from '../base/facts';
import { wayText } from '../base/flight-ways.component';

/** What a flight ticket says, in either language. */
export const flightTicketValues = (ticket: OrderFlightTicketEntity, insuredNote: string) => ({
  number: ticket.FullTicketNo,
  status: { text: ticket.StatusName, note: insuredNote },
  rules: ticket.Explain && { html: ticket.Explain },
});

/** Flight, cabin and way in two lines. */
export function flightFacts(
  trip: OrderFlightTripEntity,
  words: Record<'shared' | 'plane', string>,
  isTransfer = false,
): string {
  const { FlightNumber, CodeShareNumber: shared, PlaneType: plane, CabinType } = trip;
  const flight = [
    FlightNumber,
    shared && `${words.shared} ${shared}`,
    plane && `${words.plane} ${plane}`,
  ];
  return `${flight.filter(Boolean).join(' | ')}\n${joined(CabinType, ' | ', wayText(trip, isTransfer))}`;
}

export const tripValuesEn = (trip: OrderFlightTripEntity) => ({
  flight: flightFacts(trip, { shared: 'Code share', plane: 'Aircraft' }),
  takeOff: placeAt(trip.TakeoffTime, trip.FromCityName, trip.FromAirportName, [
    trip.FromAirport,
    trip.FromTerminal,
  ]),
  arrive: placeAt(trip.ArrivalTime, trip.ToCityName, trip.ToAirportName, [
    trip.ToAirport,
    trip.ToTerminal,
  ]),
});

const placeAt = (
  time: string | undefined,
  city = '',
  airport = '',
  [code = '', terminal = '']: readonly (string | undefined)[],
): string => `${secondsOf(time)}\n${city}-${airport}(${code}) ${terminal}`;
