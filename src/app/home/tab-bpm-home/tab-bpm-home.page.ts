import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HrService } from '~/core/company/hr.service';
import { Ionic } from '~/core/ionic';
import { LoginGuard, UnrouteHomeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered } from '~/core/screen/entered';
import { ConfigService } from '~/core/storage/config.service';
import { LoginService } from '~/login/login.service';
import { openScanResult } from '~/platform/scan/open-scan-result';
import { ScanComponent } from '~/platform/scan/scan.component';
import { HomeLogoComponent } from '../workbench/home-logo.component';
import { HrSwitch } from '../workbench/hr-switch';
import { HrTitleComponent } from '../workbench/hr-title.component';
import { openItem } from '../workbench/open-item';
import { WorkbenchGridComponent } from '../workbench/workbench-grid.component';
import { WorkbenchMenu } from '../workbench/workbench-menu';

/** The home of workbench users: their company's menu. */
@Component({
  selector: 'app-tab-bpm-home',
  imports: [HomeLogoComponent, HrTitleComponent, Ionic, ScanComponent, WorkbenchGridComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-home-logo />
        <ion-title><app-hr-title [companies]="hr" /></ion-title>
        <ion-buttons slot="end">
          <app-scan-comp isAutoCloseScanPage (scanResult)="openScanResult($event)" />
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top">
      <app-workbench-grid
        [groups]="menu.groups()"
        [config]="config()"
        [failure]="menu.failure()"
        [badgeOf]="menu.labelOf"
        (retry)="menu.refresh()"
        (choose)="openItem({ Url: $event.Url })"
      />
    </ion-content>
  `,
})
export class TabBpmHomePage {
  private readonly hrService = inject(HrService);
  private readonly loginService = inject(LoginService);

  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    requireSync: true,
  });
  protected readonly hr = new HrSwitch();
  protected readonly menu = new WorkbenchMenu(this.hrService);
  protected readonly openItem = openItem;
  protected readonly openScanResult = openScanResult;

  constructor() {
    entered((_query, why) => {
      this.hrService.setRoleSource('bpm');
      void this.loginService.arriveHome();
      if (why === 'returned') this.menu.refresh();
    });
  }
}

export const TabBpmHomePageModule = screenRoutes(
  TabBpmHomePage,
  StyleRouteGuard,
  UnrouteHomeGuard,
  LoginGuard,
);
