import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { splitName } from '~/core/member/traveller-rules';
import { changeWish } from '~/core/orders/ticket-changes';
import { PassengerType } from '~/core/records/enums';
import type { OrderEntity, OrderPassengerEntity, OrderTicket } from '~/core/records/orders';
import type { TicketChange } from './individual-product';

/** An issued ticket with its order. Only its own passenger travels; an older one may not name him. */
export function ticketChange({
  order = {} as OrderEntity,
  ticket,
}: {
  readonly order?: OrderEntity;
  readonly ticket?: OrderTicket;
}): TicketChange {
  const { OrderPassengers = [], OrderLinkmans: [linkman] = [] } = order;
  const own = ticket?.Passenger;
  const known = OrderPassengers.filter(({ Id }) => Id === own?.Id);
  const passengers = known.length ? known : own ? [own] : OrderPassengers;
  const { Name = '', Mobile = '', Email = '' } = linkman ?? {};
  return {
    travellers: passengers.map(travellerOf),
    ...(linkman && { contact: { Name, Mobile, Email } }),
    wish: ticket?.Id && changeWish({ ticket, order }),
  };
}

/** Whom an order names, as one who travels again. */
const travellerOf = (passenger: OrderPassengerEntity): FrequentPassengerEntity => ({
  PassengerType: PassengerType.Adult,
  ...(passenger as FrequentPassengerEntity),
  ...splitName(passenger.Name ?? ''),
  Number: passenger.CredentialsNumber,
});
