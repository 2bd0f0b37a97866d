import type { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import type { ResponseEntity } from '~/core/api/response-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { within } from '~/core/time/within';

const firstDelay = 3000;
const interval = 1000;
/** A poll without an answer must not end the asking. */
const pollLimit = 10_000;

/** The JSON text that a page of the mini program left under the key; null while there is none. */
export async function getMiniResult(key: string, api: ApiService): Promise<string | null> {
  const token = await api.getAppConfigToken().catch(() => '');
  const fields = { Data: '{}', Token: token, Timeout: 2000 };
  const request = Object.assign(new RequestEntity(), fields);
  const query = new URLSearchParams({ key, token, sign: api.getSign(request) });
  request.Url = `${CoreHelper.getApiUrl()}/home/CheckStep?${query}`;
  const reply = await CoreHelper.postData<ResponseEntity<string>>(request.Url, request);
  return (reply.Status && reply.Data) || null;
}

/**
 * Asks until the result is there; the callback gets nothing when time is up. Call the result to stop
 * asking: the callback then stays silent. Some pages take the user longer than others.
 */
export function awaitMiniResult(
  key: string,
  api: ApiService,
  callback: (result?: string) => void,
  maxPolls = 31,
): () => void {
  let polls = 0;
  let isStopped = false;
  const poll = async () => {
    const answer = getMiniResult(key, api).catch(() => null);
    const result = await within(pollLimit, answer, () => null);
    if (isStopped) return;
    if (result) {
      callback(result);
    } else if (++polls < maxPolls) {
      timer = setTimeout(poll, interval);
    } else {
      void CoreHelper.alert('操作超时,请重新操作');
      callback();
    }
  };
  let timer = setTimeout(poll, firstDelay);
  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}
