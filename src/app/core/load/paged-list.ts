import { signal } from '@angular/core';
import { reasonOf } from '~/core/helper/dialogs';

/** How one list is asked for and where it ends. */
export interface Paging<T> {
  /** Asks for one page; `held` are the rows so far, for lists that page by their last row. */
  readonly fetch: (page: number, held: readonly T[]) => Promise<readonly T[]>;
  /** A page with fewer rows is the last. */
  readonly pageSize: number;
  readonly firstPage?: number;
  /** Pages follow the last row held, not a number: rows that come and go move nothing. */
  readonly isByRow?: boolean;
  /** Tells a row from the others, by default its `Id`. */
  readonly idOf?: (row: T) => unknown;
  /** What a failed page says; by default the failure's own text. */
  readonly failure?: (failure: unknown) => string;
}

/**
 * A list that grows page by page: one live request, replies to an earlier `restart` dropped. A failed
 * page leaves the rows shown, gives its message and ends the list until `retry` or the next restart.
 * Rows that have moved down to a later page meanwhile are not shown twice; a page that brings nothing
 * new is the last.
 */
export class PagedList<T> {
  readonly items = signal<readonly T[]>([]);
  readonly loading = signal(false);
  readonly hasMore = signal(false);
  readonly message = signal('');

  private page = 0;
  private round = 0;
  private isAnew = false;
  private total?: number;

  constructor(private readonly paging: Paging<T>) {}

  /** Empties the list and loads its first page. */
  async restart(): Promise<void> {
    this.clear();
    await this.load();
  }

  /** Loads as many pages anew as are held; the rows stay until all have come. */
  async reload(pages = Math.ceil(this.items().length / this.paging.pageSize)): Promise<void> {
    this.begin();
    await this.load(true, pages);
  }

  /** Asks once more for what failed. */
  async retry(): Promise<void> {
    if (this.loading() || !this.message()) return;
    this.message.set('');
    await (this.isAnew ? this.reload() : this.load());
  }

  /** Takes out rows that the server no longer has; those that move up in their place are asked for. */
  async remove(isGone: (row: T) => boolean): Promise<void> {
    const { pageSize, isByRow, firstPage = 0 } = this.paging;
    const kept = this.items().filter((row) => !isGone(row));
    this.items.set(kept);
    // What is on its way may have been read before the rows went.
    if (this.loading() && this.isAnew) return this.reload();
    const nextPage = firstPage + Math.floor(kept.length / pageSize);
    if (!isByRow) this.page = Math.min(this.page, nextPage);
    if (!this.loading() && !this.hasMore()) return;
    this.round++;
    await this.load();
  }

  /** Tells how many rows the server has: another number means that rows have moved between pages. */
  async setTotal(total: number): Promise<void> {
    const reload = total !== (this.total ?? total) && this.reload();
    this.total = total;
    await reload;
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
    this.total = undefined;
    this.message.set('');
  }

  private async load(isAnew = false, pages = 1): Promise<void> {
    const { round, paging } = this;
    const rows = isAnew ? signal<readonly T[]>([]) : this.items;
    this.isAnew = isAnew;
    this.loading.set(true);
    try {
      let isLast: boolean;
      do {
        const reply = (await paging.fetch(this.page, rows())) ?? [];
        if (round !== this.round) return;
        this.page++;
        const fresh = this.newOf(reply, rows());
        rows.update((held) => [...held, ...fresh]);
        isLast = reply.length < paging.pageSize || !fresh.length;
      } while (!isLast && --pages > 0);
      this.items.set(rows());
      this.hasMore.set(!isLast);
    } catch (failure) {
      if (round !== this.round) return;
      this.message.set(paging.failure?.(failure) || reasonOf(failure)); // it is no empty list
      this.hasMore.set(false);
    } finally {
      if (round === this.round) this.loading.set(false);
    }
  }

  private newOf(page: readonly T[], held: readonly T[]): readonly T[] {
    const { isByRow, idOf = (row: T) => (row as { Id?: unknown } | null)?.Id } = this.paging;
    if (isByRow) return page;
    const known = new Set(held.map(idOf));
    return page.filter((row) => {
      const id = idOf(row);
      if (!id || id === '0') return true; // those tell nothing apart
      const isNew = !known.has(id);
      known.add(id);
      return isNew;
    });
  }
}
