/** How the numbers that passed an SMS check are kept, and for how long they count. */
export interface MobileRecord<M> {
  /** What was stored, or an empty record for anything of another shape. */
  read(stored: unknown): M;
  with(held: M, mobile: string, now: number): M;
  has(held: M, mobile: string, now: number): boolean;
}

/** Companies: a list; a number is checked once. */
export const checkedOnce: MobileRecord<readonly string[]> = {
  read: (stored) =>
    Array.isArray(stored) ? stored.filter((mobile) => typeof mobile === 'string') : [],
  with: (held, mobile) =>
    held.some((one) => one.trim() === mobile.trim()) ? held : [...held, mobile.trim()],
  has: (held, mobile) => held.includes(mobile),
};

const twoDays = 172_800_000;

/** Individuals: the time of the latest check by number; it counts for two days. */
export const checkedLately: MobileRecord<Readonly<Record<string, number>>> = {
  read: (stored) => {
    const isMap = !!stored && typeof stored === 'object' && !Array.isArray(stored);
    return isMap && Object.keys(stored).every((mobile) => /\d{11}/.test(mobile))
      ? { ...stored }
      : {};
  },
  with: (held, mobile, now) => ({ ...held, [mobile]: now }),
  has: (held, mobile, now) => now - (held[mobile] ?? -Infinity) < twoDays,
};
