import { reasonOf } from '~/core/helper/dialogs';
import type { BackendCalls } from './api.service';
import type { RequestEntity } from './request-entity';
import type { ResponseEntity } from './response-entity';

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

/** What to tell of a change to an order that has no answer: it is not to be repeated blindly. */
export const unansweredChange = (reason: string): string =>
  `${reason || '网络错误'}。操作可能已经生效，请先查看订单的最新状态，以免重复提交`;

/** The `Data` of the reply to a change of an order; rejects with the text for the user. */
export async function changeOf<T>(calls: BackendCalls, request: RequestEntity): Promise<T> {
  const reply = await replyTo<T>(calls, request).catch((failure: Unanswered | Refused) => {
    throw failure instanceof Refused ? failure.message : unansweredChange(failure.message);
  });
  return reply.Data as T;
}

/**
 * The `Data` of the reply to an order, with the reply's own `Message`, or null without either. Rejects with
 * `Refused`, or with `Unanswered` when there is no reply.
 */
export async function answerOf<T>(calls: BackendCalls, request: RequestEntity): Promise<T> {
  const { Data, Message } = await replyTo<T>(calls, request);
  return (Message ? { Message, ...Data } : (Data ?? null)) as T;
}

async function replyTo<T>(calls: BackendCalls, request: RequestEntity): Promise<ResponseEntity<T>> {
  const reply = await calls.getPromise<T>(request).catch((failure) => {
    throw new Unanswered(reasonOf(failure, ''));
  });
  if (!reply) throw new Unanswered('接口请求出错');
  if (!reply.Status) throw new Refused(reply.Message || '接口请求出错', reply.Code);
  return reply;
}
