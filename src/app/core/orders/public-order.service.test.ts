import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { PayService } from '~/core/pay/pay.service';
import { PublicService } from '~/core/public/public.service';
import { AppService } from '~/core/shell/app.service';
import { PublicOrderService } from './public-order.service';

const method = (action: string) => `TmcTouristOrderUrl-${action}`;
const orderId = 'O1';

describe('PublicOrderService', () => {
  let api: FakeApi;
  let service: PublicOrderService;

  beforeEach(() => {
    api = new FakeApi({
      [method('Order-GetOrderPays')]: { KXRPay: '' },
      [method('Pay-GetTotalPayAmount')]: { TotalPayAmount: 553, PayHoldTime: 20 },
      [method('Order-Detail')]: { Order: { PayAmount: 0 } },
      [method('Pay-Create')]: { Url: 'https://partner.example.com/pay' },
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
      ],
    });
    const ids = TestBed.inject(PublicService);
    ids.setTmcId('77');
    ids.setMmsId('88');
    CoreHelper.getQueryParamers()['TMCId'] = '5'; // a link brought a company along
    service = TestBed.inject(PublicOrderService);
  });
  afterEach(() => {
    delete CoreHelper.getQueryParamers()['TMCId'];
    vi.restoreAllMocks();
  });

  it('takes the only way unasked, and leads back from the partner’s page', async () => {
    const chooser = vi.spyOn(TestBed.inject(PayService), 'selectPayWay');
    const redirect = vi.spyOn(CoreHelper, 'redirect').mockReturnValue();
    expect(await service.payOrder({ orderId, key: 'K' })).toBe(true);
    expect(chooser).not.toHaveBeenCalled();
    expect(redirect).toHaveBeenCalledWith('https://partner.example.com/pay');
    const created = api.requests.at(-1)!;
    expect(created).toMatchObject({ TmcId: '77', MmsId: '88' });
    expect(created['TMCId']).toBeUndefined();
    expect(created.Data).toEqual({
      Channel: 'App',
      Type: 9,
      OrderId: orderId,
      IsApp: false,
      Key: 'K',
      returnurl:
        'public-wait-payresult&kxrtrain=true&backRoute=public-order-list&tabId=2&unroutehome=true',
    });

    // So does the page on which who came from there pays by another way.
    api.replies[method('Order-GetOrderPays')] = { AliPay: '' };
    CoreHelper.getQueryParamers()['kxrtrain'] = 'true';
    await service.payOrder({ orderId: 'O2' });
    delete CoreHelper.getQueryParamers()['kxrtrain'];
    expect(redirect.mock.lastCall![0]).toContain('path=public-wait-payresult&kxrtrain=true');
  });

  it('lets the user choose among several ways, and pays nothing without any', async () => {
    const chooser = vi
      .spyOn(TestBed.inject(PayService), 'selectPayWay')
      .mockResolvedValue({ label: '支付宝', value: 'ali' });
    const run = vi.spyOn(TestBed.inject(PayService), 'runPayChannel').mockResolvedValue(true);
    api.replies[method('Order-GetOrderPays')] = { ali: '支付宝', wechat: '微信' };
    expect(await service.payOrder({ orderId })).toBe(true);
    expect(chooser).toHaveBeenCalledTimes(1);
    const { alipayNumber } = run.mock.lastCall![1];
    const result = { alipay_trade_app_pay_response: { out_trade_no: 'T1' } };
    expect([alipayNumber({ Number: 'N1', result }), alipayNumber({ Number: 'N1' })]).toEqual([
      'T1',
      undefined,
    ]);

    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    api.replies[method('Order-GetOrderPays')] = {};
    expect(await service.payOrder({ orderId })).toBe(false);
    expect(alert).toHaveBeenCalledWith(`获取支付信息失败！订单号：${orderId}`);
    alert.mockRestore();
    expect([chooser.mock.calls.length, run.mock.calls.length]).toEqual([1, 1]);
  });

  it('names the channel where something is given back', async () => {
    for (const action of ['AbolishOrder', 'CancelOrderHotel', 'RefundFlight'])
      api.replies[method(`Order-${action}`)] = null;
    await service.abolishOrder({ OrderId: '1', Tag: 'train' });
    await service.abolishHotelOrder({ OrderId: '1', Channel: 'App', orderHotelId: '' });
    await service.refundFlightTicket({ orderId: '1', ticketId: '2', IsVoluntary: true });
    expect(api.requests.map(({ Data }) => Data)).toEqual([
      { OrderId: '1', Tag: 'train', Channel: '客户H5', TmcId: '77' },
      { OrderId: '1', orderHotelId: '', Channel: 'App', TmcId: '77' },
      {
        OrderFlightTicketId: '2',
        OrderId: '1',
        IsVoluntary: true,
        FileName: undefined,
        Channel: '客户H5',
        TmcId: '77',
      },
    ]);
  });

  it('asks for a detail without the company in its data, and hands on a refusal', async () => {
    api.replies[method('Order-Detail')] = { Order: { Variables: '{"isPay":true}' } };
    const { Order } = await service.getOrderDetailAsync('1');
    expect(Order?.VariablesObj).toEqual({ isPay: true });
    expect(api.requests.at(-1)).toMatchObject({ TmcId: '77', MmsId: '88' });
    expect(api.sent(method('Order-Detail'))).toEqual([{ Id: '1' }]);
    api.replies[method('Order-Detail')] = () => {
      throw '无权查看';
    };
    await expect(service.getOrderDetailAsync('1')).rejects.toBe('无权查看');
  });
});
