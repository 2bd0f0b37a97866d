import { Component, computed } from '@angular/core';
import { addIcons } from 'ionicons';
import { callOutline, codeSlashOutline, settingsOutline } from 'ionicons/icons';
import { screenRoutes } from '~/core/routes/screens';
import { publicMyParts, TabPublicMyBase } from './tab-public-my.base';

addIcons({ callOutline, codeSlashOutline, settingsOutline });

@Component({
  selector: 'app-tab-public-my_qlv',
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
      @if (hasOfflineOrder()) {
        <app-shop-orders isOffline />
      }
      <app-menu-rows [rows]="rows()" />
    </ion-content>
  `,
})
export class TabPublicMyQlvPage extends TabPublicMyBase {
  protected readonly rows = computed(() => [this.contact, this.settings, this.developer()]);
}

export const TabPublicMyQlvPageModule = screenRoutes(TabPublicMyQlvPage);
