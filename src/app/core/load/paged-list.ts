import { signal } from '@angular/core';
import { reasonOf } from '~/core/helper/dialogs';

/** How one list is asked for and where it ends. */
export interface Paging<T> {
  /** Asks for one page; `held` are the rows so far, for lists that page by their last row. */
  readonly fetch: (page: number, held: readonly T[]) => Promise<readonly T[]>;
  /** A page with fewer rows is the last. */
  readonly pageSize: number;
  readonly firstPage?: number;
  /** Pages follow the last row held, not a number: removed rows move nothing. */
  readonly isByRow?: boolean;
  /** What a failed page says; by default the failure's own text. */
  readonly failure?: (failure: unknown) => string;
}

/**
 * A list that grows page by page: one live request, replies to an earlier `restart` dropped. A failed
 * page leaves the rows shown, gives its message and ends the list until `retry` or the next restart.
 */
export class PagedList<T> {
  readonly items = signal<readonly T[]>([]);
  readonly loading = signal(false);
  readonly hasMore = signal(false);
  readonly message = signal('');

  private page = 0;
  private round = 0;
  /** Rows removed since the last page came: as many have moved up from the next one. */
  private removed = 0;
  private isAnew = false;

  constructor(private readonly paging: Paging<T>) {}

  /** Empties the list and loads its first page. */
  async restart(): Promise<void> {
    this.clear();
    await this.load();
  }

  /** Loads the first page anew; the rows stay until it has come. */
  async reload(): Promise<void> {
    this.begin();
    await this.load(true);
  }

  /** Asks once more for what failed. */
  async retry(): Promise<void> {
    if (this.loading() || !this.message()) return;
    this.message.set('');
    await this.load(this.isAnew);
  }

  /** Takes out rows that the server no longer has; those that move up in their place are asked for. */
  async remove(isGone: (row: T) => boolean): Promise<void> {
    const kept = this.items().filter((row) => !isGone(row));
    if (!this.paging.isByRow) this.removed += this.items().length - kept.length;
    this.items.set(kept);
    await this.next();
  }

  /** Loads one more page; nothing while one is under way or after the last. */
  async next(): Promise<void> {
    if (!this.loading() && this.hasMore()) await this.load();
  }

  /** Empties the list; a reply still on its way is dropped. */
  clear(): void {
    this.begin();
    this.items.set([]);
    this.hasMore.set(false);
    this.loading.set(false);
  }

  private begin(): void {
    this.round++;
    this.page = this.paging.firstPage ?? 0;
    this.removed = 0;
    this.message.set('');
  }

  private async load(isAnew = false): Promise<void> {
    const { round, removed, paging } = this;
    const { pageSize } = paging;
    const pagesBack = Math.ceil(removed / pageSize);
    const page = this.page - pagesBack;
    this.isAnew = isAnew;
    this.loading.set(true);
    try {
      const reply = (await paging.fetch(page, isAnew ? [] : this.items())) ?? [];
      if (round !== this.round) return;
      const rows = pagesBack ? reply.slice(pagesBack * pageSize - removed) : reply;
      this.page = page + 1;
      this.removed -= removed;
      this.items.update((held) => (isAnew ? rows : [...held, ...rows]));
      this.hasMore.set(reply.length >= pageSize);
    } catch (failure) {
      if (round !== this.round) return;
      this.message.set(paging.failure?.(failure) || reasonOf(failure)); // it is no empty list
      this.hasMore.set(false);
    } finally {
      if (round === this.round) this.loading.set(false);
    }
  }
}
