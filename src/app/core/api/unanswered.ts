import type { BackendCalls } from './api.service';
import type { RequestEntity } from './request-entity';

/** A call that may have arrived although no answer came. What makes orders is not sent again unasked. */
export class Unanswered {
  constructor(readonly message: string) {}
}

/** What the server says in place of an answer; some products answer its `code` themselves. */
export class Refused {
  constructor(
    readonly message: string,
    readonly code = '',
  ) {}
}

/** The reply's `Data`; rejects with `Refused`, or with `Unanswered` when there is no reply. */
export async function answerOf<T>(calls: BackendCalls, request: RequestEntity): Promise<T> {
  const reply = await calls.getPromise<T>(request).catch((failure) => {
    throw new Unanswered(String(failure ?? ''));
  });
  if (!reply) throw new Unanswered('接口请求出错');
  if (!reply.Status) throw new Refused(reply.Message || '接口请求出错', reply.Code);
  return reply.Data as T;
}
