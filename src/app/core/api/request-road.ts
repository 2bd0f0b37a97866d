import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, from, Observable, of, switchMap, tap } from 'rxjs';
import { CoreHelper } from '~/core/helper/core-helper';
import { goLogin } from '~/core/identity/go-login';
import { IdentityService } from '~/core/identity/identity.service';
import { LoadingRegistry } from '~/core/loading/loading-registry';
import { LogService } from '~/core/log/log.service';
import { Overlays } from '~/core/overlays';
import { ApiCoreService } from './api-core.service';
import { AppSettings } from './app-settings';
import { NetworkService } from './network.service';
import { renewed, RequestEntity } from './request-entity';
import { ResponseEntity } from './response-entity';
import { slowCall } from './slow-call';

/** Statuses by which a server says that it has done nothing. */
const refusals: Record<number, ResponseEntity | undefined> = {
  401: { Status: false, Code: 'NOLOGIN', Message: '登录已失效，请重新登录' },
  429: { Status: false, Message: '请求过于频繁，未被处理，请稍后重试' },
};

const ticketOf = (request: RequestEntity) =>
  request.TicketName ? request[request.TicketName] : request.Ticket;

/**
 * The signed road of every business call, and what its replies ask for. In the installed app an
 * expired login is renewed and the call sent again; elsewhere the user is sent to log in.
 */
@Injectable({ providedIn: 'root' })
export class RequestRoad {
  private readonly core = inject(ApiCoreService);
  private readonly settings = inject(AppSettings);
  private readonly network = inject(NetworkService);
  private readonly identity = inject(IdentityService);
  private readonly loading = inject(LoadingRegistry);
  private readonly log = inject(LogService);
  private readonly overlays = inject(Overlays);
  private isNoAuthorizeOpen = false;

  /** Sends a copy when subscribed. */
  send<T>(request: RequestEntity): Observable<ResponseEntity<T>> {
    return defer(() => this.travel<T>({ ...request }, true));
  }

  private travel<T>(request: RequestEntity, mayLogin: boolean): Observable<ResponseEntity<T>> {
    return from(this.settings.getAppConfig()).pipe(
      switchMap(() => this.core.getUrl(request)),
      switchMap((url) => this.post<T>(url, request)),
      switchMap((reply) => this.read(reply, request, mayLogin)),
      catchError(async (failure) => {
        this.loading.clearAll();
        const reason = this.core.reasonFor(failure);
        throw this.network.isNetworkOnline ? await reason : '网络中断，请检查网络';
      }),
    );
  }

  private post<T>(url: string, request: RequestEntity): Observable<ResponseEntity<T>> {
    return defer(() => {
      const start = Date.now();
      const connection = this.network.getNetWorkConnection();
      return this.core.postSigned<T>(url, request).pipe(
        tap(() => {
          const duration = Date.now() - start;
          if (duration <= CoreHelper.CONFIG.apiExcceedlogtime) return;
          this.log.addException(slowCall(request, new Date(start), duration, connection));
        }),
        catchError((failure) => {
          const refusal = failure instanceof HttpErrorResponse && refusals[failure.status];
          if (!refusal) throw failure;
          return of({ ...refusal } as ResponseEntity<T>);
        }),
      );
    });
  }

  private read<T>(
    reply: ResponseEntity<T>,
    request: RequestEntity,
    mayLogin: boolean,
  ): Observable<ResponseEntity<T>> {
    const code = reply?.Code?.toUpperCase();
    if (code === 'NOLOGIN') {
      if (mayLogin && CoreHelper.isApp() && !CoreHelper.preventAutoLogin) {
        return this.loginAndResend(reply, request);
      }
      this.askForLogin(reply, request);
    } else if (code === 'NOAUTHORIZE') {
      if (request.IsRedirctNoAuthorize !== false) void this.presentNoAuthModal();
    } else if (code === 'SYSTEMERROR' && request.IsShowMessage) {
      void CoreHelper.alert('接口请求异常，系统错误');
    }
    return of(reply);
  }

  private loginAndResend<T>(
    reply: ResponseEntity<T>,
    request: RequestEntity,
  ): Observable<ResponseEntity<T>> {
    // Another call has renewed the login meanwhile.
    const again = renewed(request);
    if (ticketOf(again) && ticketOf(again) !== ticketOf(request))
      return this.travel<T>(again, true);
    return from(this.identity.tryAutoLogin()).pipe(
      switchMap((login) => {
        if (login?.Status && login.Data) return this.travel<T>(renewed(request), false);
        // A login that brought nobody is no success of the call.
        const refusal = login && !login.Status ? (login as ResponseEntity<T>) : reply;
        this.askForLogin(refusal, request, true);
        return of(refusal);
      }),
    );
  }

  private askForLogin(
    { Message }: ResponseEntity,
    { IsShowMessage, IsRedirctLogin }: RequestEntity,
    preventAutoLogin = false,
  ): void {
    if (IsShowMessage) void CoreHelper.alert(Message);
    if (IsRedirctLogin !== false) void goLogin({ remember: true, preventAutoLogin });
  }

  private async presentNoAuthModal(): Promise<void> {
    if (this.isNoAuthorizeOpen) return;
    this.isNoAuthorizeOpen = true;
    try {
      const { NoAuthorizeComponent } =
        await import('~/core/identity/no-authorize/no-authorize.component');
      const cssClass = 'no-authorize-compoent';
      await this.overlays.modal(NoAuthorizeComponent, { isOpenAsModal: true }, { cssClass });
    } finally {
      this.isNoAuthorizeOpen = false;
    }
  }
}
