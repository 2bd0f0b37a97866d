import { signDigest } from './sign-digest';

export interface FormOptions {
  /** Ends with `Sign`, the signature. */
  readonly signed?: boolean;
  /** False leaves out the closing mark of a script's call. */
  readonly tail?: boolean;
  /** Fields that stay here. */
  readonly skip?: readonly string[];
}

interface Signed {
  readonly Data?: unknown;
  readonly Timestamp?: number;
  readonly Token?: string;
}

/** A record as the body of a form post, in the order of its fields; those without a value are left out. */
export function formBody(
  record: object,
  { signed = false, tail = true, skip = [] }: FormOptions = {},
): string {
  const fields = Object.entries(record)
    .filter(([name, value]) => value !== undefined && value !== null && !skip.includes(name))
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(fieldText(value))}`);
  if (signed) fields.push(`Sign=${getSign(record)}`);
  if (tail) fields.push('x-requested-with=XMLHttpRequest');
  return fields.join('&');
}

/** The signature over `Data`, `Timestamp` and `Token`; the backend computes the same. */
export const getSign = ({ Data, Timestamp, Token }: Signed): string =>
  signDigest(`${fieldText(Data ?? '')}${Timestamp}${Token}`);

const fieldText = (value: unknown): string =>
  typeof value === 'object' ? JSON.stringify(value) : String(value);
