import { booleanAttribute, Directive, inject, input } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenExit } from '~/core/screen/screen-exit';
import { AccountService } from '../account.service';
import { CodeBinding } from '../code-binding';
import type { ContactTexts } from '../contact-form/contact-form.component';

/** Binds a mobile number to the account; a verified one is proved before another takes its place. */
@Directive()
export abstract class AccountMobileBase {
  private readonly account = inject(AccountService);

  /** Set by whoever forces the user to bind a number. */
  readonly isOpenAsModal = input(false, { transform: booleanAttribute });

  private readonly exit = screenExit(this.isOpenAsModal);

  protected abstract readonly title: string;
  protected abstract readonly texts: ContactTexts;
  protected readonly binding = new CodeBinding('Mobile', '该号码已经绑定了其他账号');
  protected readonly canSend = this.binding.isFilled;
  protected readonly back = () => this.exit(true);

  constructor() {
    void this.binding.load();
  }

  protected async sendAction(): Promise<void> {
    const finished = await this.binding.sendAction();
    if (!finished) return;
    this.account.forgetAccount();
    CoreHelper.removeQueryParamers('IsForceBindMobile');
    await CoreHelper.alert(finished.Message || '操作成功', true);
    await this.back();
  }
}
