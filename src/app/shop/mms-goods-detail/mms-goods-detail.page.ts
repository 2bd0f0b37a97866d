import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { Params } from '@angular/router';
import { addIcons } from 'ionicons';
import {
  bagHandleOutline,
  headsetOutline,
  ribbonOutline,
  shareSocialOutline,
} from 'ionicons/icons';
import { AccountService } from '~/account/account.service';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { multiply } from '~/core/helper/money';
import { IdentityService } from '~/core/identity/identity.service';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import { GoodsType } from '~/core/records/enums';
import type {
  GoodsDetailEntity,
  GoodsProductEntity,
  MmsShopcartEntity,
  ShopCouponEntity,
} from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { ConfigService } from '~/core/storage/config.service';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { BookingSheetComponent } from '~/widgets/booking/booking-sheet.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { SwiperSlidesComponent } from '~/widgets/swiper-slides/swiper-slides.component';
import { MmsCouponListComponent } from '../coupon-list/mms-coupon-list.component';
import { readQuery } from '../read-query';
import { ShopApi } from '../shop-api.service';
import { ShopCartService } from '../shop-cart.service';
import { GoodsPriceComponent } from './goods-price.component';
import { VariantPanelComponent } from './variant-panel.component';
import { defaultMarks, type Marks, priceRange, selectionOf } from './variants';

addIcons({ bagHandleOutline, headsetOutline, ribbonOutline, shareSocialOutline });

const isSet = (amount: unknown): boolean => !!Number(amount || 0);

/** One goods of the shop, to look at, to put into the cart or to buy at once. */
@Component({
  selector: 'app-mms-goods-detail',
  imports: [
    AmountPipe,
    Ionic,
    BackButtonComponent,
    BookingSheetComponent,
    GoodsPriceComponent,
    LazyLoadDirective,
    SwiperSlidesComponent,
    VariantPanelComponent,
  ],
  templateUrl: './mms-goods-detail.page.html',
  styleUrl: './mms-goods-detail.page.css',
})
export class MmsGoodsDetailPage {
  private readonly shop = inject(ShopApi);
  private readonly cart = inject(ShopCartService);
  private readonly accountService = inject(AccountService);
  private readonly overlays = inject(Overlays);

  private readonly id = signal('');
  private readonly pic = signal('');
  private readonly action = new SingleRun();
  /** Which load counts: the latest. */
  private readonly round = signal(0);

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly isWechatMini = CoreHelper.isWechatMini();
  protected readonly slides = {
    indicator: 'line',
    autoplay: true,
    imageStyle: { 'object-fit': 'initial' },
  };
  protected readonly detail = signal<GoodsDetailEntity | undefined>(undefined);
  protected readonly failure = signal('');
  protected readonly coupons = signal<readonly ShopCouponEntity[]>([]);
  protected readonly shopcartCount = this.cart.count;
  protected readonly sheet = signal<'' | 'variants' | 'freight' | 'properties'>('');

  protected readonly marks = linkedSignal<GoodsDetailEntity | undefined, Marks>({
    source: this.detail,
    computation: () => ({ values: {} }),
  });
  protected readonly count = signal(1);
  protected readonly selection = computed((): GoodsProductEntity | undefined => {
    const detail = this.detail();
    return detail && selectionOf(detail, this.marks());
  });
  protected readonly hasVariants = computed(() => {
    const { GoodsProducts, Type, IsAllowOrder } = this.detail() ?? {};
    return !!GoodsProducts && Type !== GoodsType.Goods && !!IsAllowOrder;
  });
  protected readonly price = computed(() => {
    const detail = this.detail();
    const price = this.selection()?.Price;
    return isSet(price) ? String(price) : detail && !this.selection() ? priceRange(detail) : '';
  });
  protected readonly points = computed(() => {
    const { Integral, IntegralPrice } = this.selection() ?? {};
    const ofGoods = this.detail()?.Integral;
    return this.selection()
      ? { amount: Integral, price: IntegralPrice }
      : { amount: ofGoods?.Amount, price: ofGoods?.Price };
  });
  /** The former price, where it differs. */
  protected readonly formerPrice = computed(() => {
    const { Price, SalesPrice } = this.selection() ?? this.detail() ?? {};
    return isSet(SalesPrice) && Number(SalesPrice) !== Number(Price || 0) ? SalesPrice : undefined;
  });
  /** In tenths; nothing without a price to take it off. */
  protected readonly discount = computed(() =>
    this.price() ? multiply(this.detail()?.Discount, 10) : 0,
  );
  protected readonly images = computed(() => {
    const { GoodsImages = [], FullFileName } = this.detail() ?? {};
    const own = GoodsImages.map((image) => image.FullFileName).filter(Boolean);
    const first = this.pic() || FullFileName || this.config()?.DefaultImageUrl;
    return (own.length ? own : first ? [first] : []).map((imageUrl) => ({ imageUrl }));
  });

  constructor() {
    entered((query, why) => why !== 'returned' && this.open(query));
    inject(IdentityService)
      .getUserChange()
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.marks.set({ values: {} });
        this.coupons.set([]);
        void this.loadCoupons();
      });
  }

  protected async load(): Promise<void> {
    const round = this.round() + 1;
    this.round.set(round);
    this.failure.set('');
    try {
      const detail = this.id() ? await this.shop.getGoodDetail(this.id()) : null;
      if (round !== this.round()) return;
      if (detail) this.detail.set(detail);
      else this.failure.set('商品不存在或已下架');
    } catch (failure) {
      if (round === this.round()) this.failure.set(CoreHelper.reasonOf(failure));
    }
  }

  protected onPicture(position: number): void {
    void this.shop.browserImages(this.images(), position);
  }

  protected onFreight(): void {
    const { HasFreightPrice, Freights } = this.detail() ?? {};
    if (HasFreightPrice && Freights?.length) this.sheet.set('freight');
  }

  protected openVariants(): void {
    const detail = this.detail();
    if (detail && !this.selection()) this.marks.set(defaultMarks(detail));
    this.sheet.set('variants');
  }

  /** Who leaves the panel has chosen nothing. */
  protected onCloseSkuPannel(): void {
    this.sheet.set('');
    this.marks.set({ values: {} });
    this.count.set(1);
  }

  protected async onOpenSelectCoupon(): Promise<void> {
    const collected = (id: string) =>
      this.coupons.update((coupons) => coupons.filter(({ Id }) => Id !== id));
    await this.overlays.modal(MmsCouponListComponent, { coupons: this.coupons(), collected });
  }

  protected onShare(): void {
    const { Id, Name } = this.detail() ?? {};
    const imageUrl = this.images()[0]?.imageUrl ?? '';
    const page = { path: 'mms-goods-detail', goodsId: Id, imageUrl, title: Name ?? '' };
    WechatHelper.wechatMiniShare(page);
  }

  protected onService(): void {
    wechatSdk()?.miniProgram.navigateTo({ url: '/pages/my-service/index' });
  }

  protected onCart(): void {
    void CoreHelper.open('mms-shopcart');
  }

  protected onAddShopping(): Promise<void> {
    return this.act(async () => {
      const line = await this.genNewData();
      if (!line) return;
      await this.cart.addGoodsToCart(line);
      void CoreHelper.toast('成功加入购物车', 1400, 'middle');
    });
  }

  protected onBuy(): Promise<void> {
    return this.act(async () => {
      const isHere = stillHere();
      if (!(await this.shop.checkIfRedirectToLogin())) return;
      const line = await this.genNewData();
      if (!line || !(await this.hasPoints()) || !isHere()) return;
      this.cart.settle([{ ...line, canModify: true }]);
      await CoreHelper.open('mms-settlement');
    });
  }

  private async act(action: () => Promise<void>): Promise<void> {
    try {
      await this.action.run(action);
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  /** Only what costs points alone needs them. */
  private async hasPoints(): Promise<boolean> {
    const { Price, Integral, IntegralPrice } = this.selection() ?? {};
    if (isSet(Price) || !Integral || isSet(IntegralPrice)) return true;
    if ((await this.accountService.getBalance('Integral')) >= Integral) return true;
    void CoreHelper.alert('积分不足');
    return false;
  }

  /** The line to buy; without a choice the user is asked for one. */
  private async genNewData(): Promise<MmsShopcartEntity | undefined> {
    const detail = this.detail();
    const selection = this.selection();
    if (!detail) return undefined;
    if (!selection || Number(selection.Count || 0) <= 0) {
      if (this.sheet() !== 'variants') this.openVariants();
      else void CoreHelper.toast(selection ? '库存不足' : '请选择商品属性', 1800, 'middle');
      return undefined;
    }
    this.sheet.set('');
    const isVariant = detail.Type === GoodsType.Sku || detail.Type === GoodsType.Product;
    const Count = this.count() || 1;
    return {
      Id: '',
      MmsId: await this.shop.getMmsId(),
      Number: String(isVariant ? selection.Id : detail.Id),
      Tag: isVariant ? '' : 'Goods',
      Name: detail.Name,
      Count,
      Price: selection.Price,
      SalesPrice: selection.SalesPrice,
      Description: selection.Name,
      ImageUrl: this.images()[0]?.imageUrl ?? '',
    };
  }

  private open(query: Params): void {
    const id =
      readQuery(query, 'id') ||
      readQuery(query, 'goodsId') ||
      readQuery(CoreHelper.getQueryParamers(), 'goodsId');
    this.detail.set(undefined);
    this.sheet.set('');
    this.count.set(1);
    this.pic.set(readQuery(query, 'pic'));
    this.id.set(id);
    void this.load();
    void this.loadCoupons();
  }

  private async loadCoupons(): Promise<void> {
    if (!this.shop.checkLoginStatus()) return;
    const coupons = await this.shop.getCoupons().catch(() => null); // the goods can do without
    if (coupons) this.coupons.set(coupons.filter(({ IsCollect }) => !IsCollect));
  }
}

export const MmsGoodsDetailPageModule = screenRoutes(MmsGoodsDetailPage, StyleRouteGuard);
