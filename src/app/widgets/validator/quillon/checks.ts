import type { ValidateCheck } from '../rules';

/** What a control holds: its text, or one entry for each chosen file. */
export type ControlValue = string | number | readonly (string | number)[];

/** Whether the value passes the check; of a list every item has to. */
export function passes(check: ValidateCheck, value: ControlValue): boolean {
  if (typeof value !== 'object') return passesOne(check, value);
  return value.length ? value.every((item) => passesOne(check, item)) : passesOne(check, '');
}

const passesOne = ({ Pattern, Options, IsRange }: ValidateCheck, value: string | number) =>
  IsRange ? isInRange(Pattern, value) : matches(Pattern, Options, value);

/** A pattern that browsers cannot read checks nothing: the server checks again. */
function matches(pattern: string, options: string | undefined, value: string | number): boolean {
  try {
    return new RegExp(pattern, options ?? '').test(String(value));
  } catch (error) {
    console.warn(error);
    return true;
  }
}

/** "1-99", both bounds included, or the lower one alone. Texts may hold separators and units. */
function isInRange(pattern: string, value: string | number): boolean {
  const amount = typeof value === 'number' ? value : parseFloat(value.replace(/[^\d|^.-]/g, ''));
  const [lowest, highest] = pattern.split('-');
  return amount >= parseFloat(lowest!) && (!highest || amount <= parseFloat(highest));
}
