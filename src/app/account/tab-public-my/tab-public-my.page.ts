/*
 * Runs the "my" tab of individual users: it loads the member, the shop configuration and the
 * points, and offers tiles and menu rows that lead to other screens. Each of the three loads by
 * itself, so a failure in one leaves the others in place. Member and points are fetched again when
 * the user comes back, the configuration is not. The menu is fixed on creation, whereas the rows
 * follow the tap count. A subclass can turn the screen into a skin through isSkin.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import {
  callOutline,
  cardOutline,
  checkboxOutline,
  codeSlashOutline,
  headsetOutline,
  locationOutline,
  pricetagOutline,
  settingsOutline,
} from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { goLogin } from '~/core/identity/go-login';
import { isLoggedIn } from '~/core/identity/roles';
import { Ionic } from '~/core/ionic';
import { userData } from '~/core/load/user-data';
import { MemberService } from '~/core/member/member.service';
import { PublicProductTabs } from '~/core/orders/product-tabs';
import { ProductItemType } from '~/core/records/enums';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { openDeveloperOptions } from '~/platform/developer/developer-access';
import { ShopApi } from '~/shop/shop-api.service';
import { AppEnvironment } from '../../../environments/environment';
import { AccountService } from '../account.service';
import { MemberHeaderComponent } from '../member-header.component';
import type { MenuRow } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { myMember } from '../my-member';
import { ProductTilesComponent, type ProductTile, tilesOf } from '../product-tiles.component';
import { ShopOrdersComponent } from './shop-orders.component';

addIcons({
  callOutline,
  cardOutline,
  checkboxOutline,
  codeSlashOutline,
  headsetOutline,
  locationOutline,
  pricetagOutline,
  settingsOutline,
});

export const publicMyParts = [
  Ionic,
  MemberHeaderComponent,
  MenuRowsComponent,
  ProductTilesComponent,
  ShopOrdersComponent,
];

/**
 * Sets which products get a tile and in what sequence; a type added here must also exist in
 * PublicProductTabs.
 */
const order = [
  ProductItemType.plane,
  ProductItemType.train,
  ProductItemType.hotel,
  ProductItemType.car,
];

/** The "my" tab of individual users. What cannot be loaded stays empty. */
@Component({
  selector: 'app-tab-public-my',
  imports: publicMyParts,
  templateUrl: './tab-public-my.page.html',
  styles: `
    .points {
      min-height: var(--app-tap);
    }
  `,
})
export class TabPublicMyPage {
  /** The skin shows neither the shop nor the member's own data. */
  protected readonly isSkin: boolean = false;

  private readonly memberService = inject(MemberService);
  private readonly accountService = inject(AccountService);
  private readonly shop = inject(ShopApi);
  /**
   * A signal, read anew at each tap on the points, so a login or logout in the meantime counts.
   */
  private readonly identity = currentIdentity();
  private readonly tapCount = signal(0);

  /**
   * myMember passes true while the member has no avatar or after another screen has left route
   * data, and false otherwise. It also reloads on later entries by itself.
   */
  protected readonly Model = myMember((isNew) => this.memberService.getMember(isNew));
  /**
   * Looks up each type in turn, which gives the tiles the sequence of the list above. The
   * assertion only quiets the type check: a type without a tab would make tilesOf fail on
   * undefined while the page is being created.
   */
  protected readonly items = tilesOf(
    order.map((value) => PublicProductTabs.find((tab) => tab.value === value)!),
  );
  private readonly config = userData(() => this.shop.getMmsConfig());
  /**
   * Undefined, whether from loading or from a missing field, counts as no offline orders.
   */
  protected readonly hasOfflineOrder = computed(() => !!this.config.value()?.HasOfflineOrder);
  /** What the user has earned in the shop. */
  protected readonly integral = userData(async () =>
    this.accountService.getBalance(`IntegralMms${(await this.shop.getMmsId()) ?? ''}`),
  );

  /**
   * A plain array, so isWechatMini is asked once, when the page is created. Anything that has to
   * change while the page is open belongs in the computed rows instead.
   */
  protected readonly menu: MenuRow[] = [
    { text: '收货地址', icon: 'location-outline', path: 'member-address-list' },
    { text: '个人信息', icon: 'person-outline', path: 'member-member' },
    { text: '银行卡信息', icon: 'card-outline', path: 'bank-card-list' },
    { text: '我的优惠券', icon: 'pricetag-outline', path: 'member-coupons' },
    {
      text: '我的客服',
      icon: 'headset-outline',
      shown: CoreHelper.isWechatMini(),
      // The target is a page of the surrounding mini program, not a route of this app, hence run
      // instead of path. Without an SDK the optional chaining turns the tap into nothing.
      run: () => wechatSdk()?.miniProgram.navigateTo({ url: '/pages/my-service/index' }),
    },
  ];
  /**
   * Computed because of tapCount, and also because a subclass assigns isSkin after this field is
   * set up: the function runs at the first read, when the override is in place. The to-do row
   * needs both the build flag and a page that is no skin.
   */
  protected readonly rows = computed((): MenuRow[] => [
    { text: '联系我们', icon: 'call-outline', path: 'contact-us' },
    {
      text: '我的待办',
      icon: 'checkbox-outline',
      path: 'workflow-list',
      shown: AppEnvironment.mockProBuild && !this.isSkin,
    },
    { text: '设置', icon: 'settings-outline', path: 'account-setting' },
    {
      text: '开发者选项',
      icon: 'code-slash-outline',
      run: openDeveloperOptions,
      shown: this.tapCount() >= 10,
    },
  ]);

  /**
   * Points may have changed on the screen the user returns from, so later entries reload them; the
   * creating entry is skipped. The balance is asked for under IntegralMms plus the id, for example
   * IntegralMms7 for the id 7, or under the bare prefix when there is no id.
   */
  constructor() {
    entered((_query, why) => why !== 'created' && this.integral.reload());
  }

  /**
   * The tile's value travels as tabId, which tells the order list what product was chosen.
   */
  protected onProductClick({ value }: ProductTile): void {
    void CoreHelper.go('public-order-list', { queryParams: { tabId: value } });
  }

  /**
   * Counts without a time limit: ten taps spread over a long stay work like ten quick ones. A new
   * page instance starts at 0 again.
   */
  protected onTabToShowDeveloperOption(): void {
    this.tapCount.update((taps) => taps + 1);
  }

  /**
   * Points belong to an account, so a visitor is sent to the login and the method ends there; it
   * does not go on to the points afterwards.
   */
  protected async onAccountItems(): Promise<void> {
    if (!isLoggedIn(this.identity())) {
      void goLogin({ remember: true });
      return;
    }
    // The catch covers a failed request, the ?? an answer without an id. Both give '', so the tap
    // still opens the screen.
    const MmsId = (await this.shop.getMmsId().catch(() => '')) ?? '';
    void CoreHelper.open('account-items', {
      title: '我的积分',
      type: 'Integral',
      typename: '剩余积分',
      MmsId,
    });
  }
}

export const TabPublicMyPageModule = screenRoutes(TabPublicMyPage);
