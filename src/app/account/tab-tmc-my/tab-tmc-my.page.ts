import { Component, computed } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { MemberHeaderComponent } from '../member-header.component';
import type { MenuRow } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { MyTabProductItems, ProductTilesComponent } from '../product-tiles.component';
import { TabTmcMyBase } from './tab-tmc-my.base';

@Component({
  selector: 'app-tab-tmc-my',
  imports: [Ionic, MemberHeaderComponent, MenuRowsComponent, ProductTilesComponent],
  template: `
    <ion-header class="ui-band" aria-label="我的"><ion-toolbar /></ion-header>
    <ion-content>
      <app-member-header [member]="Model.value()" [line]="Model.value()?.Mobile" />
      <app-product-tiles [tiles]="items" (chosen)="onProductClick($event)" />
      <app-menu-rows untranslated [rows]="rows()" />
    </ion-content>
  `,
})
export class TabTmcMyPage extends TabTmcMyBase {
  protected readonly items = MyTabProductItems;
  protected readonly rows = computed((): MenuRow[] => [
    { text: '个人信息', path: 'member-detail' },
    { text: '旅客管理', path: 'member-passenger' },
    { text: '账户安全', path: 'account-security' },
    { text: '消息通知', path: 'account-message-setting' },
    this.tasks(),
    this.invitations,
    { text: '关于我们', value: '版本 V1.1.0', path: 'about' },
    { text: '设置', path: 'account-setting' },
  ]);
}

export const TabTmcMyPageModule = screenRoutes(TabTmcMyPage, StyleRouteGuard);
