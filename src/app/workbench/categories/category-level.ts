import { FilteredList } from '~/core/load/filtered-list';
import type { BpmApiService } from '../bpm-api.service';
import type { CategoryEntity } from '../bpm-records';

export interface LevelFilter {
  /** Empty for the top. */
  readonly ParentId?: string;
  readonly Name?: string;
}

/** The product categories of one level, page by page. */
export const categoryLevel = (api: BpmApiService, filter: LevelFilter = {}, PageSize = 15) =>
  new FilteredList<CategoryEntity, LevelFilter>({
    filter,
    pageSize: PageSize,
    fetch: (level, PageIndex) => api.getCategories({ ...level, PageIndex, PageSize }),
  });

export type CategoryLevel = ReturnType<typeof categoryLevel>;
