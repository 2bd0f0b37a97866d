import { describe, expect, it } from 'vitest';
import type { FlightFare, FlightSegment } from '~/flight/model/flight-records';
import type { FlightExchangeInfo } from '~/flight/model/passenger-book-info';
import { linkRows } from './flight-list-reply';
import {
  flightChangeQuestion,
  changeTotal,
  isHeldAlready,
  isOfClass,
  priceByFares,
} from './ticket-change';

const flight = (Number: string, day = '01'): FlightSegment => ({
  Id: Number,
  Number,
  FromAirport: 'SHA',
  ToAirport: 'PEK',
  TakeoffTime: `2030-05-${day}T08:00:00`,
  ArrivalTime: `2030-05-${day}T10:00:00`,
});
const fare = (Code: string, SalesPrice: number, change: Partial<FlightFare> = {}): FlightFare => ({
  Id: Code,
  Code,
  SalesPrice,
  FlightRouteIds: ['r'],
  FlightFareBasics: [{ CabinCode: Code }],
  ...change,
});
const ticketFor = (...legs: FlightSegment[]): FlightExchangeInfo => ({
  trip: { CabinType: 1, CabinCode: 'Y' },
  ticket: {
    OrderFlightTrips: legs.map(({ Number: FlightNumber, TakeoffTime }) => ({
      FlightNumber,
      TakeoffTime,
      CabinCode: 'Y',
    })),
  },
});

describe('the change of a ticket', () => {
  it('costs on the list what a fare of its own class does', () => {
    const listed = (...FlightFares: FlightFare[]) => {
      const row = flight('MU1');
      const list = {
        FlightViews: [{ Segment: row, Data: 'd', Price: 31, Tax: 5 }],
        Result: {
          FlightSegments: [flight('MU1')],
          FlightRoutes: [{ Id: 'r', FlightSegmentIds: ['MU1'] }],
          FlightFares,
        },
      };
      linkRows(list, 0);
      priceByFares(list, (one) => isOfClass(one, ticketFor().trip));
      return [row.LowestFare, row.Tax];
    };
    expect(listed(fare('E', 31), fare('Y', 433), fare('Y', 377, { Tax: 7 }))).toEqual([377, 7]);
    expect(listed(fare('E', 31))).toEqual([-1, 0]); // asked for when it is opened
  });

  it('may lead to any class while that of the ticket is not known', () => {
    const mixed = fare('E', 1, { FlightFareBasics: [{ CabinCode: 'Y' }, { CabinCode: 'E' }] });
    const { trip } = ticketFor();
    expect([fare('Y', 1), mixed].map((one) => isOfClass(one, trip))).toEqual([true, false]);
    expect(isOfClass(mixed, { CabinCode: 'Y' })).toBe(true);
  });

  it('adds the taxes to the fee', () => {
    const flightAndTaxFeesInfos = [{ totalExchangeFee: 101 }] as never;
    expect(changeTotal(fare('Y', 31, { FlightFareBasics: [{ flightAndTaxFeesInfos }] }))).toBe(101);
    expect(changeTotal(fare('Y', 31, { Tax: '0.5' }))).toBe(31.5);
  });

  it('leads elsewhere than to the flights and the class of the ticket', () => {
    const connecting = {
      ...flight('MU1'),
      IsTransfer: true,
      transferSegments: [flight('MU1'), flight('MU2')],
    };
    const own = ticketFor(flight('MU1'));
    const cases: [FlightFare, FlightSegment, FlightExchangeInfo | undefined, boolean][] = [
      [fare('Y', 1), flight('MU1'), own, true],
      [fare('E', 1), flight('MU1'), own, false],
      [fare('Y', 1), flight('MU1', '02'), own, false],
      [fare('Y', 1), connecting, own, false],
      [fare('Y', 1), connecting, ticketFor(flight('MU1'), flight('MU2')), true],
      [fare('Y', 1), flight('MU1'), { ticket: {} }, false],
      [fare('Y', 1), flight('MU1'), undefined, false],
    ];
    for (const [one, to, from, isHeld] of cases) expect(isHeldAlready(one, to, from)).toBe(isHeld);
  });

  it('is confirmed knowing who flies what, and where to', () => {
    const over = (Number: string, FromCityName: string, ToCityName: string) => ({
      ...flight(Number, '02'),
      FromCityName,
      ToCityName,
    });
    const entry = {
      id: '1',
      passenger: {},
      credential: { Name: '李雨桐', HideNumber: '3101' },
      bookInfo: {
        id: 'b',
        flightSegments: [over('MU3', '上海', '武汉'), over('MU4', '武汉', '昆明')],
      },
      exchangeInfo: ticketFor(flight('MU1')),
    };
    expect(flightChangeQuestion(entry)).toBe(
      '是否确认更改？\n李雨桐 3101\n原行程 MU1 2030-05-01 08:00\n新行程 上海—昆明 MU3/MU4 2030-05-02 08:00',
    );
    expect(flightChangeQuestion({ ...entry, exchangeInfo: {} })).not.toContain('原行程');
  });
});
