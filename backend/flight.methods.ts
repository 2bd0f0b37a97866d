/*
 * Answers the calls for finding, checking, booking and changing flights. A list gives each flight
 * a key, which comes back as DetailKey and from which the same flight is generated again, so no
 * search results are kept. Ordinary and change calls share listOf and detailOf and differ in the
 * function that supplies the fares. Both kinds of booking go through orderOf, which prices the
 * tickets and links the parts of the order by keys, and then through addOrder.
 */
import { accountsOf } from './accounts.ts';
import {
  type BookedPassenger,
  type Booking,
  formOf,
  holderOf,
  partsOf,
  showsFee,
} from './bookings.ts';
import { colleaguesOf } from './colleagues.ts';
import { changeFeesOf, cheapest, type Fare, fareRules, faresOf } from './flight-fares.ts';
import { verdictsOn } from './flight-policies.ts';
import { type Flight, flightOf, type FlightSearch, type Leg, searchFlights } from './flights.ts';
import { type Call, type Methods, Refusal } from './methods.ts';
import { flightTrip } from './samples/flights.ts';
import { addOrder } from './orders.ts';

export interface DetailSearch extends FlightSearch {
  FlightNumber: string;
  /**
   * Tried first; without a match the flight is looked up by the search fields and FlightNumber.
   */
  DetailKey?: string;
  /** How many travel. */
  ADTPtcs: number;
}

/** The flight as a row of the list, with the cabins that it can be filtered by. */
const rowOf = (flight: Flight, origin: string) => ({
  ...withLogo(flight.row, origin),
  Cabins: faresOf(flight).map(({ Id, Type, TypeName, FareType, SalesPrice }) => ({
    Id,
    Type,
    TypeName,
    FareType,
    SalesPrice,
  })),
});

const withLogo = <T extends Leg>(leg: T, origin: string) => ({
  ...leg,
  AirlineSrc: `${origin}/pictures/airline/${leg.Airline}.svg`,
});

/** The day's flights. `fares`: what comes with the list, which else holds none. */
export function listOf(flights: Flight[], origin: string, fares?: (flight: Flight) => Fare[]) {
  // Without `fares` the price comes from the cheapest ordinary fare, or the full fare if there is
  // none. With it, a flight that has no cheapest fare of its own gets -1: feesInList gives an
  // empty list for place 8, since 8 % 4 is 0.
  const views = flights.map((flight) => {
    const own = fares?.(flight);
    const lowest = own ? cheapest(own) : cheapest(faresOf(flight));
    const Price = lowest?.SalesPrice ?? (own ? -1 : flight.fullFare);
    const view = { Data: flight.key, Price, Tax: lowest?.Tax ?? 0, BookType: 1 };
    return { view: { ...view, Segment: rowOf(flight, origin) }, own: own ?? [] };
  });
  // Segments and fares are flat lists over all flights. FlightRoutes ties the segments back to
  // their flight: a connecting one lists the ids of both its legs.
  return {
    FlightViews: views.map(({ view }) => view),
    Result: {
      FlightSegments: flights.flatMap(({ legs }) => legs.map((leg) => withLogo(leg, origin))),
      FlightFares: views.flatMap(({ own }) => own),
      FlightRoutes: flights.map(({ key, legs }) => ({
        Id: key,
        FlightSegmentIds: legs.map(({ Id }) => Id),
      })),
    },
  };
}

/** Every fourth flight tells what a change to it costs only when asked. */
export const feesInList = (flight: Flight) =>
  flight.place % 4 ? changeFeesOf(flight).slice(0, 3) : [];

/** A flight's legs and fares, with notes about the ticket. */
export function detailOf(data: DetailSearch, origin: string, fares: (flight: Flight) => Fare[]) {
  // The lookup by key leaves out flights that have taken off, and so does the search unless
  // hasFlown is set. A list left open too long therefore ends in the refusal below.
  const flight =
    flightOf(data.DetailKey) ??
    searchFlights(data).find(({ row }) => row.Number === data.FlightNumber);
  if (!flight) throw new Refusal('该航班已起飞或已取消，请重新查询');
  // Fares with fewer seats than travellers are dropped: a Count of 2 does not serve a party of 3.
  return {
    FlightSegments: flight.legs.map((leg) => withLogo(leg, origin)),
    FlightFares: fares(flight).filter(({ Count }) => Count >= data.ADTPtcs),
    FlightRule: {
      退改签须知: `${origin}/pages/notice`,
      行李运输规定: `${origin}/pages/notice`,
      锂电池及危险品乘机须知: `${origin}/pages/notice`,
    },
  };
}

export interface Passenger extends BookedPassenger {
  FlightSegments: Leg[];
  FlightCabin?: Fare & { InsuranceProducts?: { Id: string; Name: string; Price: number }[] };
}

export const insurances = [
  { Id: '1', Name: '航空意外险', Price: 20, Detail: '保额 100 万元\n当次航班有效' },
  { Id: '2', Name: '航班延误险', Price: '30', Detail: '延误 3 小时赔付 300 元' },
];

/** What the travel company charges for each flight booked. */
export const serviceFee = 10;

/** The order that a booking becomes. Individuals insure a connecting flight as one. */
export function orderOf(
  booking: Booking<Passenger>,
  call: Call,
  { fee = serviceFee, isInsuredAsOne = false } = {},
) {
  const { Passengers = [], TravelPayType = 1 } = booking;
  // The count belongs to the session and is raised before use, so the first ticket is 9050001.
  // Changing the object in place lets the next order go on from there.
  const last = call.session.state('last flight ticket', () => ({ number: 9_050_000 }));
  const ticketIds = Passengers.map(() => String(++last.number));
  const hasFee = fee > 0 && showsFee(TravelPayType, call);
  const parts = partsOf(booking);
  // Amounts go through Number because prices may be strings, which the sum below would join
  // instead of adding. A fare of 800, tax of 70, fee of 10 and insurance of 20 on two legs make
  // 920, or 900 when insured as one.
  const OrderItems = Passengers.flatMap(({ FlightCabin, FlightSegments }, i) => [
    {
      Key: `ticket-${i}`,
      Tag: 'FlightTicket',
      Name: '票价',
      Amount: Number(FlightCabin!.SalesPrice),
    },
    {
      Key: `ticket-${i}`,
      Tag: 'FlightTicketTax',
      Name: '机建燃油',
      Amount: Number(FlightCabin!.Tax),
    },
    ...(hasFee
      ? [{ Key: `ticket-${i}`, Tag: 'FlightTicketOnlineFee', Name: '服务费', Amount: fee }]
      : []),
    ...(FlightCabin!.InsuranceProducts ?? []).map(({ Id, Name, Price }) => ({
      Key: `insurance-${i}-${Id}`,
      Tag: 'Insurance',
      Name,
      Amount: Number(Price) * (isInsuredAsOne ? 1 : FlightSegments.length),
    })),
  ]);
  const TotalAmount = OrderItems.reduce((sum, { Amount }) => sum + Amount, 0);
  // Passengers, ticketIds and parts.OrderPassengers are matched by index, so they must keep the
  // same order and length. Each insured leg gets its own insurance record, so two records of 20
  // add up to the single item of 40 above.
  return {
    ...parts,
    Type: 'Flight',
    TotalAmount,
    PayAmount: TravelPayType === 1 ? TotalAmount : 0,
    OrderItems,
    OrderInsurances: Passengers.flatMap(({ FlightSegments, FlightCabin }, i) =>
      (FlightCabin!.InsuranceProducts ?? []).flatMap(({ Id, Name, Price }) =>
        (isInsuredAsOne ? FlightSegments.slice(0, 1) : FlightSegments).map((_, j) => ({
          Id: `${i}-${j}-${Id}`,
          Key: `insurance-${i}-${Id}`,
          TravelKey: `ticket-${i}`,
          AdditionKey: `trip-${i}-${j}`,
          Name,
          Status: 1,
          StatusName: '预订中',
          Premium: Number(Price),
          Count: 1,
        })),
      ),
    ),
    OrderFlightTickets: Passengers.map(({ FlightSegments, FlightCabin }, i) => ({
      Id: ticketIds[i],
      Key: `ticket-${i}`,
      TicketType: 1,
      Status: 2,
      StatusName: '预订成功',
      flags: { isShow: true },
      Explain: FlightCabin!.Explain,
      Passenger: parts.OrderPassengers[i],
      OrderFlightTrips: FlightSegments.map((segment, j) => ({
        ...flightTrip(segment, `trip-${i}-${j}`),
        CabinType: FlightCabin!.TypeName,
        CabinCode: FlightCabin!.Code,
        OrderFlightTicket: { Id: ticketIds[i], Passenger: parts.OrderPassengers[i] },
      })),
    })),
  };
}

export const methods: Methods = {
  'TmcApiFlightUrl-Home-Index': (data: FlightSearch, { origin }) =>
    listOf(searchFlights(data), origin),

  'TmcApiFlightUrl-Home-Exchange': (data: FlightSearch, { origin }) =>
    listOf(searchFlights(data), origin, feesInList),

  'TmcApiFlightUrl-Home-Detail': (data: DetailSearch, { origin }) =>
    detailOf(data, origin, faresOf),

  /** The flights themselves are known from the list. */
  'TmcApiFlightUrl-Home-ExchangeDetail': (data: DetailSearch, { origin }) => ({
    ...detailOf(data, origin, changeFeesOf),
    FlightSegments: undefined,
  }),

  /** Travellers who are not on the staff list have no policy. */
  'TmcApiFlightUrl-Home-Policy': (
    data: { Passengers: string; FlightDetail: string | null; RecommendFare?: string },
    { session },
  ) => {
    const detail = JSON.parse(data.FlightDetail ?? '{}') as { FlightFares?: Fare[] };
    const fares = data.RecommendFare
      ? [JSON.parse(data.RecommendFare) as Fare]
      : (detail.FlightFares ?? []);
    const known = new Set([
      ...colleaguesOf(session).map(({ AccountId }) => AccountId),
      ...accountsOf(session).map(({ Id }) => Id),
    ]);
    // Ids that are not known are left out, and so are travellers without any verdict, as when the
    // fares all belong to a flight that verdictsOn skips.
    return data.Passengers.split(',')
      .filter((id) => known.has(id))
      .map((PassengerKey) => ({ PassengerKey, FlightPolicies: verdictsOn(fares, PassengerKey) }))
      .filter(({ FlightPolicies }) => FlightPolicies.length);
  },

  'TmcApiFlightUrl-Home-FareRules': () => fareRules(false),

  'TmcApiBookUrl-Flight-Initialize': (data: Booking<Passenger>, call) => ({
    ...formOf(data, call, { type: 'Flight', fee: serviceFee, insurances }),
    IllegalReasons: ['客户临时变更行程', '低价航班时间不合适', '需与同行人员同一航班'],
  }),

  /** Who books against a policy needs an approver's word first. */
  'TmcApiBookUrl-Flight-Book': (data: Booking<Passenger>, call) => {
    const { Passengers = [], TravelPayType = 1 } = data;
    if (!Passengers.length) throw new Refusal('请至少添加一位旅客');
    // All passengers are checked before orderOf runs, so a refused booking uses up no ticket
    // numbers. orderOf itself reads FlightCabin unchecked.
    for (const { Credentials, FlightCabin, FlightSegments } of Passengers) {
      if (!Credentials?.Number) throw new Refusal('旅客证件信息不完整');
      if (!FlightCabin?.Key || !FlightSegments?.length)
        throw new Refusal('舱位已售完，请重新选择航班');
    }
    const HasTasks = Passengers.some(({ IllegalPolicy }) => IllegalPolicy);
    // One passenger against policy holds up the whole order. Otherwise this is false, and
    // spreading it adds nothing; it is spread last below so that its PayAmount of 0 replaces the
    // computed one.
    const waiting = HasTasks && { Status: '审批处理', StatusName: '等待处理', PayAmount: 0 };
    const { Id: TradeNo } = addOrder(call, { ...orderOf(data, call), ...waiting });
    return { TradeNo, HasTasks, IsCheckPay: !HasTasks && TravelPayType !== 1, Message: '' };
  },

  /** A change is an order of its own: its price is the fee. */
  'TmcApiBookUrl-Flight-ExchangeBook': (data: Booking<Passenger> & { TicketId: string }, call) => {
    // The holder of the old ticket replaces whatever credentials were sent with each passenger.
    const Credentials = holderOf(data.TicketId, call);
    const Passengers = data.Passengers?.map((one) => ({ ...one, Credentials }));
    // A fee of 0 leaves out the service fee item altogether.
    const changed = orderOf({ ...data, Passengers }, call, { fee: 0 });
    return { TradeNo: addOrder(call, { ...changed, TicketId: data.TicketId }).Id };
  },
};
