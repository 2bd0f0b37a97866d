/*
 * Gives the workbench its backend calls, each of which ends in send, where the request is built
 * and passed to the api. Calls for lists turn a null reply into an empty array, so callers can
 * iterate at once, while those for a single record hand the null on. Adding a diary entry and
 * saving a product also fire a Subject, by which lists can learn that they are out of date.
 */
import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import type { SelectItem } from '~/core/company/company.records';
import { userLoad } from '~/core/load/user-load';
import type {
  BpmOrderEntity,
  BpmOrderQuery,
  BpmSettings,
  BpmStaff,
  CategoryEntity,
  CategoryQuery,
  DiaryEntity,
  DiaryQuery,
  OrderCursor,
  ProductQuery,
  QuotationEntity,
  QuotationQuery,
} from './bpm-records';
import { type ProductEntity, productFields } from './product';

const waiting = { IsShowLoading: true, LoadingMsg: '请稍后' };

/** The business workbench's way to the backend. Calls reject with the text for the user. */
@Injectable({ providedIn: 'root' })
export class BpmApiService {
  private readonly api = inject(ApiService);
  /**
   * Only a list with at least one tag passes the keep test, so an empty answer is not held on to.
   */
  private readonly tags = userLoad(
    (Type: string) => this.list<string>('BpmApiHomeUrl-Home-Tag', { Type }),
    { keep: (tags) => tags.length > 0 },
  );

  /** An entry was added to the diary: its list is no longer whole. */
  readonly diaryAdded = new Subject<void>();
  /** The same for the list of products. */
  readonly productSaved = new Subject<void>();

  getOrders(query: BpmOrderQuery): Promise<(OrderCursor & { Datas?: BpmOrderEntity[] }) | null> {
    return this.send('BpmApiOrderUrl-Order-List', query);
  }

  getOrderDetail(Id: string): Promise<BpmOrderEntity | null> {
    return this.send('BpmApiOrderUrl-Order-Detail', { Id });
  }

  getTagList(type: string): Promise<readonly string[]> {
    return this.tags.get(type);
  }

  getBpm(): Promise<BpmSettings | null> {
    return this.send('BpmApiHomeUrl-Home-GetBpm', {});
  }

  getSupervisors(Name = ''): Promise<BpmStaff[]> {
    return this.list('BpmApiHomeUrl-Home-Staff', { Name });
  }

  getDiaryList(query: DiaryQuery): Promise<DiaryEntity[]> {
    return this.list('BpmApiHomeUrl-Diary-List', query);
  }

  /** What others planned under the user's supervision. */
  getDiarySupervisorList(query: DiaryQuery): Promise<DiaryEntity[]> {
    // The default stands before the spread, so a PageSize in the query wins: 50 there replaces the
    // 20.
    return this.list('BpmApiHomeUrl-DiarySupervisor-List', { PageSize: 20, ...query });
  }

  async addDiary(diary: Partial<DiaryEntity>): Promise<void> {
    await this.send('BpmApiHomeUrl-Diary-Add', diary, waiting);
    // Reached only when the call succeeded; a rejection goes to the caller without a signal. A
    // Subject replays nothing, so a later subscriber does not hear of it.
    this.diaryAdded.next();
  }

  /** Gives the server's words on it, if any. */
  removeDiary(ids: readonly string[]): Promise<string | null> {
    // Several ids travel as one text: ["3", "7"] becomes "3,7".
    return this.send('BpmApiHomeUrl-Diary-Remove', { Id: ids.join(',') }, waiting);
  }

  replyDiary({ Id, Reply, FinishTime }: DiaryEntity): Promise<unknown> {
    // Just these three fields are sent, not the rest of the entry.
    const data = { Id, Reply, FinishTime };
    return this.send('BpmApiHomeUrl-DiarySupervisor-Modify', data, waiting);
  }

  getCategories(query: CategoryQuery): Promise<CategoryEntity[]> {
    return this.list('BpmApiHomeUrl-Category-List', { PageSize: 15, ...query });
  }

  getQotations(query: QuotationQuery): Promise<QuotationEntity[]> {
    return this.list('BpmApiHomeUrl-Quotation-List', query);
  }

  getQotationDetail(Id: string): Promise<QuotationEntity | null> {
    return this.send('BpmApiHomeUrl-Quotation-Detail', { Id });
  }

  getProducts(query: ProductQuery): Promise<ProductEntity[]> {
    // Renames the query's fields to the names that are sent; tags becomes the singular Tag.
    const { pageSize: PageSize, pageIndex: PageIndex, name: SearchText, tags: Tag } = query;
    return this.list('BpmApiHomeUrl-Product-List', { PageSize, PageIndex, SearchText, Tag });
  }

  getProductDetail(Id: string): Promise<ProductEntity | null> {
    return this.send('BpmApiHomeUrl-Product-Detail', { Id }, waiting);
  }

  async addProduct(product: ProductEntity): Promise<void> {
    // These keys are left out of the data, while productFields still gets the whole product.
    // "Category.Id" is one key with a dot in it, not a path.
    const added = new Set(['file', 'Category.Id', 'Category.Name']);
    const kept = Object.entries(product).filter(([field]) => !added.has(field));
    const data = Object.fromEntries(kept);
    await this.send('BpmApiHomeUrl-Product-Add', data, { ...waiting, ...productFields(product) });
    this.productSaved.next();
  }

  async modifyProductDetail(product: ProductEntity): Promise<void> {
    // A new object, so the caller's product keeps its file. Unlike in addProduct, the key stays,
    // with null, and the category keys are sent too.
    const data = { ...product, file: null };
    const fields = productFields(product);
    await this.send('BpmApiHomeUrl-Product-Modify', data, { ...waiting, ...fields });
    this.productSaved.next();
  }

  async getCurrency(): Promise<SelectItem[]> {
    return (await this.send<SelectItem[] | null>('BpmApiHomeUrl-Home-Currency')) ?? [];
  }

  private async list<T>(method: string, data: object): Promise<T[]> {
    return (await this.send<T[] | null>(method, data)) ?? [];
  }

  /**
   * T is the caller's claim, and the reply is not checked against it here. A method whose reply
   * may be null has to say so in its type or go through list.
   */
  private send<T>(method: string, data?: object, options?: Partial<RequestEntity>): Promise<T> {
    return this.api.getPromiseData<T>(requestFor(method, data, options));
  }
}
