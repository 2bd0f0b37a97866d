/*
 * Lets the user choose where a code is sent, sends it, and checks the code that was typed in. The
 * account and the possible ways come from the address, as PasswordCheckBase wrote them; a
 * confirmed code leads on to the reset page. Sending and checking share one SingleRun, and so one
 * busy state.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { copyStartQuery, wholeQuery } from '~/core/api/stamp';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { SingleRun } from '~/core/load/single-run';
import { screenRoutes } from '~/core/routes/screens';
import { entered } from '~/core/screen/entered';
import type { CodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';
import { BackButtonComponent } from '~/widgets/back-button/back-button.component';
import { CodeButtonComponent } from '~/widgets/code-button/code-button.component';
import { recoveryStep, type ValidType } from '../password-recovery';

/** The ways that the address names; one that cannot be read names none. */
function readValidTypes(text: string | undefined): ValidType[] {
  // Missing text is parsed as '', which throws and so ends in the empty list as well.
  try {
    const list: unknown = JSON.parse(text ?? '');
    // Valid JSON can still be something other than a list, such as {}. The entries themselves are
    // not checked.
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** The second step to a new password: a code proves that the account is the user's. */
@Component({
  selector: 'app-password-valid',
  imports: [BackButtonComponent, CodeButtonComponent, FormsModule, Ionic],
  templateUrl: './password-valid.page.html',
})
export class PasswordValidPage {
  private readonly apiService = inject(ApiService);

  private readonly run = new SingleRun();
  private readonly countdown = new Countdown();
  private readonly name = signal('');

  protected readonly items = signal<ValidType[]>([]);
  /** The `Type` of the chosen way. */
  protected readonly model = signal('');
  protected readonly code = signal('');
  protected readonly message = signal('');
  protected readonly countDown = this.countdown.seconds;
  protected readonly isBusy = this.run.running;

  constructor() {
    entered(({ Name = '', ValidTypes }, why) => {
      // On a return the page keeps its state: the chosen way, the typed code and the message stay
      // as they were.
      if (why === 'returned') return;
      this.message.set('');
      this.name.set(Name);
      this.items.set(readValidTypes(ValidTypes));
      // Preselects the first way; without any way the choice is empty.
      this.model.set(this.items()[0]?.Type ?? '');
    });
  }

  protected async sendMobileCode(): Promise<void> {
    const data = { ValidateType: this.model(), Name: this.name() };
    const request = requestFor('ApiPasswordUrl-Home-SendCode', data, { IsShowLoading: true });
    copyStartQuery(request, wholeQuery);
    try {
      const reply = await this.run.run(() => this.apiService.getPromise<CodeReply>(request));
      // The data decides before Status does. An interval of "60" starts 60 seconds; a missing or
      // unreadable one becomes 0, since NaN is falsy.
      if (reply?.Data) this.countdown.start(Number(reply.Data.SendInterval) || 0);
      else if (reply && !reply.Status) void CoreHelper.alert(reply);
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }

  protected async check(): Promise<void> {
    const Name = this.name().trim();
    const request = recoveryStep('Valid', {
      Name,
      ValidateType: this.model().trim(),
      ValidateValue: this.code().trim(),
    });
    try {
      const reply = await this.run.run(() => this.apiService.getPromise(request));
      // The run can end without a reply; then there is nothing to show and the page stays as it
      // is.
      if (!reply) return;
      if (!reply.Status) this.message.set(CoreHelper.reasonOf(reply));
      else if (reply.Data) {
        // Only the name goes on: the reset request carries neither the way nor the code, so that
        // step relies on the backend having accepted this one.
        await CoreHelper.open('password-reset', { Name });
      }
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }
}

export const PasswordValidPageModule = screenRoutes(PasswordValidPage);
