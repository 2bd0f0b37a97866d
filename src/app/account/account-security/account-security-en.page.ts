/*
 * Lists the account's English rows for the security screen. The base class loads the data into
 * signals; `groups` reads them and is computed again whenever a reply changes one, so rows fill in
 * one by one.
 */
import { Component, computed } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { DeveloperTapsDirective } from '~/widgets/developer-taps/developer-taps.directive';
import type { MenuGroup } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { AccountSecurityBase } from './account-security.base';
import type { SecurityLook } from './bound-accounts';

@Component({
  selector: 'app-account-security-en',
  imports: [BackButtonComponent, DeveloperTapsDirective, Ionic, MenuRowsComponent],
  templateUrl: './account-security.page.html',
  styles: `
    ion-title {
      padding-inline: 48px; /* the text is long */
    }
  `,
})
export class AccountSecurityEnPage extends AccountSecurityBase {
  /**
   * Set before `ngOnInit` reads it. With 'en' the base class asks for no settings and loads only
   * the Wechat and DingTalk lists, so a row for another kind would never get a name.
   */
  protected override readonly look: SecurityLook = 'en';
  protected override readonly title = 'Account number and security';
  /**
   * Until the account has come it is `{}`, and the contacts have no value. The binding rows pass
   * no mark, so a bound account shows its bare name.
   */
  protected override readonly groups = computed((): MenuGroup[] => {
    const { Name, Mobile, IsActiveMobile, Email, IsActiveEmail } = this.accountInfo();
    return [
      {
        rows: [
          { text: 'Account', value: Name },
          { text: 'Mobile', value: Mobile, isVerified: IsActiveMobile, path: 'account-mobile' },
          { text: 'Email', value: Email, isVerified: IsActiveEmail, path: 'account-email' },
          this.bindingRow('Wechat', 'Wechat'),
          this.bindingRow('DingTalk', 'Dingtalk'),
        ],
      },
      { rows: [{ text: 'Password modification', path: 'account-password' }] },
      { rows: [{ text: 'Device management', path: 'account-device' }] },
    ];
  });
}

export const AccountSecurityEnPageModule = screenRoutes(
  AccountSecurityEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
