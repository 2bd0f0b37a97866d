import { getAddDaysDate } from '~/core/helper/dates';
import { uuid } from '~/core/helper/uuid';
import { named } from '~/core/member/traveller-rules';
import { changeQuestion } from '~/core/orders/journey-text';
import type { OrderEntity } from '~/core/records/orders';
import type { StaffEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import type { PassengerBookInfo, TrainExchangeInfo } from '~/train/model/passenger-book-info';
import type { SearchTrainModel } from '~/train/model/search-train-model';
import type { TrainExchangeReply } from '~/train/train-calls';
import { firstDay, ticketDay } from './search-rules';

/**
 * The booking that changes a ticket: who travels, and where the search begins. Nothing without a
 * ticket. `outsider` is the account that those travel under who are not on the staff list.
 */
export function changedBooking(
  reply: TrainExchangeReply | null,
  stations: readonly TrafficlineEntity[],
  model: SearchTrainModel,
  outsider?: string,
): { entry: PassengerBookInfo; model: SearchTrainModel } | undefined {
  const ticket = reply?.OrderTrainTicket;
  if (!ticket) return undefined;
  const { BookStaff, DefaultCredentials, IsRangeExchange = false, GoDate } = reply;
  const order: OrderEntity = { ...ticket.Order };
  if (!order.OrderPassengers && ticket.Passenger) order.OrderPassengers = [ticket.Passenger];
  const exchangeInfo: TrainExchangeInfo = {
    isRangeExchange: IsRangeExchange,
    ticket: structuredClone(ticket),
    order: structuredClone(order),
    insurnanceAmount: reply.InsurnanceAmount,
    rangeExchangeDateTip: reply.RangeExchangeDateTip,
  };
  const [trip] = ticket.OrderTrainTrips ?? [];
  const day = ticketDay({ exchangeInfo });
  const today = getAddDaysDate(0);
  const station = (Code = '', Name = ''): TrafficlineEntity =>
    stations.find((one) => one.Code === Code) ?? { Code, Name, Nickname: Name, CityName: Name };
  return {
    entry: {
      id: uuid(),
      passenger: travellerOf(reply, outsider),
      credential: named(DefaultCredentials ?? {}),
      isNotWhitelist: !BookStaff,
      isFilterPolicy: true,
      exchangeInfo,
    },
    model: {
      ...model,
      isExchange: true,
      IsRangeExchange,
      isRoundTrip: false,
      isLocked: IsRangeExchange && day === today,
      fromCity: station(reply.FromStation, trip?.FromStationName),
      toCity: station(reply.ToStation, trip?.ToStationName),
      Date: firstDay({ ticketDay: day || GoDate?.slice(0, 10), today }),
    },
  };
}

/** The last question before the traveller's ticket is changed. */
export const trainChangeQuestion = ({
  passenger,
  credential,
  bookInfo,
  exchangeInfo,
}: PassengerBookInfo): string => {
  const { ticket, order } = exchangeInfo ?? {};
  const own = order?.OrderPassengers?.find(({ Id }) => Id === ticket?.Passenger?.Id);
  const { Name, CredentialsNumber: Number, HideCredentialsNumber } = own ?? ticket?.Passenger ?? {};
  const holder = Name
    ? { Name, Number, HideCredentialsNumber }
    : { ...credential, Name: credential.Name || passenger.Name };
  return changeQuestion(holder, ticket, bookInfo ? [bookInfo.trainEntity] : []);
};

function travellerOf(reply: TrainExchangeReply, outsider?: string): StaffEntity {
  const { BookStaff, OrderTrainTicket, TravelFormId, TravelNumber } = reply;
  const onForm = {
    ...(TravelFormId && { travelFormId: TravelFormId }),
    ...(TravelNumber && { travelNumber: TravelNumber }),
  };
  if (BookStaff) {
    return { ...BookStaff, AccountId: BookStaff.AccountId || BookStaff.Account?.Id, ...onForm };
  }
  const { Mobile, Email } = OrderTrainTicket?.Passenger ?? {};
  const Account = { Id: outsider };
  return { AccountId: outsider, Account, isNotWhiteList: true, Mobile, Email, ...onForm };
}
