import { uuid } from '~/core/helper/uuid';
import { TripType } from '~/core/records/enums';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import type { FlightBookInfo } from '~/flight/model/passenger-book-info';
import { rowWithoutPolicy } from '~/flight/rules/flight-verdicts';

const numberOf = ({ FlightNumber, Number }: FlightSegment) =>
  (FlightNumber || Number || '').toUpperCase();

/** The choice of a fare for a ticket that is being changed: no policy judges it anew. */
export function exchangeBookInfo(fare: FlightFare, flight: FlightSegment): FlightBookInfo {
  const { transferSegments: legs = [], IsTransfer } = flight;
  const flown = legs.filter((leg) => IsTransfer || numberOf(leg) === numberOf(flight));
  return {
    id: uuid(),
    flightSegments: (flown.length ? flown : [flight]).map((leg) => ({ ...leg })),
    flightPolicy: rowWithoutPolicy(fare),
    tripType: TripType.departureTrip,
  };
}
