/*
 * Answers train searches, timetables, ticket details, refunds and policy questions. methodsOf
 * builds the methods that both groups share, and the entries after the two spreads add to them or,
 * for the tourist search, replace the built one, so that order must stay. Methods that start from
 * a ticket go through ticketOf, which refuses an unknown one before anything is changed.
 */
import { accountsOf } from './accounts.ts';
import { holderOf } from './bookings.ts';
import { colleaguesOf } from './colleagues.ts';
import { day } from './dates.ts';
import { type Call, type Methods, Refusal } from './methods.ts';
import { ordersOf, shown } from './orders.ts';
import { searchTrains, stopsOf, type Train, type TrainSearch, verdictsOnTrains } from './trains.ts';

type Trip = Record<string, string>;

interface TicketId {
  TicketId: string;
}

/**
 * Finds the ticket together with its order and first trip. String lets a number such as 8050001
 * match the text Id. A ticket without a trip counts as not found, so callers can read trip without
 * a check.
 */
function ticketOf(call: Call, { TicketId }: TicketId) {
  for (const order of ordersOf(call)) {
    const ticket = order.OrderTrainTickets?.find(({ Id }) => Id === String(TicketId));
    const [trip] = (ticket?.['OrderTrainTrips'] ?? []) as Trip[];
    if (ticket && trip) return { order, ticket, trip };
  }
  throw new Refusal('客票不存在');
}

/** Companies and individual users ask the same of their own groups. */
const methodsOf = (group: string, refund: string): Methods => ({
  [`${group}-Search`]: (data: TrainSearch) => searchTrains(data),

  [`${group}-Schedule`]: ({ TrainNo, ...data }: TrainSearch & { TrainNo: string }) => {
    // Runs the search again and picks by number. Two rows may share a TrainNo, and the first still
    // listed wins; a train that has left is no longer found and gives an empty list.
    const train = searchTrains(data).find((one) => one.TrainNo === TrainNo);
    return train ? [{ Schedules: stopsOf(train) }] : [];
  },

  /** Close to departure a ticket can only be changed until its own day. */
  [`${group}-GetExchangeInfo`]: (data: TicketId, call) => {
    const { order, ticket, trip } = ticketOf(call, data);
    const { account } = call;
    const GoDate = trip['StartTime'].slice(0, 10);
    // Both sides are dates written year first, so comparing them as text puts them in order of
    // time.
    const IsRangeExchange = GoDate <= day(1);
    const { Id, Mobile, Email } = account;
    const Account = { Id, Mobile, Email };
    // The copy holds just the ticket asked for, so that index 0 below is that one and not the
    // order's first.
    const { OrderTrainTickets } = shown({ ...order, OrderTrainTickets: [ticket] }) as typeof order;
    return {
      OrderTrainTicket: { ...OrderTrainTickets![0], Order: shown(order) },
      ...(account.Staff && {
        BookStaff: { ...account.Staff, AccountId: Id, Account, Name: account.RealName },
      }),
      DefaultCredentials: holderOf(ticket.Id, call),
      Tmc: { Account: { Id: '3001' } },
      FromStation: trip['FromStationCode'],
      ToStation: trip['ToStationCode'],
      GoDate,
      IsRangeExchange,
      RangeExchangeDateTip: IsRangeExchange
        ? `开车前48小时内，只可改签${GoDate}及以前的车次，且不可变更到站`
        : '',
      InsurnanceAmount: 0,
      TravelFormId: '',
      TravelNumber: '',
    };
  },

  [`${group}-GetTrainPassenger`]: (data: TicketId, call) => {
    const { order, ticket, trip } = ticketOf(call, data);
    const { FromStationName, ToStationName, StartTime, ArrivalTime, TrainCode } = trip;
    // The order's own row of the passenger comes first; the copy on the ticket serves if there is
    // none.
    const own = order.OrderPassengers.find(({ Id }) => Id === ticket.Passenger.Id);
    const { Name, HideCredentialsNumber } = own ?? ticket.Passenger;
    const train = { FromStationName, ToStationName, StartTime, ArrivalTime, TrainCode };
    return { Id: order.Id, ...train, Name, HideCredentialsNumber };
  },

  [refund]: (data: TicketId, call) => {
    const { ticket } = ticketOf(call, data);
    // The first request sets Status 5 on the found ticket itself, so a second one ends here.
    if (ticket.Status === 5) throw new Refusal('该客票正在退票中');
    Object.assign(ticket, { Status: 5, StatusName: '退票中', flags: { isShow: true } });
    return { Message: '退票申请已提交，票款将原路退回' };
  },
});

export const methods: Methods = {
  ...methodsOf('TmcApiTrainUrl-Home', 'TmcApiOrderUrl-Train-Refund'),
  ...methodsOf('TmcTouristTrainUrl-Home', 'TmcTouristTrainUrl-Home-Refund'),

  /** Surcharges are for companies: individual users pay what is printed on the ticket. */
  'TmcTouristTrainUrl-Home-Search': (data: TrainSearch) =>
    searchTrains(data).map((train) => ({
      ...train,
      Seats: train.Seats.map((seat) => ({ ...seat, SalesPrice: seat.TicketPrice })),
    })),

  /** Travellers whom nobody knows have no policy. */
  'TmcApiTrainUrl-Home-Policy': (data: { Passengers: string; Trains: string }, { session }) => {
    const trains = JSON.parse(data.Trains) as Train[];
    const known = new Set([
      ...colleaguesOf(session).map(({ AccountId }) => AccountId),
      ...accountsOf(session).map(({ Id }) => Id),
    ]);
    // For '12,99' with only 12 known, the answer has one entry, for 12; unknown ids are dropped
    // without a refusal.
    return data.Passengers.split(',')
      .filter((id) => known.has(id))
      .map((PassengerKey) => ({
        PassengerKey,
        TrainPolicies: verdictsOnTrains(trains, PassengerKey),
      }));
  },
};
