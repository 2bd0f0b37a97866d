import type { PayTypeOption } from '~/booking/form/rules/pay-types';

/** What the choice of how to pay follows from. */
export interface PayCase {
  /** Beyond the policy at the guest's own cost. */
  readonly isFree: boolean;
  readonly isPaidThere: boolean;
  /** The way to pay that follows from the room: there is nothing to choose. */
  readonly settled?: PayTypeOption['value'];
  /** There is a fee that the company keeps from its staff. */
  readonly isFeeSecret: boolean;
  readonly offered: readonly PayTypeOption[];
}

export interface PayWords {
  readonly payHere: (label: string) => string;
  /** The room is paid at the hotel, and its fee with it, or in one of these ways. */
  readonly payThere: string;
  readonly payFee: (label: string) => string;
}

/** The ways to pay as the form offers them. */
export function payChoices(
  { isFree, isPaidThere, settled, isFeeSecret, offered }: PayCase,
  words: PayWords,
): readonly PayTypeOption[] {
  if (isFree) return offered;
  if (!isPaidThere) return offered.map((one) => ({ ...one, label: words.payHere(one.label) }));
  if (!settled) return offered.map((one) => ({ ...one, label: words.payFee(one.label) }));
  return isFeeSecret ? [] : [{ label: words.payThere, value: settled }];
}
