import type { BackendCalls } from './api.service';
import type { RequestEntity } from './request-entity';

/**
 * The `Data` that lists and forms are filled with. A success without any may tell why, such as
 * "系统维护中": that is a failure, no empty list.
 */
export async function askedFor<T>(calls: BackendCalls, request: RequestEntity): Promise<T> {
  const reply = await calls.getPromise<T>(request);
  if (!reply) throw '接口请求出错';
  const { Status, Message, Data } = reply;
  if (!Status || (Message && (Data ?? undefined) === undefined)) throw Message || reply;
  return Data as T;
}
