/*
 * Books and changes train tickets and fills the forms for both, for two groups of callers. The
 * TmcApi methods take a booking as it was sent, while the TmcTourist ones first join the
 * travellers' names and set TravelPayType to 2. Both end in book or change, where orderOf builds
 * the items, insurances and tickets and addOrder takes the result. Keys made from the passenger's
 * index, such as ticket-0 and trip-0, tie those lists together. The bound railway account and the
 * last ticket number are kept in the session's state.
 */
import { type BookedPassenger, type Booking, formOf, partsOf, showsFee } from './bookings.ts';
import { type Call, type Methods, Refusal } from './methods.ts';
import { addOrder, ordersOf } from './orders.ts';
import type { Seat, Train } from './trains.ts';

interface Insurance {
  Id: string;
  Name: string;
  /**
   * May be text such as '3.5', so it goes through Number before it is added up.
   */
  Price: number | string;
}

interface Passenger extends BookedPassenger {
  Train?: Train & {
    BookSeatType?: number;
    BookSeatLocation?: string;
    InsuranceProducts?: Insurance[];
  };
}

/**
 * AgentId picks the fee and the insurances, TicketId names the ticket to be changed.
 */
type TrainBooking = Booking<Passenger> & { AgentId?: string; TicketId?: string };

interface RailwayAccount {
  Name: string;
  Number: string;
  IsIdentity: boolean;
}

/**
 * The order matters: termsOf drops the first entry for the second provider.
 */
const insurances = [
  { Id: '11', Name: '铁路意外险', Price: '3.5', Detail: '保额 50 万元\n当次列车有效' },
  { Id: '12', Name: '行程取消险', Price: 10, Detail: '列车停运或晚点 2 小时以上赔付 80 元' },
];

/** The second provider charges more and sells one insurance only. */
const termsOf = ({ AgentId }: TrainBooking) =>
  AgentId === '2002' ? { fee: 8, insurances: insurances.slice(1) } : { fee: '5', insurances };

/**
 * Callers set bound on the object they get here instead of replacing the object. A new account
 * starts with nothing bound, others with a binding whose IsIdentity is still false.
 */
const railwayAccount = ({ session, account }: Call) =>
  session.state(`railway account of ${account.Id}`, (): { bound: RailwayAccount | null } => ({
    bound: account.IsNew ? null : { Name: 'lin_xt2046', Number: 'Rail2046', IsIdentity: false },
  }));

/**
 * Finds the seat class a passenger chose. BookSeatType goes through Number, so '10' matches 10. A
 * missing train, an unknown class and a Count of 0 end in the same refusal, so callers can rely on
 * a seat with places left.
 */
const seatOf = ({ Train: train }: Passenger): Seat => {
  const seat = train?.Seats.find(({ SeatType }) => SeatType === Number(train.BookSeatType));
  if (!seat?.Count) throw new Refusal('余票不足，请重新选择车次');
  return seat;
};

/**
 * Builds the order without storing it. The items are made first, and seatOf refuses a sold-out
 * seat there, before a ticket number is used up.
 */
function orderOf(booking: TrainBooking, call: Call) {
  const { Passengers = [], TravelPayType = 1 } = booking;
  // The counter goes on across orders: the first ticket gets 8050001, the next 8050002.
  const last = call.session.state('last train ticket', () => ({ number: 8_050_000 }));
  const parts = partsOf(booking);
  // The fee is '5' or 8 depending on the provider; left as text it would turn the sum below into
  // joined strings.
  const fee = Number(termsOf(booking).fee);
  const OrderItems = Passengers.flatMap((one, i) => [
    {
      Key: `ticket-${i}`,
      Tag: 'TrainTicket',
      Name: '票价',
      Amount: Number(seatOf(one).SalesPrice),
    },
    ...(showsFee(TravelPayType, call)
      ? [{ Key: `ticket-${i}`, Tag: 'TrainTicketOnlineFee', Name: '服务费', Amount: fee }]
      : []),
    ...(one.Train?.InsuranceProducts ?? []).map(({ Id, Name, Price }) => ({
      Key: `insurance-${i}-${Id}`,
      Tag: 'Insurance',
      Name,
      Amount: Number(Price),
    })),
  ]);
  // A seat at 100, a fee of 5 and an insurance at 3.5 make 108.5.
  const TotalAmount = OrderItems.reduce((sum, { Amount }) => sum + Amount, 0);
  // Only TravelPayType 1 leaves an amount to pay; for other types PayAmount is 0 while TotalAmount
  // still tells the full price.
  return {
    ...parts,
    Type: 'Train',
    TotalAmount,
    PayAmount: TravelPayType === 1 ? TotalAmount : 0,
    OrderItems,
    OrderInsurances: Passengers.flatMap(({ Train: train }, i) =>
      (train?.InsuranceProducts ?? []).map(({ Id, Name, Price }) => ({
        Id: `${i}-${Id}`,
        Key: `insurance-${i}-${Id}`,
        TravelKey: `ticket-${i}`,
        AdditionKey: `trip-${i}`,
        Name,
        Status: 1,
        StatusName: '预订中',
        Premium: Number(Price),
        Count: 1,
      })),
    ),
    OrderTrainTickets: Passengers.map((one, i) => {
      // The ticket carries TicketPrice, which can be lower than the SalesPrice charged in the
      // items.
      const { SeatType, SeatTypeName, TicketPrice } = seatOf(one);
      // The assertion holds because seatOf has just refused a passenger without a train.
      const { BookSeatLocation } = one.Train!;
      return {
        Id: String(++last.number),
        Key: `ticket-${i}`,
        Status: 2,
        StatusName: '预订成功',
        SeatType,
        SeatTypeName,
        TicketPrice,
        Detail: BookSeatLocation ? `06车${BookSeatLocation}号` : '',
        flags: { isShow: true },
        Passenger: parts.OrderPassengers[i],
        OrderTrainTrips: [{ ...one.Train, Seats: undefined, Key: `trip-${i}` }],
      };
    }),
  };
}

/** Who books against a policy needs an approver's word first. */
function book(booking: TrainBooking, call: Call) {
  const { Passengers = [], TravelPayType = 1 } = booking;
  if (!Passengers.length) throw new Refusal('请至少添加一位旅客');
  // One passenger without a document number stops the whole booking, before anything is stored.
  if (Passengers.some(({ Credentials }) => !Credentials?.Number))
    throw new Refusal('旅客证件信息不完整');
  // A single passenger with an IllegalPolicy sends the whole order to approval.
  const HasTasks = Passengers.some(({ IllegalPolicy }) => IllegalPolicy);
  // Spread after the order, these fields replace its own, so nothing is due while approval is
  // pending. Without tasks the value is false, which spreads to nothing.
  const waiting = HasTasks && { Status: '审批处理', StatusName: '等待处理', PayAmount: 0 };
  const { Id: TradeNo } = addOrder(call, { ...orderOf(booking, call), ...waiting });
  return { TradeNo, HasTasks, IsCheckPay: !HasTasks && TravelPayType !== 1, Message: '' };
}

/**
 * Looks through the tickets of the orders at hand. An unknown Id gives undefined, and each caller
 * decides what that means: change counts it as a price of 0, the exchange form refuses.
 */
const ticketOf = (id: string | undefined, call: Call) =>
  ordersOf(call)
    .flatMap(({ OrderTrainTickets = [] }) => OrderTrainTickets)
    .find(({ Id }) => Id === id);

/** A change is an order of its own, for which the old ticket is paid back. */
function change(booking: TrainBooking, call: Call) {
  const { TicketId } = booking;
  const order = orderOf(booking, call);
  // The old price enters as a negative amount: a ticket of 120 against a new total of 150 leaves
  // 30.
  const Amount = -Number(ticketOf(TicketId, call)?.['TicketPrice'] ?? 0);
  const old = { Key: 'ticket-0', Tag: 'TrainTicketExchange', Name: '原票价', Amount };
  const OrderItems = [...order.OrderItems, old];
  const TotalAmount = order.TotalAmount + Amount;
  // If the new order has nothing to pay, as with types other than 1, that 0 stays; otherwise the
  // difference is due.
  const PayAmount = order.PayAmount && TotalAmount;
  // TicketId goes along so that the new order names the ticket it replaces.
  const { Id } = addOrder(call, { ...order, OrderItems, TotalAmount, PayAmount, TicketId });
  return { TradeNo: Id, HasTasks: false, IsCheckPay: false, Message: '' };
}

/** The account at the railway: what it is called decides what the railway wants of it. */
const accountMethods = (group: string): Methods => ({
  [`${group}-GetBindAccountNumber`]: (_: unknown, call) => railwayAccount(call).bound,

  // The start of the name picks the outcome: sms, face and nobody each lead to their own refusal.
  // Any other name is bound unless the password is 'wrong', and a new binding replaces the earlier
  // one.
  [`${group}-Bind`]: ({ name, password }: Record<string, string>, call) => {
    const { Mobile } = call.account;
    if (name.startsWith('sms')) throw new Refusal(`${Mobile}/666`, 'TrainCheckPassenger');
    if (name.startsWith('face')) {
      throw new Refusal('该账号需_发送短信666至12306或人脸核验_后使用', 'MessageCodeValidate');
    }
    if (name.startsWith('nobody')) throw new Refusal('12306账号不存在', 'AccountValidate');
    if (password === 'wrong') throw new Refusal('12306密码错误', 'PasswordValidate');
    railwayAccount(call).bound = { Name: name, Number: password, IsIdentity: true };
    return null;
  },

  /** The code is the last six digits of the user's mobile. */
  [`${group}-CodeValidate`]: ({ name, password, code }: Record<string, string>, call) => {
    // A mobile ending in 001234 needs the code 001234. The start of the name is not looked at
    // here, so a name that Bind refused with sms can be bound this way.
    if (code !== call.account.Mobile.slice(-6)) throw new Refusal('短信验证码错误');
    railwayAccount(call).bound = { Name: name, Number: password, IsIdentity: true };
    return null;
  },

  [`${group}-Unbind`]: (_: unknown, call) => {
    railwayAccount(call).bound = null;
    return null;
  },
});

/** What an individual's form is filled with. */
const publicForm = (booking: TrainBooking, call: Call) => {
  const { fee, insurances: Insurances } = termsOf(booking);
  const { RealName: Name, Mobile, Email } = call.account;
  // Only the services and pay types are taken from this form, so it is asked for without
  // insurances; the list below adds a notice page to each of them.
  const { TmcServices, PayTypes } = formOf({}, call, { type: 'Train', fee, insurances: [] });
  return {
    TmcServices,
    PayTypes,
    Insurances: Insurances.map((one) => ({ ...one, DetailUrl: `${call.origin}/pages/notice` })),
    ServiceFee: fee,
    Linkman: { Name, Mobile, Email },
    TrainIsBindNumber: false,
    AccountNumber12306: railwayAccount(call).bound,
  };
};

/** Individual users send the names of their travellers in two parts. */
const named = (booking: TrainBooking): TrainBooking => ({
  ...booking,
  Passengers: booking.Passengers?.map((one) => {
    // A missing part counts as empty text, and the joined name replaces any Name that was sent
    // along.
    const { Surname = '', Givenname = '' } = one.Credentials as Record<string, unknown>;
    return { ...one, Credentials: { ...one.Credentials, Name: `${Surname}${Givenname}` } };
  }),
});

export const methods: Methods = {
  ...accountMethods('TmcApiBookUrl-Train'),
  ...accountMethods('TmcTouristBookUrl-Train'),

  'TmcApiBookUrl-Train-Initialize': (data: TrainBooking, call) => {
    const form = formOf(data, call, { type: 'Train', ...termsOf(data) });
    // Staffs may be empty, so first is read with care and goes through both only if it exists.
    const [first, ...others] = form.Staffs;
    // Who is reached at two numbers chooses.
    const Mobile = `${first?.Account.Mobile},13900001234`;
    // Only the account under CredentialStaff gets the two numbers, as one text with a comma;
    // staff.Account keeps its single one.
    const both = (staff: typeof first) => ({
      ...staff,
      CredentialStaff: { ...staff.CredentialStaff, Account: { ...staff.Account, Mobile } },
    });
    return {
      ...form,
      Staffs: first ? [both(first), ...others] : [],
      IllegalReasons: ['二等座已售完', '客户临时变更行程', '需与同行人员同一车次'],
      IsShowOfficalBooked: true,
      IsShowDirectBooked: true,
      TrainIsBindNumber: false,
      AccountNumber12306: railwayAccount(call).bound,
    };
  },
  'TmcApiBookUrl-Train-Book': book,
  'TmcApiBookUrl-Train-ExchangeBook': change,

  'TmcTouristBookUrl-Train-Initialize': publicForm,
  'TmcTouristBookUrl-Train-ExchangeInitialize': (data: TrainBooking, call) => {
    const ticket = ticketOf(data.TicketId, call);
    if (!ticket) throw new Refusal('客票不存在');
    const { Name, Mobile, Email } = ticket.Passenger as {
      Name: string;
      Mobile?: string;
      Email?: string;
    };
    // Linkman follows the spread so that the ticket's passenger replaces the account owner whom
    // publicForm put there.
    return {
      ...publicForm(data, call),
      Linkman: { Name, Mobile, Email },
      TicketPrice: ticket['TicketPrice'],
    };
  },
  'TmcTouristBookUrl-Train-Book': (data: TrainBooking, call) =>
    book(named({ ...data, TravelPayType: 2 }), call),
  'TmcTouristBookUrl-Train-ExchangeBook': (data: TrainBooking, call) =>
    change(named({ ...data, TravelPayType: 2 }), call),
  'TmcTouristBookUrl-Train-CheckPay': () => null,
};
