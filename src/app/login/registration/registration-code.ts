import { inject, type Signal } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { requestFor } from '~/core/api/request';
import { copyStartQuery, wholeQuery } from '~/core/api/stamp';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { type CodeReply, handleCodeReply } from '~/core/time/code-reply';
import { Countdown } from '~/core/time/countdown';

/** Proves a new user's mobile number by SMS. Make one for each field that takes a number. */
export class RegistrationCode {
  private readonly apiService = inject(ApiService);
  private readonly sending = new SingleRun();

  constructor(private readonly countdown = new Countdown()) {}

  /** Left until another code may be asked for. */
  get seconds(): Signal<number> {
    return this.countdown.seconds;
  }

  /** False when the number gets no code; the user has been told why. */
  async send(Mobile: string): Promise<boolean> {
    const method = 'ApiRegisterUrl-Home-SendMobileCode';
    const request = requestFor(method, { Mobile }, { IsShowLoading: true });
    copyStartQuery(request, wholeQuery);
    try {
      const reply = await this.sending.run(() => this.apiService.getPromise<CodeReply>(request));
      const refusal = reply && handleCodeReply(reply, this.countdown);
      void CoreHelper.alert(refusal);
      return !!reply && !refusal;
    } catch (failure) {
      void CoreHelper.alert(failure);
      return false;
    }
  }
}
