import type { RefresherCustomEvent } from '@ionic/angular';
import { signal } from '@angular/core';
import { PagedList } from '~/core/load/paged-list';

export interface KeywordPaging<T> {
  readonly fetch: (keyword: string, page: number) => Promise<readonly T[]>;
  /** For lists that come in pages. */
  readonly pageSize?: number;
}

/** A list that follows a search box: the latest keyword counts. */
export class KeywordSearch<T> {
  readonly keyword = signal('');
  readonly list: PagedList<T>;

  constructor({ fetch, pageSize = Infinity }: KeywordPaging<T>) {
    this.list = new PagedList({ fetch: (page) => fetch(this.keyword(), page), pageSize });
  }

  find(keyword: string | null | undefined): Promise<void> {
    this.keyword.set(keyword ?? '');
    return this.list.restart();
  }

  /** Starts over without a keyword. */
  async refresh(event: RefresherCustomEvent): Promise<void> {
    await this.find('');
    await event.target.complete();
  }
}
