import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { PayService } from '../pay/pay.service';
import { OrderPay } from './order-pay';

const process = 'TmcApiOrderUrl-Pay-Process';
const order = { totalAmount: '12.30', payTimeMinute: '15', payways: [], tradeNo: 'T1', key: 'K' };

describe('OrderPay', () => {
  let api: FakeApi;
  let service: PayService;
  let pay: OrderPay;
  let alert: ReturnType<typeof vi.spyOn>;

  beforeEach(() => {
    api = new FakeApi({ [process]: { Id: 1 } });
    alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    TestBed.configureTestingModule({ providers: api.providers });
    pay = TestBed.inject(OrderPay);
    service = TestBed.inject(PayService);
  });
  afterEach(() => vi.restoreAllMocks());

  const choose = (value: string) =>
    vi.spyOn(service, 'selectPayWay').mockResolvedValue({ value, label: '' });

  it('pays the chosen way and asks the server whether it is paid', async () => {
    const chooser = choose('wechat');
    const wechatpay = vi.spyOn(service, 'wechatpay').mockResolvedValue('N1');
    expect(await pay.payOrder(order)).toBe(true);
    expect(chooser.mock.lastCall![0]).toMatchObject({ payTimeMinute: 15 });
    expect(wechatpay.mock.lastCall![0]).toMatchObject({
      Method: 'TmcApiOrderUrl-Pay-Create',
      Version: '2.0',
      Data: { Channel: 'App', Type: '3', OrderId: 'T1', IsApp: false, Key: 'K' },
    });
    expect(api.sent(process)).toEqual([{ OutTradeNo: 'N1', Type: '3' }]);
  });

  it('counts whatever is not paid here as not paid', async () => {
    expect(await pay.payOrder({ ...order, giveup: true })).toBe(false);
    choose('icbc');
    expect(await pay.payOrder(order)).toBe(false);
    vi.spyOn(service, 'selectPayWay').mockResolvedValue(undefined);
    expect(await pay.payOrder(order)).toBe(false);
    vi.spyOn(service, 'alipay').mockResolvedValue({ resultStatus: '6001', Number: 'N1' });
    expect(await pay.aliPay('T1')).toBe(false);
    expect(api.requests).toEqual([]);
    expect(alert).not.toHaveBeenCalled();
  });

  it('shows why a payment failed', async () => {
    vi.spyOn(service, 'wechatpay').mockRejectedValue('支付失败');
    expect(await pay.wechatPay('T1')).toBe(false);
    expect(alert).toHaveBeenCalledWith('支付失败');
  });

  it('takes an order for payable only when the server says so', async () => {
    expect(await pay.checkPay('T1')).toBe(false);
    api.replies['TmcApiOrderUrl-Order-CheckPay'] = true;
    expect(await pay.checkPay('T1')).toBe(true);
  });
});
