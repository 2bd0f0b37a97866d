import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Routes } from '@angular/router';
import { Ionic } from '~/core/ionic';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { PrivacyConsentComponent } from '../privacy-consent/privacy-consent.component';
import { PasswordPairComponent } from '../registration/password-pair.component';
import { SlideValidateComponent } from '../slide-validate/slide-validate.component';
import { RegistrationRegisterPage } from './registration-register.page';

/** The same in the product's own look. */
@Component({
  selector: 'app-registration-register_qlv',
  imports: [
    BackButtonComponent,
    CodeButtonComponent,
    FormsModule,
    Ionic,
    PasswordPairComponent,
    PrivacyConsentComponent,
    SlideValidateComponent,
  ],
  templateUrl: './registration-register.page.html',
  styleUrl: './registration-register.page.css',
})
export class RegistrationRegisterQlvPage extends RegistrationRegisterPage {
  protected override readonly icons = false;
}

export const RegistrationRegisterQlvPageModule: Routes = [
  { path: '', component: RegistrationRegisterQlvPage, canActivate: [StyleRouteGuard] },
];
