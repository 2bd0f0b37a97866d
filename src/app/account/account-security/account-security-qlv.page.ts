/*
 * Lists the rows of the 'qlv' security screen, where contacts carry their verification as text.
 * Loading is left to the base class: its signals start empty, and `groups` is computed again as
 * each reply arrives.
 */
import { Component, computed } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { DeveloperTapsDirective } from '~/widgets/developer-taps/developer-taps.directive';
import type { MenuGroup } from '../menu-rows/menu-row';
import { MenuRowsComponent } from '../menu-rows/menu-rows.component';
import { AccountSecurityBase } from './account-security.base';
import type { SecurityLook } from './bound-accounts';

/** A contact and whether it has been verified; nothing without a contact. */
const withMark = (contact: string | undefined, isVerified: boolean | undefined) =>
  contact && `${contact}${isVerified ? '(已验证)' : '(未验证)'}`;

@Component({
  selector: 'app-account-security_qlv',
  imports: [BackButtonComponent, DeveloperTapsDirective, Ionic, MenuRowsComponent],
  templateUrl: './account-security.page.html',
})
export class AccountSecurityQlvPage extends AccountSecurityBase {
  /**
   * With this look the settings are fetched first, so the binding rows stay hidden until that
   * request has ended. The lists of all four kinds are loaded whether or not the host offers them.
   */
  protected override readonly look: SecurityLook = 'qlv';
  protected override readonly title = '账号与安全';
  /**
   * `withMark` turns '138' with a true flag into '138(已验证)'; a false or missing flag gives
   * '138(未验证)', and an empty contact stays empty, without a mark. The account row is hidden while
   * there is no name.
   */
  protected override readonly groups = computed((): MenuGroup[] => {
    const { Name, Mobile, IsActiveMobile, Email, IsActiveEmail } = this.accountInfo();
    return [
      {
        rows: [
          { text: '账号', value: Name, shown: !!Name },
          {
            text: '手机号',
            value: withMark(Mobile, IsActiveMobile),
            isVerified: IsActiveMobile,
            path: 'account-mobile',
          },
          {
            text: '邮箱',
            value: withMark(Email, IsActiveEmail),
            isVerified: IsActiveEmail,
            path: 'account-email',
          },
          this.bindingRow('Wechat', '微信'),
          this.bindingRow('DingTalk', '钉钉', '(已绑定)'),
          this.bindingRow('WechatWork', '企业微信'),
          this.bindingRow('Lark', '飞书', '(已绑定)'),
        ],
      },
      { rows: [{ text: '密码修改', path: 'account-password' }] },
      { rows: [{ text: '设备管理', path: 'account-device' }] },
      { rows: [{ text: '永久注销账号', path: 'account-logout' }] },
    ];
  });
}

export const AccountSecurityQlvPageModule = screenRoutes(AccountSecurityQlvPage, AuthorizeGuard);
