import { Signal, signal, WritableSignal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { PagedList, Paging } from './paged-list';

/** How a filtered list is asked for. */
export interface Filtering<T, F extends object> extends Omit<Paging<T>, 'fetch' | 'pageSize'> {
  readonly fetch: (filter: F, page: number, held: readonly T[]) => Promise<readonly T[]>;
  /** For lists that come in pages. */
  readonly pageSize?: number;
  /** The filter at first. */
  readonly filter: F;
  /** What pulling the list down puts back; by default nothing. */
  readonly pulled?: Partial<F>;
}

/** A paged list that follows a filter: the latest one counts. */
export class FilteredList<T, F extends object> extends PagedList<T> {
  private readonly applied: WritableSignal<F>;

  /** What the list shows, also while it loads. */
  get filter(): Signal<F> {
    return this.applied;
  }

  constructor(private readonly filtering: Filtering<T, F>) {
    super({
      ...filtering,
      pageSize: filtering.pageSize ?? Infinity,
      fetch: (page, held) => filtering.fetch(this.filter(), page, held),
    });
    this.applied = signal(filtering.filter);
  }

  /** Changes the filter and loads the list anew. */
  set(change: Partial<F>): Promise<void> {
    this.applied.update((filter) => ({ ...filter, ...change }));
    return this.restart();
  }

  reset(): Promise<void> {
    return this.set(this.filtering.filter);
  }

  /** For `ionRefresh`. */
  async refresh(event: RefresherCustomEvent): Promise<void> {
    const { pulled } = this.filtering;
    await (pulled ? this.set(pulled) : this.reload(1));
    await event.target.complete();
  }
}

export interface Keyword {
  readonly keyword: string;
}

/** A list that follows a search box. */
export const keywordList = <T>(
  fetch: (keyword: string, page: number) => Promise<readonly T[]>,
  pageSize?: number,
): FilteredList<T, Keyword> =>
  new FilteredList<T, Keyword>({
    filter: { keyword: '' },
    pulled: { keyword: '' },
    pageSize,
    fetch: ({ keyword }, page) => fetch(keyword, page),
  });
