import type { Params } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';

const keyOf = (query: Params, name: string): string | undefined =>
  Object.keys(query).find((key) => key.toLowerCase() === name.toLowerCase() && query[key]);

/** A value of a screen's query, whatever the letter case of its name: links arrive in lower case. */
export function readQuery(query: Params, name: string): string {
  const key = keyOf(query, name);
  return key ? String(query[key]) : '';
}

/**
 * The same for a screen that a pay page has led back to: that starts the app anew, with the screen's own
 * values beside its path. Each is given once.
 */
export function takeReturned(screen: string, name: string): string {
  const start = CoreHelper.getQueryParamers();
  const key = start['path'] === screen && keyOf(start, name);
  if (!key) return '';
  const value = start[key] ?? '';
  CoreHelper.removeQueryParamers(key);
  return value;
}
