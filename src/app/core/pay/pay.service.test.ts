import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, type MockInstance, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { hostInfo } from '~/core/helper/host-info';
import type { Outcome, Phone } from '~/platform/bridge/simulated/phone';
import { playPhone } from '~/platform/bridge/simulated/play-phone';
import { WechatHelper } from '~/platform/hosts/wechat-helper';
import type { PayChannel } from './pay-channel';
import { type PayOptions, PayService } from './pay.service';

const create = 'Pay-Create';
const process = 'Pay-Process';
const unconfirmed = '支付结果尚未确认，请稍后到订单列表查看';

describe('PayService', () => {
  let api: FakeApi;
  let phone: Phone;
  let service: PayService;
  let alerts: unknown[];
  let ask: MockInstance<typeof CoreHelper.ask>;
  let paidAmount: ReturnType<typeof vi.fn<() => Promise<number>>>;
  let options: PayOptions;

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    localStorage.clear();
    phone = playPhone('android');
    api = new FakeApi({
      [create]: { Number: 'N1', Body: 'trade=N1', appid: 'wx1', package: 'p' },
      [process]: true,
    });
    alerts = [];
    vi.spyOn(CoreHelper, 'alert').mockImplementation(async (text) => {
      if (text) alerts.push(CoreHelper.getMsg(text));
      return null;
    });
    ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValue(true);
    TestBed.configureTestingModule({ providers: api.providers });
    service = TestBed.inject(PayService);
    paidAmount = vi.fn(async () => 0);
    options = {
      createMethod: create,
      processMethod: process,
      orderId: 'O1',
      key: 'K',
      alipayNumber: ({ Number }) => Number,
      paidAmount,
    };
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const pay = (channel: PayChannel) => service.runPayChannel(channel, options);
  const asked = (method: string) => phone.calls.filter((call) => call.method === method);

  it.each<[PayChannel, string, string[]]>([
    ['ali', '2', ['订单支付成功']],
    ['wechat', '3', []],
  ])('%s: pays in the app, then asks the server', async (channel, Type, told) => {
    expect(await pay(channel)).toBe(true);
    const order = { Channel: 'App', Type, OrderId: 'O1', IsApp: true, Key: 'K' };
    expect(api.sent(create)).toMatchObject([{ ...order, CreateType: 'App', DataType: 'json' }]);
    expect(api.sent(process)).toEqual([{ OutTradeNo: 'N1', Type }]);
    expect(alerts).toEqual(told);

    // Who has paid must not take a missing confirmation for a failed payment.
    api.replies[process] = false;
    expect(await pay(channel)).toBe(false);
    expect(alerts.at(-1)).toBe(unconfirmed);
    api.replies[process] = () => {
      throw '查询超时';
    };
    expect(await pay(channel)).toBe(false);
    expect(alerts.at(-1)).toBe(`查询超时。${unconfirmed}`);
  });

  it('charges nobody twice unasked: an unconfirmed payment is asked for first', async () => {
    ask.mockResolvedValue(false);
    api.replies[process] = false;
    expect(await pay('ali')).toBe(false);
    expect(await pay('wechat')).toBe(false);
    expect(ask).toHaveBeenCalledOnce();
    expect(api.sent(create)).toHaveLength(1);

    const second = { ...options, key: 'K2' }; // another part of the order is not paid yet
    expect(await service.runPayChannel('ali', second)).toBe(false);
    expect(ask).toHaveBeenCalledOnce();
    expect(api.sent(create)).toHaveLength(2);

    api.replies[process] = true; // the money has arrived meanwhile
    expect(await pay('ali')).toBe(true);
    expect(api.sent(create)).toHaveLength(2);

    api.replies[process] = false;
    expect(await pay('ali')).toBe(false);
    ask.mockResolvedValue(true);
    api.replies[create] = { Number: 'N2', Body: 'trade=N2' };
    expect(await pay('ali')).toBe(false);
    expect(api.sent(create)).toHaveLength(4);
  });

  it.each<[PayChannel, boolean]>([
    ['ali', false],
    ['wechat', false],
    ['kxr', true],
  ])('%s: asks before it pays again what a browser has left for', async (channel, isLeft) => {
    hostInfo.host = 'browser';
    const redirect = vi.spyOn(CoreHelper, 'redirect').mockReturnValue();
    api.replies[create] = { Url: 'https://pay.example.com/' };
    ask.mockResolvedValue(false);
    const taps = async () => {
      const paid = pay(channel);
      await vi.advanceTimersByTimeAsync(400);
      return paid;
    };
    expect([await taps(), ask.mock.calls.length]).toEqual([isLeft, 0]);
    expect([await taps(), ask.mock.calls.length]).toEqual([false, 1]);
    await vi.advanceTimersByTimeAsync(600_000);
    paidAmount.mockRejectedValueOnce('网络错误'); // nobody knows: it may have been paid
    expect([await taps(), ask.mock.calls.length]).toEqual([false, 2]);
    expect([await taps(), ask.mock.calls.length]).toEqual([isLeft, 2]);
    expect(redirect).toHaveBeenCalledTimes(2);
    await vi.advanceTimersByTimeAsync(600_000);
    paidAmount.mockResolvedValue(100); // late, but it counts
    expect([await taps(), ask.mock.calls.length]).toEqual([true, 2]);
    expect(redirect).toHaveBeenCalledTimes(2);
  });

  it('does not take the payment of an order for that of its insurance', async () => {
    hostInfo.host = 'browser';
    const redirect = vi.spyOn(CoreHelper, 'redirect').mockReturnValue();
    const whole = { ...options, key: undefined };
    await service.runPayChannel('ali', whole);
    paidAmount.mockResolvedValue(100);
    expect(await pay('ali')).toBe(false);
    expect(alerts).toEqual([expect.stringContaining('上次的支付已成功')]);
    await pay('ali');
    expect(redirect).toHaveBeenCalledTimes(2);
    paidAmount.mockResolvedValue(120.5);
    expect(await pay('ali')).toBe(true);
    expect(redirect).toHaveBeenCalledTimes(2);
  });

  it('knows an order by itself, whatever it was paid with', async () => {
    api.replies[process] = false;
    options = { ...options, orderId: undefined, key: undefined, data: { OrderIds: 'A,B' } };
    await pay('ali');
    const question = (OrderIds: string) =>
      service.cancelQuestion({ ...options, data: { OrderIds } }, '取消？');
    const questions = await Promise.all(['A', 'B', 'C'].map(question));
    expect(questions.map((text) => text === '取消？')).toEqual([false, false, true]);
    await vi.advanceTimersByTimeAsync(600_001);
    expect(await question('A')).toBe('取消？');
  });

  it('does not call a payment unconfirmed that Alipay has called given up', async () => {
    const result = '{}';
    const value = { resultStatus: '6001', memo: '用户中途取消', result };
    phone.change({ outcomes: { 'Ali.pay': { value } } });
    api.replies[process] = false;
    expect(await pay('ali')).toBe(false);
    expect(alerts).toEqual(['用户中途取消']);
  });

  it.each<[string, PayChannel, string, Outcome, string[]]>([
    ['a cancel', 'wechat', 'Wechat.pay', { error: 'code -2' }, ['用户取消']],
    ['another fault', 'wechat', 'Wechat.pay', { error: 'x,(null)' }, ['微信支付结果：x']],
    ['a cancel', 'ali', 'Ali.pay', { value: { resultStatus: '6001', result: '' } }, []],
    ['a crash', 'ali', 'Ali.pay', { error: 'no answer' }, ['no answer']],
  ])('%s in %s counts as not paid', async (_, channel, call, outcome, told) => {
    phone.change({ outcomes: { [call]: outcome } });
    expect(await pay(channel)).toBe(false);
    expect(api.sent(process)).toEqual([]);
    expect(alerts).toEqual(told);
  });

  it.each<PayChannel>(['ali', 'wechat'])('%s: tells why the server refuses', async (channel) => {
    api.replies[create] = () => {
      throw '订单已支付';
    };
    expect(await pay(channel)).toBe(false);
    expect(alerts).toEqual(['订单已支付']);
    expect(asked('pay')).toEqual([]);
  });

  it.each<[PayChannel, string]>([
    ['ali', 'Ali.isAliPayInstalled'],
    ['wechat', 'Wechat.isWXAppInstalled'],
  ])('%s: without its app the page for phones takes over', async (channel, question) => {
    const cancelled = { value: { payResultCode: '6001' } };
    const isInstalled = { value: { isInstalled: false } };
    phone.change({ outcomes: { [question]: isInstalled, 'Ali.payH5Url': cancelled } });
    expect(await pay(channel)).toBe(false);
    phone.change({ outcomes: { [question]: isInstalled } });
    paidAmount.mockResolvedValueOnce(0).mockResolvedValue(100);
    const paid = pay(channel);
    await vi.advanceTimersByTimeAsync(3000);
    expect(await paid).toBe(true);
    const { h5PayUrl } = asked('payH5Url')[0]!.options as { h5PayUrl: string };
    const { searchParams } = new URL(h5PayUrl);
    expect(JSON.parse(searchParams.get('Data')!)).toMatchObject({
      OrderId: 'O1',
      CreateType: 'Mobile',
    });
    expect(api.requests).toEqual([]);
  });

  it('waits for the page for phones on an iPhone, too', async () => {
    phone = playPhone('ios');
    phone.change({ outcomes: { 'Ali.isAliPayInstalled': { value: { isInstalled: false } } } });
    CoreHelper.platform = { ready: async () => 'dom' } as typeof CoreHelper.platform;
    const paid = pay('ali');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(paidAmount).toHaveBeenCalledTimes(1);
    paidAmount.mockResolvedValue(100);
    phone.emit('Browser', 'browserFinished');
    await vi.advanceTimersByTimeAsync(3000);
    expect(await paid).toBe(true);
  });

  it.each<[PayChannel, PayChannel]>([
    ['wechat', 'ali'],
    ['ali', 'wechat'],
  ])('%s: asks the server when the user comes back without an answer', async (channel, other) => {
    const value = new Promise(() => undefined);
    phone.change({ outcomes: { 'Wechat.pay': { value }, 'Ali.pay': { value } } });
    const result = pay(channel);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(api.sent(process)).toEqual([]);
    expect(await pay(other)).toBe(false); // one payment at a time
    phone.show(true);
    await vi.advanceTimersByTimeAsync(3000);
    expect(await result).toBe(true);
    expect(api.sent(create)).toHaveLength(1);
  });

  it('pays what is no order, by the fields that its caller gives', async () => {
    const { createMethod, processMethod, alipayNumber } = options;
    const processData = (TradeNo: string) => ({ TradeNo });
    const processFields = { IsRedirctNoAuthorize: false };
    const ways = { createMethod, processMethod, alipayNumber, processData, processFields };
    options = { ...ways, data: { CartId: 'C' } };
    expect(await pay('ali')).toBe(true);
    const isStaying = api.requests.map((one) => one.IsRedirctNoAuthorize === false);
    expect(isStaying).toEqual([false, true]);
    expect(api.sent(create)[0]).toMatchObject({ CartId: 'C', Type: '2' });
    expect(api.sent(create)[0]).not.toHaveProperty('OrderId');
    expect(api.sent(process)).toEqual([{ OutTradeNo: 'N1', Type: '2', TradeNo: 'N1' }]);

    // A purchase in doubt says nothing of the next one.
    const buy = (OrderIds: string) => service.runPayChannel('ali', { ...ways, data: { OrderIds } });
    api.replies[process] = false;
    expect(await buy('S1')).toBe(false);
    api.replies[process] = true;
    expect(await buy('S2')).toBe(true);
    expect(api.sent(create).at(-1)).toMatchObject({ OrderIds: 'S2' });
  });

  it('a closed pay page counts as paid only when the server has got money', async () => {
    const showPage = vi.spyOn(CoreHelper, 'openUrlPage').mockResolvedValue();
    api.replies[create] = { Url: 'https://pay.example.com/' };
    paidAmount.mockResolvedValueOnce(20).mockResolvedValueOnce(20).mockResolvedValue(120);
    const paid = pay('quickexpress');
    await vi.advanceTimersByTimeAsync(6000);
    expect(await paid).toBe(true);
    expect(showPage).toHaveBeenCalledWith('https://pay.example.com/', {
      isEnableCheckIfCanBack: false, // one tap leaves it, paid or not
    });

    const unpaid = pay('quickexpress');
    await vi.advanceTimersByTimeAsync(18_000);
    expect(await unpaid).toBe(false);
    expect(paidAmount).toHaveBeenCalledTimes(3 + 7);
    expect(alerts).toEqual([unconfirmed]);

    // The next ones are asked for, also after a page that did not open, unless the money has arrived.
    api.replies[create] = {};
    expect([await pay('quickexpress'), ask.mock.calls.length]).toEqual([false, 1]);
    ask.mockResolvedValue(false);
    expect([await pay('icbc'), ask.mock.calls.length]).toEqual([false, 2]);
    paidAmount.mockResolvedValue(220);
    expect(await pay('quickexpress')).toBe(true);
    expect([ask.mock.calls.length, showPage.mock.calls.length]).toEqual([2, 2]);
  });

  it('waits for the bank’s page in the app’s browser, and not for one that does not open', async () => {
    CoreHelper.platform = { ready: async () => 'dom' } as typeof CoreHelper.platform;
    api.replies[create] = { Url: 'https://bank.example.com/' };
    const paid = pay('icbc');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(paidAmount).toHaveBeenCalledTimes(1);
    paidAmount.mockResolvedValue(100);
    phone.emit('MyBrowser', 'MyBrowserFinished');
    await vi.advanceTimersByTimeAsync(3000);
    expect(await paid).toBe(true);

    const broken = { error: 'no window' };
    phone.change({ outcomes: { 'MyBrowser.showWebPage': broken, 'Ali.payH5Url': broken } });
    expect(await pay('icbc')).toBe(false);
    api.replies[create] = () => {
      throw '银行维护中';
    };
    expect(await pay('icbc')).toBe(false);
    expect(alerts).toEqual(['银行维护中']);
  });

  it('keeps a cancelled pay sheet of WeChat’s web view quiet', async () => {
    hostInfo.host = 'wechat';
    const chooseWXPay = vi.fn(({ fail }) => fail({ errMsg: 'chooseWXPay:cancel' }));
    vi.stubGlobal('wx', { chooseWXPay });
    expect(await pay('wechat')).toBe(false);
    expect(alerts).toEqual([]);
    expect(api.sent(create)).toMatchObject([{ CreateType: 'JsSdk' }]);
    chooseWXPay.mockImplementation(({ success }) => success());
    expect(await pay('wechat')).toBe(true);
    vi.unstubAllGlobals();
  });
  it.each<[end: string, report: string, isPaid: boolean]>([
    ['reports', '{}', true],
    ['is left', '', true],
    ['reports that he cancelled', '{"errMsg":"requestPayment:fail cancel"}', false],
  ])(
    'asks for a payment in the mini program once its pay page %s',
    async (_end, report, isPaid) => {
      api.replies[process] = isPaid;
      hostInfo.host = 'wechatMini';
      const navigateTo = vi.fn();
      vi.stubGlobal('wx', { miniProgram: { navigateTo } });
      Object.assign(api, { getAppConfigToken: async () => 'token' });
      const stop = vi.fn();
      const check = vi.spyOn(WechatHelper, 'checkStep').mockReturnValue(stop);
      const paid = pay('wechat');
      await vi.advanceTimersByTimeAsync(20_000);
      expect(navigateTo).toHaveBeenCalledOnce();
      expect(api.sent(process)).toEqual([]);
      if (report) check.mock.calls[0]![2](report);
      else phone.show(true);
      await vi.advanceTimersByTimeAsync(3000);
      expect(await paid).toBe(isPaid);
      expect(api.sent(process)).toEqual([{ OutTradeNo: 'N1', Type: '3' }]);
      expect(stop).toHaveBeenCalledOnce();
      expect(alerts).toEqual([]);
      void pay('wechat');
      await vi.advanceTimersByTimeAsync(100);
      expect(ask).not.toHaveBeenCalled();
      vi.unstubAllGlobals();
    },
  );
});
