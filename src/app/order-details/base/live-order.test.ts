import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import type { OrderDetailEntity } from '~/core/orders/order-records';
import { LiveOrder } from './live-order';

const order = (Id: string, Status = ''): OrderDetailEntity => ({ Order: { Id, Status } });

describe('LiveOrder', () => {
  const load = vi.fn<(id: string, showLoading: boolean) => Promise<OrderDetailEntity>>();
  let live: LiveOrder;
  const shown = () => live.detail()?.Order;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    load.mockReset();
    live = new LiveOrder({
      load,
      isInProgress: ({ Status }) => Status === 'issuing',
      reloadMs: 3000,
      loaded: () => undefined,
    });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('loads again until the order has settled, past failures, and never while hidden', async () => {
    load
      .mockResolvedValueOnce(order('1', 'issuing'))
      .mockRejectedValueOnce('系统繁忙')
      .mockResolvedValue(order('1', 'issued'));
    await live.open('1');
    await vi.advanceTimersByTimeAsync(3000);
    expect([load.mock.lastCall, shown()?.Status]).toEqual([['1', false], 'issuing']);
    expect(CoreHelper.alert).not.toHaveBeenCalled();

    live.pause();
    await vi.advanceTimersByTimeAsync(30_000);
    expect(load).toHaveBeenCalledTimes(2);
    live.resume();
    await vi.advanceTimersByTimeAsync(30_000);
    expect([load.mock.calls.length, shown()?.Status]).toEqual([3, 'issued']);
  });

  it('drops what an earlier load brings late', async () => {
    let answer: (detail: OrderDetailEntity) => void = () => undefined;
    load.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const first = live.open('1');
    load.mockResolvedValueOnce(order('2'));
    await live.open('2');
    answer(order('1', 'issuing'));
    await first;
    expect([shown()?.Id, live.isLoading()]).toEqual(['2', false]);
  });

  it('is empty after a first load that fails, and says why', async () => {
    load.mockResolvedValueOnce(order('1')).mockRejectedValueOnce('订单不存在');
    await live.open('1');
    await live.open('2');
    expect([live.detail(), live.isLoading(), live.failure()]).toEqual([null, false, '订单不存在']);
    load.mockResolvedValueOnce(order('2')).mockRejectedValueOnce('系统繁忙');
    await live.load();
    await live.load(); // after an action
    expect([shown()?.Id, live.failure()]).toEqual(['2', '']);
    expect(CoreHelper.alert).toHaveBeenCalledWith('系统繁忙');
  });
});
