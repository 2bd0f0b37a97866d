/*
 * Typing only fills a signal; submitting the form, choosing an order and pulling to refresh are
 * what ask the shop, and they meet in one private method that sets text and order as the list's
 * new filter. The list's fetch turns that filter into a request and goes on from the rows it
 * already holds, with the cursors working out where the next page starts. The chosen order lives
 * in the filter alone and is read back from there, so the buttons and the request cannot disagree.
 */
import { afterNextRender, Component, computed, inject, signal, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { addIcons } from 'ionicons';
import { caretDown, caretUp, gridOutline, listOutline } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import type { MmsGoodsEntity } from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { Cursors } from '../cursors';
import { GoodsCardsComponent } from '../goods-cards/goods-cards.component';
import { ShopApi } from '../shop-api.service';
import { shopTexts } from '../shop-texts';

addIcons({ caretDown, caretUp, gridOutline, listOutline });

type Sequence = 'Price' | 'SalesCount';
type Order = '' | `${Sequence}${'Asc' | 'Desc'}`;

interface Search {
  text: string;
  order: Order;
}

/**
 * Splits an order into the two fields of the request: 'PriceDesc' gives Sequence 'Price' and
 * SequenceType 'Desc', while the empty order gives two empty strings. The pattern is tied to the
 * end, so only a closing Asc or Desc is cut off.
 */
const sequenceOf = (order: Order) =>
  ({
    Sequence: order.replace(/(Asc|Desc)$/, '') as '' | Sequence,
    SequenceType: (/(Asc|Desc)$/.exec(order)?.[0] ?? '') as '' | 'Asc' | 'Desc',
  }) as const;

/** Finds goods by a text, also by price or sales. */
@Component({
  selector: 'app-mms-goods-search',
  imports: [Ionic, BackButtonComponent, GoodsCardsComponent, LoadMoreComponent, RefresherComponent],
  templateUrl: './mms-goods-search.page.html',
  styles: `
    .orders {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    .orders button {
      display: flex;
      align-items: center;
      min-height: var(--app-tap);
      padding: 0 var(--app-space-12);
      color: var(--ion-color-medium);
      font-size: var(--app-text-m);
    }
    .marks {
      display: grid;
      font-size: var(--app-text-xs);
    }
    .orders .is-on {
      color: var(--ion-color-primary);
    }
    .marks ion-icon:not(.is-on) {
      color: var(--ion-color-medium);
    }
  `,
})
export class MmsGoodsSearchPage {
  private readonly shop = inject(ShopApi);
  private readonly searchbar = viewChild.required(IonSearchbar);
  private readonly content = viewChild.required(IonContent);
  private readonly cursors = new Cursors<MmsGoodsEntity, unknown>(null);

  protected readonly texts = shopTexts();
  protected readonly sequences: readonly [Sequence, string][] = [
    ['Price', this.texts.price],
    ['SalesCount', this.texts.salescount],
  ];
  protected readonly typed = signal('');
  protected readonly isOneColumn = signal(true);
  protected readonly isSearched = signal(false);
  protected readonly list = new FilteredList<MmsGoodsEntity, Search>({
    filter: { text: '', order: '' },
    pageSize: 20,
    // The second argument is not used: where to go on comes from the rows held so far, which the
    // cursors turn into LastInfos. A reply without Infos counts as an empty page.
    fetch: async ({ text: SearchText, order }, _, held) => {
      const search = { SearchText, LastInfos: this.cursors.after(held), ...sequenceOf(order) };
      const { Infos = [], LastInfos } = await this.shop.searchGoods(search);
      return this.cursors.ended(Infos, LastInfos);
    },
  });
  protected readonly order = computed(() => this.list.filter().order);

  constructor() {
    // The required view child throws when it is read before the view exists, so the focus waits
    // for the first render and then 200 ms more.
    afterNextRender(() => setTimeout(() => void this.searchbar().setFocus(), 200));
  }

  protected onSubmit(event: Event): void {
    // Without this the browser would send the form itself and load the page anew.
    event.preventDefault();
    if (this.typed().trim()) void this.search();
  }

  /**
   * Taps on one sequence alternate, beginning with ascending: from the empty order, 'Price' gives
   * 'PriceAsc', then 'PriceDesc', then 'PriceAsc' again. Going over to 'SalesCount' begins with
   * 'SalesCountAsc'. A call without a sequence takes the order away.
   */
  protected onOrder(sequence?: Sequence): void {
    const ascending = sequence && (`${sequence}Asc` as const);
    const isAscending = this.order() === ascending;
    void this.search(sequence ? (isAscending ? `${sequence}Desc` : ascending!) : '');
  }

  protected async refresh(event: RefresherCustomEvent): Promise<void> {
    await this.search();
    await event.target.complete();
  }

  protected onOpen(goods: MmsGoodsEntity): void {
    void this.shop.goToDetail(goods);
  }

  /**
   * The default is worked out at the call, so a new text or a refresh keeps the order chosen
   * before. The text comes from the field as it stands now, not from the last filter.
   */
  private async search(order = this.order()): Promise<void> {
    this.isSearched.set(true);
    void this.content().scrollToTop(100);
    await this.list.set({ text: this.typed().trim(), order });
  }
}

export const MmsGoodsSearchPageModule = screenRoutes(MmsGoodsSearchPage);
