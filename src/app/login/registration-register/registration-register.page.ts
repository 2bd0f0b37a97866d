/*
 * Registers a mobile number with a password and then logs in. The number is typed and proved by an
 * SMS code, or comes encrypted from WeChat's mini program. Signals hold the input; register checks
 * consent and passwords, send posts a snapshot of them, and the reply decides between login by
 * password, login by code and a refusal. The WeChat profile is asked for at the start and added if
 * it has arrived by then.
 */
import { Component, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { phonePortraitOutline, shieldCheckmarkOutline } from 'ionicons/icons';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { screenExit } from '~/core/screen/screen-exit';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { MiniProgram, profilePage, type WechatProfile } from '~/platform/hosts/mini-program';
import { PrivacyConsentComponent } from '../privacy-consent/privacy-consent.component';
import { type NewAccount, RegisteredLogin } from '../registration/registered-login';
import { PasswordPairComponent } from '../registration/password-pair.component';
import { RegistrationCode } from '../registration/registration-code';
import {
  newPasswordProblem,
  registrationData,
  type WechatMobile,
} from '../registration/registration-data';
import { SlideValidateComponent } from '../slide-validate/slide-validate.component';

addIcons({ phonePortraitOutline, shieldCheckmarkOutline });

export const registrationImports = [
  BackButtonComponent,
  CodeButtonComponent,
  FormsModule,
  Ionic,
  PasswordPairComponent,
  PrivacyConsentComponent,
  SlideValidateComponent,
];

/**
 * Opens an account for a mobile number and logs in; whoever has one already is logged in as well. In
 * WeChat's mini program the number that WeChat holds will do.
 */
@Component({
  selector: 'app-registration-register',
  imports: registrationImports,
  templateUrl: './registration-register.page.html',
  styleUrl: './registration-register.page.css',
})
export class RegistrationRegisterPage {
  private readonly apiService = inject(ApiService);
  private readonly registeredLogin = inject(RegisteredLogin);

  private readonly consent = viewChild.required(PrivacyConsentComponent);
  private readonly miniProgram = new MiniProgram();
  private readonly code = new RegistrationCode();
  private readonly registering = new SingleRun();
  private readonly leave = screenExit(signal(false));
  private readonly wechatMiniUser = signal<WechatProfile | undefined>(undefined);
  /**
   * Keeps its last value when a later request for the number fails.
   */
  private readonly wechatMiniMobile = signal<WechatMobile | undefined>(undefined);

  /** The rows begin with icons. */
  protected readonly icons: boolean = true;
  protected readonly isWechatMini = CoreHelper.isWechatMini();
  protected readonly Mobile = signal('');
  protected readonly MobileCode = signal('');
  protected readonly Password = signal('');
  protected readonly SurePassword = signal('');
  /** Refused data cannot be sent again: the code or a password has to change first. */
  protected readonly isCodeOk = linkedSignal(() =>
    [this.MobileCode(), this.Password(), this.SurePassword()].every(Boolean),
  );
  /**
   * True while WeChat is being asked and after it has given a number.
   */
  protected readonly isGetWechatMiniMobile = signal(false);
  protected readonly isShowImageCode = signal(false);
  protected readonly isRegistering = this.registering.running;
  protected readonly countDown = this.code.seconds;

  constructor() {
    // Not awaited: the form can be used before the profile comes, or without it.
    if (this.isWechatMini) void this.getWechatMiniUser();
  }

  protected onSlideEvent(isPassed: boolean): void {
    if (!isPassed) return;
    this.isShowImageCode.set(false);
    // The result can be ignored, as send itself shows refusals and failures to the user.
    void this.code.send(this.Mobile());
  }

  protected async getWechatMiniMobile(): Promise<void> {
    this.isGetWechatMiniMobile.set(true);
    const description = '小程序需要获取你的手机号码来完成注册功能';
    // Looked up at the press, so a profile that has arrived since the start leaves the login flag
    // out.
    const login = this.wechatMiniUser() ? '' : '&isLogin=true';
    try {
      this.wechatMiniMobile.set(
        await this.miniProgram.ask(
          '/pages/phonenumber/index',
          `&description=${description}${login}`,
        ),
      );
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
    // Without it the user has to type a number.
    this.isGetWechatMiniMobile.set(!!this.wechatMiniMobile());
  }

  protected async register(): Promise<void> {
    if (!this.consent().require()) return;
    // Compares the two passwords first and then tests the password itself. Number and code are not
    // looked at here.
    const problem = newPasswordProblem(this.account());
    if (problem) void CoreHelper.alert(problem);
    else await this.registering.run(() => this.send());
  }

  /**
   * Reads the signals anew at each call, so a number set after the reply reaches the login.
   */
  private account(): NewAccount {
    return {
      Mobile: this.Mobile(),
      MobileCode: this.MobileCode(),
      Password: this.Password(),
      SurePassword: this.SurePassword(),
    };
  }

  private async getWechatMiniUser(): Promise<void> {
    try {
      this.wechatMiniUser.set(await this.miniProgram.ask(profilePage));
    } catch (failure) {
      console.error('WeChat profile', failure); // the account does without it
    }
  }

  private async send(): Promise<void> {
    // Where both WeChat answers carry a code, that of the mobile number replaces the profile's,
    // since it comes with the encrypted data.
    const data = registrationData(this.account(), this.wechatMiniUser(), this.wechatMiniMobile());
    const method = 'ApiRegisterUrl-Home-RegisterMobile';
    const request = requestFor(method, data, { IsShowLoading: true });
    try {
      const reply = await this.apiService.getPromise<{ Mobile?: string }>(request);
      const hasAccount = reply.Code?.toLowerCase() === 'exist';
      if (reply.Status) {
        // Has to come before the login below, which takes its number from account().
        if (reply.Data?.Mobile) this.Mobile.set(reply.Data.Mobile); // the one that WeChat held
        await this.logIn(() => this.registeredLogin.byPassword(this.account()));
      } else if (hasAccount) {
        // The typed password may not be that of the existing account, so the SMS code logs in.
        await this.logIn(() => this.registeredLogin.byCode(this.account()));
      } else {
        // Holds until one of the signals behind isCodeOk changes. After a refused code 123456,
        // typing 654321 computes it anew and gives true; a new mobile number does not.
        this.isCodeOk.set(false);
        void CoreHelper.alert(reply.Message);
      }
    } catch (failure) {
      // No verdict on the data has come, so isCodeOk stays as it is and the same data may be sent
      // again.
      void CoreHelper.alert(failure);
    }
  }

  /** There is an account now: when its login fails, the user tries elsewhere. */
  private async logIn(login: () => Promise<void>): Promise<void> {
    // Caught here, so that a failed login leaves the screen, while a failed registration stays on
    // it.
    try {
      await login();
    } catch (failure) {
      // Awaited first, so the reason appears once the screen has been left.
      await this.leave();
      void CoreHelper.alert(failure);
    }
  }
}

export const RegistrationRegisterPageModule = screenRoutes(
  RegistrationRegisterPage,
  StyleRouteGuard,
);
