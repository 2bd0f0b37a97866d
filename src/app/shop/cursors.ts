/**
 * Where the pages of a list ended, by their last row: a late reply to an earlier list moves no cursor of
 * the one that is shown.
 */
export class Cursors<T extends object, C> {
  private readonly ends = new WeakMap<T, C>();

  constructor(private readonly start: C) {}

  /** What the page after these rows is asked with. */
  after(held: readonly T[]): C {
    const last = held.at(-1);
    return (last && this.ends.get(last)) ?? this.start;
  }

  /** Remembers the cursor that came with the rows. */
  ended(rows: readonly T[], cursor: C): readonly T[] {
    const last = rows.at(-1);
    if (last) this.ends.set(last, cursor);
    return rows;
  }
}
