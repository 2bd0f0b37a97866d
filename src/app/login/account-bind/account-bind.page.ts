import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { RequestEntity } from '~/core/api/request-entity';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { AuthorizeGuard } from '~/core/routes/guards';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { type CodeReply, handleCodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { CodeFieldDirective } from '~/widgets/code-button/code-field.directive';
import { DeviceBinding, type MobileProof } from '../device-binding';
import { LoginService } from '../login.service';
import { RememberedLogin } from '../remembered-login';

/** Ties a new phone to the account after a login, and the mobile number with it when that is new. */
@Component({
  selector: 'app-account-bind',
  imports: [BackButtonComponent, CodeButtonComponent, CodeFieldDirective, FormsModule, Ionic],
  templateUrl: './account-bind.page.html',
})
export class AccountBindPage {
  private readonly apiService = inject(ApiService);
  private readonly devices = inject(DeviceBinding);
  private readonly loginService = inject(LoginService);
  private readonly remembered = inject(RememberedLogin);

  private readonly binding = new SingleRun();
  private readonly sending = new SingleRun();
  private readonly countdown = new Countdown();
  /** The account's own number, from whichever country. */
  private readonly knownMobile = signal('');
  /** The page that the user wanted before the login. */
  private readonly path = signal('');

  protected readonly IsActiveMobile = signal(false);
  protected readonly Mobile = signal('');
  protected readonly MobileCode = signal('');
  protected readonly isMobileNumberOk = computed(
    () => this.Mobile().length >= 11 || (!!this.Mobile() && this.Mobile() === this.knownMobile()),
  );
  protected readonly isBinding = this.binding.running;
  protected readonly isSending = this.sending.running;
  protected readonly countDown = this.countdown.seconds;

  constructor() {
    entered(({ IsActiveMobile, Mobile = '', Path = '' }, why) => {
      if (why === 'returned') return;
      this.IsActiveMobile.set(IsActiveMobile === 'true');
      this.Mobile.set(Mobile);
      this.knownMobile.set(Mobile);
      this.path.set(Path);
    });
  }

  protected async sendMobileCode(): Promise<void> {
    const request = Object.assign(new RequestEntity(), {
      Url: `${CoreHelper.getApiUrl()}/Home/SendIdentityMobileCode`,
      Data: { Mobile: this.Mobile() },
    });
    try {
      const reply = await this.sending.run(() => this.apiService.getPromise<CodeReply>(request));
      if (reply) void CoreHelper.alert(handleCodeReply(reply, this.countdown));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  protected async bind(): Promise<void> {
    if (!this.MobileCode()) {
      void CoreHelper.alert(LanguageHelper.getMobileCodeTip());
      return;
    }
    const isBound = await this.binding.run(() => this.bindBoth());
    if (isBound) await this.jump();
  }

  /** Goes on to the page that the user wanted. */
  protected async jump(): Promise<void> {
    const path = this.path();
    this.loginService.dropWantedPage();
    if (path) await CoreHelper.go(path, { replaceUrl: true });
    else await CoreHelper.goRoot('');
  }

  /** True when one of them is bound: the user can go on, and has been told what failed. */
  private async bindBoth(): Promise<boolean> {
    const proof = { Mobile: this.Mobile(), MobileCode: this.MobileCode() };
    const [isDeviceBound, isMobileBound] = await Promise.all([
      this.bindDevice(proof),
      !this.IsActiveMobile() && this.bindMobile(proof),
    ]);
    if (isMobileBound) await CoreHelper.alert('绑定成功');
    return isDeviceBound || isMobileBound;
  }

  private async bindDevice(proof: MobileProof): Promise<boolean> {
    const Device = await CoreHelper.getDeviceId();
    const DeviceName = await CoreHelper.getDeviceName();
    try {
      const reply = await this.devices.requestBinding({ ...proof, Device, DeviceName });
      if (!reply?.Status) void CoreHelper.alert(reply);
      return !!reply?.Status;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }

  private async bindMobile({ Mobile, MobileCode }: MobileProof): Promise<boolean> {
    const request = requestFor('ApiPasswordUrl-Mobile-Bind', { Mobile, MobileCode });
    try {
      await this.apiService.getPromiseData(request);
      this.remembered.changeMobile(this.knownMobile(), Mobile);
      return true;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }
}

export const AccountBindPageModule = screenRoutes(AccountBindPage, AuthorizeGuard);
