/**
 * The server writes null for what it does not know, lists among it. In a reply that went through here
 * such a field is missing, as its type says.
 */
export function withoutNulls<T>(reply: T): T {
  if (!reply || typeof reply !== 'object') return reply;
  const fields = reply as Record<string, unknown>;
  for (const name of Object.keys(fields)) {
    if (fields[name] === null) fields[name] = undefined;
    else withoutNulls(fields[name]);
  }
  return reply;
}
