/*
 * Serves flights to travellers who pay for themselves: search, fare detail, booking and changing a
 * ticket. Search and detail come in two variants, one for buying and one for changing, which share
 * their code and differ in the fee function passed along. Booking first rewrites the passengers,
 * then orderOf builds the order and addOrder stores it, and the stored Id goes back as TradeNo.
 * Input that cannot be booked ends in a Refusal before an order is stored.
 */
import { type Booking, holderOf } from './bookings.ts';
import { documentsOf } from './documents.ts';
import { changeFeesOf, type Fare, fareRules, faresOf } from './flight-fares.ts';
import {
  type DetailSearch,
  detailOf,
  feesInList,
  insurances,
  listOf,
  orderOf,
  type Passenger,
  serviceFee,
} from './flight.methods.ts';
import { type FlightSearch, searchFlights } from './flights.ts';
import { type Call, type Methods, Refusal } from './methods.ts';
import { addOrder, ordersOf } from './orders.ts';

/**
 * All fields are optional because this is a cast over what the client sent; named() is the place
 * that insists on Number and Surname.
 */
interface Traveller {
  Type?: number;
  Number?: string;
  Surname?: string;
  Givenname?: string;
}

/**
 * TicketId names the ticket being changed. Book takes its absence for a new purchase.
 */
type IndividualBooking = Booking<Passenger> & { TicketId?: string };

/**
 * Each notice has its title as key and its address as value, and the airline rules are grouped by
 * airline code. All of them open the same page.
 */
const noticesOf = (airlines: string[], origin: string) => ({
  AirlineRules: Object.fromEntries(
    airlines.map((code) => [code, [{ 行李运输规定: `${origin}/pages/notice` }]]),
  ),
  CommonRules: [
    { 退改签须知: `${origin}/pages/notice` },
    { 锂电池及危险品乘机须知: `${origin}/pages/notice` },
  ],
});

/** Individuals find the rules among the variables of a fare. */
const withRules = (fare: Fare): Fare => {
  // Relies on fareRules giving the refund rule on the first line and the change rule on the
  // second. A fare with Discount 1 or more asks with true, one with 0.8 asks with false.
  const [Refund, Change] = fareRules(fare.Discount >= 1).split('\n');
  // Variables is JSON text, so it is parsed, extended and written back as text. Refund and Change
  // come last and win over keys of the same name.
  const Variables = JSON.stringify({ ...JSON.parse(fare.Variables), Refund, Change });
  const FlightPolicy = { OrderTravelPayNames: '个人支付', OrderTravelPays: 'Person' };
  return { ...fare, Variables, FlightPolicy };
};

/**
 * The fare function is a parameter so that a purchase (faresOf) and a change (changeFeesOf) go
 * through the same steps.
 */
function individualDetail(data: DetailSearch, origin: string, fares: typeof faresOf) {
  const detail = detailOf(data, origin, fares);
  // One notice per airline is enough: segments flown by MU, MU and CA give MU and CA.
  const airlines = [...new Set(detail.FlightSegments.map(({ Airline }) => Airline))];
  const FlightFares = detail.FlightFares.map(withRules);
  return { ...detail, FlightFares, FlightRule: noticesOf(airlines, origin) };
}

/** What the form offers, the same for everybody. */
const offerOf = ({ account, origin }: Call) => ({
  Linkman: { Name: account.RealName, Mobile: account.Mobile, Email: account.Email },
  TmcServices: [
    { Id: '2001', Name: '华途商旅服务有限公司' },
    { Id: '2002', Name: '华途商旅华南服务中心' },
  ],
  PayTypes: { 2: '个人支付' },
  Insurances: insurances.map((one) => ({ ...one, DetailUrl: `${origin}/pages/notice` })),
  ServiceFee: serviceFee,
});

/**
 * The first amount is the sum of the other two: 180 + 80 = 260. The object also lends its type to
 * the fees that atChangeFee reads.
 */
const change = { ExchangeAmount: 260, ChangeDeductionAmount: 180, NominalSpreadAmount: 80 };

/** Orders know a traveller by his whole name. */
const named = (passenger: Passenger): Passenger => {
  // The empty defaults turn a missing surname into a refusal below, and spare the joined name an
  // "undefined" where no given name was sent.
  const { Surname = '', Givenname = '', ...document } = passenger.Credentials as Traveller;
  if (!document.Number || !Surname) throw new Refusal('旅客证件信息不完整');
  // Later steps build on this check: atChangeFee reads FlightCabin with a non-null assertion.
  if (!passenger.FlightCabin?.Key || !passenger.FlightSegments?.length)
    throw new Refusal('舱位已售完，请重新选择航班');
  // One Latin letter in the surname is enough for the slash form: LI and YUTONG become LI/YUTONG,
  // while 李 and 明 become 李明.
  const Name = /[a-z]/i.test(Surname) ? `${Surname}/${Givenname}` : Surname + Givenname;
  // Masks each character that still has three behind it, so E12345678 becomes ******678. A number
  // of three characters or fewer stays readable.
  const HideNumber = document.Number.replace(/.(?=.{3})/g, '*');
  return { ...passenger, Credentials: { ...passenger.Credentials, Name, HideNumber } };
};

/** Where a ticket is changed, its fare tells what that costs. */
const atChangeFee = (passenger: Passenger): Passenger => {
  // Variables is read as an object here, not as the JSON text that withRules writes, so the
  // booking has to carry it parsed. On plain text ExchangeAmount is undefined and the booking is
  // refused.
  const fees = passenger.FlightCabin!.Variables as unknown as Partial<typeof change>;
  // Compared with undefined, not tested for truth, so that a free change with a fee of 0 passes.
  if (fees.ExchangeAmount === undefined) throw new Refusal('缺少改签费用');
  return {
    ...passenger,
    FlightCabin: { ...passenger.FlightCabin!, SalesPrice: fees.ExchangeAmount, Tax: 0 },
  };
};

export const methods: Methods = {
  'TmcTouristFlightUrl-Home-Index': (data: FlightSearch, { origin }) =>
    listOf(searchFlights(data), origin),

  'TmcTouristFlightUrl-Home-Exchange': (data: FlightSearch, { origin }) =>
    listOf(searchFlights(data), origin, feesInList),

  'TmcTouristFlightUrl-Home-Detail': (data: DetailSearch, { origin }) =>
    individualDetail(data, origin, faresOf),

  'TmcTouristFlightUrl-Home-ExchangeDetail': (data: DetailSearch, { origin }) =>
    individualDetail(data, origin, changeFeesOf),

  'TmcTouristBookUrl-Home-Credentials': (data: { AccountIds: string }, { session }) =>
    Object.fromEntries(data.AccountIds.split(';').map((id) => [id, documentsOf(session, id)])),

  'TmcTouristBookUrl-Flight-Initialize': (_: unknown, call) => offerOf(call),

  'TmcTouristBookUrl-Flight-ExchangeInitialize': (_: unknown, call) => ({
    ...offerOf(call),
    ...change,
  }),

  /** Only who shows an identity card can be found among the soldiers. */
  'TmcTouristBookUrl-Flight-ValidateInfo': ({ Passengers = [] }: IndividualBooking) => {
    // An empty or missing passenger list yields no failures, and the call then succeeds without a
    // result.
    const unknown = Passengers.filter(({ Credentials }) => Credentials.Type !== 1);
    const failures = unknown.map(({ Credentials: { Number: Key } }) => ({
      Key,
      Message: '未查询到军人保障卡信息',
    }));
    // Thrown after the whole list was tested, so the refusal carries one entry for each failing
    // passenger, keyed by document number.
    if (failures.length) throw new Refusal('身份核验未通过', undefined, failures);
  },

  'TmcTouristBookUrl-Flight-Book': (data: IndividualBooking, call) => {
    if (!data.Passengers?.length) throw new Refusal('请至少添加一位旅客');
    const own = data.Passengers.map(named);
    // Must follow named(), which has made sure that there is a cabin. With a TicketId the sales
    // price becomes the change fee and the tax 0.
    const Passengers = data.TicketId ? own.map(atChangeFee) : own;
    // Set after the spread, so a pay type sent by the client has no effect. 2 is the one type that
    // offerOf lists.
    const booking = { ...data, Passengers, TravelPayType: 2 };
    const order = orderOf(booking, call, { isInsuredAsOne: true });
    const { Id: TradeNo } = addOrder(call, { ...order, TicketId: data.TicketId });
    return { TradeNo, HasTasks: false, IsCheckPay: true, Message: '' };
  },

  /** A change is an order of its own: its price is the fee. */
  'TmcTouristBookUrl-Flight-ExchangeBook': (data: IndividualBooking, call) => {
    // The traveller of a change is the holder of the ticket: these credentials replace whatever
    // the client sent for each passenger.
    const Credentials = holderOf(data.TicketId, call);
    const Passengers = data.Passengers?.map((one) => ({ ...one, Credentials }));
    const booking = { ...data, Passengers, TravelPayType: 2 };
    // The fee is set to 0 here, whereas Book passes none and leaves it to orderOf.
    const changed = orderOf(booking, call, { fee: 0 });
    return { TradeNo: addOrder(call, { ...changed, TicketId: data.TicketId }).Id };
  },

  'TmcTouristBookUrl-Flight-CheckPay': (data: { OrderId: string }, call) => {
    // Looks among the caller's orders alone, and answers with nothing when the order is found.
    if (!ordersOf(call).some(({ Id }) => Id === data.OrderId)) throw new Refusal('订单不存在');
  },
};
