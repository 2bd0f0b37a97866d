/*
 * Gives the account check its English texts. The behaviour comes from PasswordCheckBase and the
 * template is the one that PasswordCheckPage uses, so a change to either shows in both languages.
 * Unlike that page, this one is routed with StyleRouteGuard.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { SlideValidateComponent } from '../slide-validate/slide-validate.component';
import { PasswordCheckBase } from './password-check.base';

@Component({
  selector: 'app-password-check_en',
  imports: [BackButtonComponent, FormsModule, Ionic, SlideValidateComponent],
  templateUrl: './password-check.page.html',
})
export class PasswordCheckEnPage extends PasswordCheckBase {
  protected override readonly langOpt = {
    title: 'Retrieve password',
    label: 'Please enter account',
    placeholder: 'Please enter',
    next: 'Next',
  };
}

export const PasswordCheckEnPageModule = screenRoutes(PasswordCheckEnPage, StyleRouteGuard);
