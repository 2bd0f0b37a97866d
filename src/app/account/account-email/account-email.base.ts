import { Directive, inject, signal } from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { screenExit } from '~/core/screen/screen-exit';
import { AccountService } from '../account.service';
import { CodeBinding } from '../code-binding';
import type { ContactTexts } from '../contact-form/contact-form.component';

/** Binds an e-mail address to the account; a verified one is proved before another takes its place. */
@Directive()
export abstract class AccountEmailBase {
  private readonly account = inject(AccountService);

  protected abstract readonly title: string;
  protected abstract readonly texts: ContactTexts;
  protected abstract readonly binding: CodeBinding;
  protected readonly back = screenExit(signal(false));

  protected sendCode(): void {
    void this.binding.sendCode();
  }

  protected async sendAction(): Promise<void> {
    const finished = await this.binding.sendAction();
    if (!finished) return;
    this.account.forgetAccount();
    await CoreHelper.alert(this.successOf(finished.Message), true);
    await this.back();
  }

  protected successOf(message?: string): string;
  protected successOf(): string {
    return LanguageHelper.getBindEmailSuccess();
  }
}
