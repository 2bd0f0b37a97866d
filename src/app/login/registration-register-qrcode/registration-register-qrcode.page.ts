/*
 * Shows the form that a registration code has opened, sends it and then logs the user in. The
 * fields are the very objects that RegistrationService keeps, so what is filled in here is also
 * what the service reads when it adds the number and SMS code. A press runs register, which checks
 * consent, passwords and number, and then send, which chooses the login by the reply. The service
 * has to hold the form before this screen is created.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { PrivacyConsentComponent } from '../privacy-consent/privacy-consent.component';
import { PasswordPairComponent } from '../registration/password-pair.component';
import { fillBirthday, isMobileField } from '../registration/qr-code-records';
import { type NewAccount, RegisteredLogin } from '../registration/registered-login';
import { RegistrationService } from '../registration/registration.service';
import { QrcodeItemComponent } from './qrcode-item.component';

/** Opens an account with the form of a company's registration code, and logs in. */
@Component({
  selector: 'app-registration-register-qrcode',
  imports: [
    BackButtonComponent,
    Ionic,
    PasswordPairComponent,
    PrivacyConsentComponent,
    QrcodeItemComponent,
  ],
  templateUrl: './registration-register-qrcode.page.html',
})
export class RegistrationRegisterQrcodePage {
  private readonly registrationService = inject(RegistrationService);
  private readonly registeredLogin = inject(RegisteredLogin);

  private readonly consent = viewChild.required(PrivacyConsentComponent);
  private readonly submitting = new SingleRun();

  /**
   * Read once, when the screen is created; a form scanned later needs a new screen.
   */
  protected readonly qrCodeModels = this.registrationService.qrCodeModels;
  protected readonly Password = signal('');
  protected readonly SurePassword = signal('');
  protected readonly isSubmitting = this.submitting.running;

  constructor() {
    // Writes into the service's own field before the first render, so a birthday like 0001-01-01
    // is replaced before the user sees it.
    fillBirthday(this.qrCodeModels);
  }

  /** The length and letters of the password are for the company's own rules. */
  protected async register(): Promise<void> {
    if (!this.consent().require()) return;
    const field = this.qrCodeModels.find(isMobileField);
    const account: NewAccount = {
      Mobile: field?.Value ?? '',
      MobileCode: field?.MobileCode ?? '',
      Password: this.Password(),
      SurePassword: this.SurePassword(),
    };
    if (account.Password !== account.SurePassword) {
      void CoreHelper.alert(LanguageHelper.TwicePasswordNotEqualTip());
    } else if (!account.Mobile) {
      void CoreHelper.alert('请输入手机号');
    } else {
      // IsAllowModify is optional, and a field without it counts as fixed.
      await this.submitting.run(() => this.send(account, !field?.IsAllowModify));
    }
  }

  /** A number that the company has fixed has no SMS code: then the new password logs in. */
  private async send(account: NewAccount, isMobileFixed: boolean): Promise<void> {
    const { Mobile, Password, SurePassword } = account;
    const changed = this.qrCodeModels.filter(({ IsAllowModify }) => IsAllowModify);
    const values = Object.fromEntries(changed.map(({ Tag, Value }) => [Tag, Value]));
    // Mobile stands last to win over a form value with the same tag. It also brings back a fixed
    // number, which the filter above has dropped.
    const data = { Password, SurePassword, ...values, Mobile };
    try {
      const reply = await firstValueFrom(this.registrationService.register(data));
      const hasAccount = reply.Code?.toLowerCase() === 'exist';
      // Past this test there is an account, new or old. Status false with Code "EXIST" and a
      // changeable number, for example, skips the password login and goes on to byCode.
      if (!reply.Status && !hasAccount) void CoreHelper.alert(reply.Message);
      else if (reply.Status && !account.MobileCode) await this.registeredLogin.byPassword(account);
      else if (!isMobileFixed) await this.registeredLogin.byCode(account);
      else void CoreHelper.alert('用户已注册，请您直接登录使用');
    } catch (failure) {
      // Failed logins end here too, because both are awaited inside the try.
      void CoreHelper.alert(failure);
    }
  }
}

export const RegistrationRegisterQrcodePageModule = screenRoutes(
  RegistrationRegisterQrcodePage,
  StyleRouteGuard,
);
