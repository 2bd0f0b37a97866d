import { Directive, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { LoginService } from '~/login/login.service';
import { AccountService } from '../account.service';

/** Deletes the account for good, once its owner has agreed. */
@Directive()
export abstract class AccountDeletionBase {
  private readonly accountService = inject(AccountService);
  private readonly loginService = inject(LoginService);
  private readonly deleting = new SingleRun();

  protected readonly isDeleting = this.deleting.running;

  protected async onLogout(): Promise<void> {
    try {
      await this.deleting.run(() => this.delete());
    } catch (failure) {
      void CoreHelper.alert(CoreHelper.reasonOf(failure));
    }
  }

  /** The last word of the user. */
  protected abstract confirm(): Promise<boolean>;

  private async delete(): Promise<void> {
    if (!(await this.confirm())) return;
    await this.accountService.getAccount();
    await this.accountService.logout();
    await this.loginService.forgetLogin();
  }
}
