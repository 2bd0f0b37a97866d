import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { OutsideAccountPage, outsideAccountImports } from '../binding/outside-account.base';
import { OUTSIDE_ACCOUNT, outsideAccounts } from '../binding/outside-accounts';

@Component({
  selector: 'app-account-dingtalk',
  imports: outsideAccountImports,
  providers: [{ provide: OUTSIDE_ACCOUNT, useValue: outsideAccounts.dingtalk }],
  templateUrl: '../binding/outside-account.page.html',
})
export class AccountDingtalkPage extends OutsideAccountPage {
  /** The page that got the code may lie behind this screen. */
  protected override readonly back = (): void =>
    void CoreHelper.navController.navigateBack(CoreHelper.getRoutePath('account-security'));
}

export const AccountDingtalkPageModule = screenRoutes(AccountDingtalkPage, AuthorizeGuard);
