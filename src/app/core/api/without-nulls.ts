/** A field that a server sends as null counts as missing, so that defaults hold; changes the record. */
export function withoutNulls<T>(value: T): T {
  if (Array.isArray(value)) value.forEach(withoutNulls);
  else if (value && typeof value === 'object') {
    const record = value as Record<string, unknown>;
    for (const name of Object.keys(record)) {
      if (record[name] === null) delete record[name];
      else withoutNulls(record[name]);
    }
  }
  return value;
}
