import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, distinctUntilChanged, map, Observable, of } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import type { AccountMessage } from '~/core/api/notify-message';
import { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';

/**
 * The messages of the account: those that the socket brings, and while it is down those that the
 * server gives when asked.
 */
@Injectable({ providedIn: 'root' })
export class MessageService {
  private readonly apiService = inject(ApiService);
  private readonly messages = new BehaviorSubject<AccountMessage | null>(null);
  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    // The newest message stays on the socket's record while other news, such as counts, arrive.
    this.apiService
      .getNotifyMessageSource()
      .pipe(
        map(({ msg }) => msg),
        distinctUntilChanged(),
      )
      .subscribe((message) => message && this.popMessage(message));
    const identityService = inject(IdentityService);
    identityService.getIdentitySource().subscribe(() => this.stopPopMessage());
    // The next user must not see the newest message of this one.
    identityService.getUserChange().subscribe(() => this.messages.next(null));
    this.apiService
      .getWebSocketIsOkSource()
      .subscribe((isOk) => (isOk ? this.stopPopMessage() : this.startPopMessage()));
  }

  /** The newest message, then every further one. */
  getMessage(): Observable<AccountMessage | null> {
    return this.messages;
  }

  popMessage(message: AccountMessage): void {
    this.messages.next(message);
  }

  /** How many are unread; 0 when that can't be told. */
  getMsgCount(): Observable<number> {
    return this.apiService.send<{ Count?: number }>('ApiAccountUrl-Message-GetCount').pipe(
      map((reply) => reply.Data?.Count ?? 0),
      catchError(() => of(0)),
    );
  }

  loadMoreMessages<T extends AccountMessage>(
    pageIndex = 0,
    pageSize = 20,
    lastId?: string,
  ): Promise<{ Infos?: T[]; LastId?: string }> {
    const data = { PageIndex: pageIndex, PageSize: pageSize, LastId: lastId };
    return this.apiService.getPromiseData(request('Show', data));
  }

  /** The next new message, if any. */
  popMessageAsync(): Promise<AccountMessage | null> {
    return this.apiService.getPromiseData(request('Pop'));
  }

  async Read(ids: string[]): Promise<boolean> {
    return !ids.length || this.change('Read', ids, true);
  }

  Remove(ids?: string[]): true | Promise<boolean> {
    return !ids?.length || this.change('Remove', ids, false);
  }

  startPopMessage(): void {
    this.timer ??= setInterval(() => {
      if (!CoreHelper.getTicket()) return;
      this.popMessageAsync().then(
        (message) => message && this.popMessage(message),
        () => undefined, // the next turn asks again
      );
    }, 15_000);
  }

  stopPopMessage(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private async change(action: string, ids: string[], isShowLoading: boolean): Promise<boolean> {
    const change = request(action, { Id: ids.join(',') });
    change.IsShowLoading = isShowLoading;
    try {
      await this.apiService.getPromiseData(change);
      return true;
    } catch (failure) {
      await CoreHelper.alert(failure);
      return false;
    }
  }
}

function request(action: string, data?: unknown): RequestEntity {
  const entity = new RequestEntity();
  entity.Method = `ApiAccountUrl-Message-${action}`;
  if (data !== undefined) entity.Data = data;
  return entity;
}
