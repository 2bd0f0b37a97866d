// Orders of every kind and state, so that each screen has something to show.
import { costCenters } from './colleagues.ts';
import { at, day, localTime } from './dates.ts';
import { documentsOf } from './documents.ts';
import { type Leg, searchFlights } from './flights.ts';
import type { Call } from './methods.ts';
import type { Order, Ticket, Traveller } from './orders.ts';

/**
 * The key repeats the Key of the ticket, stay or insurance that the charge belongs to. Costs and
 * fees are later looked up by that match, so a key that differs leaves the part without a price.
 */
type Line = [key: string, tag: string, name: string, amount: number];
/**
 * Lines stand in for OrderItems and the totals, which sampleOrders works out. Other fields that a
 * sample sets replace the defaults given there.
 */
type Sample = Partial<Order> & { Type: string; lines: Line[] };

/** What a ticket in order lets its traveller do. */
const canChange = { isShow: true, isShowRefundButton: true, isShowExchangeButton: true };
/**
 * The flags are one object shared by many tickets. Replace a ticket's flags as a whole; a change
 * to a field inside them would show on the other tickets too.
 */
const issued = { Status: 4, StatusName: '已出票', flags: canChange };

/**
 * Default state, spread in first, so a sample with a Status of its own overrides it.
 */
const done = { Status: '交易完成', StatusName: '交易完成' };
/**
 * A function, so that the times count from the moment the samples are built and not from module
 * load. The order is 84 seconds (1.4 minutes) old and payable for another 28.6, which makes the
 * same 30 minutes that a new order gets.
 */
const unpaid = () => ({
  Status: '等待支付',
  StatusName: '等待支付',
  PayAmount: 0,
  TravelPayType: 2,
  InsertTime: localTime(Date.now() - 84_000),
  payUntil: Date.now() + 28.6 * 60_000,
});

/** The first sample of each list is the newest. */
export function sampleOrders(call: Call): Order[] {
  // Only the first document is used. An account with none leaves the credential fields undefined
  // instead of failing.
  const [document] = documentsOf(call.session, call.account.Id);
  // This one object is the passenger of the order and of its tickets throughout the samples, so a
  // change to it would show in all of them.
  const traveller = {
    Id: '1',
    Key: 'passenger-1',
    Name: call.account.RealName,
    Mobile: call.account.Mobile,
    Email: call.account.Email,
    PassengerTypeName: '成人',
    CredentialsTypeName: document?.TypeName,
    CredentialsNumber: document?.Number,
    HideCredentialsNumber: document?.HideNumber,
  };
  // The list needs at least two cost centers, or the destructuring throws. An account without
  // Staff merely gets undefined organization fields.
  const { Code: CostCenterCode, Name: CostCenterName } = costCenters[1];
  const { OrganizationCode, OrganizationName } = call.account.Staff ?? {};
  const costs = { CostCenterCode, CostCenterName, OrganizationCode, OrganizationName };
  // The age is the position within one kind, not within the whole list, so flights, trains, hotels
  // and rides each start again at 0 with a recent date.
  const samples = [flights, trains, hotels, rides].flatMap((ofKind) =>
    ofKind(traveller).map((sample, age) => ({ ...sample, age })),
  );
  return samples.map(({ lines, age, ...sample }, i) => {
    // Adds in hundredths and divides once at the end, to limit rounding drift. The insured flight
    // gives 118000 + 7000 + 1000 + 2050 = 128050, hence 1280.5.
    const TotalAmount = lines.reduce((sum, [, , , amount]) => sum + amount * 100, 0) / 100;
    // Kinds that an order lacks stay in this list as undefined, even after flattening, which is
    // why the mapping below tests each ticket. Cars, rentals and products are not listed, so their
    // orders have empty OrderTravels.
    const tickets = [sample.OrderFlightTickets, sample.OrderTrainTickets, sample.OrderHotels];
    // The spread order matters: the finished state comes first and the sample last, so an unpaid
    // order's PayAmount of 0 beats the total set here. Two orders share a day: ages 0 and 1 fall
    // on yesterday at 16:24 and 10:05, age 2 on the day before at 16:24.
    return {
      ...done,
      Id: String(7_100_001 + i),
      TotalAmount,
      PayAmount: TotalAmount,
      TravelPayType: 1,
      InsertTime: at(day(-1 - Math.floor(age / 2)), age % 2 ? '10:05' : '16:24'),
      Channel: '客户H5',
      OrderPassengers: [traveller],
      OrderLinkmans: [{ Name: traveller.Name, Mobile: traveller.Mobile, Email: traveller.Email }],
      OrderNumbers: [
        { Tag: 'TmcOutNumber', Key: traveller.Key, Name: '出差申请', Number: 'CC-0418' },
        { Tag: 'OutNumber', Key: traveller.Key, Name: '项目编号', Number: 'XM-2301' },
      ],
      OrderItems: lines.map(([Key, Tag, Name, Amount]) => ({ Key, Tag, Name, Amount })),
      OrderTravels: tickets
        .flat()
        .flatMap((ticket) =>
          ticket ? [{ ...costs, Key: ticket.Key, ExpenseType: '差旅费' }] : [],
        ),
      ...sample,
    };
  });
}

/**
 * Turns a leg of the flight search into the trip of a ticket. The leg is spread first, so the
 * StopCities text replaces the leg's list. Characters 0 to 10 of TakeoffTime must be the date and
 * 11 to 16 the hour and minute.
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
  // When no flight of the wanted sort is found the result is an empty list, and the ticket then
  // has no trips.
  return found.find(({ row }) => row.IsTransfer === isTransfer)?.legs ?? [];
}

/**
 * Puts legs on another date and keeps their clock times. This gives past trips from a search for a
 * coming day.
 */
const flownOn = (date: string, legs: Leg[]): Leg[] =>
  legs.map((leg) => ({
    ...leg,
    TakeoffTime: at(date, leg.TakeoffTime.slice(11, 16)),
    ArrivalTime: at(date, leg.ArrivalTime.slice(11, 16)),
  }));

/**
 * Input of the simple helper. The ticket and order fields are laid over the defaults; price is the
 * fare alone, before tax and service fee.
 */
interface Flight {
  legs: Leg[];
  ticket?: Partial<Ticket>;
  price?: number;
  order?: Partial<Order>;
}

function flights(Passenger: Traveller): Sample[] {
  // The change is spread last and not merged deeply, so flags given there drop the buttons of an
  // issued ticket unless they are repeated. Id 9041000 gives the number 781-2734617000. Trip keys
  // are built from the id and the leg's index, and the insurance below relies on that form.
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
  // Tax and service fee are fixed, so the default fare of 980 makes an order of 1060.
  const lines = (id: string, price: number): Line[] => [
    [`ticket-${id}`, 'FlightTicket', '票价', price],
    [`ticket-${id}`, 'FlightTicketTax', '机建燃油', 70],
    [`ticket-${id}`, 'FlightTicketOnlineFee', '服务费', 10],
  ];
  // The number i becomes the ticket id, 9041000 + i, and must be unique: tickets are looked up by
  // id over all orders and the first match wins. Numbers 6 and 7 are left out below because the
  // twice-changed ticket uses those ids for its earlier versions.
  const simple = ({ legs, ticket: change, price = 980, order }: Flight, i: number): Sample => {
    const id = String(9_041_000 + i);
    return {
      Type: 'Flight',
      OrderFlightTickets: [ticket(id, legs, change)],
      lines: lines(id, price),
      ...order,
    };
  };

  const toBeijing = legsTo('BJS', 3);
  // Built ahead of the list because the insurance needs its ticket key, and the order extends its
  // lines and ticket.
  const insured = simple({ legs: toBeijing, price: 1180, order: unpaid() }, 0);
  // Ties the insurance to its ticket: the value is ticket-9041000.
  const [{ Key: TravelKey }] = insured.OrderFlightTickets!;
  // One order for each situation: waiting, changed, refunding, cancelled and so on. A changed
  // ticket points back through OriginalTicketId, from 9041008 to 9041007 to 9041006. Where an
  // order has Variables of its own, that text goes out in place of the one made from flags, even
  // if it is not complete JSON.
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
  ];
  // Used in rotation for the flown orders.
  const cities = ['BJS', 'SZX', 'CAN', 'CTU', 'XIY'];
  // Fills the flights up to 45, which takes three pages at the default size of 20. Adding a
  // special order therefore removes a flown one. Ids start at 20 to stay clear of the special
  // ones, and trips go back three days at a time from a week ago. For i = 6 the fare is 680 + 1020
  // % 900 = 800.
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

/** Shanghai to Paris by way of Frankfurt. */
function abroad(): Leg[] {
  // A direct Beijing flight serves as template for fields not set below. One must be found:
  // without it StopCities would be missing and flightTrip would throw.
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
  // The first leg keeps the template's departure from Shanghai; the second must replace its
  // departure with Frankfurt so that the two connect. The stop lasts from 18:05 to 19:40.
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

function trains(Passenger: Traveller): Sample[] {
  // The second argument is read by position: train code, from, to, departure, arrival. As with
  // flights, the change comes last and replaces whole fields.
  const train = (
    id: string,
    [TrainCode, FromStationName, ToStationName, from, to]: string[],
    date: string,
    change: Partial<Ticket> = {},
  ): Ticket => ({
    ...issued,
    Id: id,
    Key: `ticket-${id}`,
    TicketNo: `E${id}88`,
    SeatType: 3,
    SeatTypeName: '二等座',
    Detail: '06车12F号',
    Passenger,
    OrderTrainTrips: [
      {
        Key: `trip-${id}`,
        TrainCode,
        TrainNo: TrainCode,
        FromStationName,
        ToStationName,
        StartTime: at(date, from),
        ArrivalTime: at(date, to),
      },
    ],
    ...change,
  });
  // The fee is 5, so a fare of 87.5 makes 92.5.
  const lines = (id: string, price: number): Line[] => [
    [`ticket-${id}`, 'TrainTicket', '票价', price],
    [`ticket-${id}`, 'TrainTicketOnlineFee', '服务费', 5],
  ];
  const hangzhou = ['G7369', '上海虹桥', '杭州东', '21:24', '22:31'];
  const suzhou = ['G1367', '上海虹桥', '苏州北', '18:36', '19:00'];
  // In the changed order the old ticket is hidden by isShow and has no lines, so only the new one
  // counts towards the total: 39.5 + 5 = 44.5.
  return [
    {
      Type: 'Train',
      OrderTrainTickets: [train('8031001', hangzhou, day(2), { Status: 2, StatusName: '已占座' })],
      lines: lines('8031001', 87.5),
      ...unpaid(),
    },
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031002', suzhou, day(4), {
          Status: 11,
          StatusName: '已改签',
          flags: { isShow: false },
        }),
        train('8031003', suzhou, day(5), { flags: { ...canChange, OriginalTicketId: '8031002' } }),
      ],
      lines: lines('8031003', 39.5),
    },
    {
      Type: 'Train',
      OrderTrainTickets: [
        train('8031004', hangzhou, day(6), {
          Status: 16,
          StatusName: '异常',
          flags: {
            isShow: true,
            isShowCancelButton: true,
            CommandPrompt: '该乘客当天已有行程冲突的车票',
          },
        }),
      ],
      lines: lines('8031004', 87.5),
    },
  ];
}

/** One for each button that a stay can have. */
const hotels = (Passenger: Traveller): Sample[] =>
  [
    { isBtn: 1, btnValue: '取消' },
    { isBtn: 1, btnValue: '获取短信验证码' },
    { isBtn: 1, btnValue: '短信验证码校验' },
    { isBtn: 1, btnValue: '取消订单' },
    { isBtn: 0, btnValue: '已入住', SMSCodeVerifyResultDesc: '短信验证通过' },
  ].map((flags, i) => ({
    Type: 'Hotel',
    OrderHotels: [
      {
        Id: String(6_021_001 + i),
        Key: `hotel-${i}`,
        Status: 2,
        StatusName: '已确认',
        HotelName: ['北京国贸云栖酒店', '虹桥枢纽远舟酒店', '静安里行政公寓'][i % 3],
        HotelContact: '010-60000000',
        RoomName: ['高级大床房', '商务双床房'][i % 2],
        BeginDate: at(day(3 + i), '14:00'),
        EndDate: at(day(5 + i), '12:00'),
        PaymentType: 1,
        ConfirmNumber: `QR${30_500 + i}`,
        Passenger,
        flags,
      },
    ],
    lines: [
      [`hotel-${i}`, 'Hotel', '房费', 1376],
      [`hotel-${i}`, 'HotelOnlineFee', '服务费', 10],
    ],
  }));

/**
 * Rides and products lie in fields that partsOf does not read, so the calls that look up a ticket
 * by id do not find them.
 */
const rides = (Passenger: Traveller): Sample[] => [
  {
    Type: 'Car',
    OrderCars: [
      {
        Id: '5011001',
        Key: 'car-1',
        Status: 2,
        StatusName: '已完成',
        ActualFromAddress: '首都机场 T2 航站楼',
        ActualToAddress: '北京国贸云栖酒店',
        FromTime: at(day(-1), '10:40'),
        ArriveTime: at(day(-1), '11:32'),
        PersonPayAmount: 0,
        Passenger,
      },
    ],
    lines: [
      ['car-1', 'Car', '车费', 128.6],
      ['car-1', 'CarItem', '高速费', 10],
      ['car-1', 'CarOnlineFee', '服务费', 5],
    ],
  },
  {
    Type: 'RentalCar',
    OrderRentalCars: [
      {
        Id: '5012001',
        Key: 'rental-1',
        Status: 2,
        StatusName: '已确认',
        VehicleName: '大众朗逸 自动挡',
        TakeTime: at(day(3), '09:00'),
        BackTime: at(day(5), '18:00'),
        Passenger,
      },
    ],
    lines: [['rental-1', 'Car', '租车费', 436]],
  },
  {
    Type: 'Feature',
    OrderProducts: [{ Id: '1', Name: '机场贵宾厅 单次券' }],
    OrderDetails: [
      { Id: '1', Name: '使用说明', Content: '凭登机牌和订单号进入，限本人当日使用。' },
    ],
    lines: [['feature-1', 'Express', '贵宾厅', 158]],
  },
];
