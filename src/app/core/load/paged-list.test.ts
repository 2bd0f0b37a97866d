/*
 * Drives PagedList against small fake servers and checks which pages it asks for and which rows it
 * then holds. Some fakes answer from an array that the test changes between calls, so that rows
 * move from one page to another. Others hold back or reject single replies, to show what a
 * restart, a retry or a reload makes of them.
 */
import { describe, expect, it, vi } from 'vitest';
import { PagedList } from './paged-list';

const page = (size: number, from = 0) => Array.from({ length: size }, (_, i) => from + i);

describe('PagedList', () => {
  it('grows until a page comes back short', async () => {
    const fetch = vi.fn(async (index: number) => page(index < 2 ? 20 : 5, index * 20));
    const list = new PagedList({ fetch, pageSize: 20 });
    await list.restart();
    await Promise.all([list.next(), list.next()]); // the second finds one under way
    // Page 2 brings 5 rows, fewer than 20, and so ends the list; the call after it asks for
    // nothing.
    await list.next();
    await list.next();
    expect(fetch.mock.calls.map(([index]) => index)).toEqual([0, 1, 2]);
    expect(list.items()).toEqual(page(45));
    expect(list.hasMore()).toBe(false);
  });

  it('drops what was asked for before a restart', async () => {
    const late = Promise.withResolvers<number[]>();
    const fetch = vi.fn().mockReturnValueOnce(late.promise).mockResolvedValue([7]);
    const list = new PagedList<number>({ fetch, pageSize: 20 });
    const before = list.restart();
    await list.restart();
    late.resolve([1, 2]);
    // The late reply finds a newer round: it may change neither the rows nor the loading flag,
    // which belong to the second restart.
    await before;
    expect(list.items()).toEqual([7]);
    expect(list.loading()).toBe(false);
  });

  it('keeps its rows when a page fails, says why, and starts again when asked', async () => {
    const fetch = vi.fn().mockResolvedValueOnce(page(20)).mockRejectedValueOnce('请求超时');
    const list = new PagedList<number>({ fetch, pageSize: 20 });
    await list.restart();
    await list.next();
    expect([list.items().length, list.message(), list.hasMore()]).toEqual([20, '请求超时', false]);
    fetch.mockResolvedValueOnce([7]);
    // Not awaited yet: the message is cleared before the first await, while the old rows stay
    // until the new page has come.
    const reload = list.reload();
    expect([list.items().length, list.message()]).toEqual([20, '']);
    await reload;
    expect(list.items()).toEqual([7]);
    fetch.mockRejectedValueOnce(''); // the server cannot be reached
    await list.restart();
    expect(list.message()).toBe('接口调用异常');
    fetch.mockResolvedValue([]);
    await list.restart();
    expect([list.items().length, list.message()]).toEqual([0, '']);
  });

  it('asks again for the page that failed, and for what moved up when rows were removed', async () => {
    const server = page(50);
    const fetch = vi.fn(async (index: number) => server.slice(index * 20, index * 20 + 20));
    // Plain numbers have no Id. Without idOf the rows that page 1 brings a second time below would
    // be shown twice.
    const list = new PagedList({ fetch, pageSize: 20, idOf: String });
    await list.restart();
    fetch.mockRejectedValueOnce('请求超时');
    await list.next();
    // The failed call did not advance the page number, so page 1 is asked for again and the list
    // grows to 40.
    await list.retry();
    expect([list.items(), list.message()]).toEqual([page(40), '']);

    server.splice(3, 2);
    // 38 rows are left, so the next page goes back from 2 to 1. That page now holds 22 to 41, of
    // which only 40 and 41 are new.
    await list.remove((row) => row === 3 || row === 4);
    await list.next();
    expect(list.items()).toEqual(server);
    expect(list.hasMore()).toBe(false);
  });

  it('ends when a full page brings nothing new, and shows what stands twice in one page once', async () => {
    const none = Array.from({ length: 2 }, () => ({ Hotel: { Id: '0' } })); // tells nothing apart
    const rows = [7, 8, 7, 9].map((Id) => ({ Hotel: { Id: `${Id}` } }));
    const fetch = vi.fn(async () => [...rows, ...none]);
    const list = new PagedList({ fetch, pageSize: 6, idOf: ({ Hotel }) => Hotel.Id });
    await list.restart();
    // Six rows fill the page; the second 7 is dropped, while both rows with the Id "0" stay, which
    // makes five.
    expect([list.items().length, list.hasMore()]).toEqual([5, true]);
    fetch.mockResolvedValue([...rows, ...rows]);
    await list.next();
    expect([list.items().length, list.hasMore()]).toEqual([5, false]);
  });

  it('shows each row once and loads anew what it holds when rows have gone elsewhere', async () => {
    const server = Array.from({ length: 97 }, (_, i) => ({ Id: i + 1 }));
    const shown: number[] = [];
    const fetch = async (index: number) => {
      shown.push(list.items().length);
      return server.slice(index * 20, index * 20 + 20);
    };
    const list = new PagedList({ fetch, pageSize: 20 });
    const grow = async () => {
      await list.next();
      await list.setTotal(server.length);
    };
    await list.restart();
    await list.setTotal(server.length);
    server.unshift({ Id: 100 });
    // The new row pushes Id 20 onto page 1, where it is known already: 19 rows are added to the 20
    // held.
    await list.next();
    expect(list.items()).toEqual(server.slice(1, 40));
    // 98 instead of 97 rows makes the list load ceil(39 / 20) = 2 pages anew, which brings in the
    // row at the top.
    await list.setTotal(server.length);
    expect(list.items()).toEqual(server.slice(0, 40));

    server.splice(2, 21);
    // The next page makes 60 rows, then the changed total loads three pages anew; each of these
    // calls must still see all 60.
    await grow();
    expect(Math.min(...shown.slice(-3))).toBeGreaterThan(40); // they stay until the others have come
    while (list.hasMore()) await grow();
    expect(list.items()).toEqual(server);
  });
});
