/*
 * Lists the rows of the 'base' security screen under two headings. The base class loads account
 * and bindings into signals, and `groups` turns whatever has arrived so far into rows.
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

@Component({
  selector: 'app-account-security',
  imports: [BackButtonComponent, DeveloperTapsDirective, Ionic, MenuRowsComponent],
  templateUrl: './account-security.page.html',
})
export class AccountSecurityPage extends AccountSecurityBase {
  /**
   * This look offers DingTalk only inside the DingTalk host, while the other two also offer it in
   * the app.
   */
  protected override readonly look: SecurityLook = 'base';
  protected override readonly title = '账号与安全';
  /**
   * Each binding row passes a mark, so a name 'abc' shows as 'abc(已绑定)'; without a name neither
   * appears.
   */
  protected override readonly groups = computed((): MenuGroup[] => {
    // An empty text stands in until the account has loaded or when no number is bound, so the
    // query handed to the mobile screen always holds a string.
    const mobile = this.accountInfo().Mobile ?? '';
    return [
      {
        heading: '账户',
        rows: [
          { text: '绑定手机', value: mobile, path: 'account-mobile', queryParams: { mobile } },
          { text: '登录密码', value: '修改', path: 'account-password' },
          this.bindingRow('Wechat', '微信', '(已绑定)'),
          this.bindingRow('DingTalk', '钉钉', '(已绑定)'),
          this.bindingRow('WechatWork', '企业微信', '(已绑定)'),
          this.bindingRow('Lark', '飞书', '(已绑定)'),
        ],
      },
      {
        heading: '安全',
        rows: [
          { text: '登录历史', value: '登录设备管理', path: 'account-device' },
          {
            text: '注销账号',
            value: '注销后无法恢复，请谨慎操作',
            path: 'account-logout',
            isDirect: true,
          },
        ],
      },
    ];
  });
}

export const AccountSecurityPageModule = screenRoutes(AccountSecurityPage, AuthorizeGuard);
