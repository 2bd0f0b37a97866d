import { signal } from '@angular/core';

/**
 * An order is on its way: "sent" until the server has answered, then "made" until what follows it is
 * settled. Nobody leaves its screen meanwhile: he would not learn of it, and could make a second one.
 */
export const orderUnderWay = signal<'sent' | 'made' | undefined>(undefined);

/** Counts the orders that came to nothing: what was on offer before them may be gone, or at another price. */
export const failedOrders = signal(0);
