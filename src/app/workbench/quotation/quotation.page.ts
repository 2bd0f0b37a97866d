/*
 * Lists quotations page by page, narrowed by keyword and category, and opens the detail of one.
 * Choosing a category closes the filter and sets the category on the list. The tree of categories
 * belongs to the page and not to the panel, so what it has read outlasts a closing of the panel.
 */
import { Component, inject, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeCircle, funnelOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BpmApiService } from '../bpm-api.service';
import type { CategoryEntity, QuotationEntity } from '../bpm-records';
import { CategoryTree } from '../categories/category-tree';
import { CategoryPanelComponent } from './category-panel.component';
import { furtherPrices } from './prices';

addIcons({ closeCircle, funnelOutline });

const PageSize = 20;

interface QuotationFilter {
  readonly keyword: string;
  readonly category?: CategoryEntity;
}

/** The firm's price offers, by keyword and category. */
@Component({
  selector: 'app-quotation',
  imports: [
    BackButtonComponent,
    CategoryPanelComponent,
    Ionic,
    LazyLoadDirective,
    LoadMoreComponent,
    RefresherComponent,
  ],
  templateUrl: './quotation.page.html',
  host: { '(ionViewWillLeave)': 'isOpenFilter.set(false)' },
})
export class QuotationPage {
  private readonly bpmApiService = inject(BpmApiService);

  protected readonly furtherPrices = furtherPrices;
  protected readonly isOpenFilter = signal(false);
  /**
   * Fields are set up in the order written, so this must stand after bpmApiService, which it
   * takes.
   */
  protected readonly categories = new CategoryTree(this.bpmApiService);
  protected readonly quotations = new FilteredList<QuotationEntity, QuotationFilter>({
    filter: { keyword: '' },
    pulled: { category: undefined },
    pageSize: PageSize,
    fetch: ({ keyword: SearchText, category }, PageIndex) => {
      // Without a category an empty id is sent.
      const categoryId = category?.Id ?? '';
      return this.bpmApiService.getQotations({ PageIndex, PageSize, SearchText, categoryId });
    },
  });

  constructor() {
    void this.quotations.restart();
  }

  protected openFilter(): void {
    this.isOpenFilter.set(true);
    const { items, loading } = this.categories.top;
    // Reads the tree at the first opening and reuses it later, unless it is still empty. The check
    // of loading keeps a second opening from starting another reading while one is under way.
    if (!items().length && !loading()) void this.categories.refresh();
  }

  protected choose(category: CategoryEntity | undefined): void {
    this.isOpenFilter.set(false);
    // undefined takes the category off again.
    void this.quotations.set({ category });
  }

  protected onViewDetail({ Id }: QuotationEntity): void {
    // The Id alone travels; the detail screen reads the quotation anew.
    void CoreHelper.open('quotation-detail', { Id });
  }
}

export const QuotationPageModule = screenRoutes(QuotationPage);
