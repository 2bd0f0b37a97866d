import { signal } from '@angular/core';

/** The matches of a search in memory, shown page by page. */
export class PagedRows<T> {
  private matches: readonly T[] = [];

  readonly rows = signal<readonly T[]>([]);
  readonly hasMore = signal(false);

  constructor(
    private readonly find: (keyword: string) => readonly T[],
    private readonly pageSize: number,
  ) {}

  /** Searches anew and shows the first page. */
  restart(keyword: string): void {
    this.matches = this.find(keyword);
    this.show(this.pageSize);
  }

  /** Adds the next page of the same search. */
  more(): void {
    this.show(this.rows().length + this.pageSize);
  }

  private show(count: number): void {
    this.rows.set(this.matches.slice(0, count));
    this.hasMore.set(this.matches.length > count);
  }
}
