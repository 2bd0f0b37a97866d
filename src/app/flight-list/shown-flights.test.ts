import { describe, expect, it } from 'vitest';
import { TripType } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import {
  earliestReturn,
  isSameSearch,
  markTooEarly,
  noFlightsText,
  shownFlights,
} from './shown-flights';

const flight = (Number: string, time: string, LowestFare: number) =>
  ({
    Number,
    LowestFare,
    TakeoffTime: `2030-05-01T${time}:00`,
    TakeoffTimeStamp: Date.parse(`2030-05-01T${time}:00`),
  }) as FlightSegment;

/** Someone whose outbound flight has two legs. */
const onTheWay = (ArrivalTime: string) =>
  [
    {
      bookInfo: {
        tripType: TripType.departureTrip,
        flightSegments: [{ ArrivalTime: '2030-05-01T08:00:00' }, { ArrivalTime }],
      },
    },
  ] as PassengerBookInfo[];

describe('shownFlights', () => {
  const flights = [flight('noon', '12:00', 900), flight('late', '20:00', 500)];
  flights.push(flight('early', '07:00', 700));
  const numbers = (change: Partial<FlightFilterCondition>, isAscending?: boolean) => {
    const order = isAscending === undefined ? undefined : { by: 'time' as const, isAscending };
    const condition = { ...FlightFilterCondition.init(), ...change };
    return shownFlights(flights, condition, order).map(({ Number }) => Number);
  };

  it('keeps the cheapest flight on top in every order', () => {
    expect(numbers({})).toEqual(['late', 'early', 'noon']);
    expect(numbers({ timeFromM2N: 'am2pm' }, true)).toEqual(['late', 'early', 'noon']);
    expect(numbers({ timeFromM2N: 'pm2am' }, false)).toEqual(['late', 'noon', 'early']);
    expect(numbers({ timeFromM2N: 'am2pm' })).toEqual(['late', 'noon', 'early']); // filtered since
    const morning = { takeOffTimeSpan: { lower: 6, upper: 12 } };
    expect(numbers({ ...morning, timeFromM2N: 'am2pm' }, true)).toEqual(['early', 'noon']);
  });
});

it('a city and its airport of the same code are two searches', () => {
  const search = { tripType: TripType.departureTrip, Date: '2030-05-01', ToCode: 'SHA' };
  expect(isSameSearch(search, { ...search, ToAsAirport: false })).toBe(true);
  expect(isSameSearch(search, { ...search, ToAsAirport: true })).toBe(false);
});

describe('flights after an outbound flight', () => {
  it('are too early until an hour after its last leg has landed', () => {
    const flights = [flight('a', '11:00', 1), flight('b', '11:01', 1)];
    markTooEarly(flights, earliestReturn(onTheWay('2030-05-01T10:00:00'))!);
    expect(flights.map(({ isAlertAboutTime }) => isAlertAboutTime)).toEqual([true, false]);
  });

  const none = '未查到符合条件的航班信息\n请更改查询条件重新查询';
  it.each([
    [[], false, none],
    [onTheWay('2030-05-01T10:00:00'), false, '2030-05-01 11:00之后已无航班'],
    [onTheWay('2030-05-01T10:00:00'), true, none],
    [onTheWay('2030-05-01T23:30:00'), false, '无航班信息'], // the hour ends on the next day
    [onTheWay(''), false, '无航班信息'],
    [onTheWay('2030-05-01T10:00:00'), false, none, TripType.departureTrip], // a colleague's flight
  ])('are missing for a reason', (bookInfos, onlyDirect, text, tripType = TripType.returnTrip) => {
    const condition = { ...FlightFilterCondition.init(), onlyDirect };
    expect(noFlightsText(bookInfos, { Date: '2030-05-01', tripType }, condition)).toBe(text);
  });
});
