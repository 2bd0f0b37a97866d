import { add } from '~/core/helper/money';
import { changeQuestion } from '~/core/orders/journey-text';
import type { FlightFare, FlightListResult, FlightSegment } from '~/flight/model/flight-records';
import type { FlightExchangeInfo, PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { detailFromList } from './flight-detail';
import { numberOf } from './flight-fares';
import { rowsOf } from './flight-list-reply';

/** Whether the fare is of the ticket's booking class, as far as that is known. */
export const isOfClass = (
  { FlightFareBasics }: FlightFare,
  trip: FlightExchangeInfo['trip'],
): boolean =>
  !(trip?.CabinType && trip.CabinCode) ||
  !!FlightFareBasics?.every(({ CabinCode }) => CabinCode === trip.CabinCode);

/** Prices the flights by those of their fares that can be taken; without one the price is not known. */
export function priceByFares(
  list: FlightListResult,
  isOnOffer: (fare: FlightFare) => boolean,
): void {
  for (const row of rowsOf(list)) {
    const [cheapest] = (detailFromList(list, row)?.FlightFares ?? [])
      .filter(isOnOffer)
      .sort((a, b) => numberOf(a.SalesPrice) - numberOf(b.SalesPrice));
    const { SalesPrice: LowestFare = -1, Tax = 0 } = cheapest ?? {};
    Object.assign(row, { LowestFare, Tax });
  }
}

/** What the change to a fare costs in all. */
export function changeTotal({ SalesPrice, Tax, FlightFareBasics = [] }: FlightFare): number {
  const [fees] = FlightFareBasics.flatMap(
    ({ flightAndTaxFeesInfos = [] }) => flightAndTaxFeesInfos,
  );
  return fees?.totalExchangeFee ?? add(SalesPrice, Tax);
}

/** The flights flown: one, or the legs of a connecting flight. */
const legsOf = ({ transferSegments = [], ...flight }: FlightSegment): FlightSegment[] =>
  flight.IsTransfer && transferSegments.length ? transferSegments : [flight];

export const heldAlready = '机票已是该航班的该舱位，请选择其他航班或舱位';

/** The ticket is for these very flights in this very class: there is nothing to change. */
export function isHeldAlready(
  fare: FlightFare,
  flight: FlightSegment,
  { ticket }: FlightExchangeInfo = {},
): boolean {
  const { OrderFlightTrips: trips = [] } = ticket ?? {};
  const text = (number?: string, time?: string, code?: string) =>
    [number, time?.slice(0, 10), code].join();
  const held = trips.map((trip) => text(trip.FlightNumber, trip.TakeoffTime, trip.CabinCode));
  const wanted = legsOf(flight).map((leg) =>
    text(leg.Number, leg.TakeoffTime, fare.CabinCodes?.[leg.Number] ?? fare.Code),
  );
  return held.length > 0 && held.join(';') === wanted.join(';');
}

/** The last question before the traveller's ticket is changed. */
export const flightChangeQuestion = ({
  passenger,
  credential,
  bookInfo,
  exchangeInfo,
}: PassengerBookInfo): string =>
  changeQuestion(
    { ...credential, Name: credential.Name || passenger.Name },
    exchangeInfo?.ticket,
    bookInfo?.flightSegments.flatMap(legsOf) ?? [],
  );
