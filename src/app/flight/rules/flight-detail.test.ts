/*
 * Follows a flight from its row in the list to its opened detail. linkRows first ties row and
 * reply together, because mergeDetail later finds the list and the flown flight only through those
 * links. readFlightDetail then completes the fares and keeps a frozen copy for the server, and
 * mergeDetail writes the result back to the row, the list and the flown flight. The ticket change
 * case takes its detail from the list reply itself. A last table checks the cabin names that the
 * fares are given.
 */
import { describe, expect, it } from 'vitest';
import { requestText } from '~/core/api/request-copy';
import type { FlightDetailResult, FlightFare, FlightSegment } from '~/flight/model/flight-records';
import { cabinName } from './cabin-name';
import { detailFromList, mergeDetail, readFlightDetail } from './flight-detail';
import { linkRows } from './flight-list-reply';

const segment = (Number: string, Id: string): FlightSegment => ({
  Id,
  Number,
  FromAirport: 'PEK',
  ToAirport: 'SHA',
  TakeoffTime: '2026-03-02T08:00:00',
  ArrivalTime: '2026-03-02T10:10:00',
});

const fare = (Id: string, more: Partial<FlightFare> = {}): FlightFare => ({
  Id,
  Key: `key ${Id}`,
  FlightNumber: 'CA123',
  SalesPrice: 900,
  Tax: 70,
  ...more,
});

/** A row in its list. */
function listed(row = segment('CA123', 'row')) {
  // The row and the flown flight share a number but not an Id, so the tests can see whose Id each
  // of them holds after the merge.
  const reply = {
    FlightViews: [{ Segment: row, Data: 'd', Price: 1000 }],
    Result: { FlightSegments: [segment('CA123', 'flown')] as FlightSegment[] },
  };
  // With a clock of 0 no takeoff counts as near. The row gets 1000 as its lowest fare, which the
  // detail must replace.
  linkRows(reply, 0);
  return { row, reply };
}

const reading = { isExchange: false, cabinName };

describe('detail of a flight', () => {
  it('reads the fares, and keeps them as they came for the server', () => {
    const { row, reply } = listed();
    const basis = {
      CabinType: 1,
      FlightSegmentIds: ['1', '2'],
      FlightTaxs: [
        { Name: '机建', Tag: 'TAX', Tax: '50.1' },
        { Name: '其他', Tag: 'other', Tax: 30 },
      ],
    };
    // All prices but that of a are 900, and a costs 1200.2 as text. The unreadable variables in a
    // rule and in fare c must not stop the reading.
    const detail: FlightDetailResult = {
      FlightSegments: [segment('CA123', '1'), segment('CA99', '2')],
      FlightFares: [
        fare('a', {
          SalesPrice: '1200.2',
          Variables: '{"Baggage": "20KG"}',
          FlightFareBasics: [basis],
          FlightFareRules: [{ Variables: '{"b": 1, "a": 2}' }, { Variables: 'broken' }],
        }),
        fare('b', { FlightNumber: 'CA1234' }),
        fare('c', { Variables: 'broken', FlightNumber: 'CA123/CA99' }),
      ],
    };
    // This must come before mergeDetail, which puts a copy of the row into the list: the copy then
    // carries the detail too.
    readFlightDetail(detail, row, reading);
    mergeDetail(detail, row);

    // Looked up by Id because mergeDetail sorts the fares in place by price, which moves a from
    // first to last.
    const read = detail.FlightFares!.find(({ Id }) => Id === 'a')!;
    expect(read.VariablesObj).toEqual({ Baggage: '20KG' });
    expect(read.FlightFareRules![0]!.VariablesObj!.Details.map(({ name }) => name)).toEqual([
      'a',
      'b',
    ]);
    // Only the tag TAX counts, in any case, so the 30 is left out: 1200.2 + 50.1 = 1250.3. The
    // basis names both segments but gets one entry, for the first that matches.
    expect(read.FlightFareBasics![0]).toMatchObject({
      CabinTypeName: '经济舱',
      flightAndTaxFeesInfos: [{ upgradeFee: 50.1, exchangeFee: 1200.2, totalExchangeFee: 1250.3 }],
    });
    expect(row).toMatchObject({ Id: '1', LowestFare: 900, isCabinsLoaded: true });
    expect(row.Cabins!.map(({ Id }) => Id)).toEqual(['c', 'a']); // CA1234 is another flight
    expect(reply.Result.FlightSegments[0]).toMatchObject({ Id: '1', LowestFare: 900 });
    // The list holds a new record in place of the row, so a change of identity shows that the
    // flight was updated.
    expect(row.totalSegments![0]).not.toBe(row);
    expect(row.totalSegments![0]).toMatchObject({ LowestFare: 900 });

    const proof = row.detailResultForVerify!;
    expect(Object.isFrozen(proof.FlightFares![0])).toBe(true);
    expect(JSON.stringify(proof)).not.toMatch(/totalSegments|flightAndTaxFeesInfos/);
    // The list holds a copy of the row that points to the list again. Plain JSON.stringify would
    // throw on that circle, so the request text must leave these links out.
    expect(JSON.parse(requestText(row))).toMatchObject({ totalSegments: null, detailResult: null });
  });

  // Without a fares array the merge stops right after it empties the cabins; with an empty one it
  // runs on, and must not bring the old cabins back.
  it.each([{}, { FlightSegments: [], FlightFares: [] }])(
    'without fares (%j) leaves none of those that the list told',
    (detail) => {
      const { row } = listed({ ...segment('CA123', 'row'), Cabins: [fare('a')] });
      mergeDetail(detail, row);
      expect(row.Cabins).toEqual([]);
    },
  );

  it('of a ticket change has one line for the fee, and only the flight itself', () => {
    const { row, reply } = listed();
    const fares = [
      fare('a', {
        SalesPrice: 200,
        FlightRouteIds: ['r1'],
        FlightFareBasics: [{ FlightSegmentIds: ['flown'] }, { FlightSegmentIds: ['flown'] }],
      }),
      fare('other', { FlightRouteIds: ['r2'] }),
    ];
    // Both routes start with the flown flight, but r2 has two segments and the row is no transfer.
    // Only r1 fits, so the fare on r2 drops out.
    Object.assign(reply.Result, {
      FlightFares: fares,
      FlightRoutes: [
        { Id: 'r1', FlightSegmentIds: ['flown'] },
        { Id: 'r2', FlightSegmentIds: ['flown', 'x'] },
      ],
    });
    const detail = detailFromList(reply, row)!;
    readFlightDetail(detail, row, { ...reading, isExchange: true });
    mergeDetail(detail, row);
    expect(row.Cabins!.map(({ Id }) => Id)).toEqual(['a']);
    // Each basis gets its own line with the sales price of 200, though both cover the same
    // segment.
    for (const { FlightTaxs } of row.Cabins![0]!.FlightFareBasics!) {
      expect(FlightTaxs).toEqual([{ Name: '改签手续费（含税差）', Tag: 'exchangeFee', Tax: 200 }]);
    }
    // Opened again, the flight still has the fares of the list as they came.
    expect(fares[0]!.FlightFareBasics![0]).toEqual({ FlightSegmentIds: ['flown'] });
    // The route is found again because the merge gave the flown flight the Id of its copy in the
    // detail, which is still the first Id of r1.
    expect(detailFromList(reply, row)!.FlightFares).toHaveLength(1);
  });
});

// Values match without conversion: the number 1 names a cabin, the text '1' comes back as it is.
// An English name is only a result, so it is returned unchanged as well.
it.each([
  [1, '经济舱'],
  ['1', '1'],
  ['商务', '商务舱'],
  ['BusinessPremier', '豪华公务舱'],
  ['Economy class', 'Economy class'],
])('cabin %j is called %s', (value, name) => expect(cabinName(value)).toBe(name));
