import { signal } from '@angular/core';
import { reasonOf } from '~/core/helper/dialogs';

/** How one list is asked for and where it ends. */
export interface Paging<T> {
  /** Asks for one page; `held` are the rows so far, for lists that page by their last row. */
  readonly fetch: (page: number, held: readonly T[]) => Promise<readonly T[]>;
  /** A page with fewer rows is the last. */
  readonly pageSize: number;
  readonly firstPage?: number;
  /** What a failed page says; by default the failure's own text. */
  readonly failure?: (failure: unknown) => string;
}

/**
 * A list that grows page by page: one live request, replies to an earlier `restart` dropped. A failed
 * page leaves the rows shown, gives its message and ends the list until the next restart.
 */
export class PagedList<T> {
  readonly items = signal<readonly T[]>([]);
  readonly loading = signal(false);
  readonly hasMore = signal(false);
  readonly message = signal('');

  private page = 0;
  private round = 0;

  constructor(private readonly paging: Paging<T>) {}

  /** Empties the list and loads its first page. */
  async restart(): Promise<void> {
    this.clear();
    await this.load();
  }

  /** Loads the first page anew; the rows stay until it has come. */
  async reload(): Promise<void> {
    this.round++;
    this.page = this.paging.firstPage ?? 0;
    this.message.set('');
    await this.load(true);
  }

  /** Loads one more page; nothing while one is under way or after the last. */
  async next(): Promise<void> {
    if (!this.loading() && this.hasMore()) await this.load();
  }

  /** Empties the list; a reply still on its way is dropped. */
  clear(): void {
    this.round++;
    this.page = this.paging.firstPage ?? 0;
    this.items.set([]);
    this.message.set('');
    this.hasMore.set(false);
    this.loading.set(false);
  }

  private async load(isAnew = false): Promise<void> {
    const round = this.round;
    this.loading.set(true);
    try {
      const rows = (await this.paging.fetch(this.page, isAnew ? [] : this.items())) ?? [];
      if (round !== this.round) return;
      this.page++;
      this.items.update((held) => (isAnew ? rows : [...held, ...rows]));
      this.hasMore.set(rows.length >= this.paging.pageSize);
    } catch (failure) {
      if (round !== this.round) return;
      this.message.set(this.paging.failure?.(failure) || reasonOf(failure)); // it is no empty list
      this.hasMore.set(false);
    } finally {
      if (round === this.round) this.loading.set(false);
    }
  }
}
