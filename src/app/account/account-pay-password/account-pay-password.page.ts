import { Component } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';

/** Holds the place of a password for payments, which the backend does not offer yet. */
@Component({
  selector: 'app-account-pay-password',
  imports: [BackButtonComponent, Ionic],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button />
        <ion-title>account-pay-password</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ui-top" />
  `,
})
export class AccountPayPasswordPage {}

export const AccountPayPasswordPageModule = screenRoutes(AccountPayPasswordPage, AuthorizeGuard);
