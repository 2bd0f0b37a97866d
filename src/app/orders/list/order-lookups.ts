import type {
  OrderEntity,
  OrderFlightTicketEntity,
  OrderFlightTripEntity,
  OrderPassengerEntity,
} from '~/core/records/orders';

/** The channels through which customers book for themselves. */
const selfBookChannals = 'Android  客户H5  IOS 客户PC';

export const isSelfBook = (channel: string): boolean => selfBookChannals.includes(channel);

/** The traveller's newest flight ticket: one that took the place of another comes later. */
export const getPassengerTicketStatus = (
  { OrderFlightTickets = [] }: OrderEntity,
  { Id }: OrderPassengerEntity,
): OrderFlightTicketEntity | null =>
  OrderFlightTickets.filter(({ Passenger }) => Passenger?.Id === Id).at(-1) ?? null;

export const getPassengerTrips = ({
  OrderFlightTrips = [],
}: OrderFlightTicketEntity): OrderFlightTripEntity[] =>
  OrderFlightTrips.filter(({ OrderFlightTicket }) => OrderFlightTicket?.Id);
