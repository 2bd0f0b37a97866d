import { Component, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { AccountDeletionBase } from './account-deletion.base';

addIcons({ warningOutline });

@Component({
  selector: 'app-account-logout',
  imports: [BackButtonComponent, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>账号注销</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <div class="ui-card">
        <p class="lead">
          <ion-icon name="warning-outline" color="warning" />
          账号注销后，将放弃以下资产和权益
        </p>
        <ol>
          @for (rule of rules; track rule) {
            <li>{{ rule }}</li>
          }
        </ol>
      </div>
      <ion-checkbox
        class="agree"
        labelPlacement="end"
        justify="start"
        [checked]="isCheckbox()"
        (ionChange)="isCheckbox.set($event.detail.checked)"
      >
        我已理解并同意以上规则，自愿放弃账号内的各类权益和资产
      </ion-checkbox>
    </ion-content>
    <ion-footer>
      <div class="ui-bar">
        <ion-button expand="block" color="danger" [disabled]="isDeleting()" (click)="onLogout()">
          确认注销
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    .lead {
      display: grid;
      justify-items: center;
      gap: var(--app-space-8);
      margin: var(--app-space-8) 0 var(--app-space-16);
      font-weight: 600;
    }
    .lead ion-icon {
      font-size: 48px;
    }
    ol {
      margin: 0;
      padding-inline-start: 1.5em;
      line-height: 1.8;
    }
    .agree {
      margin: var(--app-space-12) var(--app-space-16);
    }
    .ui-bar ion-button {
      flex: 1;
    }
  `,
})
export class AccountLogoutPage extends AccountDeletionBase {
  protected readonly isCheckbox = signal(false);
  protected readonly appName = CoreHelper.CONFIG.appTitle;
  protected readonly rules = [
    '当前帐号将无法登录',
    '无法查询当前账号所有的历史订单',
    `不再收到“${this.appName}”应用的相关消息`,
    '自愿放弃平台提供的会员权益',
  ];

  protected async confirm(): Promise<boolean> {
    if (this.isCheckbox()) return !!(await CoreHelper.alert('确认注销？', true, '是', '否'));
    void CoreHelper.toast('请勾选注销规则', 2000, 'middle');
    return false;
  }
}

export const AccountLogoutPageModule = screenRoutes(AccountLogoutPage, AuthorizeGuard);
