import { Component, computed, inject } from '@angular/core';
import { addIcons } from 'ionicons';
import {
  callOutline,
  cardOutline,
  chatbubbleOutline,
  checkboxOutline,
  idCardOutline,
  mailOpenOutline,
  settingsOutline,
} from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { Ionic } from '~/core/ionic';
import { userData } from '~/core/load/user-data';
import { MessageService } from '~/core/messages/message.service';
import { ProductItemType } from '~/core/records/enums';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { MemberHeaderComponent } from '../member-header.component';
import type { MenuRow } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { MyTabProductItems, ProductTilesComponent } from '../product-tiles.component';
import { TabTmcMyBase } from './tab-tmc-my.base';

addIcons({
  callOutline,
  cardOutline,
  chatbubbleOutline,
  checkboxOutline,
  idCardOutline,
  mailOpenOutline,
  settingsOutline,
});

@Component({
  selector: 'app-tab-tmc-my_qlv',
  imports: [Ionic, MemberHeaderComponent, MenuRowsComponent, ProductTilesComponent],
  template: `
    <ion-header class="ui-band" aria-label="我的"><ion-toolbar /></ion-header>
    <ion-content>
      <app-member-header path="member-detail" [member]="Model.value()" [line]="company()" />
      <app-product-tiles [tiles]="items" (chosen)="onProductClick($event)" />
      <app-menu-rows untranslated [rows]="rows()" />
    </ion-content>
  `,
})
export class TabTmcMyQlvPage extends TabTmcMyBase {
  private readonly messageService = inject(MessageService);

  private readonly tmc = userData(() => this.tmcService.getTmc());
  /** Only agents have the row that shows it. */
  private readonly msgCount = userData(async () =>
    this.isAgent() ? firstValueFrom(this.messageService.getMsgCount()) : undefined,
  );

  protected readonly items = MyTabProductItems.filter(
    ({ value }) => value !== ProductItemType.rentalCar,
  );
  protected readonly company = computed(() => `组织编码：${this.tmc.value()?.Code ?? ''}`);
  protected readonly rows = computed((): MenuRow[] => [
    { text: '证件管理', icon: 'id-card-outline', path: 'member-credential-list' },
    { text: '银行卡信息', icon: 'card-outline', path: 'bank-card-list' },
    { text: '联系我们', icon: 'call-outline', path: 'tab-tmc-contact-us' },
    { ...this.tasks(), icon: 'checkbox-outline' },
    { ...this.invitations, icon: 'mail-open-outline' },
    {
      text: '我的消息',
      icon: 'chatbubble-outline',
      path: 'message-list',
      count: this.msgCount.value(),
      shown: this.isAgent(),
    },
    { text: '设置', icon: 'settings-outline', path: 'account-setting' },
  ]);

  constructor() {
    super();
    entered((_query, why) => why !== 'created' && this.msgCount.reload());
  }
}

export const TabTmcMyQlvPageModule = screenRoutes(TabTmcMyQlvPage, StyleRouteGuard);
