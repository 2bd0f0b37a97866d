/*
 * The password screen in the English style. The whole change of password comes from the base
 * class; this page adds only a loading signal for its template. `longest` stays unset, so no upper
 * length is checked before sending.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Ionic } from '~/core/ionic';
import { LoadingRegistry } from '~/core/loading/loading-registry';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PasswordFormComponent } from '../password-form/password-form.component';
import { AccountPasswordBase } from './account-password.base';

@Component({
  selector: 'app-account-password-en',
  imports: [BackButtonComponent, Ionic, PasswordFormComponent],
  templateUrl: './account-password-en.page.html',
})
export class AccountPasswordEnPage extends AccountPasswordBase {
  /**
   * Undefined until the registry first emits; `toSignal` unsubscribes when the page is destroyed.
   */
  protected readonly loading = toSignal(inject(LoadingRegistry).getLoading());
}

export const AccountPasswordEnPageModule = screenRoutes(
  AccountPasswordEnPage,
  AuthorizeGuard,
  StyleRouteGuard,
);
