/*
 * Builds the sample flight orders of one traveller: a written set for the various ticket states,
 * then flown trips that fill the list up to 45. Legs come from searchFlights, partly with their
 * numbers, times or cities replaced. Within flights(), ticket() wraps legs into a ticket and
 * simple() adds price lines to make an order. Tickets, trips, lines and insurances refer to each
 * other by keys made from the ticket's Id, so an Id has to change in all of them at once.
 */
import { at, day } from '../dates.ts';
import { type Leg, searchFlights } from '../flights.ts';
import type { Order, Ticket, Traveller } from '../orders.ts';
import { canChange, issued, type Line, type Sample, unpaid } from './sample.ts';

/**
 * Date and clock time are cut out by position, which needs times shaped like 2030-01-05 08:00.
 * StopCities turns from a list into text, and is empty for a leg without stops.
 */
export const flightTrip = (leg: Leg, key: string, Status = 1) => ({
  ...leg,
  Key: key,
  Status,
  FlightNumber: leg.Number,
  TakeoffDate: leg.TakeoffTime.slice(0, 10),
  TakeoffShortTime: leg.TakeoffTime.slice(11, 16),
  CabinType: '经济舱',
  CabinCode: 'Y',
  FlyTime: leg.Duration,
  StopCities: leg.StopCities.map(({ CityName }) => CityName).join('、'),
});

/** The legs of a day's flight from Shanghai; the first one that is direct, or that connects. */
function legsTo(city: string, daysAhead: number, isTransfer = false): Leg[] {
  const found = searchFlights({ Date: day(daysAhead), FromCode: 'SHA', ToCode: city });
  // Finding no such flight gives an empty list, hence a ticket without trips and not an error.
  return found.find(({ row }) => row.IsTransfer === isTransfer)?.legs ?? [];
}

/**
 * Keeps the clock times and replaces the date, so that flights found for a coming day can stand in
 * the past.
 */
const flownOn = (date: string, legs: Leg[]): Leg[] =>
  legs.map((leg) => ({
    ...leg,
    TakeoffTime: at(date, leg.TakeoffTime.slice(11, 16)),
    ArrivalTime: at(date, leg.ArrivalTime.slice(11, 16)),
  }));

/**
 * What simple() needs for an order of one ticket. The ticket and order parts override its
 * defaults, and the price is the bare fare, without tax and service fee.
 */
interface Flight {
  legs: Leg[];
  ticket?: Partial<Ticket>;
  price?: number;
  order?: Partial<Order>;
}

export function flights(Passenger: Traveller): Sample[] {
  // The change is spread last and can replace any default, flags included. The ticket number
  // derives from the Id: 9041000 gives 2400100000 + 9041000 * 37, written as 781-2734617000.
  const ticket = (Id: string, legs: Leg[], change: Partial<Ticket> = {}, tripStatus = 1) => ({
    ...issued,
    Id,
    Key: `ticket-${Id}`,
    TicketType: 1,
    FullTicketNo: `781-${2_400_100_000 + Number(Id) * 37}`,
    InsertTime: at(day(-3), '10:12'),
    Explain: '<p>起飞前 2 小时以外退票收取票面价 10%，以内收取 20%。</p>',
    Passenger,
    OrderFlightTrips: legs.map((leg, i) => flightTrip(leg, `trip-${Id}-${i}`, tripStatus)),
    ...change,
  });
  // The first entry of a line must equal the Key of its ticket. Tax and service fee add 80 to the
  // fare, so 980 comes to 1060, and the order there and back to 1060 + 940 = 2000.
  const lines = (id: string, price: number): Line[] => [
    [`ticket-${id}`, 'FlightTicket', '票价', price],
    [`ticket-${id}`, 'FlightTicketTax', '机建燃油', 70],
    [`ticket-${id}`, 'FlightTicketOnlineFee', '服务费', 10],
  ];
  const simple = ({ legs, ticket: change, price = 980, order }: Flight, i: number): Sample => {
    // The index becomes part of the Id, so it must not repeat. 6 and 7 are left out below because
    // the changed tickets 9041006 and 9041007 use them, and 14 belongs to a way back.
    const id = String(9_041_000 + i);
    return {
      Type: 'Flight',
      OrderFlightTickets: [ticket(id, legs, change)],
      lines: lines(id, price),
      ...order,
    };
  };

  const toBeijing = planned('MU5101', ['SHA', 'PEK'], day(1), ['08:00', '10:15']);
  const wayBack = planned('CA1501', ['PEK', 'SHA'], day(4), ['14:30', '16:45']);
  const insured = simple({ legs: toBeijing, price: 1180, order: unpaid() }, 0);
  // Takes over the ticket's Key, here ticket-9041000, so that the insurance points to its ticket;
  // its AdditionKey names the first trip.
  const [{ Key: TravelKey }] = insured.OrderFlightTickets!;
  // The order with three tickets is a chain of changes: 9041008 names 9041007 as its original, and
  // that one names 9041006. The newest alone can still be changed, and the price lines carry its
  // key. In the insured order the premium of 20.5 appears both as a line and in the insurance, and
  // the two have to agree.
  const special: Sample[] = [
    {
      ...insured,
      lines: [...insured.lines, ['insurance-1', 'Insurance', '航空意外险', 20.5]],
      OrderInsurances: [
        {
          Id: '1',
          Key: 'insurance-1',
          TravelKey,
          AdditionKey: 'trip-9041000-0',
          Name: '航空意外险',
          Status: 1,
          StatusName: '待支付',
          Premium: 20.5,
          InsuredAmount: 1_000_000,
          Count: 1,
          Detail: '保额 100 万元，当次航班有效',
        },
      ],
      OrderFlightTickets: [
        {
          ...insured.OrderFlightTickets![0],
          Status: 2,
          StatusName: '预订成功',
          flags: { isShow: true },
        },
      ],
    },
    simple({ legs: legsTo('SZX', 5), ticket: { Status: 3, StatusName: '出票中' } }, 1),
    simple(
      {
        legs: legsTo('CAN', 6),
        ticket: {
          Status: 1,
          StatusName: '预订中',
          flags: { isShow: true, isShowCancelButton: true },
        },
        order: { Status: '审批处理', StatusName: '等待处理', PayAmount: 0 },
      },
      2,
    ),
    simple({ legs: legsTo('BJS', 4), ticket: { TicketType: 3 }, price: 620 }, 3),
    simple({ legs: legsTo('KMG', 8, true), price: 1460 }, 4),
    simple({ legs: abroad(), ticket: { TicketType: 2 }, price: 4980 }, 5),
    {
      ...simple({ legs: legsTo('CTU', 9) }, 8),
      OrderFlightTickets: [
        ticket(
          '9041008',
          legsTo('CTU', 9),
          { flags: { ...canChange, OriginalTicketId: '9041007' } },
          2,
        ),
        ticket(
          '9041007',
          legsTo('CTU', 7),
          {
            Status: 11,
            StatusName: '已改签',
            flags: { OriginalTicketId: '9041006' },
          },
          2,
        ),
        ticket('9041006', legsTo('CTU', 6), { Status: 11, StatusName: '已改签', flags: {} }),
      ],
    },
    simple(
      {
        legs: legsTo('XIY', 10),
        ticket: {
          Status: 5,
          StatusName: '退票中',
          flags: { isShow: true, isCustomApplyRefunding: true },
        },
      },
      9,
    ),
    simple(
      {
        legs: legsTo('CKG', 11),
        ticket: { flags: { isShow: true, isCustomApplyExchanging: true } },
      },
      10,
    ),
    { ...simple({ legs: legsTo('HGH', 12) }, 11), flags: undefined, Variables: '{"isPay": tru' },
    simple(
      {
        legs: legsTo('SZX', 2),
        ticket: { Status: 15, StatusName: '已取消', flags: { isShow: true } },
        order: { Status: '交易取消', StatusName: '交易取消', PayAmount: 0 },
      },
      12,
    ),
    // There and back
    {
      ...simple({ legs: [] }, 13),
      OrderFlightTickets: [ticket('9041013', legsTo('BJS', 1)), ticket('9041014', wayBack)],
      lines: [...lines('9041013', 980), ...lines('9041014', 860)],
    },
  ];
  const cities = ['BJS', 'SZX', 'CAN', 'CTU', 'XIY'];
  // The twelve special orders leave 33 to fill. They go back from 7 days ago in steps of 3, so the
  // last lies 103 days back. Fares vary by remainder: for i = 6 it is 680 + 1020 % 900 = 800. Ids
  // start at 9041020, clear of the special ones.
  const flown = Array.from({ length: 45 - special.length }, (_, i) =>
    simple(
      {
        legs: flownOn(day(-7 - 3 * i), legsTo(cities[i % cities.length], 14)),
        ticket: { Status: 12, StatusName: '已使用', flags: { isShow: true } },
        price: 680 + ((i * 170) % 900),
      },
      20 + i,
    ),
  );
  return [...special, ...flown];
}

/** A flight that stands among the traveller's trips, which tell its number and its times. */
function planned(
  Number: string,
  [FromCode, ToCode]: string[],
  date: string,
  [takeoff, arrival]: string[],
): Leg[] {
  // Marks both codes as airports: PEK is one airport, while legsTo passes city codes such as BJS.
  const airports = { FromCode, FromAsAirport: true, ToCode, ToAsAirport: true };
  const found = searchFlights({ Date: date, ...airports });
  // The airline is recognised by the start of the number, so MU5101 accepts a direct flight of MU.
  const isOwn = ({ row }: (typeof found)[number]) =>
    Number.startsWith(row.Airline) && !row.IsTransfer;
  // The assertion needs the search to offer a direct flight of that airline on this route and day;
  // without one this throws and no sample is built.
  const [leg] = found.find(isOwn)!.legs;
  // Airports and the other details stay as found; number and times are replaced by the given ones.
  return [{ ...leg, Number, TakeoffTime: at(date, takeoff), ArrivalTime: at(date, arrival) }];
}

/** Shanghai to Paris by way of Frankfurt. */
function abroad(): Leg[] {
  // A direct flight to Beijing serves as the pattern for both legs, and what is not overridden
  // below, such as the departure from Shanghai, stays.
  const [leg] = legsTo('BJS', 15);
  const date = day(15);
  const frankfurt = {
    ToCityName: '法兰克福',
    ToAirportName: '法兰克福机场',
    ToAirport: 'FRA',
    ToTerminal: 'T1',
  };
  const paris = {
    ToCityName: '巴黎',
    ToAirportName: '戴高乐机场',
    ToAirport: 'CDG',
    ToTerminal: 'T1',
  };
  // The second leg overrides its origin too, so that it departs where the first one arrives. The
  // change in Frankfurt lasts from 18:05 to 19:40, 95 minutes.
  return [
    {
      ...leg,
      ...frankfurt,
      Number: 'LH729',
      TakeoffTime: at(date, '11:45'),
      ArrivalTime: at(date, '18:05'),
    },
    {
      ...leg,
      ...paris,
      FromCityName: '法兰克福',
      FromAirportName: '法兰克福机场',
      FromAirport: 'FRA',
      FromTerminal: 'T1',
      Number: 'LH1040',
      TakeoffTime: at(date, '19:40'),
      ArrivalTime: at(date, '20:55'),
    },
  ];
}
