import { Component } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeBinding } from '../code-binding';
import { ContactFormComponent } from '../contact-form/contact-form.component';
import { AccountEmailBase } from './account-email.base';

/** What no address can do without; the rest is the server's to judge. */
const emailPattern = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

@Component({
  selector: 'app-account-email',
  imports: [BackButtonComponent, ContactFormComponent, Ionic],
  templateUrl: './account-email.page.html',
})
export class AccountEmailPage extends AccountEmailBase {
  protected readonly title = '邮箱绑定';
  protected readonly texts = {
    newContact: '绑定邮箱',
    contact: '邮箱地址',
    prefix: '',
    change: '更换邮箱',
    code: '邮箱验证码',
    codeHint: '请输入验证码',
    sendCode: '发送验证码',
    unit: ' s',
    bind: '绑定',
    next: '下一步',
  };
  protected readonly binding = new CodeBinding('Email', '该邮箱已经绑定了其他账号', {
    startsBound: false,
    keepsContact: true,
    endsVerified: true,
  });

  constructor() {
    super();
    void this.binding.load();
  }

  protected override sendCode(): void {
    if (emailPattern.test(this.binding.contact())) super.sendCode();
    else void CoreHelper.alert('邮箱格式错误');
  }

  protected override successOf(message?: string): string {
    return message || super.successOf();
  }
}

export const AccountEmailPageModule = screenRoutes(AccountEmailPage, AuthorizeGuard);
