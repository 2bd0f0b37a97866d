import { daysBetween, isNoDate, serverTime } from '~/core/helper/dates';
import { add, type Amount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import {
  checkIsPay,
  insuranceAmount,
  isPaidUp,
  isStayDue,
  isStayEnded,
  isTicketEnded,
} from '~/core/orders/order-rules';
import { orderStatusText } from '~/core/orders/order-status';
import {
  OrderFlightTicketStatusType,
  OrderFlightTicketType,
  OrderStatusType,
} from '~/core/records/order-enums';
import { IdNumberHelper } from '~/core/records/id-number';
import type {
  OrderCarEntity,
  OrderEntity,
  OrderFlightTicketEntity,
  OrderFlightTripEntity,
  OrderHotelEntity,
  OrderPart,
  OrderPassengerEntity,
  OrderRentalCarEntity,
  OrderTicket,
  OrderTrainTicketEntity,
  OrderTrainTripEntity,
} from '~/core/records/orders';
import type {
  FlightTicketView,
  FlightTripView,
  HotelView,
  OrderView,
  TicketView,
  TrainTicketView,
} from './order-card-records';

/** What the cards of orders need besides the orders. */
export interface OrderViewContext {
  /** The name of a date's weekday. */
  readonly weekday: (date: string) => string;
  /** Which flight tickets show; by default those that are still valid, or all when none is. */
  readonly isTicketShown?: (ticket: OrderFlightTicketEntity) => boolean;
}

/** Makes a card's record of the server's, which stays as it is. */
export function orderView(order: OrderEntity, context: OrderViewContext): OrderView {
  const variables = variablesOf(order);
  const nameOf = passengerNames(order);
  const flights = flightTickets(order, context).map((ticket) =>
    flightView(ticket, order, context, nameOf),
  );
  const trips = (order.OrderTrainTickets ?? []).flatMap(
    ({ OrderTrainTrips = [] }) => OrderTrainTrips,
  );
  const bare = isBare(order) ? order.Type : undefined;
  return {
    id: order.Id ?? '',
    statusName: order.StatusName ?? '',
    statusText: orderStatusText(order.StatusName),
    statusColor: statusColors[order.Status ?? ''] ?? 'warning',
    orderedAt: serverTime(order.InsertTime),
    insertTime: order.InsertTime,
    total: order.TotalAmount,
    insurance:
      (variables['insuranceAmount'] as Amount) ||
      add(insuranceAmount(order, trips), ...flights.map(({ insurance }) => insurance)),
    isInsured: !!order.OrderInsurances?.length,
    isPay: checkIsPay(order),
    isPaidUp: isPaidUp(order),
    isStayDue: isStayDue(order),
    canCancel: !!variables['isShowCancelButton'],
    isSelfPaid: Number(variables['SelfPayAmount']) > 0,
    passengers: (order.OrderPassengers ?? []).map(({ Name = '' }) => Name),
    hasFlights: !!order.OrderFlightTickets?.length || bare === 'Flight',
    flights,
    hasTrains: !!order.OrderTrainTickets?.length || bare === 'Train',
    trainStatus: order.OrderTrainTickets?.[0]?.StatusName ?? '',
    trains: (order.OrderTrainTickets ?? [])
      .filter((ticket) => variablesOf(ticket)['isShow'])
      .map((ticket) => trainView(ticket, nameOf)),
    hotels: (order.OrderHotels ?? []).map((hotel) => hotelView(hotel, nameOf)),
    cars: (order.OrderCars ?? []).map((car) => carView(car, order, nameOf)),
    rentalCars: (order.OrderRentalCars ?? []).map(rentalCarView),
    isRental: order.Type === 'RentalCar' || !!order.OrderRentalCars?.length,
    product: order.OrderProducts?.length ? (order.OrderProducts[0]!.Name ?? '') : undefined,
    isHeadOnly: isBare(order) && !['Flight', 'Train', 'RentalCar'].includes(order.Type ?? ''),
  };
}

/** What was bought is missing: the order still has its number, state, sum and buttons. */
const isBare = (order: OrderEntity): boolean =>
  ![
    order.OrderFlightTickets,
    order.OrderTrainTickets,
    order.OrderHotels,
    order.OrderCars,
    order.OrderRentalCars,
    order.OrderProducts,
  ].some((parts) => parts?.length);

type Way = Pick<FlightTripView, 'from' | 'to'>;

/** An order in a few words, such as "上海—北京 7100001 交易完成", for who hears its card's button. */
export function orderName(order: OrderView): string {
  const { id, statusText, flights, trains, hotels, cars, product } = order;
  const tickets = [...flights, ...trains];
  const ways = [...tickets.flatMap(({ trips }): readonly Way[] => trips), ...cars];
  const parts = [...ways.map(({ from, to }) => `${from}—${to}`), ...hotels.map(({ name }) => name)];
  return [...new Set([...parts, product, id, statusText])].filter(Boolean).join(' ');
}

const statusColors: Record<string, OrderView['statusColor']> = {
  [OrderStatusType.Finish]: 'success',
  [OrderStatusType.Cancel]: 'medium',
};

type NameOf = (passenger?: OrderPassengerEntity) => string;

const variablesOf = ({ Variables, VariablesObj }: OrderPart): Record<string, unknown> =>
  VariablesObj ?? readVariables(Variables);

const hiddenNumberOf = ({ HideCredentialsNumber, CredentialsNumber }: OrderPassengerEntity) =>
  IdNumberHelper.hiddenNumberOf({ HideCredentialsNumber, Number: CredentialsNumber });

/** Parts of an order often name only the `Id` of their traveller. */
const travellerOf = (
  { OrderPassengers = [] }: OrderEntity,
  passenger: OrderPassengerEntity = {},
): OrderPassengerEntity => OrderPassengers.find(({ Id }) => Id === passenger.Id) ?? passenger;

const nameAndNumber = (traveller: OrderPassengerEntity): string =>
  [traveller.Name, hiddenNumberOf(traveller)].filter(Boolean).join(' ');

/** Travellers of one name are told apart by their documents. */
const passengerNames =
  (order: OrderEntity): NameOf =>
  (passenger) => {
    const traveller = travellerOf(order, passenger);
    const hasNamesake = order.OrderPassengers?.some(
      (one) =>
        one.Name &&
        one.Name === traveller.Name &&
        hiddenNumberOf(one) !== hiddenNumberOf(traveller),
    );
    return hasNamesake ? nameAndNumber(traveller) : (traveller.Name ?? '');
  };

/**
 * By their first take-off: neither scrapped tickets nor those since changed, unless there are only such.
 */
function flightTickets(
  { OrderFlightTickets = [] }: OrderEntity,
  { isTicketShown }: OrderViewContext,
): OrderFlightTicketEntity[] {
  if (isTicketShown) return OrderFlightTickets.filter(isTicketShown);
  const valid = OrderFlightTickets.filter(
    (ticket) =>
      !variablesOf(ticket)['IsScrap'] && ticket.Status !== OrderFlightTicketStatusType.ChangeTicket,
  );
  const firstDay = ({ OrderFlightTrips = [] }: OrderFlightTicketEntity) =>
    serverTime(OrderFlightTrips[0]?.TakeoffTime);
  return [...(valid.length ? valid : OrderFlightTickets)].sort((one, other) =>
    firstDay(one).localeCompare(firstDay(other)),
  );
}

function ticketView(ticket: OrderTicket, nameOf: NameOf): TicketView {
  const variables = variablesOf(ticket);
  return {
    id: ticket.Id ?? '',
    key: ticket.Key,
    statusName: ticket.StatusName ?? '',
    isEnded: isTicketEnded(ticket),
    passenger: nameOf(ticket.Passenger),
    canRefund: !!variables['isShowRefundButton'],
    canExchange: !!variables['isShowExchangeButton'],
    canCancel: !!variables['isShowCancelButton'],
  };
}

function flightView(
  ticket: OrderFlightTicketEntity,
  order: OrderEntity,
  { weekday }: OrderViewContext,
  nameOf: NameOf,
): FlightTicketView {
  const variables = variablesOf(ticket);
  const trips = (ticket.OrderFlightTrips ?? []).map((trip) => flightTripView(trip, ticket, nameOf));
  const [first] = ticket.OrderFlightTrips ?? [];
  const passenger = ticket.Passenger ?? first?.OrderFlightTicket?.Passenger;
  return {
    ...ticketView(ticket, nameOf),
    traveller: nameAndNumber(travellerOf(order, passenger)),
    isGroup: ticket.TicketType === OrderFlightTicketType.GP,
    isInternational: ticket.TicketType === OrderFlightTicketType.International,
    isRefundAsked: !!variables['isCustomApplyRefunding'],
    isExchangeAsked: !!variables['isCustomApplyExchanging'],
    insurance: insuranceAmount(order, ticket.OrderFlightTrips),
    trips: trips
      .map((trip) => ({ ...trip, weekday: trip.date && weekday(trip.date) }))
      .sort((one, other) => `${one.date}${one.time}`.localeCompare(`${other.date}${other.time}`)),
  };
}

function flightTripView(
  trip: OrderFlightTripEntity,
  ticket: OrderFlightTicketEntity,
  nameOf: NameOf,
): Omit<FlightTripView, 'weekday'> {
  const [date, time] = dateAndTime(trip.TakeoffTime);
  return {
    number: trip.FlightNumber ?? '',
    carrier: trip.Carrier ?? '',
    from: trip.FromCityName ?? '',
    to: trip.ToCityName ?? '',
    date,
    time,
    passenger: nameOf(trip.OrderFlightTicket?.Passenger ?? ticket.Passenger),
  };
}

function trainView(ticket: OrderTrainTicketEntity, nameOf: NameOf): TrainTicketView {
  return {
    ...ticketView(ticket, nameOf),
    record: ticket,
    notice: textOf(variablesOf(ticket)['CommandPrompt']),
    trips: (ticket.OrderTrainTrips ?? []).map(trainTripView),
  };
}

function trainTripView({ TrainCode = '', TrainNo = '', ...trip }: OrderTrainTripEntity) {
  const [date, time] = dateAndTime(trip.StartTime);
  return {
    code: TrainCode,
    number: TrainNo === TrainCode ? '' : TrainNo,
    from: trip.FromStationName ?? '',
    to: trip.ToStationName ?? '',
    date,
    time,
  };
}

function hotelView(hotel: OrderHotelEntity, nameOf: NameOf): HotelView {
  const variables = variablesOf(hotel);
  const from = hotel.BeginDate?.slice(0, 10) ?? '';
  const to = hotel.EndDate?.slice(0, 10) ?? '';
  const { isBtn } = variables;
  return {
    id: hotel.Id ?? '',
    key: hotel.Key,
    statusName: hotel.StatusName ?? '',
    isEnded: isStayEnded(hotel),
    passenger: nameOf(hotel.Passenger),
    name: hotel.HotelName ?? '',
    room: hotel.RoomName ?? '',
    from,
    to,
    nights: isNoDate(from) || isNoDate(to) ? 0 : Math.abs(daysBetween(from, to)),
    payment: hotel.PaymentType,
    confirmNumber: hotel.ConfirmNumber ?? '',
    isButton: isBtn === undefined || isBtn === null ? undefined : Number(isBtn) === 1,
    action: textOf(variables['btnValue']),
    smsResult: textOf(variables['SMSCodeVerifyResultDesc']),
    smsMobile: textOf(variables['VerifySmsCodeMobile']),
  };
}

/** Of several rides each costs its own money lines. */
function carView(
  car: OrderCarEntity,
  order: OrderEntity,
  nameOf: NameOf,
): OrderView['cars'][number] {
  const lines = (order.OrderItems ?? []).filter(({ Key }) => Key === car.Key);
  const isOne = order.OrderCars?.length === 1 || !lines.length;
  return {
    from: car.ActualFromAddress ?? '',
    to: car.ActualToAddress ?? '',
    passenger: nameOf(car.Passenger),
    statusName: car.StatusName ?? '',
    startsAt: serverTime(car.FromTime),
    amount: isOne ? order.TotalAmount : add(...lines.map(({ Amount }) => Amount)),
  };
}

const rentalCarView = (car: OrderRentalCarEntity) => ({
  name: car.VehicleName ?? '',
  from: serverTime(car.TakeTime),
  to: serverTime(car.BackTime),
});

const dateAndTime = (text?: string): [date: string, time: string] => {
  const [date = '', time = ''] = serverTime(text).split(' ');
  return [date, time];
};

const textOf = (value: unknown): string => String(value ?? '');
