import { expect, it } from 'vitest';
import type { BackendCalls } from './api.service';
import { askedFor } from './asked-for';
import { requestFor } from './request';
import type { ResponseEntity } from './response-entity';

const ask = (reply: ResponseEntity) => {
  const calls = { getPromise: async () => reply } as unknown as BackendCalls;
  return askedFor(calls, requestFor('Home-List')).catch((reason: unknown) => ({ reason }));
};

it.each<[ResponseEntity, unknown]>([
  [{ Status: true, Message: '系统维护中，暂不可预订' }, { reason: '系统维护中，暂不可预订' }],
  [{ Status: true, Message: '成功', Data: [] }, []],
  [{ Status: true }, undefined],
  [{ Status: false, Message: '系统繁忙', Data: [] }, { reason: '系统繁忙' }],
])('%o gives what was asked for, or the reason', async (reply, given) => {
  expect(await ask(reply)).toEqual(given);
});
