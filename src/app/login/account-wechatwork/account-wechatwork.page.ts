import { Component } from '@angular/core';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { OutsideAccountPage, outsideAccountImports } from '../binding/outside-account.base';
import { OUTSIDE_ACCOUNT, outsideAccounts } from '../binding/outside-accounts';

@Component({
  selector: 'app-account-wechatwork',
  imports: outsideAccountImports,
  providers: [{ provide: OUTSIDE_ACCOUNT, useValue: outsideAccounts.wechatWork }],
  templateUrl: '../binding/outside-account.page.html',
})
export class AccountWechatWorkPage extends OutsideAccountPage {}

export const AccountWechatWorkPageModule = screenRoutes(AccountWechatWorkPage, AuthorizeGuard);
