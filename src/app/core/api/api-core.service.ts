import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, finalize, map, Observable, TimeoutError, timeout } from 'rxjs';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { CoreHelper } from '~/core/helper/core-helper';
import { LoadingRegistry } from '~/core/loading/loading-registry';
import { AppSettings } from './app-settings';
import { formBody, FormOptions } from './form-body';
import { methodUrl, proxyUrl } from './method-url';
import { NetworkService } from './network.service';
import { RequestEntity } from './request-entity';
import { ResponseEntity } from './response-entity';
import { timeLimit } from './time-limit';
import { tidy } from './tidy';

/** Sends backend calls to another domain, for developers; kept in memory only. */
export interface DebugDomain {
  name?: string;
  value: string;
  hasTestPrefix?: boolean;
  enableHttps?: boolean;
}

/**
 * Finds a call's address, signs it, posts it, and tells the user's text for a failure. What a reply
 * means is for `ApiService`, which screens and services call.
 */
@Injectable({ providedIn: 'root' })
export class ApiCoreService {
  curDebugDomain?: DebugDomain;

  private readonly http = inject(HttpClient);
  private readonly settings = inject(AppSettings);
  private readonly network = inject(NetworkService);
  private readonly loading = inject(LoadingRegistry);

  createRequest(): RequestEntity {
    const request = new RequestEntity();
    const token = this.settings.held?.Token;
    if (token) request.Token = token;
    return request;
  }

  /** Also written into the request. A group that the settings lack is the proxy's to find. */
  async getUrl(request: RequestEntity): Promise<string> {
    if (!request.Url) {
      const config = request.IsForward ? undefined : await this.settings.getAppConfig();
      request.Url = methodUrl(request.Method, config) ?? proxyUrl();
    }
    return this.usingDebugDomain(request.Url);
  }

  /** Posts a call of the signed road, with the loading overlay if it asks for that. */
  postSigned<T>(url: string, request: RequestEntity): Observable<ResponseEntity<T>> {
    return this.withLoading(request, () =>
      this.postForm<ResponseEntity<T>>(url, this.stampToken(request), {
        signed: true,
        skip: ['Url', 'IsShowLoading'],
        limit: timeLimit(request.Timeout),
      }),
    );
  }

  /** Posts a record as a form; its failures come as they are. */
  postForm<T>(
    url: string,
    record: object,
    { limit, ...options }: FormOptions & { limit?: number } = {},
  ): Observable<T> {
    const headers = { 'content-type': 'application/x-www-form-urlencoded' };
    const reply = defer(() => this.http.post<T>(url, formBody(record, options), { headers })).pipe(
      map((body) => tidy(body)),
    );
    return limit ? reply.pipe(timeout(limit)) : reply;
  }

  /** What a failed call rejects with: the text for the user, empty when he gets help for his network. */
  async reasonFor(failure: unknown): Promise<unknown> {
    if (failure instanceof TimeoutError) return LanguageHelper.getApiTimeoutTip();
    if (!(failure instanceof HttpErrorResponse)) return failure;
    // Any status is the answer of a server: then the network is there.
    const isHelped = !failure.status && (await this.network.promptNetworkTip());
    return isHelped ? '' : LanguageHelper.getApiExceptionTip();
  }

  private withLoading<T>(request: RequestEntity, send: () => Observable<T>): Observable<T> {
    return defer(() => {
      const reply = send();
      const reqId = CoreHelper.uuid();
      const { IsShowLoading: isShowLoading, LoadingMsg: msg } = request;
      this.loading.setLoading({ reqId, isShowLoading, msg });
      return reply.pipe(finalize(() => this.loading.setLoading({ reqId })));
    });
  }

  private stampToken(request: RequestEntity): RequestEntity {
    const settings = this.settings.held;
    if (!settings) throw '接口请求出错'; // nothing can be signed
    request.Token = settings.Token;
    return request;
  }

  private usingDebugDomain(url: string): string {
    const { value, hasTestPrefix, enableHttps } = this.curDebugDomain ?? {};
    if (!value) return url;
    const { appDomain, mockProBuild } = CoreHelper.CONFIG;
    const moved = url.replace(mockProBuild ? appDomain.debug : appDomain.production, value);
    const host = hasTestPrefix ? moved : moved.replace('test.', '');
    return enableHttps ? host : host.replace('https', 'http');
  }
}
