import type { ApiService } from './api.service';
import type { RequestEntity } from './request-entity';

/** A call that may have arrived although no answer came. What makes orders is not sent again unasked. */
export class Unanswered {
  constructor(readonly message: string) {}
}

/** The reply's `Data`; rejects with the server's refusal, or with `Unanswered` when there is no reply. */
export async function answerOf<T>(api: ApiService, request: RequestEntity): Promise<T> {
  const reply = await api.getPromise<T>(request).catch((failure) => {
    throw new Unanswered(String(failure ?? ''));
  });
  if (!reply) throw new Unanswered('接口请求出错');
  if (!reply.Status) throw reply.Message || '接口请求出错';
  return reply.Data as T;
}
