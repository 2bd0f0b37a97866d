import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { AuthorizeGuard } from '~/core/routes/guards';
import { OutsideAccountPage, outsideAccountImports } from '../binding/outside-account.base';
import { outsideAccounts } from '../binding/outside-accounts';

@Component({
  selector: 'app-account-wechatwork',
  imports: outsideAccountImports,
  templateUrl: '../binding/outside-account.page.html',
})
export class AccountWechatWorkPage extends OutsideAccountPage {
  constructor() {
    super(outsideAccounts.wechatWork);
  }
}

export const AccountWechatWorkPageModule: Routes = [
  { path: '', component: AccountWechatWorkPage, canActivate: [AuthorizeGuard] },
];
