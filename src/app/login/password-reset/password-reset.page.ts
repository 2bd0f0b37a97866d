/*
 * Sends the new password for the account named in the address and returns to the login page. The
 * input is checked locally first, then the request runs through a SingleRun, and on success the
 * remembered password is brought into line before the page changes.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ApiService } from '~/core/api/api.service';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { recoveryStep } from '../password-recovery';
import { newPasswordProblem } from '../registration/registration-data';
import { RememberedLogin } from '../remembered-login';

/** The last step to a new password. A refusal would use up the proof of the step before. */
@Component({
  selector: 'app-password-reset',
  imports: [BackButtonComponent, FormsModule, Ionic],
  templateUrl: './password-reset.page.html',
})
export class PasswordResetPage {
  private readonly apiService = inject(ApiService);
  private readonly remembered = inject(RememberedLogin);

  private readonly run = new SingleRun();
  private readonly name = signal('');

  protected readonly password = signal('');
  protected readonly surePassword = signal('');
  /**
   * Holds the reason when the server answers without Status; local problems and failed requests go
   * to an alert instead.
   */
  protected readonly message = signal('');

  constructor() {
    entered(({ Name = '' }) => this.name.set(Name));
  }

  protected async finish(): Promise<void> {
    const Password = this.password(); // as typed: so it is typed again to log in
    const SurePassword = this.surePassword();
    // Has to come before the request: a mismatch found here can be corrected on the spot, without
    // proving the account again.
    const problem = newPasswordProblem({ Password, SurePassword });
    if (problem) {
      void CoreHelper.alert(problem);
      return;
    }
    const Name = this.name().trim();
    const request = recoveryStep('Reset', { Name, Password, SurePassword });
    try {
      const reply = await this.run.run(() => this.apiService.getPromise(request));
      if (reply?.Status) {
        const lastName = CoreHelper.getStorage<string>(SmallKeys.loginName);
        // The condition holds when no login name is stored or the stored one is exactly this
        // account. With "anna" stored and "ben" being reset, it gives false.
        await this.remembered.changePassword(Password, () => !lastName || lastName === Name);
        // Waits for the remembered password, so that the login page is not opened before that
        // change is done.
        await CoreHelper.go('login');
      } else if (reply) this.message.set(CoreHelper.reasonOf(reply));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }
}

export const PasswordResetPageModule = screenRoutes(PasswordResetPage);
