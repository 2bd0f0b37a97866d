/*
 * Checks SearchedList with replies that come in the wrong order, fail or are empty. The first test
 * settles each day's reply by hand, so the newer search is answered before the older one.
 */
import { SearchedList } from './searched-list';

interface Search {
  day: string;
}

const isSame = (one: Search, other: Search) => one.day === other.day;

it('shows the newest search alone, and asks once for the same one', async () => {
  const replies: Record<string, PromiseWithResolvers<string[]>> = {};
  const load = vi.fn(({ day }: Search) => (replies[day] = Promise.withResolvers()).promise);
  const list = new SearchedList<Search, string>({ load, isSame });
  const first = list.load({ day: 'Monday' });
  const second = list.load({ day: 'Tuesday' });
  // Tuesday is still under way, so this returns false without a call; load is called twice in all.
  expect(await list.load({ day: 'Tuesday' })).toBe(false);
  replies['Tuesday']!.resolve(['G1']);
  expect(await second).toBe(true);
  // Monday's search is no longer the one in asked, so its rows are dropped.
  replies['Monday']!.resolve(['G2']);
  expect(await first).toBe(false);
  expect([list.items(), list.isLoading(), load.mock.calls.length]).toEqual([['G1'], false, 2]);
  expect([list.isOf({ day: 'Tuesday' }), list.isOf({ day: 'Monday' })]).toEqual([true, false]);
});

it('tells a failure from an empty answer, and tries again', async () => {
  const load = vi.fn().mockRejectedValueOnce('').mockResolvedValueOnce(null);
  const list = new SearchedList<Search, string>({ load, isSame });
  await list.load({ day: 'Monday' });
  expect([list.failure(), list.isLoading()]).toEqual(['接口调用异常', false]);
  // The failed search is still held in asked, which is where retry takes it from; the null answer
  // becomes an empty list.
  await list.retry();
  expect([list.failure(), list.items()]).toEqual(['', []]);
  expect(load).toHaveBeenLastCalledWith({ day: 'Monday' });
});
