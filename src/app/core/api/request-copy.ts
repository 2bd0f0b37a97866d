/** What the client hangs on the server's records; some of it leads round in circles. */
const links = new Set([
  'totalSegments',
  'flightListResult',
  'detailResult',
  'detailResultForVerify',
  'transferSegments',
  'flightAndTaxFeesInfos',
  'flightResult',
]);

/** The record as the server may have it back, as JSON text. */
export const requestText = (record: unknown): string =>
  JSON.stringify(record, (key, value: unknown) => (links.has(key) ? null : value));

/** The same as a copy of its own. */
export const requestCopy = <T>(record: T): T => JSON.parse(requestText(record)) as T;

/** The values that there are, each once, as one text. */
export const distinct = (values: readonly (string | undefined)[]): string =>
  [...new Set(values.filter((value) => value?.trim()))].join();

/** A read-only copy of a reply: the proof of what was shown. */
export function proofOf<T>(reply: T): T {
  return frozen(
    JSON.parse(
      JSON.stringify(reply, (key, value: unknown) => (links.has(key) ? undefined : value)),
    ) as T,
  );
}

function frozen<T>(value: T): T {
  if (value && typeof value === 'object') Object.values(Object.freeze(value)).forEach(frozen);
  return value;
}
