import { Component, computed } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Ionic } from '~/core/ionic';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { CodeFieldDirective } from '~/widgets/code-button/code-field.directive';
import { AccountMobileBase } from './account-mobile.base';

@Component({
  selector: 'app-account-mobile',
  imports: [BackButtonComponent, CodeButtonComponent, CodeFieldDirective, FormsModule, Ionic],
  templateUrl: './account-mobile.page.html',
  styleUrl: './account-mobile.page.css',
})
export class AccountMobilePage extends AccountMobileBase {
  protected override readonly langOpt = {
    title: '手机绑定',
    newMobile: '+86',
    mobile: '手机号',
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
