/*
 * Holds the state behind a searchable product list: the tag chips in a signal, and a FilteredList
 * that fetches each page with the current name and tags. Both chip handlers end in filterBy, which
 * stores the chips and gives the list its new tag filter. Adding and opening lead to the same
 * route, and what tells them apart is the record handed over as route data beside the address. The
 * list also loads again when the shared service reports a saved product.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { refreshCircle } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { FilteredList } from '~/core/load/filtered-list';
import { SingleRun } from '~/core/load/single-run';
import { AuthorityDirective } from '~/core/rights/authority.directive';
import { Rights } from '~/core/rights/authorize.service';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { ConfigService } from '~/core/storage/config.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LoadMoreComponent } from '~/widgets/load-more/load-more.component';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { RefresherComponent } from '~/widgets/refresher/refresher.component';
import { BpmApiService } from '../bpm-api.service';
import { namesOf, type ProductEntity } from '../product';
import { markedTags, type TagChip, TagStripComponent, toggleTag } from '../tag-strip.component';

addIcons({ refreshCircle });

/**
 * Goes both to the list and into each request, so that the two count pages alike.
 */
const pageSize = 15;

/** The firm's products, by keyword and tags; a tap opens one to be changed. */
@Component({
  selector: 'app-bpm-products',
  imports: [
    AuthorityDirective,
    BackButtonComponent,
    Ionic,
    LazyLoadDirective,
    LoadMoreComponent,
    OrComponent,
    RefresherComponent,
    TagStripComponent,
  ],
  templateUrl: './bpm-products.page.html',
})
export class BpmProductsPage {
  private readonly bpmApiService = inject(BpmApiService);
  private readonly opening = new SingleRun();

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly right = Rights.addProducts;
  protected readonly tags = signal<readonly TagChip[]>([]);
  protected readonly products = new FilteredList<ProductEntity, { name: string; tags?: string }>({
    filter: { name: '' },
    pageSize,
    // The name is trimmed only for the request, so the filter keeps the text as it was typed. Tags
    // stay undefined until a chip has been touched.
    fetch: ({ name, tags }, pageIndex) =>
      this.bpmApiService.getProducts({ pageSize, pageIndex, name: name.trim(), tags }),
  });

  constructor() {
    void this.loadTags();
    // Coming back to the screen leaves the list as it was, unless doRefresh is the text 'true'; a
    // boolean would not match.
    entered(({ doRefresh }, why) => {
      if (why === 'created' || doRefresh === 'true') void this.products.restart();
    });
    // takeUntilDestroyed finds the page's lifetime by injection, so this must stay in the
    // constructor. The service can outlive the page, and the subscription must not.
    this.bpmApiService.productSaved
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.products.reload());
  }

  protected async doRefresh(event: RefresherCustomEvent): Promise<void> {
    // Not awaited, so the tags do not hold up the refresher.
    void this.loadTags();
    await this.products.refresh(event);
  }

  protected onSelectTag(name: string): void {
    this.filterBy(toggleTag(this.tags(), name));
  }

  protected onClearTags(): void {
    // Keeps the chips but builds new unselected ones, because the signal would not notify for the
    // same array changed in place.
    this.filterBy(this.tags().map(({ name }) => ({ name, selected: false })));
  }

  protected onAdd(): void {
    // Drops a record that an earlier tap may have left behind, since the form for a new product
    // opens on the same route.
    CoreHelper.setRouteData(undefined);
    void CoreHelper.open('bpm-product-addmodify');
  }

  protected async goToDetailPage({ Id }: ProductEntity): Promise<void> {
    if (!Id) return;
    // Taken before the first await, so that isHere can tell afterwards whether the user has left
    // meanwhile.
    const isHere = stillHere();
    await this.opening.run(async () => {
      try {
        const product = await this.bpmApiService.getProductDetail(Id);
        // An empty reply ends quietly, and a late one must not pull the user away from another
        // screen.
        if (!product || !isHere()) return;
        // The whole record may be too long for an address.
        CoreHelper.setRouteData(product);
        // The record is set before the route opens, so it is in place when the next screen looks
        // for it.
        await CoreHelper.open('bpm-product-addmodify', { id: Id });
      } catch (failure) {
        // A failure is told only to a user who is still on this screen.
        if (isHere()) void CoreHelper.alert(CoreHelper.reasonOf(failure));
      }
    });
  }

  private filterBy(tags: readonly TagChip[]): void {
    this.tags.set(tags);
    void this.products.set({ tags: markedTags(tags) });
  }

  /** Without them the products can still be searched. */
  private async loadTags(): Promise<void> {
    // Chips that are there keep their selection through a refresh. While there are none, a refresh
    // asks again.
    if (this.tags().length) return;
    // A failed request becomes null here, as the callers drop the promise and would not catch a
    // rejection.
    const settings = await this.bpmApiService.getBpm().catch(() => null);
    this.tags.set(namesOf(settings?.ProductTag).map((name) => ({ name, selected: false })));
  }
}

export const BpmProductsPageModule = screenRoutes(BpmProductsPage);
