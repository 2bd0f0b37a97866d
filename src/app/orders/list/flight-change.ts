import type { Params } from '@angular/router';
import type { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { newBookInfo } from '~/core/records/book-info';
import type { OrderEntity, OrderPassengerEntity, OrderTicket } from '~/core/records/orders';
import type { AccountEntity, CredentialsEntity, StaffEntity } from '~/core/records/people';
import { stillHere } from '~/core/screen/still-here';
import type { FlightExchangeInfo, PassengerBookInfo } from '~/flight/model/passenger-book-info';
import type { SearchFlightModel } from '~/flight/model/search-flight-model';
import type { TmcFlightService } from '~/flight/tmc-flight.service';
import type { OrderService } from '~/core/orders/order.service';
import type { ExchangeTrip } from '~/core/orders/order-actions';
import type { ExchangeFlightEvent } from './order-events';

/** The services that a change runs over, and what one list adds to it. */
export interface FlightChangeOptions {
  readonly orders: Pick<OrderService, 'getExchangeFlightTrip'>;
  readonly flights: Pick<
    TmcFlightService,
    | 'removeAllBookInfos'
    | 'initSelfBookTypeBookInfos'
    | 'getBookInfos'
    | 'setBookInfosSource'
    | 'getSearchFlightModel'
    | 'setSearchFlightModelSource'
  >;
  readonly staff: Pick<HrService, 'isSelfBookType'>;
  readonly search?: Partial<SearchFlightModel>;
  readonly query?: Params;
  /** The flights to choose from; by default those of company users. */
  readonly listPath?: string;
  /** The list is about to be left. */
  leaving(): void;
}

const refused = '改签失败，请联系客服人员';

/**
 * Opens the flights of another day for an issued ticket. Rejects with the text for the user; a booking
 * in progress is given up only once the server has agreed to the change.
 */
export async function startFlightChange(
  { orderId: OrderId, ticketId: TicketId }: ExchangeFlightEvent,
  ExchangeDate: string,
  { orders, flights, staff, search, query, listPath, leaving }: FlightChangeOptions,
): Promise<void> {
  const isHere = stillHere();
  const change = await orders.getExchangeFlightTrip({ OrderId, TicketId, ExchangeDate });
  if (!isHere()) return; // whatever he books by now is not to be ended
  const { order, trip, fromCity, toCity } = change ?? {};
  const ticket = order?.OrderFlightTickets?.find(({ Id }) => Id === TicketId);
  if (!trip || !ticket) throw refused;

  const booking = flights.getBookInfos();
  const giveBack = () => flights.setBookInfosSource([...booking]);
  flights.removeAllBookInfos();
  const self = await ownEntry(flights, staff).catch((refusal: unknown) => {
    giveBack();
    throw refusal;
  });
  if (!isHere()) return giveBack();
  const named = travellerOf(holderOf(order!, ticket), change);
  const { passenger } = self ?? named;
  // He flies on the document of the ticket, whichever he would choose today.
  const { credential } = named.credential.Number ? named : (self ?? named);
  const exchangeInfo: FlightExchangeInfo = { order, ticket, trip };

  flights.setSearchFlightModelSource({
    ...flights.getSearchFlightModel(),
    FromCode: trip.FromAirport,
    ToCode: trip.ToAirport,
    FromAsAirport: false,
    ToAsAirport: false,
    fromCity,
    toCity,
    isExchange: true,
    isRoundTrip: false,
    Date: ExchangeDate,
    ...search,
  });
  flights.setBookInfosSource([
    newBookInfo({ passenger, credential, isFilterPolicy: false, exchangeInfo }),
  ]);
  leaving();
  await CoreHelper.open(listPath ?? 'tmc-flight-list', {
    doRefresh: true,
    ticketId: TicketId,
    ...query,
  });
}

/** The entry of who books only for himself; nobody else may take his place. */
async function ownEntry(
  flights: FlightChangeOptions['flights'],
  staff: FlightChangeOptions['staff'],
): Promise<PassengerBookInfo | undefined> {
  await flights.initSelfBookTypeBookInfos();
  const [self] = flights.getBookInfos();
  if (!self && (await staff.isSelfBookType())) throw refused;
  return self;
}

type Holder = OrderPassengerEntity & { Account?: AccountEntity };

/** The ticket may name only the `Id` of its traveller. */
const holderOf = ({ OrderPassengers = [] }: OrderEntity, { Passenger }: OrderTicket): Holder => ({
  ...OrderPassengers.find(({ Id }) => Id && Id === Passenger?.Id),
  ...Passenger,
});

/** The ticket's traveller, on the document that he flies on. */
function travellerOf(
  { Account, ...traveller }: Holder,
  { credentails = [], TravelFormId }: ExchangeTrip,
): Pick<PassengerBookInfo, 'passenger' | 'credential'> {
  const { Name, Mobile, Email, CredentialsNumber: Number } = traveller;
  const document = credentails.find(({ CredentialsNumber }) => CredentialsNumber === Number);
  const passenger: StaffEntity = {
    AccountId: Account?.Id,
    Account,
    Name,
    Mobile,
    Email,
    isNotWhiteList: true,
    travelFormId: TravelFormId,
  };
  const credential: CredentialsEntity = {
    Number,
    HideNumber: document?.HideCredentialsNumber || traveller.HideCredentialsNumber,
    Type: traveller.CredentialsType,
    TypeName: traveller.CredentialsTypeName,
    Name,
  };
  return { passenger, credential };
}
