import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { changedTicket } from './ticket-changes';

/** Enough to know a text again that names travellers. */
export const digestOf = (text: string): string => bytesToHex(sha256(utf8ToBytes(text)));

/**
 * A wish as it is kept, also after a logout. That of a change names nobody, and is looked for by its
 * ticket.
 */
const keptForm = (wish: string): string => (changedTicket([wish]) ? wish : digestOf(wish));

const kept = (): string[] => CoreHelper.getStorage<string[]>(SmallKeys.unansweredOrders, []);

/** Those of the wishes that have been sent without anybody knowing what became of them. */
export const unansweredOf = (wishes: readonly string[]): string[] =>
  wishes.filter((wish) => kept().includes(keptForm(wish)));

/** A change of the ticket has been sent without anybody knowing what became of it. */
export const isChangeUnanswered = (ticketId: string): boolean =>
  kept().some((wish) => changedTicket([wish])?.ticketId === ticketId);

/** Of these wishes only the open ones stay. Others may have been sent meanwhile, also in another tab. */
export function keepUnanswered(wishes: readonly string[], open: readonly string[]): void {
  const own = wishes.map(keptForm);
  const all = [...kept().filter((wish) => !own.includes(wish)), ...open.map(keptForm)];
  CoreHelper.setStorage(SmallKeys.unansweredOrders, all.length ? all : null);
}
