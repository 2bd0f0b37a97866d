import { computed, Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addIcons } from 'ionicons';
import { cafe, gift, grid, ticket } from 'ionicons/icons';
import { BookingRegistry } from '~/core/booking-registry';
import type { Banner } from '~/core/company/company.records';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { Ionic } from '~/core/ionic';
import { type UserData, userData } from '~/core/load/user-data';
import type { MmsGoodsEntity, ShopEntry } from '~/core/records/shop';
import { entered } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import { LoginService } from '~/login/login.service';
import { GoodsCardsComponent } from '~/shop/goods-cards/goods-cards.component';
import { ShopApi } from '~/shop/shop-api.service';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { HomeBannersComponent } from '../news/home-banners.component';
import { ballPages, goodsByTag, mayEnter, type TaggedGoods } from './individual-home';

addIcons({ cafe, gift, grid, ticket });

export const individualHomeParts = [
  BackButtonComponent,
  GoodsCardsComponent,
  HomeBannersComponent,
  Ionic,
  LazyLoadDirective,
];

/** The home of individual users: the front of the shop. What cannot be loaded stays away, save the menu. */
@Directive()
export abstract class IndividualHome {
  private readonly shop = inject(ShopApi);
  private readonly hrService = inject(HrService);
  private readonly loginService = inject(LoginService);
  private readonly bookings = inject(BookingRegistry);
  private readonly identity = currentIdentity();
  protected readonly entries = userData(() => this.shop.getSitemaps());
  private readonly tagged: UserData<TaggedGoods[]> = userData(async () => {
    const tags = await this.shop.getTags();
    const Tag = tags.map(({ Name }) => Name).join();
    const goods = Tag ? this.shop.getGoodsAsync({ Tag, partner: null }) : Promise.resolve([]);
    return goods.then(
      (list) => goodsByTag(tags, list),
      (failure) => {
        if (this.tagged.value()) throw failure; // the goods before stay
        return goodsByTag(tags, []);
      },
    );
  });

  protected readonly reasonOf = CoreHelper.reasonOf;
  /** Empty where the screen has no title. */
  protected readonly title: string = '';
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    requireSync: true,
  });
  protected readonly banners = userData(async () =>
    (await this.shop.getBanners()).filter(({ Tag }) => !Tag),
  );
  protected readonly pages = computed(() =>
    ballPages(
      (this.entries.value() ?? []).filter((entry) => mayEnter(entry, this.identity()?.Numbers)),
    ),
  );
  protected readonly goodsTags = computed(() => this.tagged.value() ?? []);
  /** Stand for entries without a picture, by their place. */
  protected readonly icons = [
    'airplane',
    'bed',
    'train',
    'car-sport',
    'ticket',
    'gift',
    'cafe',
    'grid',
  ];
  /** Only who works for a company has another home to go back to. */
  protected readonly hasCompany = computed(() => {
    const { TmcId, HrId, AgentId } = this.identity()?.Numbers ?? {};
    return !!(TmcId || HrId || AgentId);
  });
  protected readonly back = () => CoreHelper.open('tabs/tab-tmc-home');

  constructor() {
    entered((_, why) => {
      if (!this.bookings.isOnWayBack) this.bookings.forgetAll();
      this.hrService.setRoleSource('public');
      void this.loginService.arriveHome();
      if (why !== 'created') this.refresh();
    });
  }

  protected refresh(): void {
    this.tagged.reload();
    for (const kept of [this.banners, this.entries]) if (!kept.value()?.length) kept.reload();
  }

  protected onNav(entry: ShopEntry): void {
    void this.shop.goToDetail(entry);
  }

  protected onGoods(goods: MmsGoodsEntity): void {
    void this.shop.goToDetail(goods);
  }

  /** One without a link shows its picture. */
  protected onBanner(chosen: Banner): void {
    const banners = this.banners.value() ?? [];
    const position = banners.findIndex((banner) => banner === chosen);
    const Url = banners[position]?.Url;
    if (Url) void this.shop.goToDetail({ Url });
    else
      void this.shop.browserImages(
        banners.map(({ ImageUrl }) => ({ imageUrl: ImageUrl })),
        position,
      );
  }
}
