import type { Amount } from '~/core/helper/money';
import type { OrderFlightTripEntity } from '~/core/records/orders';

/** A period in a hotel. */
export interface Stay {
  readonly title: string;
  /** YYYY-MM-DD */
  readonly from: string;
  readonly to: string;
  readonly nights: number;
}

/** What one row of a detail says. Whatever has nothing to say has no row. */
export interface FactValue {
  /** Names of people, which no page translation touches; the text follows them. */
  readonly people?: string;
  readonly text?: Amount | null;
  /** Money: "￥" before it, in its colour. */
  readonly isPrice?: boolean;
  /** Stands behind the text, in red. */
  readonly note?: string;
  /** The words that tell what a tap opens. */
  readonly link?: string;
  /** The text can be tapped. */
  readonly open?: () => void;
  readonly button?: { readonly text: string; readonly act: () => void };
  /** A long text of the server, clipped until it is tapped. */
  readonly html?: string;
  readonly stay?: Stay;
  /** The traveller enters with his identity card. */
  readonly isByIdCard?: boolean;
  /** The name of the whole. */
  readonly isStrong?: boolean;
  /** Second-rank text. */
  readonly isQuiet?: boolean;
  /** The server is still at work on it. */
  readonly isPending?: boolean;
}

export interface Fact extends FactValue {
  /** Without one the value takes the whole row. */
  readonly label: string;
}

/** A card of a detail. */
export interface Section {
  readonly title?: string;
  /** What can be done with what the card shows. */
  readonly actions?: readonly { readonly text: string; readonly act: () => void }[];
  /** The flights of a ticket stand first. */
  readonly flights?: readonly OrderFlightTripEntity[];
  /** They are told as one journey with a change, not each by itself. */
  readonly isConnection?: boolean;
  /** Each a list of its own, such as one contact of several. */
  readonly groups: readonly (readonly Fact[])[];
}

type Given = Amount | FactValue | null | undefined;

/** Rows in the order of their words. */
export function factsOf<K extends string>(
  words: Readonly<Record<K, string>>,
  values: Readonly<Partial<Record<NoInfer<K>, Given>>>,
): Fact[] {
  return (Object.keys(words) as K[]).flatMap((key) => {
    const given = values[key];
    const value: FactValue = given && typeof given === 'object' ? given : { text: given };
    return isSaid(value) ? [{ ...value, label: words[key] }] : [];
  });
}

export const section = (title: string, ...groups: readonly (readonly Fact[])[]): Section => ({
  title,
  groups,
});

const isSaid = ({ people, text, note, html, stay, button, isPending }: FactValue): boolean =>
  (!!text && text !== '-') ||
  text === 0 ||
  !!(people || note || html || stay || button || isPending);

/** Both parts, or the one that is there. */
export const joined = (one = '', separator = '-', other = ''): string =>
  [one, other].filter(Boolean).join(separator);

/** A remark in brackets, or nothing. */
export const remark = (text?: string | null): string => (text ? `(${text})` : '');
