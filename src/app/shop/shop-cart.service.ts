import { computed, inject, Injectable, signal } from '@angular/core';
import { BookingRegistry } from '~/core/booking-registry';
import { currentIdentity, forEachUser } from '~/core/identity/current-identity';
import { isLoggedIn } from '~/core/identity/roles';
import { userLoad } from '~/core/load/user-load';
import type { AddressEntity } from '~/core/member/member-records';
import type { MmsShopcartEntity, ShopCouponEntity } from '~/core/records/shop';
import { ShopApi } from './shop-api.service';

/** What the buyer wants beside the goods. */
export interface PurchaseExtras {
  /** For this purchase alone; without one the parcel goes to the kept address that is chosen. */
  readonly address?: AddressEntity;
  /** Stays while the order is too small for it. */
  readonly coupon?: ShopCouponEntity;
  readonly usesPoints?: boolean;
  readonly remark?: string;
}

/** The screens say themselves what went wrong. */
const quiet = { IsShowMessage: false };

/**
 * The user's cart, and what he is about to buy. The cart is held as a whole or not at all: until it is
 * loaded only the number of its lines is known.
 */
@Injectable({ providedIn: 'root' })
export class ShopCartService {
  private readonly shop = inject(ShopApi);
  private readonly identity = currentIdentity();
  private readonly held = signal<readonly MmsShopcartEntity[] | undefined>(undefined);
  private readonly counted = signal(0);
  private readonly list = userLoad(async () => {
    const data = { MmsId: await this.shop.getMmsId(), Name: '' };
    const flags = { ...quiet, IsRedirctLogin: false };
    return this.shop.send<MmsShopcartEntity[] | null>(`${group}-List`, data, flags);
  });
  private readonly number = userLoad(
    () =>
      this.shop.send<{ Count?: number } | null>(
        `${group}-GetCount`,
        {},
        { ...quiet, IsRedirctLogin: false, IsRedirctNoAuthorize: false },
      ),
    { keep: false },
  );

  readonly shopcarts = computed(() => this.held() ?? []);
  /** How many lines the cart has. */
  readonly count = computed(() => this.held()?.length ?? this.counted());
  /** What the settlement is to price and buy. */
  readonly settlement = signal<readonly MmsShopcartEntity[]>([]);
  /** Goes along while he turns back to the goods, until he buys or is at the home. */
  readonly extras = signal<PurchaseExtras>({});

  /** Whose settlement it is: one who logs in again goes on with it. */
  private buyer = '';
  private era = 0;

  constructor() {
    inject(BookingRegistry).add(() => this.extras.set({}));
    forEachUser(() => {
      this.era++;
      this.held.set(undefined);
      this.counted.set(0);
      const identity = this.identity();
      if (!isLoggedIn(identity)) return;
      const buyer = identity?.Id ?? '';
      if (this.buyer && this.buyer !== buyer) this.forgetPurchase();
      this.buyer = buyer;
      void this.countAnew();
    });
    document.addEventListener('visibilitychange', () => {
      if (!document.hidden) void this.reload();
    });
  }

  /** Takes what is to be bought. An address and a remark typed for other goods are not for these. */
  settle(items: readonly MmsShopcartEntity[]): void {
    const former = this.settlement().map(({ Name }) => Name);
    if (!items.some(({ Name }) => former.includes(Name))) {
      this.extras.update((extras) => ({ ...extras, address: undefined, remark: undefined }));
    }
    this.settlement.set(items);
  }

  /** The next purchase inherits nothing. */
  forgetPurchase(): void {
    this.settlement.set([]);
    this.extras.set({});
  }

  /** Loads the cart once for each user; nobody has none. */
  async load(): Promise<void> {
    if (this.held() || !isLoggedIn(this.identity())) return;
    const lines = await this.list.get();
    if (!this.held()) this.held.set(lines ?? []);
  }

  /** The cart may have changed on another device. Its lines stay until the new ones have come. */
  async reload(): Promise<void> {
    const before = this.held();
    if (!before) return;
    this.list.forget();
    try {
      const lines = (await this.list.get()) ?? [];
      if (before === this.held()) this.held.set(lines);
      else await this.reload(); // the user has changed it meanwhile
    } catch (failure) {
      if (failure) console.error('Shop cart', failure); // what is bought or counted is checked anyway
    }
  }

  /** The shop may add to a line that is there. Who has to log in first is sent there without a word. */
  async addGoodsToCart(line: MmsShopcartEntity): Promise<void> {
    const { era } = this;
    const flags = { ...quiet, IsShowLoading: true };
    const reply = await this.shop.reply<{ Id?: string } | null>(`${group}-Add`, line, flags);
    if (!reply.Status) throw reply.Code?.toUpperCase() === 'NOLOGIN' ? '' : reply;
    const Id = reply.Data?.Id;
    if (!Id || era !== this.era) return;
    if (!this.held()) return this.changed();
    this.held.update((lines = []) =>
      lines.some((held) => held.Id === Id)
        ? lines.map((held) =>
            held.Id === Id ? { ...held, Count: held.Count + (line.Count || 1) } : held,
          )
        : [{ ...line, Id }, ...lines],
    );
  }

  async modifyCartGoods(Id: string, Count: number): Promise<void> {
    const { era } = this;
    await this.shop.send(`${group}-Modify`, { Count, Id }, quiet);
    if (era !== this.era) return;
    this.held.update((lines) => lines?.map((line) => (line.Id === Id ? { ...line, Count } : line)));
  }

  async removeGoodsFromCart(ids: readonly string[]): Promise<void> {
    const { era } = this;
    await this.shop.send(`${group}-Remove`, { Id: ids.join(',') }, quiet);
    if (era === this.era) this.drop(ids);
  }

  /** Takes out lines that the shop has taken out already, as what has been bought. */
  drop(ids: readonly string[]): void {
    if (this.held()) this.held.update((lines) => lines?.filter(({ Id }) => !ids.includes(Id)));
    else void this.changed();
  }

  /** A list that is still on its way may tell of the cart before. */
  private changed(): Promise<void> {
    this.list.forget();
    return this.countAnew();
  }

  private async countAnew(): Promise<void> {
    try {
      if (!(await this.shop.getMmsId())) return;
      this.counted.set((await this.number.get())?.Count ?? 0);
    } catch (failure) {
      if (failure) console.error('Shop cart', failure); // only the badge lacks its number
    }
  }
}

const group = 'MmsApiShopcartUrl-Shopcart';
