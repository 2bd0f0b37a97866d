/** A policy names its traveller by `PassengerKey`. */
const isId = (name: string) => /(Id|PassengerKey)$/.test(name);
const isFlag = (name: string) => /(^|[a-z])(Is|Has|Can|Allow|Mandatory)[A-Z]/.test(name);

const flags = new Map([
  ['true', true],
  ['True', true],
  ['false', false],
  ['False', false],
]);

/**
 * One form for what a server sends in several; changes the record. Null counts as missing, so that
 * defaults hold; flags sent as text are flags, or "false" would hold; ids are text, as others name
 * them by text.
 */
export function tidy<T>(value: T, areIds = false): T {
  if (!value || typeof value !== 'object') return value;
  const isList = Array.isArray(value);
  const record = value as Record<string, unknown>;
  for (const [name, field] of Object.entries(record)) {
    if (field === null) {
      if (!isList) delete record[name];
    } else if (typeof field === 'object') tidy(field, name.endsWith('Ids'));
    else if (typeof field === 'number') {
      if (field && (areIds || isId(name))) record[name] = `${field}`;
    } else if (typeof field === 'string' && isFlag(name)) record[name] = flags.get(field) ?? field;
  }
  return value;
}
