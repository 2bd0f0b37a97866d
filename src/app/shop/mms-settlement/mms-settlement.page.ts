/*
 * Entering loads the addresses, takes the selected one and asks the shop for a price; the reply is
 * kept together with a text describing what it was asked for. As soon as items or address differ
 * from that text, the price no longer counts and submitting is blocked until a new one arrives.
 * Coupon, points and remark live in the cart's extras and are worked into the total here.
 * Submitting sends the priced orders, takes the bought items out of the cart, starts the payment
 * and opens the order list.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { placeProblem } from '~/core/member/addresses';
import type { AddressEntity } from '~/core/member/member-records';
import { MemberService } from '~/core/member/member.service';
import { OrderPlacing } from '~/core/orders/order-placing';
import { Overlays } from '~/core/overlays';
import { OrderStatusType } from '~/core/records/order-enums';
import type {
  PurchaseEntity,
  SettlementOrder,
  SettlementRow,
  ShopCouponEntity,
} from '~/core/records/shop';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import { wechatAddresses } from '~/member/addresses/wechat-address';
import { AddNumberComponent } from '~/widgets/add-number/add-number.component';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { MmsCouponListComponent } from '../coupon-list/mms-coupon-list.component';
import { isTemporary, ShopApi } from '../shop-api.service';
import { type PurchaseExtras, ShopCartService } from '../shop-cart.service';
import { payTypesOf, ShopOrderService } from '../shop-order.service';
import { AddTempAddressComponent } from './add-temp-address.component';
import {
  hasTotal,
  isItemOf,
  itemsOf,
  type Priced,
  rowOf,
  rowPrice,
  shortfallsOf,
  totalOf,
} from './priced';

/**
 * Prices what the user is about to buy, delivered to an address, and orders it. Only what has been
 * priced as it stands now can be ordered.
 */
@Component({
  selector: 'app-mms-settlement',
  imports: [AmountPipe, Ionic, AddNumberComponent, BackButtonComponent, LazyLoadDirective],
  templateUrl: './mms-settlement.page.html',
  styleUrl: './mms-settlement.page.css',
})
export class MmsSettlementPage {
  private readonly shop = inject(ShopApi);
  private readonly cart = inject(ShopCartService);
  private readonly orderService = inject(ShopOrderService);
  private readonly memberService = inject(MemberService);
  private readonly placing = new OrderPlacing();
  private readonly overlays = inject(Overlays);
  private readonly importWechatAddress = wechatAddresses();

  private readonly saved = signal<AddressEntity>({});
  /**
   * The value as last seen; comeBack compares it with the present one to learn whether the user
   * has chosen an address since.
   */
  private readonly addressChoices = signal(this.memberService.addressChoices());
  /**
   * Describes in one text what a price depends on: items, their counts and the place of delivery.
   * Changing a count from 2 to 3 gives another text, and the price for 2 stops counting. Coupon,
   * points and remark are left out on purpose of that comparison: changing them keeps the price,
   * and totalOf takes coupon and points into account.
   */
  private readonly wish = computed(() => {
    const { Id, Province, City, County, Address } = this.address();
    const items = this.items().map(({ Number, Tag, Count }) => [Number, Tag, Count]);
    // Temporary addresses made here all carry the Id '0', so the street is needed to tell two of
    // them in the same county apart.
    const street = isTemporary(this.address()) && Address;
    return JSON.stringify([items, Id, Province, City, County, street]);
  });
  private readonly priced = signal<Priced | undefined>(undefined);

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly items = this.cart.settlement;
  protected readonly extras = this.cart.extras.asReadonly();
  /**
   * An address given for this order alone goes before the saved one.
   */
  protected readonly address = computed(() => this.extras().address ?? this.saved());
  protected readonly addressProblem = computed(() =>
    this.address().Id ? placeProblem(this.address()) : '',
  );
  /**
   * Shows a country only when it is not China: 'Japan' gives ' (Japan)', while 'CN' or a missing
   * country gives nothing.
   */
  protected readonly country = computed(() => {
    const { Country } = this.address();
    return Country && !/CN|中国/.test(Country) ? ` (${Country})` : '';
  });
  protected readonly isWechatOffered = signal(false);
  protected readonly pricing = signal(false);
  /** Why there is no price. */
  protected readonly failure = signal('');
  /** The price is for what is wished for now. */
  protected readonly isPriced = computed(
    () => !this.pricing() && !this.failure() && this.priced()?.wish === this.wish(),
  );
  /** Why there is no order. */
  protected readonly error = signal('');
  /**
   * This refusal is recognised by its wording alone, so the text here has to match the one in the
   * reason.
   */
  protected readonly hasPending = computed(() => this.error().includes('未完成支付'));
  /** The shop uses points unless the user says otherwise. */
  private readonly arePointsUsual = signal(false);
  /**
   * With ?? a user's false stands against the shop's true; || would lose it.
   */
  protected readonly isIntegral = computed(() => this.extras().usesPoints ?? this.arePointsUsual());
  protected readonly submitting = new SingleRun();

  /**
   * Until there is a price this is an empty object, so the values computed from it come out empty
   * instead of failing.
   */
  protected readonly result = computed(() => this.priced()?.reply ?? {});
  /**
   * Looked up in the latest reply and not taken from the extras, so a chosen coupon that the shop
   * no longer offers drops out by itself.
   */
  protected readonly coupon = computed(() =>
    this.result().Coupons?.find(({ Id }) => Id === this.extras().coupon?.Id),
  );
  /**
   * A missing amount and '0.00' both give false, '5.00' gives true.
   */
  protected readonly hasFreight = computed(() => !!Number(this.result().FreightAmount || 0));
  protected readonly hasDiscount = computed(() => !!Number(this.result().DiscountAmount || 0));
  /**
   * After a failure the rows are made from the wished items instead of the last reply, which keeps
   * them on the screen to be changed or removed.
   */
  protected readonly orders = computed(() =>
    (this.failure() ? this.unpriced() : (this.result().Orders ?? [])).map(
      ({ Goods, Products, PayTypes }) => ({
        payTypes: (PayTypes ?? []).join(' '),
        rows: [...(Goods ?? []), ...(Products ?? [])].map((row) => {
          // If 3 were wished for and the shop grants 2, the row shows 2 while the price counts.
          // When the user then sets 1, it shows 1 at once, although the reply still says 2. A row
          // without an item of its own cannot be modified.
          const item = this.items().find(isItemOf(row));
          // What has been priced is bought: the shop may grant fewer than were wished for.
          const Count = this.isPriced() ? row.Count : (item?.Count ?? row.Count);
          return { row, Count, canModify: !!item?.canModify, price: rowPrice(row) };
        }),
      }),
    ),
  );
  /** One thing may stand in the way of all the others: it can be taken out. */
  private readonly unpriced = computed((): SettlementOrder[] =>
    this.items().length ? [{ Goods: this.items().map(rowOf) }] : [],
  );
  /**
   * Once the wish has changed, the counts in the old reply say nothing about it, so nothing is
   * reported until the new price is there.
   */
  protected readonly shortfalls = computed(() =>
    this.isPriced() ? shortfallsOf(this.rows(), this.items()) : [],
  );
  private readonly rows = computed(() =>
    this.orders().flatMap(({ rows }) => rows.map(({ row }) => row)),
  );
  /**
   * Wanting points is not enough; the reply has to offer an amount as well. Before the first reply
   * this is therefore false, and the first request goes out without points.
   */
  protected readonly usesPoints = computed(
    () => this.isIntegral() && !!this.result().Integral?.Amount,
  );
  /**
   * Number keeps the sum numeric: with the counts '2' and '3' as text, plain addition would give
   * '023' instead of 5.
   */
  protected readonly totalCount = computed(() =>
    this.orders()
      .flatMap(({ rows }) => rows)
      .reduce((sum, { Count }) => sum + Number(Count), 0),
  );
  /**
   * While a new price is being fetched this still gives the total of the last one; it is 0 as long
   * as nothing has been priced.
   */
  protected readonly totalPayAmount = computed(() => {
    const priced = this.priced();
    return priced ? totalOf(priced, this.coupon(), this.usesPoints()) : 0;
  });
  protected readonly canSubmit = computed(
    () =>
      !!this.orders().length &&
      !!this.address().Id &&
      !this.addressProblem() &&
      !this.submitting.running() &&
      this.isPriced(),
  );

  constructor() {
    // Who had to log in first comes back without an address.
    entered(
      (_, why) => void (why === 'returned' && this.saved().Id ? this.comeBack() : this.open()),
    );
  }

  /** Prices what is wished for now. A wish that changes meanwhile is priced next. */
  protected async getSettlementInfo(): Promise<void> {
    this.error.set('');
    if (!this.items().length || !(await this.shop.checkIfRedirectToLogin())) return;
    // Done after the login check, since an address may be selected only once the user is logged
    // in.
    if (!this.address().Id) this.saved.set(this.memberService.getSelectedAddress());
    if (!this.address().Id) return void CoreHelper.alert('请添加收货地址');
    // A run that is already under way notices a changed wish by itself in the loop below, so a
    // second one beside it is not needed.
    if (this.pricing()) return;
    this.pricing.set(true);
    try {
      // Repeats until a reply fits the present wish. If count 1 is asked for and the user sets 2
      // before the answer, the first pass drops that answer and returns false, and the second asks
      // for 2.
      while (!(await this.price()));
    } finally {
      this.pricing.set(false);
    }
  }

  protected onSelectAddress(): void {
    const isFirst = !this.address().Id;
    void CoreHelper.open('mms-address-list', {
      'select-address': true,
      goPath: CoreHelper.getNormalizedPath(CoreHelper.Router.url),
      ...(isFirst && { data: 'onAdd' }),
    });
  }

  protected async onAddTmpAddress(): Promise<void> {
    const account = await this.memberService.getAccount().catch(() => null); // it only fills a field
    const address = await this.overlays.modal<AddTempAddressComponent, AddressEntity>(
      AddTempAddressComponent,
      { mobile: account?.Mobile ?? '' },
    );
    if (!address) return;
    // '0' is a text that is not empty, so the checks for a missing Id take this as an address.
    this.want({ address: { ...address, Id: '0' } });
    await this.getSettlementInfo();
  }

  protected async onUseWechatMiniAddress(): Promise<void> {
    try {
      const address = await this.importWechatAddress();
      if (!address) return;
      // Has to come before comeBack, which reads the selected address from the service.
      this.memberService.setSelectedAddress(address);
      this.isWechatOffered.set(false);
      await this.comeBack();
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  protected async onOpenSelectCoupon(): Promise<void> {
    const coupons = this.result().Coupons ?? [];
    const inputs = { coupons, isUseCoupon: true, selectedId: this.coupon()?.Id };
    const coupon = await this.overlays.modal<MmsCouponListComponent, ShopCouponEntity>(
      MmsCouponListComponent,
      inputs,
    );
    // Whatever the modal returns is taken, undefined included, which clears an earlier choice. The
    // wish does not contain the coupon, so the total changes without a new request.
    this.want({ coupon });
  }

  protected want(change: PurchaseExtras): void {
    // Lays the change over the other extras: passing an undefined address clears that one and
    // keeps coupon, points and remark.
    this.cart.extras.update((extras) => ({ ...extras, ...change }));
  }

  protected onModify(row: SettlementRow, Count: number): void {
    const isItem = isItemOf(row);
    // Builds a new array and a new item, because the signal only notices a new value. The wish
    // changes with it, so the old price stops counting before the new one is asked for.
    this.items.update((items) => items.map((item) => (isItem(item) ? { ...item, Count } : item)));
    void this.getSettlementInfo();
  }

  /** Offered when the shop refuses the order, perhaps for this row. */
  protected onDeleteGOrP(row: SettlementRow): void {
    const isItem = isItemOf(row);
    this.items.update((items) => items.filter((item) => !isItem(item)));
    // With nothing left to buy, getSettlementInfo returns before it prices, so the old price and
    // failure have to be cleared here.
    if (!this.items().length) {
      this.priced.set(undefined);
      this.failure.set('');
    }
    void this.getSettlementInfo();
  }

  protected onGoMyOrders(): void {
    const status = OrderStatusType.WaitPay;
    void CoreHelper.open('mms-order-list', { status, isBackToTabMy: false });
  }

  protected async onSubmit(): Promise<void> {
    // The gate that keeps an outdated price from being ordered; submit itself does not check
    // again.
    if (!this.canSubmit()) return;
    await this.submitting.run(() => this.submit());
  }

  private async submit(): Promise<void> {
    this.error.set('');
    // Items and total are taken before anything is sent. Later follow clears the price, after
    // which the rows would be empty and the total 0.
    const bought = itemsOf(this.rows(), this.items());
    const total = this.totalPayAmount();
    // The wishes put each thing into words: with an empty Tag, number 'A1' and count 2 it reads
    // 'shop product A1 x 2'.
    await this.placing.place<PurchaseEntity>({
      wishes: bought.map(
        ({ Number, Tag, Count }) => `shop ${Tag || 'product'} ${Number} x ${Count}`,
      ),
      next: 'mms-order-list',
      send: () =>
        this.shop.submitOrders(this.result().Orders ?? [], this.address(), {
          Remark: this.extras().remark ?? '',
          IsIntegral: this.usesPoints(),
          Coupon: this.coupon(),
        }),
      // A reply that arrives at all counts as an order made.
      isMade: () => true,
      refused: (failure) => {
        this.error.set(CoreHelper.reasonOf(failure));
        return false;
      },
      follow: async (reply, open) => {
        // The order exists by now, so the cart is cleared before the payment starts. A payment
        // that is broken off then leaves an unpaid order, not a cart that could be ordered a
        // second time. Items without an Id are passed over.
        this.cart.drop(bought.map(({ Id }) => Id).filter(Boolean));
        this.cart.forgetPurchase();
        this.priced.set(undefined);
        await this.pay(reply, total, (status) => open({ status }));
      },
    });
  }

  /**
   * Starts the payment if the reply names both orders and ways to pay, and otherwise shows the
   * shop's tip if there is one. Afterwards the order list opens, except where the payment returns
   * undefined.
   */
  private async pay(
    { Orders, PayTypes, Tip }: PurchaseEntity,
    total: number,
    open: (status: string) => Promise<void>,
  ): Promise<void> {
    const payTypes = payTypesOf(PayTypes);
    const orderIds = (Orders ?? []).map(({ Id }) => Id);
    if (payTypes.length && orderIds.length) {
      const leaving = () => open(OrderStatusType.WaitPay);
      try {
        const wish = { orderIds, payTypes, total, routePath: 'mms-order-list', leaving };
        // On undefined the list is not opened from here. Any other result goes on to it, and so
        // does a failure once its alert has been awaited, because the orders are still there to be
        // paid.
        if ((await this.orderService.payOrders(wish)) === undefined) return;
      } catch (failure) {
        await CoreHelper.alert(failure);
      }
    } else if (Tip) {
      void CoreHelper.alert(Tip);
    }
    // Decides which orders the list shows. With ways to pay, or a total of 12.5, it opens on those
    // waiting for payment; with no way to pay and a total of 0 it opens without a particular
    // status.
    const status = payTypes.length || total > 0 ? OrderStatusType.WaitPay : '';
    await open(status);
  }

  /** False when something else is wished for by now. */
  private async price(): Promise<boolean> {
    // The last item may have been removed while an earlier pass waited; true then ends the loop
    // without a request.
    if (!this.items().length) return true;
    // Wish and coupon are kept from before the request, because the user can change both while it
    // runs. The wish decides below whether the answer still counts, and the coupon is stored with
    // the reply it was asked for.
    const wish = this.wish();
    const asked = this.extras().coupon;
    try {
      const reply = await this.shop.getSettlementInfo({
        carts: this.items(),
        address: this.address(),
        IsIntegral: this.usesPoints(),
        Coupon: asked,
      });
      if (wish !== this.wish()) return false;
      // A reply with orders but without a usable total is treated like a failed request: the throw
      // lands in the catch below, which shows this text as the reason.
      if (reply.Orders?.length && !hasTotal(reply, this.items())) throw '未能获取价格，请稍后重试';
      // Only a first reply settles what the shop does by default, as later requests may already
      // carry the user's own choice. This has to stand before the price is set, or the condition
      // would never hold.
      if (!this.priced()) this.arePointsUsual.set(!!reply.IsIntegral);
      this.priced.set({ wish, reply, asked });
      this.failure.set('');
    } catch (failure) {
      // A failure for a wish that has since changed is dropped as well, and the loop asks for the
      // new one. Otherwise the reason is kept, and an older price stops counting through isPriced.
      if (wish !== this.wish()) return false;
      this.failure.set(CoreHelper.reasonOf(failure));
    }
    return true;
  }

  private async open(): Promise<void> {
    this.failure.set('');
    try {
      const { Status, Message, Data } = await firstValueFrom(this.memberService.getAddressList());
      // A reply may arrive and still be a refusal. Thrown, its message takes the same way as a
      // failed request.
      if (!Status) throw Message;
      // Offered only inside the WeChat mini program and only to a user whose address list is
      // empty.
      this.isWechatOffered.set(CoreHelper.isWechatMini() && !Data?.length);
      await this.comeBack();
    } catch (failure) {
      this.failure.set(CoreHelper.reasonOf(failure));
    }
  }

  /** Takes the address that the user has chosen meanwhile. */
  private async comeBack(): Promise<void> {
    this.error.set(''); // an order that had to be paid first may be paid by now
    const choices = this.memberService.addressChoices();
    // A choice made since the last look outweighs the address given for this order alone, so that
    // one is cleared. Without a new choice it stays.
    if (choices !== this.addressChoices()) this.want({ address: undefined });
    this.addressChoices.set(choices);
    this.saved.set(this.memberService.getSelectedAddress());
    // Coming back with items and address unchanged keeps the price; only a changed wish, a failure
    // or a missing price leads to a new request.
    if (!this.isPriced()) await this.getSettlementInfo();
  }

  /** Asks again for whatever is missing. */
  protected refresh(): Promise<void> {
    // Without an address there is nothing to price yet, so the address list is fetched first, and
    // open then goes on to the price.
    return this.address().Id ? this.getSettlementInfo() : this.open();
  }
}

export const MmsSettlementPageModule = screenRoutes(MmsSettlementPage, StyleRouteGuard);
