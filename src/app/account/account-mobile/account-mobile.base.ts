import { booleanAttribute, computed, Directive, input, signal } from '@angular/core';
import { addIcons } from 'ionicons';
import { phonePortraitOutline } from 'ionicons/icons';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenExit } from '~/core/screen/screen-exit';
import { CodeBinding } from '../code-binding';

addIcons({ phonePortraitOutline });

/** Binds a mobile number to the account; a verified one is proved before another takes its place. */
@Directive()
export abstract class AccountMobileBase {
  /** Set by whoever forces the user to bind a number. */
  readonly isOpenAsModal = input(false, { transform: booleanAttribute });

  private readonly exit = screenExit(this.isOpenAsModal);

  protected abstract readonly langOpt: Record<
    | 'title'
    | 'newMobile'
    | 'mobile'
    | 'prefix'
    | 'change'
    | 'code'
    | 'sendCode'
    | 'unit'
    | 'bind'
    | 'next',
    string
  >;
  protected readonly binding = new CodeBinding('Mobile', '该号码已经绑定了其他账号');
  protected readonly isChangeMobile = signal(false);
  protected readonly isCodeShown = computed(() => this.binding.isModiy() || this.isChangeMobile());
  protected readonly canSend = this.binding.isFilled;
  protected readonly label = computed(() =>
    this.binding.isFinish() ? this.langOpt.newMobile : this.langOpt.mobile,
  );
  protected readonly back = () => this.exit(true);

  constructor() {
    void this.binding.load();
  }

  /** Leaving the field uses the code at once. */
  protected onCodeLeft(): void {
    if (this.binding.code()) void this.sendAction();
  }

  protected async sendAction(): Promise<void> {
    const finished = await this.binding.sendAction();
    if (!finished) return;
    CoreHelper.removeQueryParamers('IsForceBindMobile');
    await CoreHelper.alert(finished.Message || '操作成功', true);
    await this.back();
  }
}
