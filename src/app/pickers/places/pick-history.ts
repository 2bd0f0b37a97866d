import { CoreHelper } from '~/core/helper/core-helper';

/**
 * What a place that is chosen again does to the history: it stays where it is, moves to the front, does
 * so only in a full list, or stands there twice.
 */
export type OnRepeat = 'stay' | 'front' | 'frontWhenFull' | 'twice';

/** The places chosen last, newest first. They outlive the run. */
export class PickHistory<T extends object> {
  constructor(
    private readonly key: string,
    private readonly max: number,
    private readonly id: keyof T,
    private readonly onRepeat: OnRepeat,
  ) {}

  /** Read anew each time: several pickers share a list. */
  read(): readonly T[] {
    return CoreHelper.getStorage<readonly T[]>(this.key, []);
  }

  add(entry: T): void {
    const kept = this.read();
    const known = this.onRepeat !== 'twice' && kept.some((each) => this.isSame(each, entry));
    const isFull = kept.length >= this.max;
    if (known && (this.onRepeat === 'stay' || (this.onRepeat === 'frontWhenFull' && !isFull)))
      return;
    const others = known ? kept.filter((each) => !this.isSame(each, entry)) : kept;
    try {
      CoreHelper.setStorage(this.key, [entry, ...others].slice(0, this.max));
    } catch (error) {
      console.error(error); // a full store does not undo the choice
    }
  }

  clear(): void {
    CoreHelper.setStorage(this.key, null);
  }

  private isSame(one: T, other: T): boolean {
    return one[this.id] === other[this.id];
  }
}
