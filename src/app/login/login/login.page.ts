import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { addIcons } from 'ionicons';
import { eye, eyeOff, logoWechat } from 'ionicons/icons';
import { closePartnerApp } from '~/core/back';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import { Ionic } from '~/core/ionic';
import type { IdentityEntity } from '~/core/records/people';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { entered, type Entering } from '~/core/screen/entered';
import { isShown } from '~/core/screen/still-here';
import { isPartnerLogin } from '~/core/start/start-params';
import { Countdown } from '~/core/time/countdown';
import { focusCode } from '~/widgets/code-button/focus-code';
import { DeveloperTapsDirective } from '~/widgets/developer-taps/developer-taps.directive';
import { OrComponent } from '~/widgets/or-comp/or.component';
import { mockDeviceInfo } from '../device-binding';
import { LoginService } from '../login.service';
import { PrivacyConsentComponent } from '../privacy-consent/privacy-consent.component';
import { RememberedLogin } from '../remembered-login';
import { SlideValidateComponent } from '../slide-validate/slide-validate.component';
import { MobileLogin, mobileProblem } from './mobile-login';

addIcons({ eye, eyeOff, logoWechat });

/** A server that is out of order gives no reason. */
const reasonOf = (failure: unknown): string => CoreHelper.reasonOf(failure, '登录失败');

/** What the user can choose between. */
type LoginType = 'user' | 'mobile';

/**
 * Logs in by password, by SMS code or by the WeChat app. When it opens, a bound phone logs in by
 * itself, and so does the user whom a partner's app hands over.
 */
@Component({
  selector: 'app-login',
  imports: [
    DeveloperTapsDirective,
    FormsModule,
    Ionic,
    OrComponent,
    PrivacyConsentComponent,
    SlideValidateComponent,
  ],
  providers: [MobileLogin],
  templateUrl: './login.page.html',
  styleUrl: './login.page.css',
})
export class LoginPage {
  private readonly loginService = inject(LoginService);
  private readonly mobileLogin = inject(MobileLogin);
  private readonly remembered = inject(RememberedLogin);
  private readonly destroyRef = inject(DestroyRef);

  private readonly consent = viewChild.required(PrivacyConsentComponent);
  private readonly running = signal<LoginType | 'wechat' | 'dorv' | 'device' | undefined>(
    undefined,
  );
  private readonly miniTip = new Countdown();
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  /** A login has succeeded while another screen lay over this one. */
  private readonly isLate = signal(false);
  /** The password that is remembered, as far as this screen knows. */
  private readonly known = signal('');

  /** Who came by a partner's app has no password. */
  protected readonly isPartner = hostInfo.isPartner;
  protected readonly closePartnerApp = closePartnerApp;
  protected readonly loginType = signal<LoginType>('user');
  protected readonly Name = signal(CoreHelper.getStorage(SmallKeys.loginName, ''));
  protected readonly Password = signal('');
  protected readonly Mobile = signal('');
  protected readonly MobileCode = signal('');
  protected readonly message = signal('');
  protected readonly eyeOn = signal(false);
  /** The password is the remembered one: whoever holds the phone may use it, but not read it. */
  protected readonly isFilledIn = signal(false);
  protected readonly isRememberPassword = signal(false);
  protected readonly isReadPrivacy = signal(CoreHelper.getIsReadPrivacy());
  protected readonly isShowImageCode = signal(false);
  protected readonly isShowWechatLogin = signal(false);
  protected readonly isShowWechatMiniTip = computed(() => this.miniTip.seconds() > 0);
  protected readonly isLogining = computed(() => !!this.running());
  protected readonly countDown = this.mobileLogin.countDown.seconds;
  protected readonly isMobileWrong = computed(
    () => !!this.message() && !!mobileProblem(this.Mobile()),
  );

  constructor() {
    entered((_query, why) => void this.open(why));
    focusCode(this.countDown, () => this.element.querySelector('[name=code]'));
  }

  protected switchLoginType(type: unknown): void {
    this.loginType.set(type === 'mobile' ? 'mobile' : 'user');
    this.message.set('');
    if (type !== 'mobile') return;
    this.Mobile.update((typed) => typed || CoreHelper.getStorage(SmallKeys.loginMobile, ''));
    this.consent().require();
  }

  protected onPassword(password: string): void {
    this.Password.set(password);
    if (!password) this.isFilledIn.set(false);
  }

  protected submit(): void {
    if (!this.consent().require()) return;
    this.onReadPrivacy(true);
    void this.login();
  }

  protected onReadPrivacy(isAgreed: boolean): void {
    this.isReadPrivacy.set(isAgreed);
    CoreHelper.setIsReadPrivacy(isAgreed);
  }

  /** Kept at the next login; forgotten at once. */
  protected onRememberPassword(isWanted: boolean): void {
    this.isRememberPassword.set(isWanted);
    if (!isWanted) void this.remember('');
  }

  protected showImageCode(): void {
    const problem = mobileProblem(this.Mobile());
    this.message.set(problem);
    this.isShowImageCode.set(!problem);
  }

  protected async onSlideEvent(isPassed: boolean): Promise<void> {
    if (!isPassed) return;
    this.isShowImageCode.set(false);
    try {
      this.message.set(await this.mobileLogin.sendCode(this.Mobile()));
    } catch (failure) {
      this.message.set(CoreHelper.reasonOf(failure));
    }
  }

  protected forgetPassword(): void {
    void CoreHelper.open('password-check');
  }

  protected async onWechatLogin(): Promise<void> {
    if (!CoreHelper.isApp() || !this.consent().require()) return;
    try {
      const code = await CoreHelper.getWechatCode(CoreHelper.getWechatAppId());
      if (code && !this.destroyRef.destroyed) await this.run('wechat', () => this.byWechat(code));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  private async open(why: Entering): Promise<void> {
    if (why !== 'returned') {
      this.isReadPrivacy.set(CoreHelper.getIsReadPrivacy());
      if (!this.isPartner) this.consent().require();
      if (CoreHelper.isWechatMini()) {
        this.miniTip.start(CoreHelper.CONFIG.showNotUseWechatAccountTipTimeout / 1000);
      }
      void this.offerWechat();
    }
    if (why === 'query') return;
    if (this.isLate()) return this.loginService.enterApp();
    await CoreHelper.dismissModalLayers();
    await this.fillPassword();
    if (isPartnerLogin()) await this.login();
    else await this.run('device', () => this.byDevice());
  }

  private async offerWechat(): Promise<void> {
    if (!CoreHelper.isApp() || !(await CoreHelper.isWXAppInstalled().catch(() => false))) return;
    const show = () =>
      this.isShowWechatLogin.set(!!CoreHelper.getStorage(SmallKeys.isShowThirdPartyLogin));
    show();
    // At the first start only the version record tells.
    const { FileService } = await import('~/platform/update/file.service');
    await CoreHelper.Injector.get(FileService)
      .getServerVersion()
      .catch(() => null);
    show();
  }

  /** Who comes back may have changed it. */
  private async fillPassword(): Promise<void> {
    const known = this.known();
    const password = await this.remembered.getPassword().catch(() => '');
    if (password === known) return;
    this.known.set(password);
    this.isRememberPassword.set(!!password);
    if (this.Password() && this.Password() !== known) return;
    this.isFilledIn.set(!!password);
    this.Password.set(password);
  }

  private async remember(password: string): Promise<void> {
    this.known.set(password);
    await this.remembered.setPassword(password).catch((error) => console.error('Password', error));
  }

  private async login(): Promise<void> {
    this.message.set('');
    if (isPartnerLogin()) await this.run('dorv', () => this.byPartner());
    else if (this.loginType() === 'mobile') await this.run('mobile', () => this.byMobile());
    else await this.run('user', () => this.byPassword());
  }

  /** One login at a time; only the silent one gives way to what the user asks for. */
  private async run(kind: ReturnType<typeof this.running>, login: () => Promise<void>) {
    const running = this.running();
    if (running && running !== 'device') return;
    this.running.set(kind);
    try {
      await login();
    } finally {
      this.running.update((latest) => (latest === kind ? undefined : latest));
    }
  }

  private async byDevice(): Promise<void> {
    const isLoggedIn = await this.loginService.autoLogin({
      bypassConfigLoginUrl: true,
      deviceId: mockDeviceInfo().Device,
      loadingMsg: '请稍后',
    });
    // The user may have been faster.
    if (isLoggedIn && !this.destroyRef.destroyed) await this.loginService.enterApp();
  }

  private async byPassword(): Promise<void> {
    const name = this.Name().trim();
    const password = this.Password();
    if (!name) return this.message.set(LanguageHelper.getLoginNameTip());
    if (!password) return this.message.set(LanguageHelper.getLoginPasswordTip());
    void this.remember(this.isRememberPassword() ? password : '');
    try {
      const identity = await this.loginService.loginByPassword(name, password);
      if (identity.Ticket) CoreHelper.setStorage(SmallKeys.loginName, name);
      await this.enter(identity, true);
    } catch (failure) {
      void CoreHelper.alert(reasonOf(failure));
    }
  }

  private async byMobile(): Promise<void> {
    const mobile = this.Mobile();
    const code = this.MobileCode();
    if (!mobile) return this.message.set(LanguageHelper.getLoginMobileTip());
    if (!code) return this.message.set(LanguageHelper.getMobileCodeTip());
    const isNew = this.mobileLogin.isNew(mobile);
    try {
      await this.enter(await this.mobileLogin.login(mobile, code), true);
    } catch (failure) {
      if (isNew) void CoreHelper.alert(reasonOf(failure));
      else this.message.set(reasonOf(failure));
    }
  }

  private async byWechat(code: string): Promise<void> {
    try {
      await this.enter(await this.loginService.loginByWechat(code));
    } catch {
      void CoreHelper.alert('wechat登录失败');
    }
  }

  private async byPartner(): Promise<void> {
    try {
      await this.enter(await this.loginService.loginByPartner());
    } catch (failure) {
      this.message.set(CoreHelper.reasonOf(failure));
      void CoreHelper.alert(this.message());
    }
  }

  private async enter({ Ticket }: IdentityEntity, checkDevice = false): Promise<void> {
    if (!Ticket) return;
    // Who has gone on to another screen is not carried off: he enters when he comes back.
    if (isShown(this.element)) await this.loginService.enterApp({ checkDevice });
    else this.isLate.set(true);
  }
}

export const LoginPageModule = screenRoutes(LoginPage, StyleRouteGuard);
