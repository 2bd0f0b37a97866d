/*
 * Serves the order calls: list, detail, payment amounts, cancelling, refunds, changes and hotel
 * codes. One factory makes the same handlers for two name prefixes, and a few more exist for the
 * first prefix only. Handlers fetch orders through ordersOf, which first applies payments and
 * approval decisions, and then change the found objects in place so that later calls see it.
 * Orders leave through shown, which turns their flags into text. Reading a detail is not neutral:
 * it also moves waiting tickets on.
 */
import { sendCode, useCode } from './codes.ts';
import { searchColleagues } from './colleagues.ts';
import { at, day } from './dates.ts';
import { type Call, type Methods, Notice, Refusal } from './methods.ts';
import {
  costOf,
  decisionsOf,
  due,
  endPart,
  giveUp,
  isGivenUp,
  minutesLeft,
  type Order,
  ordersOf,
  partsOf,
  shown,
  taskOf,
  type Ticket,
} from './orders.ts';

/**
 * A missing or empty search field sets no limit. Status is the text of the order's state, while
 * orderFlightTicketStatusType is a ticket's number written as text.
 */
interface OrderQuery {
  Type?: string;
  PageIndex?: number;
  PageSize?: number;
  StartDate?: string;
  EndDate?: string;
  Id?: string;
  Status?: string;
  Passenger?: string;
  fromCityName?: string;
  toCityName?: string;
  orderFlightTicketStatusType?: string;
}

/**
 * The list call offers these as filter choices. Object keys become text, so find compares them
 * with the ticket's Status as a string.
 */
const ticketStates = {
  2: '预订成功',
  3: '出票中',
  4: '已出票',
  5: '退票中',
  11: '已改签',
  12: '已使用',
};

function orderOf(call: Call, id: string | undefined): Order {
  // Converting to text lets a numeric id match. An undefined id matches nothing and ends in the
  // refusal.
  const order = ordersOf(call).find(({ Id }) => Id === String(id));
  if (!order) throw new Refusal('订单不存在');
  return order;
}

/**
 * Takes tickets and stays alike. Callers pass their own list of orders to keep the search within
 * it.
 */
function ticketOf(call: Call, id: string, orders = ordersOf(call)): Ticket {
  const ticket = orders.flatMap(partsOf).find(({ Id }) => Id === String(id));
  if (!ticket) throw new Refusal('客票不存在');
  return ticket;
}

/** The list is paged by its index. An end date with a time is the client's cursor, not a search. */
function find(query: OrderQuery, call: Call): Order[] {
  const {
    Type,
    StartDate = '',
    EndDate = '',
    Id,
    Status,
    Passenger,
    fromCityName,
    toCityName,
  } = query;
  // A plain date has 10 characters; anything longer is ignored. The start date is cut to 10
  // instead.
  const end = EndDate.length > 10 ? '' : EndDate;
  const { orderFlightTicketStatusType: state } = query;
  return ordersOf(call).filter((order) => {
    const date = order.InsertTime.slice(0, 10);
    // Searching the JSON text reaches the trips at whatever depth they lie. The pattern has no
    // closing quote, so the start of a city name is enough. The sample trains have station names
    // but no city names, so a city search leaves them out.
    const text = JSON.stringify(partsOf(order));
    // Dates in year-month-day form sort correctly as text, and both ends are included. The empty
    // default start is below any date.
    return (
      (!Type || order.Type === Type) &&
      date >= StartDate.slice(0, 10) &&
      (!end || date <= end) &&
      (!Id || order.Id === Id) &&
      (!Status || order.Status === Status) &&
      (!Passenger || order.OrderPassengers.some(({ Name }) => Name.includes(Passenger))) &&
      (!state || partsOf(order).some((ticket) => String(ticket.Status) === state)) &&
      (!fromCityName || text.includes(`"FromCityName":"${fromCityName}`)) &&
      (!toCityName || text.includes(`"ToCityName":"${toCityName}`))
    );
  });
}

/** Tickets are issued, and trains have found their seats, by the third look while they wait. */
function lookAt(order: Order, call: Call): void {
  // Looks at an order with nothing waiting are not counted.
  if (!partsOf(order).some(({ Status }) => Status === 1 || Status === 3)) return;
  const looks = call.session.state('looks at orders', () => new Map<string, number>());
  // The count is kept per order and not reset. A train that got its seats on the third look and is
  // issued later needs just one more look.
  const count = (looks.get(order.Id) ?? 0) + 1;
  looks.set(order.Id, count);
  if (count < 3) return;
  // Seats come before the issuing loop, but they set Status 2, which that loop skips. A train
  // therefore never goes from waiting for seats to issued in one look.
  for (const ticket of order.OrderTrainTickets ?? [])
    if (ticket.Status === 1)
      Object.assign(ticket, {
        Status: 2,
        StatusName: '预订成功',
        SeatType: 3,
        Detail: '03车07A号',
      });
  for (const ticket of partsOf(order)) {
    if (ticket.Status !== 3) continue;
    // A new object for each ticket, so tickets do not share flags.
    const flags = { isShow: true, isShowRefundButton: true, isShowExchangeButton: true };
    Object.assign(ticket, { Status: 4, StatusName: '已出票', flags });
  }
}

function cancel(order: Order): void {
  // A second cancellation is refused; the first ends the order's tickets and stays as well.
  if (order.Status === '交易取消') throw new Refusal('订单已取消');
  giveUp(order);
}

/** Gives up one ticket or room; the last one ends the order. What is not paid costs less from now on. */
function cancelPart(order: Order, part: Ticket): void {
  if (isGivenUp(part)) throw new Refusal('已取消，请勿重复操作');
  // True when this is the last part still alive. Cancelling the order then ends the part too, so
  // endPart is not needed on this path.
  if (partsOf(order).every((one) => one === part || isGivenUp(one))) return cancel(order);
  endPart(part);
  // Once something has been paid, items and total stay as they were.
  if (order.PayAmount) return;
  const { OrderItems = [] } = order;
  order.OrderItems = OrderItems.filter(({ Key }) => Key !== part.Key);
  // Runs over the old list, since the new one no longer holds the items to subtract. With two
  // train tickets of 87.5 + 5, the total goes from 185 to 97.5 and then 92.5.
  for (const { Key, Amount } of OrderItems)
    if (Key === part.Key) order.TotalAmount = Math.round((order.TotalAmount - Amount) * 100) / 100;
}

function approvalOf(order: Order, { account, session }: Call): [status: number, name: string] {
  if (order.Status === '审批处理') return [2, '等待审批'];
  // No recorded decision counts as agreed, so orders that never waited for approval show as
  // passed.
  const isAgreed = decisionsOf(session).get(taskOf(account, order)) ?? true;
  return isAgreed ? [3, '已通过'] : [4, '已拒绝'];
}

const payTypes: Record<number, string> = { 1: '公付', 2: '个付', 3: '余额付', 4: '信用付' };

const methodsOf = (group: string): Methods => ({
  [`${group}-Order-List`]: (query: OrderQuery, call) => {
    // Pages count from 0 here: index 1 with size 20 takes orders 20 to 39. DataCount is the number
    // found before paging.
    const { PageIndex = 0, PageSize = 20 } = query;
    const found = find(query, call);
    return {
      Orders: found.slice(PageIndex * PageSize, (PageIndex + 1) * PageSize).map(shown),
      DataCount: found.length,
      OrderFlightTicketStatusTypes: Object.entries(ticketStates).map(([Value, Text]) => ({
        Value,
        Text,
      })),
    };
  },

  [`${group}-Order-Detail`]: ({ Id }: { Id: string }, call) => {
    const order = orderOf(call, Id);
    // Must run before the order is shown, so that the reply already has the tickets' new state.
    lookAt(order, call);
    const [approval, approvalName] = approvalOf(order, call);
    const isWaiting = approval === 2;
    // Passengers travel beside the order, not in it. The cast is needed because the rest lacks
    // that field, which shown does not read.
    const { OrderPassengers, ...rest } = order;
    return {
      Order: shown(rest as Order),
      OrderPassengers,
      Histories: call.account.Staff && [
        {
          Account: { RealName: '张明轩' },
          Status: approval,
          StatusName: approvalName,
          InsertTime: order.InsertTime,
          UpdateTime: order.InsertTime,
          ExpiredTime: isWaiting ? at(day(1), '18:00') : '1800-01-01T00:00:00',
          Variables: JSON.stringify({ TypeName: '审批' }),
        },
      ],
      TravelType: call.account.Staff ? '因公' : '因私',
      TravelPayType: payTypes[order.TravelPayType],
    };
  },

  [`${group}-Order-GetOrderPays`]: ({ OrderId }: { OrderId: string }, call) => {
    // Nothing left to pay means there is no payment method to offer.
    if (!due(orderOf(call, OrderId))) throw new Refusal('订单已支付，请勿重复支付');
    return { AliPay: '支付宝', WechatPay: '微信支付', QuickExpress: '快捷支付', Icbc: '工商银行' };
  },

  [`${group}-Pay-GetTotalPayAmount`]: (
    { OrderId, Key }: { OrderId: string; Key?: string },
    call,
  ) => {
    const order = orderOf(call, OrderId);
    // With a key, only the items of that part count: insurance-1 on the insured sample costs 20.5,
    // while the whole order has 1280.5 due. The hold time is in minutes, may have a fraction, and
    // is 0 when the order has no deadline.
    const TotalPayAmount = Key ? costOf(order, (key) => key === Key) : due(order);
    return { TotalPayAmount, PayHoldTime: minutesLeft(order) };
  },

  [`${group}-Order-AbolishOrder`]: ({ OrderId }: { OrderId: string }, call) => {
    cancel(orderOf(call, OrderId));
    return null;
  },

  [`${group}-Order-AbolishTicket`]: ({ TicketId }: { TicketId: string }, call) => {
    const ticket = ticketOf(call, TicketId);
    // Finds the owner by object identity. That works because ordersOf hands out the same ticket
    // objects again, and it is why an owner can be assumed.
    cancelPart(
      ordersOf(call).find((one) => partsOf(one).includes(ticket))!,
      ticket,
    );
    return null;
  },

  /** Without a room all of them. */
  [`${group}-Order-CancelOrderHotel`]: (
    { OrderId, orderHotelId }: { OrderId: string; orderHotelId?: string },
    call,
  ) => {
    const order = orderOf(call, OrderId);
    // Limiting the search to this order refuses a room that belongs to another one.
    if (orderHotelId) cancelPart(order, ticketOf(call, orderHotelId, [order]));
    else cancel(order);
    return null;
  },

  [`${group}-Order-SendVerifyOrderHotelSMSCode`]: (
    { OrderHotelId, Mobile }: { OrderHotelId: string; Mobile: string },
    call,
  ) => {
    // Looked up first, so an unknown room is refused before a code is sent.
    const hotel = ticketOf(call, OrderHotelId);
    sendCode(call.session, Mobile);
    // The number is kept in the flags because the confirming call does not bring it along.
    hotel.flags = { isBtn: 1, btnValue: '短信验证码校验', mobile: Mobile };
    return `验证码已发送至 ${Mobile}`;
  },

  [`${group}-Order-ConfirmVerifyOrderHotelSMSCode`]: (
    { ProductId, SmsCode }: { ProductId: string; SmsCode: string },
    call,
  ) => {
    const hotel = ticketOf(call, ProductId);
    const mobile = String(hotel.flags?.['mobile'] ?? call.account.Mobile);
    // A sample stay can start at the verifying step with no number kept. The code is then sent
    // here, to the account's own mobile, before it is used.
    if (!hotel.flags?.['mobile']) sendCode(call.session, mobile);
    useCode(call.session, mobile, SmsCode, `hotel ${ProductId}`);
    // Reached only if useCode returns. With isBtn at 0 the stay also no longer counts as free to
    // cancel.
    hotel.flags = { isBtn: 0, SMSCodeVerifyResultDesc: '短信验证通过' };
    return '验证成功';
  },

  [`${group}-Order-RefundFlight`]: (data: { OrderFlightTicketId: string }, call) => {
    const flags = { isShow: true, isCustomApplyRefunding: true };
    const change = { Status: 5, StatusName: '退票中', flags };
    // Only the ticket changes; the order's state and amounts stay.
    Object.assign(ticketOf(call, data.OrderFlightTicketId), change);
    return null;
  },

  [`${group}-Order-CancelTrain`]: ({ Id }: { Id: string }, call) => {
    cancel(orderOf(call, Id));
    return new Notice('订单取消申请已提交');
  },

  [`${group}-Order-IssueTrain`]: ({ Id }: { Id: string }, call) => {
    // Status 3 is what lookAt waits for, so later detail calls turn these tickets into issued
    // ones.
    for (const ticket of partsOf(orderOf(call, Id)))
      Object.assign(ticket, { Status: 3, StatusName: '出票中' });
    return new Notice('出票申请已提交');
  },
});

export const methods: Methods = {
  ...methodsOf('TmcApiOrderUrl'),
  ...methodsOf('TmcTouristOrderUrl'),

  /** What the company's own system keeps can be sent there again. */
  'TmcApiOrderUrl-Order-CheckDovavoRepush': ({ Id }: { Id: string }, call) =>
    ['Flight', 'Train'].includes(orderOf(call, Id).Type),

  'TmcApiOrderUrl-Order-GetOrderPassengers': ({ Id }: { Id: string }, call) => ({
    OrderPassengers: orderOf(call, Id).OrderPassengers,
  }),

  'TmcApiOrderUrl-Order-GetLinkmans': (_: unknown, { session, fields }) =>
    searchColleagues(session, fields['name'])
      .slice(0, 20)
      .map(({ AccountId, Name, Mobile }) => ({ Name, Account: { Id: AccountId, Mobile } })),

  'TmcApiOrderUrl-Order-RePush': (items: object[]) => new Notice(`已推送 ${items.length} 条`),

  'TmcApiOrderUrl-Order-GetFlightTicketRefundInfo': ({ Id }: { Id: string }, call) => ({
    RefundFee: ticketOf(call, Id).TicketType === 3 ? null : 118,
    CanAutoRefund: true,
    IsOffline: false,
  }),

  'TmcApiOrderUrl-Order-NonVoluntaryRefundFlight': (
    { OrderFlightTicketId }: { OrderFlightTicketId: string },
    call,
  ) => {
    const flags = { isShow: true, isCustomApplyRefunding: true };
    // Unlike the ordinary refund, this leaves the ticket's Status alone and changes only the
    // flags.
    Object.assign(ticketOf(call, OrderFlightTicketId), { flags });
    return new Notice('非自愿退票申请已提交，客服将与您联系');
  },

  /** Both kinds of user start a change here. */
  'TmcApiOrderUrl-Order-ExchangeFlightInitalize': (
    data: { OrderId: string; OrderFlightTicketId: string; ExchangeDate?: string },
    call,
  ) => {
    const order = orderOf(call, data.OrderId);
    const ticket = ticketOf(call, data.OrderFlightTicketId);
    const trips = ticket['OrderFlightTrips'] as Record<string, string>[];
    const { ToAirport, ToCityName } = trips.at(-1)!; // a connecting flight is changed as a whole
    // Departure comes from the first leg and destination from the last, so the ticket by way of
    // Frankfurt reads Shanghai to Paris. At least one trip is required.
    const trip: Record<string, string> = { ...trips[0], ToAirport, ToCityName };
    // Only the first passenger's document is sent, and the order must have one.
    const [{ CredentialsNumber, HideCredentialsNumber }] =
      order.OrderPassengers as unknown as Record<string, string>[];
    const city = (side: 'From' | 'To') => ({
      Code: trip[`${side}Airport`],
      Name: trip[`${side}CityName`],
      CityName: trip[`${side}CityName`],
    });
    // OrderTravels is emptied in the reply only; the kept order is untouched. An empty
    // ExchangeDate, like a missing one, falls back to the trip's own date.
    return {
      order: { ...(shown(order) as object), OrderTravels: [] },
      trip: { ...trip, TakeoffDate: data.ExchangeDate || trip['TakeoffDate'] },
      credentails: [{ CredentialsNumber, HideCredentialsNumber }],
      TravelFormId: '',
      fromCity: city('From'),
      toCity: city('To'),
    };
  },
};
