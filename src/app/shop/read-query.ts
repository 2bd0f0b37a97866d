import type { Params } from '@angular/router';

/** A value of a screen's query, whatever the letter case of its name: links arrive in lower case. */
export function readQuery(query: Params, name: string): string {
  const found = Object.keys(query).find(
    (key) => key.toLowerCase() === name.toLowerCase() && query[key],
  );
  return found ? String(query[found]) : '';
}
