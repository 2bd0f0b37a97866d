import { Component, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { IdentityService } from '~/core/identity/identity.service';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { openScanResult } from '~/platform/scan/open-scan-result';
import { ScanComponent } from '~/platform/scan/scan.component';

/** A plain welcome, for whoever is logged in or not. */
@Component({
  selector: 'app-home',
  imports: [Ionic, ScanComponent],
  template: `
    @let user = identity();
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <app-scan-comp isAutoCloseScanPage (scanResult)="openScanResult($event)" />
        </ion-buttons>
        @if (!user?.Ticket) {
          <ion-title>您尚未登录</ion-title>
        } @else if (user?.Name) {
          <ion-title>
            <span class="ui-two-lines"
              >欢迎您，<span class="notranslate">{{ user?.Name }}</span></span
            >
          </ion-title>
        }
        <ion-buttons slot="end">
          @if (user?.Ticket) {
            <ion-button (click)="go('account-setting')">设置</ion-button>
          } @else {
            <ion-button fill="solid" color="primary" (click)="go('login')">登录</ion-button>
          }
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class HomePage {
  protected readonly identity = currentIdentity();
  protected readonly openScanResult = openScanResult;

  constructor() {
    void inject(IdentityService).getIdentityAsync(); // after a reload only the ticket is known
  }

  protected go(path: string): void {
    void CoreHelper.open(path);
  }
}

export const HomePageModule = screenRoutes(HomePage);
