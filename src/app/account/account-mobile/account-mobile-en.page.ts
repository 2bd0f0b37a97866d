import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { CodeFieldDirective } from '~/widgets/code-button/code-field.directive';
import { AccountMobileBase } from './account-mobile.base';

@Component({
  selector: 'app-account-mobile_en',
  imports: [BackButtonComponent, CodeButtonComponent, CodeFieldDirective, FormsModule, Ionic],
  templateUrl: './account-mobile.page.html',
  styleUrl: './account-mobile.page.css',
})
export class AccountMobileEnPage extends AccountMobileBase {
  protected override readonly langOpt = {
    title: 'Mobile',
    newMobile: 'bind mobile',
    mobile: 'Phone No',
    prefix: '',
    change: 'Change',
    code: 'SMS code',
    sendCode: 'Send code',
    unit: '',
    bind: 'Bind',
    next: 'Next',
  };
}

export const AccountMobileEnPageModule = screenRoutes(
  AccountMobileEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
