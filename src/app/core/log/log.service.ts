import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ApiCoreService } from '~/core/api/api-core.service';
import { proxyUrl } from '~/core/api/method-url';
import { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { ExceptionEntity } from '~/core/records/exception';

const tickTime = 20_000;
const timeLimit = 30_000;
const capacity = 500;

/**
 * Sends failures that the user does not see to the backend: one at a time in the background, the
 * newest first. A failed report stays and is tried again; nothing here reaches the user.
 * The first goes at once: who reloads an app that hangs would take it along.
 */
@Injectable({ providedIn: 'root' })
export class LogService {
  private readonly core = inject(ApiCoreService);
  private readonly identity = inject(IdentityService);

  private queue: readonly ExceptionEntity[] = [];
  private timer?: ReturnType<typeof setInterval>;
  private isSending = false;
  private accountId = '';

  constructor() {
    this.identity
      .getIdentitySource()
      .subscribe((identity) => (this.accountId = identity?.Id ?? ''));
  }

  /** Queues a failure; tag and time are filled when missing. */
  addException(entry: ExceptionEntity): void {
    this.addLog({
      ...entry,
      Tag: entry.Tag || 'AppErrorLog',
      TimeStamp: entry.TimeStamp || String(new Date()),
    });
  }

  /** Queues a record as it comes. */
  addLog(entry: ExceptionEntity): void {
    this.queue = [entry, ...this.queue].slice(0, capacity);
    this.start();
  }

  start(): void {
    if (this.timer || !this.queue.length) return;
    this.timer = setInterval(() => void this.sendLog(), tickTime);
    void this.sendLog();
  }

  /** Sends the newest entry; without one the timer rests. */
  async sendLog(): Promise<void> {
    if (this.isSending) return;
    const entry = this.queue[0];
    if (!entry) {
      clearInterval(this.timer);
      this.timer = undefined;
      return;
    }
    this.isSending = true;
    try {
      if (CoreHelper.CONFIG.mockProBuild) console.error('APP Error Log', entry);
      else await this.report(entry);
      this.queue = this.queue.filter((one) => one !== entry);
    } catch (error) {
      console.error('sendException', error);
    } finally {
      this.isSending = false;
    }
  }

  private async report(entry: ExceptionEntity): Promise<void> {
    const request = new RequestEntity();
    request.Method = 'ApiLogUrl-Error-Add';
    request.Data = await this.describe(entry);
    await firstValueFrom(this.core.postForm(proxyUrl(), request, { limit: timeLimit }));
  }

  private async describe(entry: ExceptionEntity): Promise<object | undefined> {
    try {
      const system = CoreHelper.isAndroid ? 'android' : 'ios';
      const tag = `${entry.Tag}_from_${system}_version=${await CoreHelper.getRunningVersion()}`;
      return {
        Address: entry.Method || tag,
        Message: entry.Message || tag,
        Detail: await detailOf({ ...entry, Tag: tag }),
        AccountId: this.accountId,
        Device: await CoreHelper.getDeviceId(),
      };
    } catch (error) {
      console.error('serializeError', error);
      return undefined;
    }
  }
}

/** Only failures need that file. A newer release may have replaced it: then the error's own words do. */
const detailOf = (entry: ExceptionEntity): Promise<string> =>
  import('./serialize').then(
    ({ loggable }) => JSON.stringify(loggable(entry)),
    () => JSON.stringify({ ...entry, Error: `${entry.Error}` }),
  );
