import { computed, type Signal } from '@angular/core';
import { readVariables } from '~/core/helper/variables';
import { insuranceAmount } from '~/core/orders/order-rules';
import { IdNumberHelper } from '~/core/records/id-number';
import { OrderTravelPayType } from '~/core/records/order-enums';
import type {
  OrderEntity,
  OrderFlightTicketEntity,
  OrderInsuranceEntity,
  OrderPart,
  OrderPassengerEntity,
  OrderTicket,
} from '~/core/records/orders';
import { type JourneyCosts, journeyCosts } from './journey-costs';
import { newestFirst, replacedTickets } from './replaced-tickets';

/** The user himself pays the order. */
export const isPersonPay = ({ Variables }: OrderEntity): boolean =>
  Number(readVariables(Variables)['TravelPayType']) === OrderTravelPayType.Person;

/** What an order tells of each of its tickets. */
export class TicketFacts<T extends OrderTicket> {
  /** The tickets that each one replaced, the nearest first. */
  private readonly replaced = computed(
    () => new Map(this.tickets().map((one) => [one, replacedTickets(one, this.tickets())])),
  );
  /** Of tickets that name each other the newest stays. */
  private readonly originals = computed(() => {
    const originals = new Set<string | undefined>();
    for (const ticket of newestFirst(this.tickets()))
      if (!originals.has(ticket.Id))
        for (const { Id } of this.originalsOf(ticket)) originals.add(Id);
    return originals;
  });

  constructor(
    private readonly order: Signal<OrderEntity | undefined>,
    private readonly tickets: Signal<readonly T[]>,
  ) {}

  originalsOf(ticket: T): readonly T[] {
    return this.replaced().get(ticket) ?? [];
  }

  /** A change has replaced it. */
  isOriginal({ Id }: OrderPart): boolean {
    return this.originals().has(Id);
  }

  passengerOf({ Passenger }: OrderTicket): OrderPassengerEntity | undefined {
    const passenger = this.order()?.OrderPassengers?.find(({ Id }) => Id === Passenger?.Id);
    if (!passenger) return undefined;
    const { HideCredentialsNumber, CredentialsNumber } = passenger;
    return {
      ...passenger,
      HideCredentialsNumber:
        HideCredentialsNumber || IdNumberHelper.getHideNumber(CredentialsNumber),
    };
  }

  /** For who hears the tickets' tabs: a number does not tell the flight there from that back. */
  wayOf(ticket: OrderTicket): string | undefined {
    const { OrderFlightTrips: trips = [] } = ticket as OrderFlightTicketEntity;
    return trips[0] && `${trips[0].FromCityName}—${trips.at(-1)!.ToCityName}`;
  }

  costsOf({ Key }: OrderPart): JourneyCosts {
    return journeyCosts(this.order() ?? {}, Key);
  }

  /** Whatever their state. */
  insurancesOf({ Key }: OrderPart): OrderInsuranceEntity[] {
    return this.order()?.OrderInsurances?.filter(({ TravelKey }) => TravelKey === Key) ?? [];
  }

  /** What the insurances of all trips cost together. */
  insuranceAmount(trips: readonly OrderPart[]): number {
    return insuranceAmount(this.order() ?? {}, [...trips]);
  }

  /** The numbers that the customer's own systems know the ticket's traveller by. */
  numbersOf(ticket: OrderTicket): string {
    const key = this.passengerOf(ticket)?.Key;
    return (this.order()?.OrderNumbers ?? [])
      .filter(({ Tag, Key, Number }) => Tag === 'TmcOutNumber' && Key === key && Number)
      .map(({ Name, Number }) => (Name ? `${Name}:${Number}` : Number))
      .join('\n');
  }
}
