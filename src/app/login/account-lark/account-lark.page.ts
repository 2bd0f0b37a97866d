import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { AuthorizeGuard } from '~/core/routes/guards';
import { OutsideAccountPage, outsideAccountImports } from '../binding/outside-account.base';
import { outsideAccounts } from '../binding/outside-accounts';

@Component({
  selector: 'app-account-lark',
  imports: outsideAccountImports,
  templateUrl: '../binding/outside-account.page.html',
})
export class AccountLarkPage extends OutsideAccountPage {
  constructor() {
    super(outsideAccounts.lark);
  }
}

export const AccountLarkPageModule: Routes = [
  { path: '', component: AccountLarkPage, canActivate: [AuthorizeGuard] },
];
