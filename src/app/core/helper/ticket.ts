import { SmallKeys } from '~/core/catalogue/storage-keys';
import { smallStore } from './small-store';

/** A link's, until the server knows its user; empty while a partner's link logs in its own. */
let tried: string | undefined;

/** The current login ticket; it outlives the run. */
export const getTicket = (): string => tried ?? smallStore.get(SmallKeys.ticket, '');

export function setTicket(ticket: string): void {
  tried = undefined;
  smallStore.set(SmallKeys.ticket, ticket || null);
}

/** Takes a link's ticket. It may be long dead: who is logged in, here and on other tabs, stays so until then. */
export function tryTicket(ticket: string): void {
  const isOther = !!getTicket() && getTicket() !== ticket;
  if (isOther) tried = ticket;
  else setTicket(ticket);
}

/** Returns to who was logged in before; false when there was nobody. */
export function refuseTicket(ticket: string): boolean {
  const isTried = !!ticket && tried === ticket;
  if (isTried) tried = undefined;
  return isTried;
}
