import { signal } from '@angular/core';
import { reasonOf } from '~/core/helper/dialogs';

/** How a list is searched for. */
export interface Searching<S, T> {
  readonly load: (search: S) => Promise<readonly T[]>;
  /** Whether two searches ask for the same; the same record unless told otherwise. */
  readonly isSame?: (one: S, other: S) => boolean;
}

/**
 * A list that comes whole for a search, such as the trains of a day. The newest search counts: replies
 * to earlier ones reach nobody, and the same one is asked for once at a time.
 */
export class SearchedList<S, T> {
  readonly items = signal<readonly T[]>([]);
  readonly isLoading = signal(false);
  /** Why the last search has no result: an empty list without it is an empty answer. */
  readonly failure = signal('');
  /** What the list shows or waits for. */
  readonly asked = signal<{ readonly search: S } | undefined>(undefined);

  constructor(private readonly searching: Searching<S, T>) {}

  /** Empties the list and searches; false when another search or `clear` came in between. */
  async load(search: S): Promise<boolean> {
    if (this.isLoading() && this.isOf(search)) return false;
    const asked = { search };
    const isLate = () => this.asked() !== asked;
    this.asked.set(asked);
    this.items.set([]);
    this.failure.set('');
    this.isLoading.set(true);
    try {
      const items = (await this.searching.load(search)) ?? [];
      if (!isLate()) this.items.set(items);
    } catch (failure) {
      if (!isLate()) this.failure.set(reasonOf(failure));
    }
    if (isLate()) return false;
    this.isLoading.set(false);
    return true;
  }

  /** Searches once more for the same. */
  async retry(): Promise<void> {
    const asked = this.asked();
    if (asked) await this.load(asked.search);
  }

  /** Searches once more for the same; what the list shows stays until there is an answer. */
  async renew(): Promise<void> {
    const asked = this.asked();
    if (!asked || this.isLoading()) return;
    const items = await this.searching.load(asked.search).catch(() => null);
    if (items && this.asked() === asked) this.items.set(items);
  }

  /** Whether the list shows what is searched for, or waits for it. */
  isOf(search: S): boolean {
    const asked = this.asked();
    const { isSame = Object.is } = this.searching;
    return !!asked && isSame(asked.search, search);
  }

  /** Empties the list; a reply still on its way is dropped. */
  clear(): void {
    this.asked.set(undefined);
    this.items.set([]);
    this.failure.set('');
    this.isLoading.set(false);
  }
}
