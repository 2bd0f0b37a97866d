import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import { PayService } from '~/orders/pay/pay.service';
import { OrderPay } from './order-pay';

describe('OrderPay', () => {
  const api = new FakeApi({});
  const service = {
    selectPayWay: vi.fn(),
    wechatpay: vi.fn<(request: RequestEntity) => Promise<string | undefined>>(),
    alipay: vi.fn(),
    process: vi.fn<(request: RequestEntity) => Promise<unknown>>(),
  };
  const order = { totalAmount: '12.30', payTimeMinute: '15', payways: [], tradeNo: 'T1', key: 'K' };
  let pay: OrderPay;
  let alert: ReturnType<typeof vi.fn>;

  beforeEach(() => {
    vi.resetAllMocks();
    alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: PayService, useValue: service }],
    });
    pay = TestBed.inject(OrderPay);
  });

  it('pays the chosen way and asks the server whether it is paid', async () => {
    service.selectPayWay.mockResolvedValue({ value: 'wechat' });
    service.wechatpay.mockResolvedValue('N1');
    service.process.mockResolvedValue({ Id: 1 });
    expect(await pay.payOrder(order)).toBe(true);
    expect(service.selectPayWay.mock.lastCall![0]).toMatchObject({ payTimeMinute: 15 });
    expect(service.wechatpay.mock.lastCall![0]).toMatchObject({
      Method: 'TmcApiOrderUrl-Pay-Create',
      Version: '2.0',
      Data: { Channel: 'App', Type: '3', OrderId: 'T1', IsApp: false, Key: 'K' },
    });
    expect(service.process.mock.lastCall![0]).toMatchObject({
      Data: { OutTradeNo: 'N1', Type: '3' },
    });
  });

  it('counts whatever is not paid here as not paid', async () => {
    expect(await pay.payOrder({ ...order, giveup: true })).toBe(false);
    expect(await pay.payOrder(order)).toBe(false);
    service.selectPayWay.mockResolvedValue({ value: 'icbc' });
    expect(await pay.payOrder(order)).toBe(false);
    service.alipay.mockResolvedValue({ resultStatus: '6001' });
    expect(await pay.aliPay('T1')).toBe(false);
    expect(service.process).not.toHaveBeenCalled();
    expect(alert).not.toHaveBeenCalled();
  });

  it('shows why a payment failed', async () => {
    service.wechatpay.mockRejectedValue('支付失败');
    expect(await pay.wechatPay('T1')).toBe(false);
    expect(alert).toHaveBeenCalledWith('支付失败');
  });

  it('takes an order for payable only when the server says so', async () => {
    expect(await pay.checkPay('T1')).toBe(false);
    api.replies['TmcApiOrderUrl-Order-CheckPay'] = true;
    expect(await pay.checkPay('T1')).toBe(true);
  });
});
