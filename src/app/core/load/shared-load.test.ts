/*
 * Checks when SharedLoad asks again and when it hands out what it has. The mocks number their
 * replies, echo their arguments or are settled by hand, so each result shows which run it came
 * from.
 */
import { describe, expect, it, vi } from 'vitest';
import { SharedLoad } from './shared-load';

const reply = <T>() => Promise.withResolvers<T>();

describe('SharedLoad', () => {
  it('asks once for many callers, keeps the value, and asks anew when forced', async () => {
    // The number is the count of calls so far: "a3" can only come from a third call.
    const ask = vi.fn(async (id: string) => `${id}${ask.mock.calls.length}`);
    const load = new SharedLoad(ask);
    expect(await Promise.all([load.get('a'), load.get('a'), load.get('b')])).toEqual([
      'a1',
      'a1',
      'b2',
    ]);
    expect(await load.get('a')).toBe('a1');
    expect(await load.fresh('a')).toBe('a3');
    expect(load.held('a')).toBe('a3');
  });

  it('tells loads apart by what it is told to', async () => {
    const ask = vi.fn(async (id: string, isShowLoading: boolean) => `${id} ${isShowLoading}`);
    // Without this key the flag would be part of it and make two loads. Now the second caller gets
    // the reply to the first one's arguments.
    const load = new SharedLoad(ask, { key: (id) => id });
    expect(await Promise.all([load.get('a', false), load.get('a', true)])).toEqual([
      'a false',
      'a false',
    ]);
  });

  it('asks again for what is not worth keeping', async () => {
    const ask = vi.fn<() => Promise<string[]>>().mockResolvedValueOnce([]).mockResolvedValue(['a']);
    const load = new SharedLoad(ask, { keep: (list) => list.length > 0 });
    // The empty list is returned but not kept, so the second get asks again; the third is served
    // from what was kept.
    expect([await load.get(), await load.get(), await load.get()]).toEqual([[], ['a'], ['a']]);
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('never keeps a failure', async () => {
    const ask = vi.fn().mockRejectedValueOnce('系统繁忙').mockResolvedValue('ok');
    const load = new SharedLoad<string>(ask);
    await expect(load.get()).rejects.toBe('系统繁忙');
    expect(await load.get()).toBe('ok');
  });

  it('drops the reply of the time before it was forgotten', async () => {
    const replies = [reply<string>(), reply<string>()];
    const load = new SharedLoad<string>(() => replies.shift()!.promise);
    // Taken out before the first get, since every run shifts one reply off the array.
    const [first, second] = replies as [PromiseWithResolvers<string>, PromiseWithResolvers<string>];
    const before = load.get();
    load.forget();
    const after = load.get();
    second.resolve('new user');
    first.resolve('old user');
    // The old run sees that the era has changed and throws before it can store its value over the
    // new user's.
    await expect(before).rejects.toBe('');
    expect(await after).toBe('new user');
    expect(load.held()).toBe('new user');
  });
});
