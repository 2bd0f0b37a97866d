/*
 * The password screen that also checks an upper length before sending; the model, the request and
 * the way out come from the base class.
 */
import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PasswordFormComponent } from '../password-form/password-form.component';
import { AccountPasswordBase } from './account-password.base';

@Component({
  selector: 'app-account-password',
  imports: [BackButtonComponent, Ionic, PasswordFormComponent],
  templateUrl: './account-password.page.html',
})
export class AccountPasswordPage extends AccountPasswordBase {
  /**
   * `done` reads this when it runs, after it has replaced the base's unset field.
   */
  protected override readonly longest = 20;
}

export const AccountPasswordPageModule = screenRoutes(AccountPasswordPage, AuthorizeGuard);
