import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { ConfigService } from '~/core/storage/config.service';
import { Methods } from '~/core/api/methods';
import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { answerOf, changeOf } from '~/core/api/unanswered';
import { withoutPersonal } from '~/core/company/personal-content';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { goLogin } from '~/core/identity/go-login';
import { SharedLoad } from '~/core/load/shared-load';
import { userLoad } from '~/core/load/user-load';
import type { AddressEntity } from '~/core/member/member-records';
import { PublicService } from '~/core/public/public.service';
import type {
  GoodsDetailEntity,
  MmsCategoryEntity,
  MmsConfigEntity,
  MmsGoodsEntity,
  PurchaseEntity,
  PurchaseOptions,
  SettlementEntity,
  SettlementOrder,
  SettlementQuery,
  ShopCompanyEntity,
  ShopCouponEntity,
  ShopEntry,
} from '~/core/records/shop';
import { openPictures } from '~/widgets/pictures/open-pictures';
import type { SlideItem } from '~/widgets/swiper-slides/swiper-slides.component';
import { linesOfCart, linesOfOrders } from './order-lines';
import { shopChannel } from './shop-channel';

/** The goods of one partner; without one those of the shop itself. */
export interface Partner {
  PartnerId?: string;
}

export interface GoodsQuery {
  CategoryId?: string;
  PageIndex?: number;
  PageSize?: number;
  /** Property names and the values chosen, as JSON. */
  PropertyValue?: string | null;
  /** Joined by ",". */
  Tag?: string;
  partner?: Partner | null;
}

export interface GoodsSearch {
  SearchText: string;
  Sequence?: '' | 'Price' | 'SalesCount';
  SequenceType?: '' | 'Asc' | 'Desc';
  /** Where the page before ended. */
  LastInfos: unknown;
  PageSize?: number;
}

export interface FoundGoods {
  Infos?: MmsGoodsEntity[];
  LastInfos?: unknown;
}

/** Further fields of the request, and whether its data names the user's shop account. */
export type ShopFlags = Partial<RequestEntity> & { withAccount?: boolean };

/** What can be seen without a login. */
const seen = { IsRedirctLogin: false };

/**
 * The way to the shop's backend: every call names the shop, some the user's account there. Failures
 * reject with the text for the user.
 */
@Injectable({ providedIn: 'root' })
export class ShopApi {
  private readonly api = inject(ApiService);
  private readonly publicService = inject(PublicService);
  private readonly configService = inject(ConfigService);
  private readonly identity = currentIdentity();
  private readonly config = userLoad(() =>
    this.send<MmsConfigEntity>('MmsApiHomeUrl-Home-GetMms', {}, seen),
  );
  private readonly categories = new SharedLoad(
    (ParentId: string, partner?: Partner) => this.loadCategories(ParentId, partner),
    { keep: (list) => list.length > 0 },
  );

  getMmsId(): Promise<string | undefined> {
    return this.publicService.getMmsId();
  }

  getMmsConfig(): Promise<MmsConfigEntity> {
    return this.config.get();
  }

  /** The user's account in the shop; null when it cannot be had, as for nobody. */
  async getAccountId(): Promise<string | null> {
    const config = await this.getMmsConfig().catch(() => null);
    return config?.AccountId ?? null;
  }

  /** Calls the shop; gives the reply's `Data`. */
  async send<T>(method: string, data?: object, flags: ShopFlags = {}): Promise<T> {
    return this.api.getPromiseData<T>(await this.request(method, data, flags));
  }

  /** The same with the whole reply, whatever its `Status`. */
  async reply<T>(method: string, data: object, flags: ShopFlags = {}): Promise<ResponseEntity<T>> {
    return this.api.getPromise<T>(await this.request(method, data, flags));
  }

  /**
   * A call that makes an order, also when its reply is empty: the fields of `T` are optional. Rejects with
   * `Unanswered` when nobody knows whether it did.
   */
  async order<T>(method: string, data: object, flags: ShopFlags = {}): Promise<T> {
    const request = await this.request(method, data, flags);
    return (await answerOf<T | null>(this.api, request)) ?? ({} as T);
  }

  /** A call that changes an order: without an answer the user is told not to repeat it blindly. */
  async change<T>(method: string, data: object, flags: ShopFlags = {}): Promise<T> {
    return changeOf<T>(this.api, await this.request(method, data, flags));
  }

  checkLoginStatus(): boolean {
    return !!this.identity()?.Ticket;
  }

  /** False for nobody, who is sent to log in and comes back to this screen. */
  async checkIfRedirectToLogin(): Promise<boolean> {
    if (this.checkLoginStatus()) return true;
    await goLogin({ remember: true });
    return false;
  }

  async getBanners(): Promise<ShopEntry[]> {
    return withoutPersonal(
      await this.send<ShopEntry[]>('MmsApiHomeUrl-Banner-List', undefined, seen),
    );
  }

  async getSitemaps(): Promise<ShopEntry[]> {
    return withoutPersonal(
      await this.send<ShopEntry[]>('MmsApiHomeUrl-Sitemap-List', undefined, seen),
    );
  }

  async getTags(PageSize = 5): Promise<{ Name: string }[]> {
    const flags = { ...seen, withAccount: true };
    return (
      (await this.send<{ Name: string }[]>('MmsApiHomeUrl-Tag-List', { PageSize }, flags)) ?? []
    );
  }

  getCompany(): Promise<ShopCompanyEntity | null> {
    return this.send('MmsApiHomeUrl-Company-Detail');
  }

  async getGoodsAsync({ partner, PropertyValue, ...query }: GoodsQuery): Promise<MmsGoodsEntity[]> {
    const data = {
      PageSize: 20,
      ...query,
      ...(PropertyValue && { PropertyValue }),
      PartnerId: partner?.PartnerId || '0',
    };
    return (
      (await this.send<MmsGoodsEntity[]>(Methods.goods, data, { ...seen, withAccount: true })) ?? []
    );
  }

  async searchGoods(search: GoodsSearch): Promise<FoundGoods> {
    const data = { PageSize: 20, ...search, PartnerId: '0', PartnerAccountId: '0' };
    const flags = { ...seen, withAccount: true };
    return (await this.send<FoundGoods>('MmsApiProductUrl-Goods-Search', data, flags)) ?? {};
  }

  getGoodDetail(Id: string): Promise<GoodsDetailEntity | null> {
    return this.send('MmsApiProductUrl-Goods-Detail', { Id }, seen);
  }

  /** The categories below one; loaded once for all users. */
  getAsyncCategories(parentId: string, partner?: Partner): Promise<MmsCategoryEntity[]> {
    return this.categories.get(parentId, partner);
  }

  /** Nothing for nobody, who is sent to log in. */
  async getCoupons(): Promise<ShopCouponEntity[] | null> {
    if (!(await this.checkIfRedirectToLogin())) return null;
    return (await this.send<ShopCouponEntity[]>('MmsApiHomeUrl-Coupon-List', {}, seen)) ?? [];
  }

  /** False for nobody, who is sent to log in. */
  async collectCoupon(CouponId: string): Promise<boolean> {
    if (!(await this.checkIfRedirectToLogin())) return false;
    const flags = { ...seen, IsShowLoading: true };
    await this.send('MmsApiMemberUrl-Coupon-Collect', { CouponId }, flags);
    return true;
  }

  /** What the lines cost, delivered to the address. */
  async getSettlementInfo(query: SettlementQuery): Promise<SettlementEntity> {
    const { carts, address, IsIntegral, Coupon } = query;
    const data = {
      IsIntegral,
      Coupon,
      CouponId: Coupon?.Id,
      Channel: shopChannel(),
      ...linesOfCart(carts),
      ...(isTemporary(address) ? { Address: address } : { AddressId: address.Id }),
    };
    const flags = { IsShowLoading: true };
    return (await this.send<SettlementEntity>('MmsApiBuyUrl-Settlement-Index', data, flags)) ?? {};
  }

  /** Buys what has been priced. */
  async submitOrders(
    orders: readonly SettlementOrder[],
    address: AddressEntity,
    { Remark, IsIntegral, Coupon }: PurchaseOptions,
  ): Promise<PurchaseEntity> {
    if (!orders.length || !address.Id) throw '参数错误';
    const data = {
      Channel: shopChannel(),
      ...linesOfOrders(orders),
      AddressId: address.Id,
      Address: { ...address, IsDefault: !!address.IsDefault },
      Remark,
      IsIntegral,
      CouponId: Coupon?.Id ?? 0,
    };
    return this.order('MmsApiBuyUrl-Settlement-Buy', data, {
      withAccount: true,
      IsShowLoading: true,
    });
  }

  /** Opens a goods, a banner or an entry of the shop's home: its link, else the goods itself. */
  async goToDetail(
    item: Pick<MmsGoodsEntity, 'Url' | 'ImageUrl'> & { Id?: string },
  ): Promise<void> {
    const options = { goodsId: item.Id, isOpenAsModal: true };
    if (item.Url && (await CoreHelper.jump(CoreHelper.Router, item.Url, options))) return;
    await this.goToGoodsDetail(item);
  }

  async goToGoodsDetail({
    Id,
    Url,
    ImageUrl,
  }: Pick<MmsGoodsEntity, 'Url' | 'ImageUrl'> & { Id?: string }): Promise<void> {
    if (Url) await CoreHelper.jump(CoreHelper.Router, Url, { goodsId: Id });
    else if (Id) await CoreHelper.open('mms-goods-detail', { id: Id, pic: ImageUrl });
  }

  /** Shows pictures full screen until one is tapped. */
  async browserImages(items: readonly SlideItem[], initialPos = 0): Promise<void> {
    const images = await this.configService.getConfigAsync().catch(() => ({}));
    await openPictures(items, initialPos, images);
  }

  private async request(
    method: string,
    data: object | undefined,
    { withAccount, ...flags }: ShopFlags,
  ): Promise<RequestEntity> {
    const MmsId = (await this.getMmsId()) ?? '';
    const full = withAccount ? { ...data, AccountId: await this.getAccountId() } : data;
    return requestFor(method, full, { ...flags, MmsId });
  }

  private async loadCategories(ParentId: string, partner?: Partner): Promise<MmsCategoryEntity[]> {
    const data = {
      MmsId: await this.getMmsId(),
      Name: '',
      ...(ParentId && { ParentId }),
      ...(partner?.PartnerId && { PartnerId: partner.PartnerId }),
    };
    const flags = { ...seen, withAccount: true };
    return (
      (await this.send<MmsCategoryEntity[]>('MmsApiProductUrl-Category-List', data, flags)) ?? []
    );
  }
}

/** One that is used for a single order and not kept. */
export const isTemporary = ({ Id }: AddressEntity): boolean => String(Id) === '0';
