import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeBinding } from '../code-binding';
import { ContactFormComponent } from '../contact-form/contact-form.component';
import { AccountEmailBase } from './account-email.base';

@Component({
  selector: 'app-account-email-en',
  imports: [BackButtonComponent, ContactFormComponent, Ionic],
  templateUrl: './account-email.page.html',
})
export class AccountEmailEnPage extends AccountEmailBase {
  protected readonly title = 'Binding Email';
  protected readonly texts = {
    newContact: 'Bind email',
    contact: 'Email',
    prefix: '',
    change: 'Change',
    code: 'Email code',
    codeHint: 'Please enter',
    sendCode: 'Send code',
    unit: ' s',
    bind: 'Bind',
    next: 'Next',
  };
  protected readonly binding = new CodeBinding('Email', '该邮箱已经绑定了其他账号', {
    startsBound: false,
  });

  constructor() {
    super();
    void this.binding.load();
  }
}

export const AccountEmailEnPageModule = screenRoutes(
  AccountEmailEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
