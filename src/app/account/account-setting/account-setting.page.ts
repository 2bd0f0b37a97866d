/*
 * The settings screen with the base's own texts and configured rows, plus the filing number. It
 * shares its template with the English screen, so they differ only in fields.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { AccountSettingBase } from './account-setting.base';
import { IcpFilingComponent } from './icp-filing.component';

@Component({
  selector: 'app-setting',
  imports: [BackButtonComponent, IcpFilingComponent, Ionic, MenuRowsComponent],
  templateUrl: './account-setting.page.html',
})
export class AccountSettingPage extends AccountSettingBase {
  /**
   * Off in the base class, which leaves the English screen without it.
   */
  protected override readonly isShowFiling = true;
}

export const AccountSettingPageModule = screenRoutes(AccountSettingPage, AuthorizeGuard);
