import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Unanswered } from '~/core/api/unanswered';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderPlacing } from './order-placing';
import { changeWish, forgetChange, ticketChanges } from './ticket-changes';

describe('placing an order', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');
  const send = vi.fn();
  const place = (...wishes: string[]) =>
    TestBed.inject(OrderPlacing).place(wishes.length ? wishes : ['MU1'], send);
  const told = () => alert.mock.calls.map(([message]) => message);

  beforeEach(() => {
    vi.resetAllMocks();
    alert.mockResolvedValue(null);
  });
  afterEach(() => localStorage.clear());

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

  it('changes a ticket once, whatever it is changed to and in however many tabs', async () => {
    const change = changeWish({ ticket: { Id: '70' }, order: { Id: '7' } });
    send.mockResolvedValue({ TradeNo: '8' });
    expect(await place(change)).toEqual({ TradeNo: '8' });
    expect(ticketChanges()).toEqual([{ ticketId: '70', ticketOrderId: '7', orderId: '8' }]);
    expect(await place(change)).toBeUndefined();
    expect([send.mock.calls.length, told()]).toEqual([
      1,
      [expect.stringContaining('已提交过改签')],
    ]);
    forgetChange('70'); // its order was cancelled
    expect(await place(change)).toEqual({ TradeNo: '8' });
  });

  it('lets a product judge replies and answer refusals itself', async () => {
    const orders = TestBed.inject(OrderPlacing);
    const refused = vi.fn((failure: unknown) => failure === '需要实名认证');
    const isMade = (reply: { Orders?: number[]; Message?: string }) => !!reply.Orders?.length;
    const options = { refused, isMade };
    send.mockResolvedValueOnce({ Orders: [1] });
    expect(await orders.place(['G'], send, options)).toEqual({ Orders: [1] });
    send.mockRejectedValueOnce('需要实名认证').mockRejectedValueOnce('系统繁忙');
    await orders.place(['G'], send, options);
    await orders.place(['G'], send, options);
    expect(told()).toEqual(['系统繁忙']);
  });

  it('keeps the doubt over a new start, for each traveller', async () => {
    send.mockReturnValueOnce(new Promise(() => undefined)); // the app is closed meanwhile
    void place('A', 'B');
    TestBed.resetTestingModule();
    send.mockResolvedValue({ TradeNo: '8' });
    ask.mockResolvedValue(true);
    await place('B', 'C');
    await place('B');
    expect(ask).toHaveBeenCalledTimes(1);
    await place('A');
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('asks about an order that was made while the user had to log in anew', async () => {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', children: [] }])],
    });
    const router = (CoreHelper.Router = TestBed.inject(Router));
    send.mockImplementation(async () => {
      await router.navigateByUrl('/login');
      return { TradeNo: '8' };
    });
    await place();
    ask.mockResolvedValue(false);
    await place();
    expect([send.mock.calls.length, ask.mock.calls.length]).toEqual([1, 1]);
  });

  it('keeps the doubt about an order that was sent while another one was on its way', async () => {
    let answer: (reply: object) => void = () => undefined;
    send.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const slow = place('slow');
    send.mockRejectedValueOnce(new Unanswered('请求超时'));
    await place('lost');
    answer({ TradeNo: '8' });
    await slow;
    ask.mockResolvedValue(false);
    await place('lost');
    expect(send).toHaveBeenCalledTimes(2);
    expect(ask).toHaveBeenCalledTimes(1);
  });
});
