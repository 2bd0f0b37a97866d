const kindOf = (value: unknown): string =>
  Array.isArray(value) ? 'list' : value === null ? 'nothing' : typeof value;

/**
 * What was kept, or what stands for none when that is of another kind: a list, a record, a text. An
 * earlier version may have kept something else, and nobody could get rid of it.
 */
export const ofKind = <T>(kept: unknown, none: T): T =>
  none === undefined || kindOf(kept) === kindOf(none) ? (kept as T) : none;
