import { readVariables } from '~/core/helper/variables';
import type { OrderPart } from '~/core/records/orders';

/** The `Id` of the ticket that a change has replaced by this one. */
export const originalTicketId = ({ Variables }: OrderPart): string =>
  String(readVariables(Variables)['OriginalTicketId'] ?? '');

/** The tickets that this one replaced, the nearest first. Tickets that name each other end the chain. */
export function replacedTickets<T extends OrderPart>(ticket: T, tickets: readonly T[]): T[] {
  const chain = [ticket];
  for (;;) {
    const id = originalTicketId(chain.at(-1)!);
    const original = id && tickets.find(({ Id }) => String(Id) === id);
    if (!original || chain.includes(original)) return chain.slice(1);
    chain.push(original);
  }
}

/** The newest ticket first; of two with one number, the one that replaced another comes last. */
export const newestFirst = <T extends OrderPart>(tickets: readonly T[]): T[] =>
  [...tickets].sort(
    (one, other) =>
      Number(other.Id) - Number(one.Id) ||
      Number(!!originalTicketId(one)) - Number(!!originalTicketId(other)),
  );
