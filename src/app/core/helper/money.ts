/** Amounts come as numbers or as text; a missing one counts as 0, anything else unreadable as NaN. */
export type Amount = number | string | null | undefined;

interface Decimal {
  readonly units: bigint;
  readonly places: number;
}

function decimal(amount: Amount): Decimal | undefined {
  const text = String(amount ?? '').trim();
  if (!text) return { units: 0n, places: 0 };
  const match = /^([+-]?)(\d*)(?:\.(\d*))?(?:e([+-]?\d+))?$/i.exec(text);
  if (!match || !(match[2] || match[3])) return undefined;
  const [, sign, whole = '', fraction = '', exponent = '0'] = match;
  const places = fraction.length - Number(exponent);
  const digits = BigInt(`${sign}${whole}${fraction}`);
  return places < 0
    ? { units: digits * 10n ** BigInt(-places), places: 0 }
    : { units: digits, places };
}

const toNumber = ({ units, places }: Decimal): number => Number(`${units}e-${places}`);

const scaled = (value: Decimal, places: number): bigint =>
  value.units * 10n ** BigInt(places - value.places);

/** Whether there is an amount at all: a missing one is no zero. */
export const isAmount = (amount: Amount): boolean =>
  !!String(amount ?? '').trim() && Number.isFinite(add(amount));

/**
 * An amount as users read it, to the cent: whole without decimals, any other with two. Servers that add
 * in binary send "482.90000000000003". What is no amount stays as it is.
 */
export function amountText(amount: Amount): string {
  if (!isAmount(amount)) return String(amount ?? '');
  const rounded = div(Math.round(multiply(amount, 100)), 100);
  const [whole = '', cents] = String(rounded).split('.');
  return cents ? `${whole}.${cents.padEnd(2, '0')}` : whole;
}

/** The exact decimal sum of any number of amounts. */
export function add(...amounts: Amount[]): number {
  const values = amounts.map(decimal);
  if (values.includes(undefined)) return NaN;
  const known = values as Decimal[];
  const places = Math.max(0, ...known.map((value) => value.places));
  return toNumber({ units: known.reduce((sum, one) => sum + scaled(one, places), 0n), places });
}

/** The exact decimal product of any number of amounts. */
export function multiply(...amounts: Amount[]): number {
  const values = amounts.map(decimal);
  if (values.includes(undefined)) return NaN;
  return toNumber(
    (values as Decimal[]).reduce(
      (product, one) => ({
        units: product.units * one.units,
        places: product.places + one.places,
      }),
      { units: 1n, places: 0 },
    ),
  );
}

/** The quotient of the decimal values, rounded once. */
export function div(dividend: Amount, divisor: Amount): number {
  const above = decimal(dividend);
  const below = decimal(divisor);
  if (!above || !below) return NaN;
  const places = Math.max(above.places, below.places);
  return Number(scaled(above, places)) / Number(scaled(below, places));
}
