/*
 * Searches orders by keyword and tags, and loads further pages from where the last reply ended
 * instead of by page number. A tap changes the chips first; their marks then become the tag of the
 * filter, and a new search begins. Since each further page needs the cursor of the reply before
 * it, pages must be loaded one after another.
 */
import { Component, inject, signal } from '@angular/core';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { AuthorizeGuard, BpmIdGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BpmApiService } from '../bpm-api.service';
import type { BpmOrderEntity, OrderCursor } from '../bpm-records';
import { shownTime } from '../shown-time';
import { markedTags, type TagChip, TagStripComponent, toggleTag } from '../tag-strip.component';

const PageSize = 15;

interface OrderFilter {
  readonly keyword: string;
  readonly tag?: string;
}

/** The firm's sales orders, by keyword and tags. */
@Component({
  selector: 'app-bpm-order',
  imports: [
    AmountPipe,
    BackButtonComponent,
    Ionic,
    LoadMoreComponent,
    OrComponent,
    RefresherComponent,
    TagStripComponent,
  ],
  templateUrl: './bpm-order.page.html',
})
export class BpmOrderPage {
  private readonly bpmApiService = inject(BpmApiService);
  private readonly cursor = signal<OrderCursor>({});

  protected readonly shownTime = shownTime;
  protected readonly tags = signal<readonly TagChip[]>([]);
  protected readonly orders = new FilteredList<BpmOrderEntity, OrderFilter>({
    filter: { keyword: '' },
    pulled: { keyword: '', tag: undefined }, // the chips keep their marks for the next tap
    pageSize: PageSize,
    isByRow: true,
    fetch: async ({ keyword: SearchText, tag: Tag }, page) => {
      // The first page is asked for without a cursor, so what an earlier search left behind does
      // no harm. Page 1 sends the kept one, such as LastId '88'.
      const from = page ? this.cursor() : {};
      // The orders field is read in here because it is not yet assigned while its own options are
      // being built.
      const { filter } = this.orders;
      // Taken before the wait and compared by identity after it, to notice a change of the filter
      // meanwhile.
      const asked = filter();
      const reply = await this.bpmApiService.getOrders({ PageSize, SearchText, Tag, ...from });
      // A reply that comes late must not move the list of another search.
      if (asked === filter()) this.cursor.set({ LastId: reply?.LastId, LastTime: reply?.LastTime });
      return reply?.Datas ?? [];
    },
  });

  constructor() {
    // Tags and orders load side by side; neither waits for the other.
    void this.loadTag();
    void this.orders.restart();
  }

  protected onTagClick(tapped: string): void {
    // The chips come first, because the next line reads their new marks: with 甲 marked, a tap on 乙
    // searches for '甲,乙'.
    this.tags.update((tags) => toggleTag(tags, tapped));
    void this.orders.set({ tag: markedTags(this.tags()) });
  }

  protected goToDetailPage({ Id: id }: BpmOrderEntity): void {
    void CoreHelper.open('bpm-order-detail', { id });
  }

  protected onAddOrder(): void {
    void CoreHelper.toast('正在开发中。。。');
  }

  /** Without them the orders can still be searched. */
  private async loadTag(): Promise<void> {
    const tags = await this.bpmApiService.getTagList('Order').catch(() => []);
    this.tags.set(tags.map((name) => ({ name, selected: false })));
  }
}

export const BpmOrderPageModule = screenRoutes(BpmOrderPage, AuthorizeGuard, BpmIdGuard);
