import { decode, queryOf, queryPairs } from './address';

/**
 * The query of the page's address, read once at start. Every reader shares it, and writers change it
 * in place: the start fills path, style and language, and codes that log in are removed once used.
 */
export const startParams: Record<string, string> = Object.create(null);

export function initlizeQueryParamers(address = location.href): void {
  for (const name of Object.keys(startParams)) delete startParams[name];
  for (const [name, value] of queryPairs(queryOf(address))) startParams[name] ??= decode(value);
}

export const getQueryParamers = (): Record<string, string> => startParams;

export function removeQueryParamers(name: string): void {
  delete startParams[name];
}

/** Whether a partner's app hands over its user. */
export const isPartnerLogin = (): boolean => !!startParams['dorv'] && !!startParams['mp'];

/** Whether a value is a record that one screen handed to the next: a reload finds it in the address. */
export function isHandedOn(value: string): boolean {
  try {
    return /^[[{]/.test(value) && !!JSON.parse(value);
  } catch {
    return false;
  }
}
