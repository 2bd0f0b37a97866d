import { SmallKeys } from '~/core/catalogue/storage-keys';
import { smallStore } from './small-store';

/** The current login ticket; it outlives the run. */
export const getTicket = (): string => smallStore.get(SmallKeys.ticket, '');

export function setTicket(ticket: string): void {
  smallStore.set(SmallKeys.ticket, ticket || null);
}
