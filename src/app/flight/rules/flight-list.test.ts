/*
 * Checks what happens to a list of flights between the reply and the screen: rows are linked, put
 * in order and filtered. Small builders make the flights, and the results are mostly compared as a
 * line of flight numbers, so that order and selection show at once. The filter cases share one
 * list and one starting condition, which they spread into new objects instead of changing.
 */
import { describe, expect, it } from 'vitest';
import { CabinFlags } from '~/core/records/enums';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightSegment } from '~/flight/model/flight-records';
import { companyCabins, filterFlights, isFiltered, withOptionsOf } from './flight-filter';
import { linkRows, rowsOf } from './flight-list-reply';
import { defaultOrder, lowestFirst, sortByPrice, sortByTime } from './flight-order';
import { shownTimes } from './flight-times';

/**
 * The shown times are worked out after the overrides are applied, so a case that sets another
 * arrival gets times to match.
 */
const flight = (Number: string, time: string, more: Partial<FlightSegment> = {}): FlightSegment => {
  const segment = {
    Number,
    FromAirport: 'PEK',
    ToAirport: 'SHA',
    TakeoffTime: `2026-03-02T${time}:00`,
    ArrivalTime: '2026-03-02T23:00:00',
    ...more,
  };
  return { ...segment, ...shownTimes(segment) };
};

const numbers = (segments: FlightSegment[]) => segments.map(({ Number }) => Number).join(' ');

describe('order of flights', () => {
  // One fare is text and the other a number on purpose: compared as text, '1200' would come before
  // '900'.
  const late = flight('late', '20:00', { LowestFare: '900' });
  const early = flight('early', '07:00', { LowestFare: 1200 });
  // A fare of -1 stands for an unknown one. As a plain number it would be the lowest and lead the
  // ascending order.
  const unknown = flight('unknown', '06:00', { LowestFare: -1 });

  it('compares amounts as numbers, and puts unknown fares last either way', () => {
    const all = [unknown, early, late];
    expect(numbers(sortByPrice(all, true))).toBe('late early unknown');
    expect(numbers(sortByPrice(all, false))).toBe('early late unknown');
    // The fare plays no part here: this flight is last because 06:00 is the earliest takeoff and
    // the order is descending.
    expect(numbers(sortByTime(all, false))).toBe('late early unknown');
    expect(lowestFirst(all).map(({ isLowestPrice }) => !!isLowestPrice)).toEqual([
      true,
      false,
      false,
    ]);
    // A list with no known fare must still keep its flights.
    expect(numbers(lowestFirst([unknown]))).toBe('unknown');
  });

  it('goes from direct flights over stops to changes of planes', () => {
    // Each flight settles one step of the order. The kind of flight outweighs the price, so the
    // transfer at 1 comes last; then price decides, then takeoff, and between the two that leave
    // at 09:00 the earlier landing.
    const all = [
      flight('transfer+stop', '06:00', { LowestFare: 1, IsTransfer: true, IsStop: true }),
      flight('stop', '06:10', { LowestFare: 700, IsStop: true }),
      flight('cheap stop', '21:00', { LowestFare: 600, IsStop: true }),
      flight('direct', '12:00', { LowestFare: 800 }),
      flight('landing first', '09:00', { LowestFare: 800, ArrivalTime: '2026-03-02T11:00:00' }),
      flight('landing later', '09:00', { LowestFare: 800 }),
      flight('cheapest', '22:00', { LowestFare: '1' }),
    ];
    expect(defaultOrder(all).map(({ Number }) => Number)).toEqual([
      'cheapest',
      'landing first',
      'landing later',
      'direct',
      'cheap stop',
      'stop',
      'transfer+stop',
    ]);
  });
});

describe('filter of flights', () => {
  const condition = FlightFilterCondition.init();
  const cabins = (...types: [CabinFlags, string][]) =>
    types.map(([Type, TypeName], i) => ({ Id: String(i), Type, TypeName }));
  // The first and last flights have no cabins, which checks that a cabin tick copes with that.
  const all = [
    flight('MU1', '06:00', { Airline: 'MU', AirlineName: '东航', PlaneType: '320' }),
    flight('CA1', '12:00', { Airline: 'CA', IsAgreement: true, Cabins: cabins([1, '经济舱']) }),
    flight('CA2', '12:05', {
      Airline: 'CA',
      IsStop: true,
      Cabins: cabins([2, '公务舱'], [16, '折扣公务舱']),
    }),
    flight('HU1', '23:59', { Airline: 'HU', FromAirport: 'PKX', IsTransfer: true }),
  ];
  // The second option is there without a tick, to show that merely being offered does not filter.
  const tick = (id: string | number) => [
    { id, label: '', isChecked: true },
    { id: 'x', label: '' },
  ];

  // 12:00 belongs to both spans, while 12:05 is past the end of the first. Direct flights lose CA2
  // for its stop and HU1 for its transfer.
  it.each([
    ['nothing', {}, 'MU1 CA1 CA2 HU1'],
    ['hours, the full hour included', { takeOffTimeSpan: { lower: 6, upper: 12 } }, 'MU1 CA1'],
    ['later hours', { takeOffTimeSpan: { lower: 12, upper: 24 } }, 'CA1 CA2 HU1'],
    ['airlines', { airCompanies: tick('CA') }, 'CA1 CA2'],
    ['departure', { fromAirports: tick('PKX') }, 'HU1'],
    ['aircraft', { airTypes: tick('320') }, 'MU1'],
    ['cabins', { cabins: tick(2) }, 'CA2'],
    ['direct flights', { onlyDirect: true }, 'MU1 CA1'],
    ['agreements', { isAgreement: true }, 'CA1'],
  ])('by %s', (_, part, expected) => {
    // userOps is not brought up to date here, which does no harm because the filters never read
    // it.
    expect(numbers(filterFlights(all, { ...condition, ...part }))).toBe(expected);
  });

  it('offers what the list holds, and keeps the ticks that still mean something', () => {
    // One airline tick is still on offer and the other is not; the only aircraft tick matches no
    // flight in the list.
    const old = {
      ...condition,
      airCompanies: [...tick('CA'), ...tick('gone')],
      airTypes: tick('gone'),
    };
    // Set by hand to a value that the new options contradict, so the test proves that the flag is
    // computed again and not carried over.
    old.userOps = { ...old.userOps, airTypeOp: true };
    const fresh = withOptionsOf(old, all, companyCabins);
    expect(fresh.airCompanies.map(({ id, isChecked }) => [id, isChecked])).toEqual([
      ['MU', false],
      ['CA', true],
      ['HU', false],
    ]);
    // The discounted cabin of type 16 is missing because companyCabins does not include that type.
    expect(fresh.cabins.map(({ label }) => label)).toEqual(['经济舱', '公务舱']);
    expect(fresh.userOps).toMatchObject({ airCompanyOp: true, airTypeOp: false });
    // The tick left on CA is enough to count as filtered.
    expect([isFiltered(condition), isFiltered(fresh)]).toEqual([false, true]);
  });
});

describe('rows of a list', () => {
  it('carry what the list shows, and mark who leaves within 45 minutes', () => {
    // Months count from 0, so this is 2 March at 07:15. Takeoff at 08:00 is exactly 45 minutes
    // away and still marked; 08:01 is not.
    const now = new Date(2026, 2, 2, 7, 15).getTime();
    // Landing at 00:10 on the following day is what calls for the tip of one day more.
    const raw = (Number: string, TakeoffTime: string) => ({
      Number,
      TakeoffTime,
      ArrivalTime: '2026-03-03T00:10:00',
      FromAirport: 'PEK',
      ToAirport: 'SHA',
      AirlineSrc: 'https://a.example/MU.svg',
      Duration: 130,
    });
    const reply = {
      FlightViews: [
        { Segment: raw('MU1', '2026-03-02T08:00:00'), Data: 'key', Price: '680', Tax: 70 },
        { Segment: raw('MU2', '2026-03-02T08:01:00') },
      ],
      Result: { FlightSegments: [raw('MU1', '2026-03-02T08:00:00')] },
    };
    linkRows(reply, now);
    // Once linked, the reply returns the list already stored on its first segment, so these rows
    // are the same array that the flown flight points to.
    const rows = rowsOf(reply);
    expect(rows[0]).toMatchObject({
      FlightNumber: 'MU1',
      Data: 'key',
      LowestFare: '680',
      TakeoffShortTime: '08:00',
      ArrivalShortTime: '00:10',
      AddOneDayTip: '+1天',
      FlyTimeName: '130',
      AirlineSrc: 'https://a.example/mu.svg',
    });
    expect(rows.map(({ isAlertAboutTime }) => isAlertAboutTime)).toEqual([true, false]);
    expect(reply.Result.FlightSegments[0]).toHaveProperty('totalSegments', rows);
    expect(rowsOf({})).toEqual([]);
  });
});
