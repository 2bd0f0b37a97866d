import { inject, Injectable } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { LoginService } from '../login.service';

/** What a user types to get an account. */
export interface NewAccount {
  Mobile: string;
  /** By SMS; empty when the number is proved by other means. */
  MobileCode: string;
  Password: string;
  SurePassword: string;
}

/** Logs in who has just got an account, or had one before. Rejects when the login fails. */
@Injectable({ providedIn: 'root' })
export class RegisteredLogin {
  private readonly loginService = inject(LoginService);

  /** Ties the phone to the new account on the way. */
  async byPassword({ Mobile, MobileCode, Password }: NewAccount): Promise<void> {
    const { Ticket } = await this.loginService.loginByPassword(Mobile, Password);
    if (!Ticket) return;
    if (MobileCode) await this.loginService.bindDevice({ Mobile, MobileCode });
    await this.enter(Mobile);
  }

  async byCode({ Mobile, MobileCode }: NewAccount): Promise<void> {
    const missing =
      (!Mobile && LanguageHelper.getLoginMobileTip()) ||
      (!MobileCode && LanguageHelper.getMobileCodeTip());
    if (missing) {
      await CoreHelper.alert(missing);
      return;
    }
    const { Ticket } = await this.loginService.loginByMobile(Mobile, MobileCode, true);
    if (Ticket) await this.enter(Mobile);
    else await CoreHelper.alert('用户已注册，请您直接登录使用');
  }

  private async enter(mobile: string): Promise<void> {
    CoreHelper.setStorage(SmallKeys.loginName, mobile);
    await this.loginService.enterApp();
  }
}
