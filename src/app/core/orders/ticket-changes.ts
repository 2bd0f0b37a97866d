import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import type { OrderPart } from '~/core/records/orders';

/** An issued ticket with its order, and the order that changes it. */
export interface TicketChange {
  readonly ticketId: string;
  readonly ticketOrderId: string;
  readonly orderId: string;
}

/** The wish for the change of a ticket, to whatever it is changed: there is no second one. */
export const changeWish = ({ ticket, order }: { ticket?: OrderPart; order?: OrderPart }): string =>
  ['change', ticket?.Id, order?.Id].join('|');

/** The ticket whose change is wished for, if any. */
export function changedTicket(
  wishes: readonly string[],
): Omit<TicketChange, 'orderId'> | undefined {
  const wish = wishes.map((one) => one.split('|')).find(([kind]) => kind === 'change');
  return wish && { ticketId: wish[1] ?? '', ticketOrderId: wish[2] ?? '' };
}

/** The changes that have been made, also in other tabs. */
export const ticketChanges = (): readonly TicketChange[] =>
  CoreHelper.getStorage<TicketChange[]>(SmallKeys.changedTickets, []);

export const isChanged = (ticketId: string): boolean =>
  ticketChanges().some((one) => one.ticketId === ticketId);

export const keepChange = (change: TicketChange): void =>
  CoreHelper.setStorage(SmallKeys.changedTickets, [...ticketChanges(), change]);

/** The ticket may be changed once more. */
export const forgetChange = (ticketId: string): void =>
  CoreHelper.setStorage(
    SmallKeys.changedTickets,
    ticketChanges().filter((one) => one.ticketId !== ticketId),
  );
