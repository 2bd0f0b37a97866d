import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PayOptions } from './pay-records';

/** What is paid for: an order or a part of it; the shop pays several at once. */
export type Paid = Pick<PayOptions, 'createMethod' | 'orderId' | 'key' | 'data'>;

/** Tells apart what is paid for, whatever the channel. */
export const subjectOf = ({ createMethod, orderId, key, data }: Paid): string =>
  JSON.stringify([createMethod, orderId ?? data?.['OrderIds'], key]);

/** A payment that nobody knows the end of. A pay page names no trade: what had been paid before it tells. */
export interface Doubt {
  readonly OutTradeNo?: string;
  readonly paidBefore?: number;
  /** Since when. */
  readonly at?: number;
}

const patience = 600_000;

/** By now the server would have heard of the payment, if there were one. */
export const isOutdated = ({ at = 0 }: Doubt): boolean => Date.now() - at > patience;

/** By what was to be paid; also when the app is started anew. */
const doubted = (): Readonly<Record<string, Doubt>> =>
  CoreHelper.getStorage(SmallKeys.unconfirmedPayments, {});

export const doubtOf = (subject: string): Doubt | undefined => doubted()[subject];

/** Those of the same orders. Who names no part of an order means all of it. */
export function doubtsAbout(paid: Paid): [subject: string, doubt: Doubt][] {
  const read = (subject: string) => {
    const [method, ids, key] = JSON.parse(subject) as (string | null)[];
    return { method, ids: String(ids).split(','), key };
  };
  const wanted = read(subjectOf(paid));
  return Object.entries(doubted()).filter(([subject]) => {
    const { method, ids, key } = read(subject);
    const isSamePart = !key || !wanted.key || key === wanted.key;
    return method === wanted.method && isSamePart && ids.some((id) => wanted.ids.includes(id));
  });
}

/** The orders are known to be paid. */
export function forgetDoubts(paid: Paid): void {
  for (const [subject] of doubtsAbout(paid)) remember(subject);
}

/** The payment stays in doubt; without one nothing does. Of many, the last ones matter. */
export function remember(subject: string, doubt?: Doubt): void {
  const others = Object.entries(doubted()).filter(([other]) => other !== subject);
  const all = doubt ? [...others, [subject, { at: Date.now(), ...doubt }]] : others;
  CoreHelper.setStorage(SmallKeys.unconfirmedPayments, Object.fromEntries(all.slice(-50)));
}
