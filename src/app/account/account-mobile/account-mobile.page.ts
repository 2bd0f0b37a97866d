import { Component, computed } from '@angular/core';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { ContactFormComponent } from '../contact-form/contact-form.component';
import { AccountMobileBase } from './account-mobile.base';

@Component({
  selector: 'app-account-mobile',
  imports: [BackButtonComponent, ContactFormComponent, Ionic],
  templateUrl: './account-mobile.page.html',
})
export class AccountMobilePage extends AccountMobileBase {
  protected readonly title = '手机绑定';
  protected readonly texts = {
    newContact: '+86',
    contact: '手机号',
    prefix: '+86',
    change: '更换手机号',
    code: '短信验证码',
    sendCode: '获取验证码',
    unit: 's',
    bind: '完成',
    next: '确定',
  };
  /** The last step may always be tried: the server says what is missing. */
  protected override readonly canSend = computed(
    () => this.binding.isFinish() || this.binding.isFilled(),
  );
}

export const AccountMobilePageModule = screenRoutes(AccountMobilePage, AuthorizeGuard);
