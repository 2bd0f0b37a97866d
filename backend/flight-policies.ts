import { cheapest, type Fare, faresOf } from './flight-fares.ts';
import { type Flight, flightOf, searchFlights } from './flights.ts';

interface Verdict {
  Id: string;
  FlightNo: string;
  CabinCode: string;
  Discount: number;
  IsAllowBook: boolean;
  Rules: string[];
  Descriptions: string[];
  LowerSegment: object | null;
}

const hour = 60 * 60_000;

/** A flight that leaves within the hour around this one and costs much less. */
function cheaperFlight(flight: Flight, fare: Fare): Verdict['LowerSegment'] {
  const [day, FromCode, ToCode] = flight.key.split('|');
  const near = searchFlights({ Date: day, FromCode, ToCode }).filter(
    ({ row, key }) =>
      key !== flight.key &&
      Math.abs(Date.parse(row.TakeoffTime) - Date.parse(flight.row.TakeoffTime)) <= hour,
  );
  const offers = near.flatMap((one) => {
    const lowest = cheapest(faresOf(one));
    return lowest ? [{ one, lowest, price: Number(lowest.SalesPrice) }] : [];
  });
  const best = offers.toSorted((a, b) => a.price - b.price)[0];
  if (!best || best.price > Number(fare.SalesPrice) * 0.7) return null;
  return {
    Number: best.one.row.Number,
    TakeoffTime: best.one.row.TakeoffTime,
    LowestFare: best.lowest.SalesPrice,
    LowestCabinCode: best.lowest.Code,
    LowerSegmentFlightLowerFare: '60',
  };
}

/**
 * What an account's policy says of the fares of a flight. Managers (every fourth account) may fly
 * business class with a reason, the others economy class only. One flight in 29 has no verdicts.
 */
export function verdictsOn(fares: Fare[], accountId: string): Verdict[] {
  const isManager = Number(accountId) % 4 === 0;
  return fares.flatMap((fare) => {
    const flight = flightOf(fare.Id.split('|').slice(0, 4).join('|'));
    if (!flight || flight.place % 29 === 17) return [];
    const isEconomy = fare.Type === 1 || fare.Type === 8;
    const LowerSegment = isEconomy && !isManager ? cheaperFlight(flight, fare) : null;
    const Rules = [
      ...(isEconomy ? [] : ['仅可预订经济舱']),
      ...(fare.Discount > 0.95 && !isManager ? ['经济舱折扣不得高于 9.5 折'] : []),
      ...(LowerSegment ? ['前后一小时内有更低价航班'] : []),
    ];
    return [
      {
        Id: fare.Id,
        FlightNo: fare.FlightNumber,
        CabinCode: fare.Code,
        Discount: fare.Discount,
        IsAllowBook: isEconomy || isManager,
        Rules,
        Descriptions: Rules.length ? ['超标'] : [],
        LowerSegment,
      },
    ];
  });
}
