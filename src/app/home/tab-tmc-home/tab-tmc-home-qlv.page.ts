import { Component, computed, injectAsync } from '@angular/core';
import { needsTravelForm } from '~/core/company/company-rules';
import type { WorkbenchItem } from '~/core/company/company.records';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { HomeRoleGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { HomeBannersComponent } from '../news/home-banners.component';
import { HomeNoticesComponent } from '../news/home-notices.component';
import { TravelFormsComponent } from '../travel-forms/travel-forms.component';
import { type HomeItem, openItem } from '../workbench/open-item';
import { WorkbenchGridComponent } from '../workbench/workbench-grid.component';
import { CorporateHome, menuFirst } from './tab-tmc-home.base';

/** The home in the product's own look: banners, bulletins, the menu and the user's travel forms. */
@Component({
  selector: 'app-tab-tmc-home_qlv',
  imports: [
    HomeBannersComponent,
    HomeNoticesComponent,
    Ionic,
    TravelFormsComponent,
    WorkbenchGridComponent,
  ],
  template: `
    <ion-content class="ui-top">
      <div class="ui-band-body"></div>
      <app-home-banners [banners]="banners.value()" [config]="config()" (choose)="open($event)" />
      @if (notices.value()?.length) {
        <app-home-notices class="ui-card notices" [notices]="notices.value()!" />
      }
      <app-workbench-grid
        [groups]="workbenches()"
        [config]="config()"
        [failure]="menu.failure()"
        [badgeOf]="badgeOf()"
        (retry)="refresh()"
        (choose)="open($event)"
      />
      @if (travelForms.value()?.length) {
        @defer {
          <app-home-travel-forms [forms]="travelForms.value()!" />
        }
      }
      @if (formsFailure(); as message) {
        <div class="ui-or" role="alert">
          <span>{{ message }}</span>
          <button type="button" class="ui-link" (click)="travelForms.reload()">点击刷新</button>
        </div>
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-top: 0;
    }
    .ui-band-body {
      height: calc(88px + var(--ion-safe-area-top, 0px));
      margin-bottom: -80px;
    }
    .notices {
      padding-block: 0;
    }
  `,
})
export class TmcHomeQlvPage extends CorporateHome {
  private readonly waitingTasks = this.afterMenu(() => this.companyHome.getAccountWaitingTasks());
  private readonly formBooking = injectAsync(() =>
    import('../travel-forms/form-booking').then(({ FormBooking }) => FormBooking),
  );
  /** Most companies want none: their users are spared the code. */
  protected readonly travelForms = this.afterMenu(async () =>
    needsTravelForm(await this.company.getTmc(false, false))
      ? (await this.formBooking()).load()
      : [],
  );
  protected readonly formsFailure = computed(() => {
    const failure = this.travelForms.failure();
    return failure && CoreHelper.reasonOf(failure);
  });

  protected readonly badgeOf = computed(() => {
    const count = this.waitingTasks.value()?.DataCount ?? 0;
    return ({ Name }: WorkbenchItem) => (Name === '我的审批' && count > 0 ? count : '');
  });

  protected override refresh(): void {
    super.refresh();
    this.waitingTasks.reload();
    this.travelForms.reload();
  }

  protected override open({ Name, Url }: HomeItem): void {
    const hasHeader = Name === '自助值机' ? 'yes' : 'no';
    void openItem(
      { Url },
      {
        Name,
        ...(typeof Url === 'object' && Url),
        title: Name,
        browserOpts: {
          header_bar_title: Name,
          show_header_bar: hasHeader,
          show_header_bar_back_arrow: hasHeader,
          show_header_bar_color: CoreHelper.CONFIG.themeColor,
          show_header_bar_close_color: '#ffffff',
          show_header_bar_nav_btn_color: '#ffffff',
        },
        isEnableCheckIfCanBack: false,
      },
    );
  }
}

export const TmcHomeQlvPageModule = screenRoutes(
  TmcHomeQlvPage,
  menuFirst,
  StyleRouteGuard,
  HomeRoleGuard,
);
