import { minuteText, momentOf, serverClock } from '~/core/helper/dates';
import { TripType } from '~/core/records/enums';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import { filterFlights, isFiltered } from '~/flight/rules/flight-filter';
import { defaultOrder, lowestFirst, sortByPrice, sortByTime } from '~/flight/rules/flight-order';

export interface FlightOrder {
  by: 'time' | 'price';
  isAscending: boolean;
}

/** What the list shows of a day's flights. In an order that the user chose the cheapest stays on top. */
export function shownFlights(
  flights: readonly FlightSegment[],
  condition: FlightFilterCondition,
  order?: FlightOrder,
): FlightSegment[] {
  const sort = order?.by === 'time' ? sortByTime : sortByPrice;
  const ordered = order ? sort(flights, order.isAscending) : [...flights];
  const { priceFromL2H, timeFromM2N } = condition;
  const isUnordered = priceFromL2H === 'initial' && timeFromM2N === 'initial';
  return (isUnordered ? defaultOrder : lowestFirst)(filterFlights(ordered, condition));
}

const outboundOf = (bookInfos: readonly PassengerBookInfo[]) =>
  bookInfos.find(({ bookInfo }) => bookInfo?.tripType === TripType.departureTrip)?.bookInfo;

/** An hour after the chosen outbound flight has landed, as YYYY-MM-DD HH:mm. */
export function earliestReturn(bookInfos: readonly PassengerBookInfo[]): string | undefined {
  const landing = outboundOf(bookInfos)?.flightSegments.at(-1)?.ArrivalTime;
  return landing && minuteText(serverClock(momentOf(landing) + 3_600_000));
}

/** Marks the flights that leave before the traveller could be there. */
export function markTooEarly(flights: readonly FlightSegment[], earliest: string): void {
  for (const flight of flights) {
    flight.isAlertAboutTime = flight.TakeoffTime.slice(0, 16).replace('T', ' ') <= earliest;
  }
}

/** Why there is nothing to show. */
export function noFlightsText(
  bookInfos: readonly PassengerBookInfo[],
  { Date, tripType }: SearchFlightModel,
  condition: FlightFilterCondition,
): string {
  const isReturn = tripType === TripType.returnTrip && outboundOf(bookInfos);
  const earliest = earliestReturn(bookInfos);
  const isThatDay = !!earliest && earliest.slice(0, 10) === Date;
  if (!isReturn || (isThatDay && isFiltered(condition))) {
    return '未查到符合条件的航班信息\n请更改查询条件重新查询';
  }
  return isThatDay ? `${earliest}之后已无航班` : '无航班信息';
}

/** Both look for the same flights. A city and one of its airports may share their code. */
export const isSameSearch = (one: SearchFlightModel, other?: SearchFlightModel): boolean =>
  (['Date', 'FromCode', 'ToCode', 'tripType'] as const).every((key) => one[key] === other?.[key]) &&
  (['FromAsAirport', 'ToAsAirport'] as const).every((key) => !one[key] === !other?.[key]);
