/*
 * Pages through 45 numbers, 20 at a time, so the third page is a short one, then checks that a new
 * search starts again from its own first page.
 */
import { expect, it } from 'vitest';
import { PagedRows } from './paged-rows';

it('shows the matches of the last search, page by page', () => {
  const numbers = Array.from({ length: 45 }, (_, i) => String(i));
  const list = new PagedRows((typed) => numbers.filter((each) => each.includes(typed)), 20);
  list.restart('');
  list.more();
  expect([list.rows().length, list.hasMore()]).toEqual([40, true]);
  list.more();
  expect([list.rows().length, list.hasMore()]).toEqual([45, false]);
  list.restart('44');
  expect([list.rows(), list.hasMore()]).toEqual([['44'], false]);
});
