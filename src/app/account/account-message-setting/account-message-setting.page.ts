import { Component, computed, inject, signal } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import type { MenuRow } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';

/** Which messages the user wants beside those about his journeys. Kept on this device. */
@Component({
  selector: 'app-account-message-setting',
  imports: [BackButtonComponent, Ionic, MenuRowsComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button defaultHref="tabs/tab-my" />
        <ion-title>消息通知</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-menu-rows heading="新消息通知" [rows]="rows()" />
    </ion-content>
  `,
})
export class AccountMessageSettingPage {
  private readonly apiService = inject(ApiService);

  protected readonly isOn = signal(CoreHelper.isOtherPushMessageEnabled());
  protected readonly isPersonOn = signal(CoreHelper.isPersionalPushMessageEnabled());
  protected readonly rows = computed((): MenuRow[] => [
    { text: '服务信息', note: '行程、订单、审批类信息', value: '默认开启' },
    {
      text: '其他消息',
      note: '例如促销、精选优惠、活动类消息',
      isOn: this.isOn(),
      toggle: (isOn) => this.onStopMessage(isOn),
    },
    {
      text: '个性化推荐',
      note: '定向消息推送、个性化消息推送',
      isOn: this.isPersonOn(),
      toggle: (isOn) => this.onStopPersonOnMessage(isOn),
    },
  ]);

  private onStopMessage(isOn: boolean): void {
    this.isOn.set(isOn);
    CoreHelper.setOtherPushMessageEnabled(isOn);
    this.showSaving();
  }

  private onStopPersonOnMessage(isOn: boolean): void {
    this.isPersonOn.set(isOn);
    CoreHelper.setPersionalPushMessageEnabled(isOn);
    this.showSaving();
  }

  private showSaving(): void {
    this.apiService.showLoadingView({ msg: '' });
    setTimeout(() => this.apiService.hideLoadingView(), 1000);
  }
}

export const AccountMessageSettingPageModule = screenRoutes(
  AccountMessageSettingPage,
  AuthorizeGuard,
);
