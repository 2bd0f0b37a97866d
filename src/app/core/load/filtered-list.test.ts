/*
 * Walks one FilteredList through set, next, refresh and reset, with a fetch whose rows spell out
 * the tab, text and page it was asked for.
 */
import type { RefresherCustomEvent } from '@ionic/angular';
import { FilteredList } from './filtered-list';

it('lets the latest filter count, for later pages too, and puts back what a pull resets', async () => {
  const late = Promise.withResolvers<string[]>();
  const fetch = vi.fn(async ({ tab, text }: { tab: string; text: string }, page: number) =>
    text === 'slow' ? late.promise : [`${tab}${text}${page}`],
  );
  const filter = { tab: 'all', text: '' };
  const list = new FilteredList({ filter, pulled: { text: '' }, pageSize: 1, fetch });
  const before = list.set({ text: 'slow' });
  await list.set({ tab: 'paid', text: 'a' });
  late.resolve(['slow']);
  // The reply to "slow" belongs to an earlier round, so load returns before it touches rows or
  // page number, and next asks for page 1.
  await before;
  await list.next();
  expect(list.items()).toEqual(['paida0', 'paida1']);

  const complete = vi.fn();
  await list.refresh({ target: { complete } } as unknown as RefresherCustomEvent);
  expect([list.filter(), list.items(), complete.mock.calls.length]).toEqual([
    { tab: 'paid', text: '' },
    ['paid0'],
    1,
  ]);
  await list.reset();
  expect(list.items()).toEqual(['all0']);
});
