import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { NetworkService } from '~/core/api/network.service';
import { Unanswered } from '~/core/api/unanswered';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { TabUser } from '~/core/identity/tab-user';
import { screens } from '~/core/routes/screens';
import { stillHere } from '~/core/screen/still-here';
import { OrderPlacing, type Placing } from './order-placing';
import { failedOrders, orderUnderWay } from './order-under-way';
import { changeWish, forgetChange, ticketChanges } from './ticket-changes';

type Reply = Partial<Record<'TradeNo' | 'Message', string>> & { Orders?: number[] };

const made = { TradeNo: '8' };
const opensNext = [['tmc-order-list', { queryParams: { tabId: 1 } }]];

describe('placing an order', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  const go = vi.spyOn(CoreHelper, 'go');
  const send = vi.fn<() => Promise<Reply | null>>();
  const file = vi.fn();
  const startsAnew = vi.fn(() => false);
  let placing: OrderPlacing;
  const order = (change: Partial<Placing<Reply>> = {}, isHere?: () => boolean) =>
    placing.place<Reply>(
      {
        wishes: ['MU1'],
        next: 'tmc-order-list',
        send,
        follow: (_, open) => open({ tabId: 1 }),
        ...change,
      },
      isHere,
    );
  const place = (...wishes: string[]) => order({ wishes });
  const told = () => alert.mock.calls.map(([message]) => message);

  beforeEach(() => {
    vi.resetAllMocks();
    alert.mockResolvedValue(null);
    ask.mockResolvedValue(false);
    goRoot.mockResolvedValue(true);
    go.mockResolvedValue(true);
    screens({ 'tmc-order-list': async () => file() ?? { PageModule: [] } });
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'slow', children: [], canActivate: [() => new Promise<true>(() => undefined)] },
          { path: '**', children: [] },
        ]),
        { provide: TabUser, useValue: { startsAnew, hold: (run: () => unknown) => run() } },
      ],
    });
    CoreHelper.Router = TestBed.inject(Router);
    placing = TestBed.runInInjectionContext(() => new OrderPlacing());
  });
  afterEach(() => localStorage.clear());

  it.each([
    ['a refusal', () => Promise.reject('舱位已售完'), '舱位已售完'],
    ['number 0', async () => ({ TradeNo: '0', Message: '余票不足' }), '余票不足'],
  ])('says why after %s, and can be done again', async (_, reply, message) => {
    const failed = failedOrders();
    send.mockImplementationOnce(reply);
    await place('MU1');
    expect([told(), goRoot.mock.calls]).toEqual([[message], []]);
    send.mockResolvedValueOnce(made);
    await place('MU1');
    expect(goRoot.mock.calls).toEqual(opensNext);
    expect(failedOrders()).toBe(failed + 1);
    expect(ask).not.toHaveBeenCalled();
  });

  it.each([
    ['no answer', () => Promise.reject(new Unanswered('请求超时')), /^请求超时。订单可能已经生成/],
    ['an empty reply', async () => null, /^未收到订单号。订单可能已经生成/],
    ['no number', async () => ({ Message: '出票中' }), /^出票中。订单可能已经生成/],
  ])('is not repeated unasked after %s', async (_, reply, message) => {
    send.mockImplementationOnce(reply);
    await place('MU1');
    expect(told()).toEqual([expect.stringMatching(message)]);
    ask.mockResolvedValueOnce(false);
    await place('MU1');
    expect(send).toHaveBeenCalledTimes(1);

    ask.mockResolvedValue(true);
    send.mockRejectedValueOnce('系统繁忙'); // tells nothing of the first one
    await place('MU1');
    send.mockResolvedValue(made);
    await place('MU1');
    expect(ask).toHaveBeenCalledTimes(3);
    await place('MU1');
    await place('MU2');
    expect(ask).toHaveBeenCalledTimes(3);
  });

  it('sends nothing without the file of the next screen', async () => {
    file.mockImplementation(() => {
      throw 'lost';
    });
    await order();
    expect(told()).toEqual([expect.stringContaining('订单尚未提交')]);
    expect(send).not.toHaveBeenCalled();
  });

  it('sends nothing for who goes back right after the tap', async () => {
    const router = TestBed.inject(Router);
    const isHere = stillHere();
    await router.navigateByUrl('/hotel'); // while the form was asking him something
    await order({}, isHere);
    void router.navigateByUrl('/slow');
    await order();
    expect([send.mock.calls, told()]).toEqual([[], []]);
  });

  it('leaves no doubt without a network, and offers no reload that would lose the form', async () => {
    const isMissing = vi.spyOn(TestBed.inject(NetworkService), 'isMissing').mockResolvedValue(true);
    await order();
    isMissing.mockResolvedValue(false); // the phone has not noticed it
    file.mockImplementationOnce(() => {
      throw 'lost';
    });
    vi.spyOn(window, 'fetch').mockRejectedValueOnce('lost');
    await order();
    expect(alert.mock.calls).toEqual(Array(2).fill(['网络中断，订单尚未提交，请检查网络']));
    send.mockResolvedValue(made);
    await order();
    expect([send.mock.calls.length, ask.mock.calls]).toEqual([1, []]);
  });

  it('leads to the orders when the next screen does not open', async () => {
    send.mockResolvedValue(made);
    goRoot.mockRejectedValueOnce('lost');
    await order();
    expect([told(), goRoot.mock.lastCall]).toEqual([['订单已生成'], ['tmc-order-list']]);
  });

  it('asks once before a journey is ordered again, for any of its travellers', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-05-01T10:32:00+08:00') });
    const given: string[] = [];
    const journeys = { holds: async (id: string) => !given.includes(id) };
    const journey = (...wishes: string[]) => order({ wishes, journeys });
    const question = (id: string) => `您在10:32已提交过该行程的订单（${id}）。仍要再次预订吗？`;
    const asked = () => ask.mock.calls.splice(0).map(([text]) => text);
    send.mockResolvedValueOnce(made);
    await journey('李 MU1', '陈 MU1');
    await journey('陈 MU1', '周 MU1');
    expect(asked()).toEqual([question('8')]);
    ask.mockResolvedValue(true);
    send.mockRejectedValueOnce(new Unanswered('请求超时'));
    await journey('陈 MU1');
    expect(asked()).toEqual([question('8')]);
    send.mockResolvedValue({ TradeNo: '9' });
    await journey('陈 MU1'); // one question: he knows of the first order, not of the second
    expect([asked(), send.mock.calls.length]).toEqual([
      [expect.stringContaining('没有得到回复')],
      3,
    ]);

    given.push('9'); // the first order is still there
    ask.mockResolvedValueOnce(false);
    await journey('陈 MU1');
    expect(asked()).toEqual([question('8')]);
    given.push('8');
    await journey('李 MU1');
    await place('李 MU1'); // goods
    const other = { Id: '9', Ticket: 't', Name: '', Numbers: {} };
    TestBed.inject(IdentityService).setIdentity(other);
    placing = TestBed.runInInjectionContext(() => new OrderPlacing());
    await journey('李 MU1');
    expect(asked()).toEqual([]);
    expect(localStorage.getItem('placedorders')).not.toContain('李');
    vi.setSystemTime(Date.now() + 6 * 3_600_000);
    await journey('李 MU1');
    expect(asked()).toEqual([]);
    vi.useRealTimers();
  });

  it('leads to where it is chosen anew what can’t be had any more', async () => {
    const lapse = { text: '列车已发车', path: 'tmc-train-list', queryParams: { day: 1 } };
    await order({ lapse: () => lapse });
    expect(told()).toEqual(['列车已发车']);
    const extras = { queryParams: { day: 1 }, replaceUrl: true }; // back must not lead to it
    expect(go.mock.calls).toEqual([['tmc-train-list', extras]]);
    expect(send).not.toHaveBeenCalled();
  });

  it('is for who has filled in the form, not for whom another tab has logged in', async () => {
    send.mockImplementationOnce(async () => {
      startsAnew.mockReturnValue(true);
      return made;
    });
    await order();
    await place('MU2');
    expect([send.mock.calls.length, goRoot.mock.calls]).toEqual([1, []]);
  });

  it('keeps the user until what follows is settled, but not from its own way on', async () => {
    const states: unknown[] = [];
    const note = () => void states.push(orderUnderWay());
    send.mockImplementation(async () => (note(), made));
    goRoot.mockImplementation(async () => (note(), true));
    await order({ follow: (_, open) => (note(), open({})) });
    expect(states).toEqual(['sent', 'made', undefined]);
    await order({ follow: () => Promise.reject('支付失败') });
    expect([told(), orderUnderWay()]).toEqual([['支付失败', '订单已生成'], undefined]);
  });

  it('changes a ticket once, whatever it is changed to and in however many tabs', async () => {
    const change = changeWish({ ticket: { Id: '70' }, order: { Id: '7' } });
    send.mockResolvedValue(made);
    await place(change);
    expect(ticketChanges()).toEqual([{ ticketId: '70', ticketOrderId: '7', orderId: '8' }]);
    await place(change);
    expect([send.mock.calls.length, told()]).toEqual([
      1,
      [expect.stringContaining('已提交过改签')],
    ]);
    forgetChange('70'); // its order was cancelled
    await place(change);
    expect(send).toHaveBeenCalledTimes(2);
  });

  it('lets a product judge replies and answer refusals itself', async () => {
    const refused = vi.fn((failure: unknown) => failure === '需要实名认证');
    const isMade = ({ Orders }: Reply) => !!Orders?.length;
    const follow = vi.fn();
    const goods = () => order({ wishes: ['G'], next: undefined, refused, isMade, follow });
    send.mockResolvedValueOnce({ Orders: [1] });
    await goods();
    expect(follow.mock.calls).toEqual([[{ Orders: [1] }, expect.anything()]]);
    send.mockRejectedValueOnce('需要实名认证').mockRejectedValueOnce('系统繁忙');
    await goods();
    await goods();
    expect([told(), ask.mock.calls]).toEqual([['系统繁忙'], []]);
  });

  it('keeps the doubt over a new start, for each traveller, without their names', async () => {
    send.mockReturnValueOnce(new Promise(() => undefined)); // the app is closed meanwhile
    void place('["林晓彤"]', 'B', 'change|70|7');
    await vi.waitFor(() => expect(send).toHaveBeenCalled());
    const kept = localStorage.getItem('unansweredorders');
    expect(kept).toContain('change|70|7'); // is looked for by its ticket
    expect(kept).not.toContain('林晓彤');
    send.mockResolvedValue(made);
    ask.mockResolvedValue(true);
    await place('B', 'C');
    await place('B');
    expect(ask).toHaveBeenCalledTimes(1);
    await place('["林晓彤"]');
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['a journey', { journeys: { holds: async () => true } }],
    ['goods', {}],
  ])('asks about %s ordered while the user had to log in anew', async (_, kind) => {
    send.mockImplementation(async () => {
      await TestBed.inject(Router).navigateByUrl('/login');
      return made;
    });
    await order(kind);
    expect(goRoot).not.toHaveBeenCalled();
    ask.mockResolvedValue(false);
    await order(kind);
    expect([send.mock.calls.length, ask.mock.calls.length]).toEqual([1, 1]);
  });

  it('keeps the doubt about an order that was sent while another one was on its way', async () => {
    const answer = Promise.withResolvers<Reply>();
    send.mockReturnValueOnce(answer.promise);
    const slow = place('slow');
    await vi.waitFor(() => expect(send).toHaveBeenCalled());
    send.mockRejectedValueOnce(new Unanswered('请求超时'));
    await place('lost');
    answer.resolve(made);
    await slow;
    ask.mockResolvedValue(false);
    await place('lost');
    expect(send).toHaveBeenCalledTimes(2);
    expect(ask).toHaveBeenCalledTimes(1);
  });
});
