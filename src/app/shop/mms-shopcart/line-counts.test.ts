import { LineCounts } from './line-counts';

describe('LineCounts', () => {
  const send = vi.fn<(id: string, count: number) => Promise<unknown>>();
  const refused = vi.fn();

  beforeEach(() => {
    vi.resetAllMocks();
    send.mockResolvedValue(null);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  });
  afterEach(() => void vi.useRealTimers());

  it('sends the last count of each line, two seconds after its last step', async () => {
    const counts = new LineCounts(send, refused);
    for (const count of [2, 3, 4]) {
      counts.set('a', count);
      await vi.advanceTimersByTimeAsync(1900);
    }
    counts.set('b', 9);
    await vi.advanceTimersByTimeAsync(2000);
    expect(send.mock.calls).toEqual([
      ['a', 4],
      ['b', 9],
    ]);
    expect(counts.stepped()).toEqual({});
  });

  it('goes back to the confirmed count when one is refused, and says so to who waits', async () => {
    const counts = new LineCounts(send, refused);
    send.mockRejectedValueOnce('库存不足');
    counts.set('a', 99);
    expect(counts.stepped()).toEqual({ a: 99 });
    expect(await counts.flush()).toBe(false);
    expect(refused).toHaveBeenCalledExactlyOnceWith('库存不足');
    expect(counts.stepped()).toEqual({});
    expect(await counts.flush()).toBe(true);
  });
});
