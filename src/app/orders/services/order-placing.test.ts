import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Unanswered } from '~/core/api/unanswered';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { flightWish, OrderPlacing } from './order-placing';

describe('placing an order', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');
  const send = vi.fn();
  const place = (wish = 'MU1') => TestBed.inject(OrderPlacing).place(wish, send);
  const told = () => alert.mock.calls.map(([message]) => message);

  beforeEach(() => {
    vi.resetAllMocks();
    alert.mockResolvedValue(null);
  });

  it.each([
    ['a refusal', () => Promise.reject('舱位已售完'), '舱位已售完'],
    ['a reply without a number', async () => ({ TradeNo: '0', Message: '余票不足' }), '余票不足'],
    ['an empty reply', async () => null, '订单未能生成，请稍后重试'],
  ])('says why after %s, and can be done again', async (_, reply, message) => {
    send.mockImplementationOnce(reply);
    expect(await place()).toBeUndefined();
    expect(told()).toEqual([message]);
    send.mockResolvedValueOnce({ TradeNo: '8' });
    expect(await place()).toEqual({ TradeNo: '8' });
    expect(ask).not.toHaveBeenCalled();
  });

  it('is not repeated unasked as long as nobody knows whether there is an order', async () => {
    send.mockRejectedValueOnce(new Unanswered('请求超时'));
    await place();
    expect(told()[0]).toMatch(/^请求超时。订单可能已经生成/);
    ask.mockResolvedValueOnce(false);
    await place();
    expect(send).toHaveBeenCalledTimes(1);

    ask.mockResolvedValue(true);
    send.mockRejectedValueOnce('系统繁忙'); // tells nothing of the first one
    await place();
    send.mockResolvedValue({ TradeNo: '8' });
    expect(await place()).toEqual({ TradeNo: '8' });
    expect(ask).toHaveBeenCalledTimes(3);
    await place();
    await place('MU2');
    expect(ask).toHaveBeenCalledTimes(3);
  });

  it('knows a flight that is chosen anew', () => {
    const chosen = (id: string, Number: string) =>
      ({
        id,
        passenger: {},
        credential: { Number: '310' },
        bookInfo: { id, flightSegments: [{ Number, TakeoffTime: '2030-05-01T08:00:00' }] },
      }) as PassengerBookInfo;
    const wish = flightWish([chosen('a', 'MU1')]);
    expect(flightWish([chosen('b', 'MU1')])).toBe(wish);
    expect(flightWish([chosen('a', 'MU2')])).not.toBe(wish);
  });
});
