import { Component, computed } from '@angular/core';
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
import { screenRoutes } from '~/core/routes/screens';
import { wechatSdk } from '~/core/start/wechat-sdk';
import { AppEnvironment } from '../../../environments/environment';
import type { MenuRow } from '../menu-rows/menu-row';
import { publicMyParts, TabPublicMyBase } from './tab-public-my.base';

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

@Component({
  selector: 'app-tab-public-my',
  imports: publicMyParts,
  template: `
    <ion-header class="ui-band" (click)="onTabToShowDeveloperOption()">
      <ion-toolbar><ion-title>我的</ion-title></ion-toolbar>
    </ion-header>
    <ion-content>
      <app-member-header
        isWhole
        path="member-detail"
        [member]="Model.value()"
        [line]="Model.value()?.Name || Model.value()?.Mobile"
      />
      <app-product-tiles [tiles]="items" (chosen)="onProductClick($event)" />
      <app-shop-orders>
        <button type="button" class="points" (click)="onAccountItems()">
          积分：<span class="ui-price">{{ integral.value() }}</span>
        </button>
      </app-shop-orders>
      @if (hasOfflineOrder()) {
        <app-shop-orders isOffline />
      }
      <app-menu-rows [rows]="menu" />
      <app-menu-rows [rows]="rows()" />
    </ion-content>
  `,
  styles: `
    .points {
      min-height: var(--app-tap);
    }
  `,
})
export class TabPublicMyPage extends TabPublicMyBase {
  protected readonly menu: MenuRow[] = [
    { text: '收货地址', icon: 'location-outline', path: 'member-address-list' },
    { text: '个人信息', icon: 'person-outline', path: 'member-member' },
    { text: '银行卡信息', icon: 'card-outline', path: 'bank-card-list' },
    { text: '我的优惠券', icon: 'pricetag-outline', path: 'member-coupons' },
    {
      text: '我的客服',
      icon: 'headset-outline',
      shown: CoreHelper.isWechatMini(),
      run: () => wechatSdk()?.miniProgram.navigateTo({ url: '/pages/my-service/index' }),
    },
  ];
  protected readonly rows = computed((): MenuRow[] => [
    this.contact,
    {
      text: '我的待办',
      icon: 'checkbox-outline',
      path: 'workflow-list',
      shown: AppEnvironment.mockProBuild,
    },
    this.settings,
    this.developer(),
  ]);
}

export const TabPublicMyPageModule = screenRoutes(TabPublicMyPage);
