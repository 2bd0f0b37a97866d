import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ContactFormComponent } from '../contact-form/contact-form.component';
import { AccountMobileBase } from './account-mobile.base';

@Component({
  selector: 'app-account-mobile_en',
  imports: [BackButtonComponent, ContactFormComponent, Ionic],
  templateUrl: './account-mobile.page.html',
})
export class AccountMobileEnPage extends AccountMobileBase {
  protected readonly title = 'Mobile';
  protected readonly texts = {
    newContact: 'bind mobile',
    contact: 'Phone No',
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
