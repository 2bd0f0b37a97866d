import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { AuthorizeGuard } from '~/core/routes/guards';
import { OutsideAccountPage, outsideAccountImports } from '../binding/outside-account.base';
import { OUTSIDE_ACCOUNT, outsideAccounts } from '../binding/outside-accounts';

@Component({
  selector: 'app-account-wechatwork',
  imports: outsideAccountImports,
  providers: [{ provide: OUTSIDE_ACCOUNT, useValue: outsideAccounts.wechatWork }],
  templateUrl: '../binding/outside-account.page.html',
})
export class AccountWechatWorkPage extends OutsideAccountPage {}

export const AccountWechatWorkPageModule: Routes = [
  { path: '', component: AccountWechatWorkPage, canActivate: [AuthorizeGuard] },
];
