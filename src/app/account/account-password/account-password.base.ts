import { booleanAttribute, Directive, inject, input, signal } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { SingleRun } from '~/core/load/single-run';
import { screenExit } from '~/core/screen/screen-exit';
import { RememberedLogin } from '~/login/remembered-login';
import { changeProblem, type PasswordModel } from '../password-form/password-model';

/** Sets a new login password; the user stays logged in. */
@Directive()
export abstract class AccountPasswordBase {
  private readonly apiService = inject(ApiService);
  private readonly remembered = inject(RememberedLogin);
  private readonly run = new SingleRun();

  /** Set by whoever forces the user to change his password. */
  readonly isOpenAsModal = input(false, { transform: booleanAttribute });
  /** A route gives nothing here, or texts of its address. */
  readonly isShowOldPassword = input(true, { transform: (given: unknown) => given !== false });

  private readonly exit = screenExit(this.isOpenAsModal);

  protected readonly identity = currentIdentity();
  protected readonly passwordModel = signal<PasswordModel>({});
  protected readonly isModifying = this.run.running;
  protected readonly back = () => this.exit();
  /** Checked here; without it the server alone judges the new password. */
  protected readonly longest?: number;

  protected async done(): Promise<void> {
    const problem = changeProblem(this.passwordModel(), this.longest);
    if (problem) {
      void CoreHelper.alert(problem);
      return;
    }
    try {
      // A second change would be refused: by then the old password is another one.
      await this.run.run(() => this.modifyPassword());
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  /** The result tells whoever forces the change that the user goes another way. */
  protected async forgetPassword(): Promise<void> {
    if (this.isOpenAsModal()) await this.exit('forgetPassword');
    const queryParams = { Id: this.identity()?.Id };
    await CoreHelper.open('password-check', queryParams);
  }

  private async modifyPassword(): Promise<void> {
    const model = this.passwordModel();
    const request = requestFor('ApiPasswordUrl-Password-Modify', model);
    const reply = await this.apiService.getPromise(request);
    if (!reply.Status) {
      void CoreHelper.alert(reply);
      return;
    }
    await this.remembered.changePassword(model.NewPassword!, (old) => old === model.OldPassword);
    CoreHelper.removeQueryParamers('IsForceModifyPassword');
    await CoreHelper.alert('密码修改成功', true);
    await this.back();
  }
}
