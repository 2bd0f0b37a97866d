/*
 * Answers requests and storage calls in tests, through providers that put this object in place of
 * the real services. A request is recorded first and then answered by its method. The three ways
 * to ask share one path, getPromiseData, and differ in how a refusal comes out.
 */
import { Provider } from '@angular/core';
import { from, Observable } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import type { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { StorageService } from '~/core/storage/storage.service';

/** Answers for the backend and the phone's store in tests of services. */
export class FakeApi {
  readonly requests: RequestEntity[] = [];
  readonly stored = new Map<string, unknown>();
  readonly providers: Provider[] = [
    { provide: ApiService, useValue: this },
    {
      provide: StorageService,
      useValue: {
        get: async (key: string) => this.stored.get(key),
        // void drops the map that set returns.
        set: async (key: string, value: unknown) => void this.stored.set(key, value),
      },
    },
  ];

  /** `Data` by method, or a function that gives it; what the function throws is the refusal. */
  constructor(readonly replies: Record<string, unknown>) {}

  readonly showLoadingView = (): void => undefined;
  readonly hideLoadingView = (): void => undefined;

  async getPromiseData(request: RequestEntity): Promise<unknown> {
    this.requests.push(request);
    const reply = this.replies[request.Method!];
    // undefined alone counts as no reply; null is a valid one.
    if (reply === undefined) throw `${request.Method} has no reply`;
    // A fixed reply is cloned, so a test subject that changes its answer does not change the next
    // one. A function's result is handed on as it is.
    return typeof reply === 'function' ? reply(request.Data) : structuredClone(reply);
  }

  async getPromise(request: RequestEntity): Promise<ResponseEntity> {
    try {
      return { Status: true, Data: await this.getPromiseData(request) };
    } catch (refusal) {
      // A refusal does not reject here: it becomes an answer with Status false and its text.
      return { Status: false, Message: String(refusal) };
    }
  }

  getResponse(request: RequestEntity): Observable<ResponseEntity> {
    // The request runs at the call, not at the subscription.
    return from(this.getPromise(request));
  }

  /** What was sent to a method. */
  sent(method: string): unknown[] {
    return this.requests.filter(({ Method }) => Method === method).map(({ Data }) => Data);
  }
}
