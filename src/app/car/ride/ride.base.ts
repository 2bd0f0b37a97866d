import { computed, Directive, effect, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { entered } from '~/core/screen/entered';
import { stillHere } from '~/core/screen/still-here';
import { handleCodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import type { CompanyRide } from './company-ride';
import { keptRide } from './kept-ride';
import { RidePosition } from './ride-position';
import { type AnyRideService, RideService } from './ride.service';

addIcons({ locationOutline });

export const rideParts = [BackButtonComponent, CodeButtonComponent, FormsModule, Ionic];

/**
 * Settles whose number a ride is for: the account's own, or one that an SMS code has proved. Then the page of
 * the partner who drives opens.
 */
@Directive()
export abstract class RideBase {
  protected readonly carService: AnyRideService = inject(RideService);
  /** What a company books the ride against. */
  protected readonly company?: CompanyRide;

  private readonly kept = keptRide();
  private readonly field = viewChild<IonInput>('mobileField');
  private readonly countdown = new Countdown();
  private readonly sending = new SingleRun();
  private readonly validating = new SingleRun();
  private readonly going = new SingleRun();

  protected readonly position = new RidePosition();
  protected readonly mobile = signal(this.kept.get()?.mobile ?? '');
  protected readonly defaultMobile = signal('');
  protected readonly isModify = signal(false);
  /** Stands in the empty field while the account is read. */
  protected readonly fetching = signal('正在获取默认手机号');
  protected readonly verifySmsCode = signal('');
  protected readonly message = signal('');
  protected readonly searchMobiles = signal<readonly string[]>([]);
  /** The number that the last look into the checked ones found. */
  private readonly provedMobile = signal('');

  protected readonly isMobileValid = computed(() => this.mobile().length === 11);
  /** Always told of the number in the field: another one needs a code of its own. */
  protected readonly isMobileVerified = computed(
    () => !!this.mobile() && [this.defaultMobile(), this.provedMobile()].includes(this.mobile()),
  );
  protected readonly countDown = this.countdown.seconds;
  protected readonly isSending = this.sending.running;
  protected readonly isBusy = computed(() => this.going.running() || this.validating.running());

  constructor() {
    entered((_, why) => {
      if (why === 'returned') return;
      void this.checkIfMobileVerified(this.mobile());
      void this.position.checkCanLocatePos();
      void this.getAccountInfo();
    });
    effect(() => this.kept.keep({ mobile: this.mobile(), passenger: this.company?.filled() }));
  }

  /** The partner's page for this traveller; nothing when something is missing or he is refused. */
  protected abstract verifyStaff(Mobile: string): Promise<string>;
  /** The screen that opens that page in the app. */
  protected abstract openRidePage(url: string): unknown;
  /** The first number to offer when the account has none. */
  protected firstMobile(): Promise<string | undefined> {
    return Promise.resolve(undefined);
  }
  /** Earlier numbers that hold what is typed. */
  protected readonly suggest?: (mobile: string) => Promise<readonly string[]>;

  protected phoneClick(): void {
    if (!this.isModify()) this.onModify();
  }

  protected onModify(): void {
    this.isModify.set(true);
    void this.onChange('');
    setTimeout(() => void this.field()?.setFocus(), 200);
  }

  protected onBlur(): void {
    this.isModify.set(false);
    if (!this.mobile()) void this.onSelect(this.defaultMobile());
  }

  protected async onChange(text: string): Promise<void> {
    const mobile = text.trim();
    this.mobile.set(mobile);
    await this.checkIfMobileVerified(mobile);
    const found = this.isMobileVerified() ? [] : ((await this.suggest?.(mobile)) ?? []);
    if (this.mobile() === mobile) this.searchMobiles.set(found.includes(mobile) ? [] : found);
  }

  protected async onSelect(mobile: string): Promise<void> {
    this.searchMobiles.set([]);
    this.mobile.set(mobile);
    await this.checkIfMobileVerified(mobile);
  }

  protected async sendCode(): Promise<void> {
    const mobile = this.mobile();
    if (!mobile || this.countDown()) {
      void CoreHelper.alert(mobile ? '请稍后再试' : '请输入手机号');
      return;
    }
    this.message.set('');
    try {
      const reply = await this.sending.run(() =>
        firstValueFrom(this.carService.sendMobileCode(mobile)),
      );
      if (!reply) return;
      const refusal = handleCodeReply(reply, this.countdown);
      if (refusal) void CoreHelper.alert(refusal);
      else this.message.set(reply.Message ?? '');
    } catch (failure) {
      this.message.set(CoreHelper.reasonOf(failure));
    }
  }

  /** A right code counts for the number that it was sent to, whatever stands in the field by then. */
  protected async validateCode(): Promise<void> {
    const mobile = this.mobile();
    const code = this.verifySmsCode().trim();
    if (!code) {
      void CoreHelper.alert('请输入验证码');
      return;
    }
    try {
      const reply = await this.validating.run(() =>
        firstValueFrom(this.carService.validateMobileCode(mobile, code)),
      );
      if (!reply) return;
      if (reply.Status) {
        this.provedMobile.set(mobile);
        this.verifySmsCode.set('');
        this.message.set('');
      }
      const text = reply.Message || (!reply.Status && '验证码验证失败');
      if (text) void CoreHelper.alert(text);
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure, '验证码验证失败'));
    }
  }

  protected async onRentalCar(): Promise<void> {
    await this.going.run(() => this.go());
  }

  private async go(): Promise<void> {
    const isHere = stillHere();
    const mobile = this.mobile();
    if (!mobile) {
      void CoreHelper.alert('请输入手机号');
      return;
    }
    await this.checkIfMobileVerified(mobile); // a check may have run out meanwhile
    if (!this.isMobileVerified()) return;
    const url = await this.verifyStaff(mobile);
    if (!url || !isHere()) return;
    if (CoreHelper.isApp()) {
      const address = await this.position.addTo(url);
      if (isHere()) await this.openRidePage(encodeURIComponent(address));
    } else {
      if (!CoreHelper.isWechatH5()) this.carService.setOpenUrlSource(url);
      CoreHelper.redirect(url);
    }
  }

  private async getAccountInfo(): Promise<void> {
    const account = await this.carService.getAccountInfo().catch(() => undefined);
    const own = account?.Mobile ?? '';
    this.fetching.set('');
    this.defaultMobile.set(own);
    if (this.mobile()) return; // he has typed one meanwhile
    const first = own || (await this.firstMobile());
    if (this.mobile()) return;
    if (first) await this.onSelect(first);
    else this.onModify();
  }

  private async checkIfMobileVerified(mobile: string): Promise<void> {
    const isProved = !!mobile && (await this.carService.checkIfMobileIsVerified(mobile));
    if (this.mobile() === mobile) this.provedMobile.set(isProved ? mobile : '');
  }
}
