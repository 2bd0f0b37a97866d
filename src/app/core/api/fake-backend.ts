import {
  HttpErrorResponse,
  type HttpInterceptorFn,
  HttpResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { defer, switchMap } from 'rxjs';
import type { ResponseEntity } from './response-entity';

/** A call as it reached the backend. */
export interface FakeCall {
  readonly method: string;
  readonly url: string;
  readonly fields: Readonly<Record<string, string>>;
}

/** A reply, an HTTP status in place of one, or what makes them; "never" stays silent. */
type Answer = Partial<ResponseEntity> | number | 'never';

/** For tests: answers the app's calls by their method, and remembers them. */
export class FakeBackend {
  readonly calls: FakeCall[] = [];
  readonly answers: Record<string, Answer | ((call: FakeCall) => Answer | Promise<Answer>)> = {
    Setting: {
      Status: true,
      Data: { Urls: { ApiHomeUrl: '/home', ApiLoginUrl: '/login', Shop: '/shop' }, Token: 'key' },
    },
  };

  provide(): ReturnType<typeof provideHttpClient> {
    return provideHttpClient(withInterceptors([this.answer]));
  }

  /** What arrived for one method. */
  of(method: string): FakeCall[] {
    return this.calls.filter((call) => call.method === method);
  }

  private readonly answer: HttpInterceptorFn = (request) => {
    const url = request.urlWithParams;
    const fields = Object.fromEntries(new URLSearchParams(String(request.body ?? '')));
    const method = fields['Method'] ?? url.split('?')[0]!.split('/').at(-1)!;
    const call = { method, url, fields };
    return defer(async () => {
      this.calls.push(call);
      const answer = this.answers[method] ?? 404;
      return typeof answer === 'function' ? answer(call) : answer;
    }).pipe(
      switchMap(async (reply) => {
        if (reply === 'never') await new Promise(() => undefined);
        if (typeof reply === 'number') throw new HttpErrorResponse({ status: reply, url });
        return new HttpResponse({ body: structuredClone(reply) });
      }),
    );
  };
}
