/*
 * Gathers the state and the taps behind a "my" tab for individual users, leaving template and
 * layout to the class that extends it. Member, shop configuration and points load separately, so
 * one can be missing without holding up the others. On a later entry the member and the points are
 * asked for again, the configuration is not. Ten taps counted in tapCount bring up the developer
 * row.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { goLogin } from '~/core/identity/go-login';
import { isLoggedIn } from '~/core/identity/roles';
import { Ionic } from '~/core/ionic';
import { userData } from '~/core/load/user-data';
import { MemberService } from '~/core/member/member.service';
import { PublicProductTabs } from '~/core/orders/product-tabs';
import { ProductItemType } from '~/core/records/enums';
import { entered } from '~/core/screen/entered';
import { ShopApi } from '~/shop/shop-api.service';
import { AccountService } from '../account.service';
import { MemberHeaderComponent } from '../member-header.component';
import type { MenuRow } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { myMember } from '../my-member';
import { ProductTilesComponent, type ProductTile, tilesOf } from '../product-tiles.component';
import { ShopOrdersComponent } from './shop-orders.component';

export const publicMyParts = [
  Ionic,
  MemberHeaderComponent,
  MenuRowsComponent,
  ProductTilesComponent,
  ShopOrdersComponent,
];

/**
 * The order of the tiles on the screen, independent of the order in PublicProductTabs.
 */
const order = [
  ProductItemType.plane,
  ProductItemType.train,
  ProductItemType.hotel,
  ProductItemType.car,
];

/** The "my" tab of individual users. What cannot be loaded stays empty. */
@Directive()
export abstract class TabPublicMyBase {
  private readonly memberService = inject(MemberService);
  private readonly accountService = inject(AccountService);
  private readonly shop = inject(ShopApi);
  private readonly identity = currentIdentity();
  private readonly tapCount = signal(0);

  protected readonly Model = myMember((isNew) => this.memberService.getMember(isNew));
  /**
   * The assertion relies on PublicProductTabs having an entry for each type in order. A missing
   * one would reach tilesOf as undefined and fail when its value is read.
   */
  protected readonly items = tilesOf(
    order.map((value) => PublicProductTabs.find((tab) => tab.value === value)!),
  );
  private readonly config = userData(() => this.shop.getMmsConfig());
  /**
   * False while the configuration is loading or absent, so offline orders count as none until it
   * says otherwise.
   */
  protected readonly hasOfflineOrder = computed(() => !!this.config.value()?.HasOfflineOrder);
  /** What the user has earned in the shop. */
  protected readonly integral = userData(async () =>
    this.accountService.getBalance(`IntegralMms${(await this.shop.getMmsId()) ?? ''}`),
  );

  protected readonly contact: MenuRow = {
    text: '联系我们',
    icon: 'call-outline',
    path: 'contact-us',
  };
  protected readonly settings: MenuRow = {
    text: '设置',
    icon: 'settings-outline',
    path: 'account-setting',
  };
  /**
   * The ninth tap still leaves shown false, the tenth makes it true. It stays so for the life of
   * this instance, as nothing resets the count.
   */
  protected readonly developer = computed((): MenuRow => ({
    text: '开发者选项',
    icon: 'code-slash-outline',
    path: 'developer-options',
    isDirect: true,
    shown: this.tapCount() >= 10,
  }));

  /**
   * The member reloads by itself through myMember, so just the points need this. The entry that
   * creates the screen is left out.
   */
  constructor() {
    entered((_query, why) => why !== 'created' && this.integral.reload());
  }

  protected onProductClick({ value }: ProductTile): void {
    void CoreHelper.go('public-order-list', { queryParams: { tabId: value } });
  }

  protected onTabToShowDeveloperOption(): void {
    this.tapCount.update((taps) => taps + 1);
  }

  /**
   * The login is checked at the tap, not on creation, because the identity may change while the
   * tab stays alive.
   */
  protected async onAccountItems(): Promise<void> {
    if (!isLoggedIn(this.identity())) {
      void goLogin();
      return;
    }
    // A failed or empty answer becomes '', so the points screen opens even without an id.
    const mmsId = (await this.shop.getMmsId().catch(() => '')) ?? '';
    void CoreHelper.open('account-items', {
      title: '我的积分',
      type: 'Integral',
      typename: '剩余积分',
      mmsId,
    });
  }
}
