/**
 * What arrives on the other side of a phone's bridge: records of what JSON knows, or nothing. A phone
 * loses all else in silence, and the call may never settle; here it fails for everybody to see.
 */
export function carried(what: string, value: unknown): unknown {
  if (value === undefined) return undefined;
  if (!isPlain(value) || typeof value !== 'object' || value === null || Array.isArray(value)) {
    throw bridgeFault(`${what}: only records go over the bridge`);
  }
  return JSON.parse(JSON.stringify(value));
}

/** A mistake of the app, also where it catches what its calls reject with. */
export function bridgeFault(message: string): Error {
  const fault = new Error(message);
  reportError(fault);
  return fault;
}

function isPlain(value: unknown): boolean {
  if (value === null || value === undefined) return true;
  if (typeof value === 'number') return Number.isFinite(value);
  if (typeof value === 'string' || typeof value === 'boolean') return true;
  const isRecord = Object.getPrototypeOf(value) === Object.prototype;
  return (isRecord || Array.isArray(value)) && Object.values(value).every(isPlain);
}
