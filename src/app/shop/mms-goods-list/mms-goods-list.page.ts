import { Component, computed, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import { gridOutline, listOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import type { MmsCategoryEntity, MmsGoodsEntity } from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import {
  TabsContainerComponent,
  type TabsOptions,
} from '~/widgets/tabs-container/tabs-container.component';
import { GoodsCardsComponent } from '../goods-cards/goods-cards.component';
import { readQuery } from '../read-query';
import { type Partner, ShopApi } from '../shop-api.service';
import { shopTexts } from '../shop-texts';
import { type Choices, isFiltered, propertiesOf, propertyValue } from './goods-filter';
import { GoodsFilterComponent } from './goods-filter.component';

addIcons({ gridOutline, listOutline });

interface Shown {
  categoryId: string;
  partner: Partner | null;
  choices: Choices;
}

/** The goods of one category, beside its sister categories, narrowed by their properties. */
@Component({
  selector: 'app-mms-goods-list',
  imports: [
    Ionic,
    BackButtonComponent,
    GoodsCardsComponent,
    GoodsFilterComponent,
    LoadMoreComponent,
    RefresherComponent,
    TabsContainerComponent,
  ],
  templateUrl: './mms-goods-list.page.html',
  styles: `
    .strip {
      display: flex;
      align-items: center;
      justify-content: flex-end;
    }
    app-tabs-container {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class MmsGoodsListPage {
  private readonly shop = inject(ShopApi);

  protected readonly texts = shopTexts();
  protected readonly tabOptions: TabsOptions<MmsCategoryEntity> = {
    displayNameKey: 'Name',
    valueKey: 'Id',
  };
  protected readonly waiting = Array.from({ length: 6 }, (_, card) => card);
  protected readonly list = new FilteredList<MmsGoodsEntity, Shown>({
    filter: { categoryId: '', partner: null, choices: {} },
    pulled: { choices: {} },
    pageSize: 20,
    fetch: ({ categoryId: CategoryId, partner, choices }, PageIndex) =>
      this.shop.getGoodsAsync({
        CategoryId,
        partner,
        PageIndex,
        PropertyValue: propertyValue(choices),
      }),
  });
  private readonly categories = signal<readonly MmsCategoryEntity[]>([]);
  protected readonly tabs = computed(() =>
    this.categories().map((one) => ({
      ...one,
      isActive: String(one.Id) === this.list.filter().categoryId,
    })),
  );
  protected readonly properties = computed(() =>
    propertiesOf(this.tabs().find(({ isActive }) => isActive)),
  );
  protected readonly choices = computed(() => this.list.filter().choices);
  protected readonly isFilter = computed(() => isFiltered(this.choices()));
  protected readonly isOpenFilter = signal(false);
  protected readonly isOneColumn = signal(false);

  constructor() {
    entered((query, why) => why !== 'returned' && void this.open(query));
  }

  protected onTab({ Id }: MmsCategoryEntity): void {
    void this.list.set({ categoryId: String(Id), choices: {} });
  }

  protected onFilter(choices: Choices): void {
    this.isOpenFilter.set(false);
    void this.list.set({ choices });
  }

  protected onSearch(): void {
    void CoreHelper.open('mms-goods-search');
  }

  protected onOpen(goods: MmsGoodsEntity): void {
    void this.shop.goToGoodsDetail(goods);
  }

  /** Which query counts: the latest. */
  private readonly opening = signal(0);

  /** A query without one of the categories lists the first of them. */
  private async open(query: Params): Promise<void> {
    const opening = this.opening() + 1;
    this.opening.set(opening);
    const partnerId = readQuery(query, 'partnerId');
    const parentId = readQuery(query, 'categoryParentId');
    const asked = readQuery(query, 'categoryId');
    const partner = partnerId ? { PartnerId: partnerId } : null;
    this.isOpenFilter.set(false);
    this.list.clear();
    this.list.loading.set(true);
    const categories = parentId
      ? await this.shop.getAsyncCategories(parentId, partner ?? undefined).catch(() => [])
      : []; // without the strip the list still shows
    if (opening !== this.opening()) return;
    this.categories.set(categories);
    const isThere = categories.some(({ Id }) => String(Id) === asked);
    const categoryId = isThere ? asked : String(categories[0]?.Id ?? asked);
    await this.list.set({ categoryId, partner, choices: {} });
  }
}

export const MMsGoodsListPageModule = screenRoutes(MmsGoodsListPage);
