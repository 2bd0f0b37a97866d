import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { passwordProblem } from '~/core/helper/password-problem';
import type { IdentityEntity } from '~/core/records/people';
import { handleCodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';
import { LoginService } from '../login.service';
import { RegistrationCode } from '../registration/registration-code';

/** Whether a text is a mobile number of the mainland; it may carry a dialling prefix. */
export const isMobileNumber = (text: string): boolean => /^(0|86|17951)?1[3-9]\d{9}$/.test(text);

/** What keeps a code from being sent to this number; nothing when it can be. */
export function mobileProblem(mobile: string): string {
  if (!mobile) return LanguageHelper.getLoginMobileTip();
  return isMobileNumber(mobile) ? '' : LanguageHelper.getLoginMobileErrorTip();
}

/** A random password that the system's own rule accepts. */
function newPassword(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(15));
  const text = btoa(String.fromCharCode(...bytes)).replace(/\W/g, '');
  return passwordProblem(text) ? newPassword() : text;
}

/**
 * Logs in by SMS code. Where the settings allow it, a number without account gets a code that
 * registers it, and the login then opens the account on the way.
 */
@Injectable()
export class MobileLogin {
  private readonly apiService = inject(ApiService);
  private readonly loginService = inject(LoginService);

  /** Until another code may be asked for. */
  readonly countDown = new Countdown();
  private readonly registration = new RegistrationCode(this.countDown);
  /** The number that the last code registers. */
  private newNumber = '';

  /** Asks for a code; gives what the server says to it. */
  async sendCode(mobile: string): Promise<string> {
    const reply = await firstValueFrom(this.loginService.sendMobileCode(mobile));
    const refusal = handleCodeReply(reply, this.countDown);
    if (!refusal) {
      this.newNumber = '';
      return reply.Message ?? '';
    }
    if (!refusal.includes('注册') || !(await this.mayRegister())) void CoreHelper.alert(refusal);
    else if (await this.registration.send(mobile)) this.newNumber = mobile;
    return '';
  }

  /** Whether a login with this number opens an account first. */
  isNew(mobile: string): boolean {
    return mobile === this.newNumber;
  }

  async login(mobile: string, code: string): Promise<IdentityEntity> {
    if (this.isNew(mobile)) return this.register(mobile, code);
    const identity = await this.loginService.loginByMobile(mobile, code);
    if (identity.Ticket) CoreHelper.setStorage(SmallKeys.loginMobile, mobile);
    return identity;
  }

  private async mayRegister(): Promise<boolean> {
    const config = await this.apiService.getAppConfig();
    return !!config?.mobileRegisterType?.isMobileLogoAuto;
  }

  private async register(Mobile: string, MobileCode: string): Promise<IdentityEntity> {
    const Password = newPassword();
    const data = { Mobile, MobileCode, Password, SurePassword: Password };
    const request = requestFor('ApiRegisterUrl-Home-RegisterMobile', data, { IsShowLoading: true });
    const { Status, Code, Message } = await this.apiService.getPromise(request);
    const hasAccount = Code?.toLowerCase() === 'exist';
    if (!Status && !hasAccount) throw Message;
    this.newNumber = '';
    const identity = await (hasAccount
      ? this.loginService.loginByMobile(Mobile, MobileCode, true)
      : this.loginService.loginByPassword(Mobile, Password, true));
    if (identity.Ticket) {
      CoreHelper.setStorage(SmallKeys.loginName, Mobile);
      if (CoreHelper.isApp()) await this.loginService.bindDevice({ Mobile, MobileCode });
    }
    return identity;
  }
}
