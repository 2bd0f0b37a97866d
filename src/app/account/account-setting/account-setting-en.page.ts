/*
 * The settings screen in English: the base class builds the rows and handles the taps, while this
 * page fixes which rows show and replaces their texts.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { AccountSettingBase } from './account-setting.base';
import { IcpFilingComponent } from './icp-filing.component';

@Component({
  selector: 'app-setting-en',
  imports: [BackButtonComponent, IcpFilingComponent, Ionic, MenuRowsComponent],
  templateUrl: './account-setting.page.html',
})
export class AccountSettingEnPage extends AccountSettingBase {
  /**
   * Fixed here, so neither the configuration nor a stored language decides about this row and the
   * next.
   */
  protected override readonly isShowMode = true;
  protected override readonly isShowLanguage = true;
  protected override readonly isShowMessages = false;
  /**
   * Replaces the base's object as a whole, so a key left out would have no text.
   */
  protected override readonly langOpt = {
    title: 'Settings',
    security: 'Account number and security',
    version: 'Application version',
    mode: 'Mode',
    language: 'Language',
    logout: 'Logout',
  };
}

export const AccountSettingEnPageModule = screenRoutes(
  AccountSettingEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
