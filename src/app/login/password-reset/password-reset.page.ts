import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ApiService } from '~/core/api/api.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { passwordProblem } from '~/core/helper/password-problem';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { recoveryStep } from '../password-recovery';

/** The last step to a new password: the backend compares the two. */
@Component({
  selector: 'app-password-reset',
  imports: [BackButtonComponent, FormsModule, Ionic],
  templateUrl: './password-reset.page.html',
})
export class PasswordResetPage {
  private readonly apiService = inject(ApiService);

  private readonly run = new SingleRun();
  private readonly name = signal('');

  protected readonly password = signal('');
  protected readonly surePassword = signal('');
  protected readonly message = signal('');

  constructor() {
    entered(({ Name = '' }) => this.name.set(Name));
  }

  protected async finish(): Promise<void> {
    const Password = this.password(); // as typed: so it is typed again to log in
    const problem = passwordProblem(Password);
    if (problem) {
      void CoreHelper.alert(problem);
      return;
    }
    const SurePassword = this.surePassword();
    const request = recoveryStep('Reset', { Name: this.name().trim(), Password, SurePassword });
    try {
      const reply = await this.run.run(() => this.apiService.getPromise(request));
      if (reply?.Status) await CoreHelper.go('login');
      else if (reply) this.message.set(CoreHelper.reasonOf(reply));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }
}

export const PasswordResetPageModule = screenRoutes(PasswordResetPage);
