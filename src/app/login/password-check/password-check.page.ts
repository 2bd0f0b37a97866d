/*
 * Gives the account check its Chinese texts. Everything else comes from PasswordCheckBase, and
 * PasswordCheckEnPage shares the template, so a text that the template newly needs has to be added
 * to the base's type and to both pages.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { SlideValidateComponent } from '../slide-validate/slide-validate.component';
import { PasswordCheckBase } from './password-check.base';

@Component({
  selector: 'app-password-check',
  imports: [BackButtonComponent, FormsModule, Ionic, SlideValidateComponent],
  templateUrl: './password-check.page.html',
})
export class PasswordCheckPage extends PasswordCheckBase {
  protected override readonly langOpt = {
    title: '找回密码',
    label: '请输入账户',
    placeholder: '请输入账户',
    next: '下一步',
  };
}

export const PasswordCheckPageModule = screenRoutes(PasswordCheckPage);
