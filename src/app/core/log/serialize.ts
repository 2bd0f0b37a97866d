const errorFields = ['name', 'message', 'stack', 'code'] as const;

/**
 * A value as the log can send it: without functions and empty fields, without circles, and with what
 * an error object keeps to itself.
 */
export function loggable(value: unknown, above: readonly unknown[] = []): unknown {
  if (typeof value === 'function') return `[Function: ${value.name || 'anonymous'}]`;
  if (typeof value !== 'object' || value === null) return value;
  if ('pipe' in value && typeof value.pipe === 'function') return '[object Stream]';
  if (above.includes(value)) return '[Circular]';
  if ('toJSON' in value && typeof value.toJSON === 'function') return value.toJSON();
  const path = [...above, value];
  if (Array.isArray(value)) return value.map((item) => loggable(item, path));
  const fields: Record<string, unknown> = {};
  for (const [name, field] of Object.entries(value)) {
    if (!field || typeof field === 'function') continue;
    fields[name] = loggable(field, path);
  }
  for (const name of errorFields) {
    const text = (value as Record<string, unknown>)[name];
    if (typeof text === 'string') fields[name] = text;
  }
  return fields;
}
