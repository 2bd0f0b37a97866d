import { inject } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { copyStartQuery } from '~/core/api/stamp';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { type CodeReply, handleCodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';

/** Proves a new user's mobile number by SMS. Make one for each field that takes a number. */
export class RegistrationCode {
  private readonly apiService = inject(ApiService);
  private readonly sending = new SingleRun();
  private readonly countdown = new Countdown();

  /** Left until another code may be asked for. */
  readonly seconds = this.countdown.seconds;

  /** Tells the user when the number gets no code. */
  async send(Mobile: string): Promise<void> {
    const method = 'ApiRegisterUrl-Home-SendMobileCode';
    const request = requestFor(method, { Mobile }, { IsShowLoading: true });
    copyStartQuery(request, { all: true });
    try {
      const reply = await this.sending.run(() => this.apiService.getPromise<CodeReply>(request));
      if (reply) void CoreHelper.alert(handleCodeReply(reply, this.countdown));
    } catch (failure) {
      void CoreHelper.alert(failure);
    }
  }
}
