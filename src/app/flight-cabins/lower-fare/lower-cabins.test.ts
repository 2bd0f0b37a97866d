/*
 * Checks the two pure helpers behind the offer of a cheaper flight: which fares are picked and in
 * what order, and which airport changes the traveller is told of. Small builders supply just the
 * fields that the helpers read.
 */
import { describe, expect, it } from 'vitest';
import type { FlightSegment } from '~/flight/model/flight-records';
import { airportChanges, recommendedCabins } from './lower-cabins';

const flight = (from: string, to: string): FlightSegment => ({
  Number: 'MU1',
  TakeoffTime: '',
  ArrivalTime: '',
  FromAirport: from,
  FromAirportName: from,
  ToAirport: to,
  ToAirportName: to,
});

describe('recommendedCabins', () => {
  const fare = (Id: string, SalesPrice: string, CabinCode: string, FareBasic: string) => ({
    Id,
    SalesPrice,
    FlightFareBasics: [{ CabinCode, FareBasic }],
  });
  // The prices are deliberately out of order, and the cheapest fare has no codes at all.
  const Cabins = [
    fare('y', '1000', 'Y', 'YRT'),
    fare('b', '980', 'B', 'BOW'),
    fare('m', '1200', 'M', 'MOW'),
    fare('none', '900', '', ''),
  ];
  const found = (LowestCabinCode: string, fares = Cabins) =>
    recommendedCabins({ ...flight('', ''), Cabins: fares }, { LowestCabinCode })
      .map(({ Id }) => Id)
      .join();

  it('finds the fares by booking class or fare basis, cheapest first', () => {
    // Y and B each occur in the text "Y,B"; 980 then sorts before 1000.
    expect(found('Y,B')).toBe('b,y');
    expect(found('MOW')).toBe('m');
    // With no recommendation the cheapest fare lends its code: B at 980, once the fare without
    // codes is cut off.
    expect(found('', Cabins.slice(0, 3))).toBe('b');
    // Here the cheapest fare, at 900, has an empty code, so there is nothing to match by and the
    // list is empty.
    expect(found('')).toBe('');
  });
});

describe('airportChanges', () => {
  it('tells of other airports at both ends of the journey', () => {
    const chosen = [flight('虹桥', '武汉'), flight('武汉', '首都')];
    // The arrival is told first. The stop at 武汉 is not compared, just the two ends of the journey.
    expect(airportChanges(chosen, flight('浦东', '大兴'))).toEqual([
      '抵达机场将由【首都】 变更为 【大兴】',
      '出发机场将由【虹桥】 变更为 【浦东】',
    ]);
    expect(airportChanges(chosen, flight('虹桥', '首都'))).toEqual([]);
  });
});
