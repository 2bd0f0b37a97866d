/*
 * Holds what the diary lists have in common: a paged, filtered list whose reading is left to the
 * subclass. The list hands its filter and a page index to the fetch, which turns them into a query
 * and passes it to the abstract load. Through load the subclass decides whose diaries are read,
 * and it also has to start the list, as no call here does so.
 */
import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BpmApiService } from '../bpm-api.service';
import { type DiaryEntity, type DiaryQuery, DiaryStatusType } from '../bpm-records';
import { DiaryRowComponent } from './diary-row.component';
import { DiaryStatusComponent } from './diary-status.component';

const PageSize = 20;

/** What both lists place. */
export const diaryListParts = [
  BackButtonComponent,
  DiaryRowComponent,
  DiaryStatusComponent,
  Ionic,
  LoadMoreComponent,
  RefresherComponent,
];

interface DiaryFilter {
  readonly keyword: string;
  /** 0 for all. */
  readonly status: DiaryStatusType | 0;
}

/** Pieces of work by keyword and status: the user's own, or those under his supervision. */
@Directive()
export abstract class DiaryListBase {
  protected readonly bpmApiService = inject(BpmApiService);

  /**
   * A template reaches the members of its component but not its imports, hence the field.
   */
  protected readonly DiaryStatusType = DiaryStatusType;
  protected readonly placeholders = Array.from({ length: 6 }, (_, row) => row);
  protected readonly diaries = new FilteredList<DiaryEntity, DiaryFilter>({
    filter: { keyword: '', status: 0 },
    pulled: { status: 0 },
    pageSize: PageSize,
    // Page 0 asks for the loading view, later pages do not. Status 0 goes out as null.
    fetch: ({ keyword: SearchText, status }, PageIndex) =>
      this.load({
        isShowLoading: !PageIndex,
        PageIndex,
        PageSize,
        SearchText,
        Status: status || null,
      }),
  });

  protected abstract load(query: DiaryQuery): Promise<DiaryEntity[]>;

  protected readonly say = (failure: unknown): unknown =>
    CoreHelper.alert(CoreHelper.reasonOf(failure));
}
