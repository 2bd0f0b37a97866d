/** Percent escapes read; a text with a stray "%" stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The query of an address and that of the route behind its "#", joined. */
export function queryOf(address: string): string {
  const [page = '', ...route] = address.split('#');
  return [page, route.join('#')]
    .map((part) => part.split('?').slice(1).join('?'))
    .filter((query) => query)
    .join('&');
}

/** Names and values as they stand; a "+" stays one, because tickets hold it. */
export const queryPairs = (query: string): [name: string, value: string][] =>
  query
    .split('&')
    .map((pair): [string, string] => {
      const end = pair.indexOf('=');
      return end < 0 ? [decode(pair), ''] : [decode(pair.slice(0, end)), pair.slice(end + 1)];
    })
    .filter(([name]) => name.trim());

/** The route path that an address names: behind its "#" when it has one, else its own path. */
export function getNormalizedPath(address: string): string {
  const hash = address.indexOf('#');
  const path =
    hash < 0 ? address.replace(/^[a-z][\w+.-]*:\/\/[^/?#]*/i, '') : address.slice(hash + 1);
  return decode(path)
    .split('?')[0]!
    .replace(/^\/+|\/+$/g, '');
}

const escapes = /%u([0-9a-f]{4})/gi;

function findText(name: string, query: string): string {
  const wanted = name.toLowerCase();
  const value = queryPairs(query).find(([found]) => found.toLowerCase() === wanted)?.[1] ?? '';
  const text = value.replace(escapes, (_, code: string) => String.fromCharCode(parseInt(code, 16)));
  return decode(text).trim();
}

/**
 * The value of a parameter, whatever the case of its name; "true" and "false" become booleans. Of a
 * text with "?" only what follows is searched.
 */
export function getFromQueryString(name: string, text = ''): string | boolean {
  const value = findText(name, text.slice(text.indexOf('?') + 1));
  const lower = value.toLowerCase();
  return lower === 'true' || lower === 'false' ? lower === 'true' : value;
}

/** The text value of a parameter in the query of an address. */
export const getValueFromQueryString = (name: string, address: string): string =>
  findText(name, queryOf(address));

/** The text value of a parameter of the page's own address. */
export const getQueryString = (name: string): string =>
  getValueFromQueryString(name, location.href);
