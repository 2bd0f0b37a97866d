import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { type Host, hostInfo } from '~/core/helper/host-info';
import type { PayWayItem } from '~/core/pay/pay-way';
import { PayService } from '~/core/pay/pay.service';
import { AppService } from '~/core/shell/app.service';
import { OrderService } from './order.service';

const method = (action: string) => `TmcApiOrderUrl-${action}`;

describe('OrderService', () => {
  let api: FakeApi;
  let service: OrderService;

  beforeEach(() => {
    api = new FakeApi({
      [method('Order-GetOrderPays')]: { AliPay: '支付宝', Icbc: '工商银行' },
      [method('Pay-GetTotalPayAmount')]: { TotalPayAmount: '1280.50', PayHoldTime: 28.6 },
      [method('Order-Detail')]: { Order: { Type: 'Hotel' } },
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
      ],
    });
    service = TestBed.inject(OrderService);
  });
  afterEach(() => vi.restoreAllMocks());

  describe('payOrder', () => {
    const orderId = 'O1';
    const choose = (way?: PayWayItem) =>
      vi.spyOn(TestBed.inject(PayService), 'selectPayWay').mockResolvedValue(way);
    let run: ReturnType<typeof vi.fn>;
    let alert: ReturnType<typeof vi.fn>;

    beforeEach(() => {
      run = vi.spyOn(TestBed.inject(PayService), 'runPayChannel').mockResolvedValue(true) as never;
      alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null) as never;
    });

    it('offers the server’s ways with the amount, and pays through the chosen one', async () => {
      const chooser = choose({ label: '支付宝', value: 'AliPay' });
      expect(await service.payOrder({ orderId, key: 'K' })).toBe(true);
      expect(chooser.mock.lastCall![0]).toEqual({
        totalAmount: '1280.50',
        payTimeMinute: 28.6,
        paytypes: [
          { label: '支付宝', value: 'AliPay' },
          { label: '工商银行', value: 'Icbc' },
        ],
        isAppendPayways: true,
      });
      expect(run).toHaveBeenCalledWith('ali', expect.objectContaining({ orderId, key: 'K' }));
      const asked = { Channel: '客户H5', Key: 'K', OrderId: orderId };
      expect(api.sent(method('Pay-GetTotalPayAmount'))).toEqual([asked]);
    });

    it.each<[Host, string]>([
      ['browser', 'tmc-order-list?tabId=3'],
      ['wechatMini', ''], // its pay page lies over the app
      ['app', ''],
    ])('in %s: a pay page leads back to "%s"', async (host, returnPath) => {
      hostInfo.host = host;
      choose({ label: '', value: 'ali' });
      await service.payOrder({ orderId });
      expect(run.mock.lastCall![1]).toMatchObject({ returnPath });
    });

    it('finds a payment that is less than the fees that the user may not see', async () => {
      const fee = { Tag: 'FlightTicketOnlineFee', Amount: 30 };
      const order = { PayAmount: 20, TravelPayType: 1, OrderItems: [fee] };
      api.replies[method('Order-Detail')] = { Order: order };
      choose({ label: '', value: 'icbc' });
      await service.payOrder({ orderId, key: 'insurance' });
      expect(await run.mock.lastCall![1].paidAmount()).toBe(20);
    });

    it('starts one payment however often it is tapped', async () => {
      const chooser = choose({ label: '', value: 'icbc' });
      const taps = [service.payOrder({ orderId }), service.payOrder({ orderId })];
      expect(await Promise.all(taps)).toEqual([true, false]);
      expect([chooser.mock.calls.length, run.mock.calls.length]).toEqual([1, 1]);
      expect(await service.payOrder({ orderId })).toBe(true);
    });

    it('pays nothing later, nothing unchosen and nothing without an amount', async () => {
      const chooser = choose();
      expect(await service.payOrder({ orderId, giveup: true })).toBe(false);
      expect(api.requests).toEqual([]);
      expect(await service.payOrder({ orderId })).toBe(false);
      for (const amount of [null, '', 'x', undefined]) {
        api.replies[method('Pay-GetTotalPayAmount')] = { TotalPayAmount: amount };
        expect(await service.payOrder({ orderId })).toBe(false);
        expect(alert).toHaveBeenLastCalledWith('获取支付信息失败！订单号：O1');
      }
      expect([chooser.mock.calls.length, run.mock.calls.length]).toEqual([1, 0]);
    });

    it('offers nothing to who has gone elsewhere meanwhile', async () => {
      const chooser = choose({ label: '', value: 'ali' });
      const url = vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/order');
      const paid = service.payOrder({ orderId });
      url.mockReturnValue('/orders');
      expect([await paid, chooser.mock.calls.length]).toEqual([false, 0]);
    });

    it('hands on the refusal of the server, and can then be tried again', async () => {
      choose({ label: '', value: 'ali' });
      const ways = api.replies[method('Order-GetOrderPays')];
      api.replies[method('Order-GetOrderPays')] = () => {
        throw '订单已取消';
      };
      await expect(service.payOrder({ orderId })).rejects.toBe('订单已取消');
      api.replies[method('Order-GetOrderPays')] = ways;
      expect(await service.payOrder({ orderId })).toBe(true);
    });
  });

  it('reads an order’s detail', async () => {
    api.replies[method('Order-Detail')] = {
      Order: { Status: '等待支付', Variables: '{"isPay":true}' },
      OrderPassengers: [{ Id: '1' }],
      Histories: [{ ExpiredTime: '1800-01-01T00:00:00' }, { ExpiredTime: '2030-01-01T00:00:00' }],
    };
    expect(await service.getOrderDetailAsync('1')).toMatchObject({
      Order: {
        StatusName: '等待支付',
        VariablesObj: { isPay: true },
        OrderPassengers: [{ Id: '1' }],
      },
      Histories: [{ ExpiredTime: '' }, { ExpiredTime: '2030-01-01T00:00:00' }],
    });
    api.replies[method('Order-Detail')] = { Order: { Variables: '{"isPay":tru' } };
    expect((await service.getOrderDetailAsync('1')).Order?.VariablesObj).toEqual({});
  });

  it.each([
    ['of a company that hides its fees', {}, false, [1050, 1050, 980]],
    ['of a company that shows them', {}, true, [1060, 1060, 990]],
    ['that he pays himself', { TravelPayType: 2 }, false, [1060, 1060, 990]],
    ['that he pays on credit', { TravelPayType: 4 }, false, [1060, 1060, 990]],
    ['that nobody has paid yet', { PayAmount: 0 }, false, [1050, 0, 980]],
  ])('adds up to the same in an order %s', async (_, change, IsShowServiceFee, amounts) => {
    const order = {
      TotalAmount: 1060,
      PayAmount: '1060',
      TravelPayType: 1,
      Variables: JSON.stringify({
        orderFees: {
          9: [
            { Name: '票价', Value: 980 },
            { Name: '服务费', Value: '10' },
          ],
        },
      }),
      OrderItems: [
        { Tag: 'FlightTicket', Name: '票价', Amount: 1050 },
        { Tag: 'FlightTicketOnlineFee', Name: '服务费', Amount: '10' },
      ],
      ...change,
    };
    api.replies['TmcApiHomeUrl-Tmc-GetTmc'] = { IsShowServiceFee };
    api.replies[method('Order-Detail')] = { Order: order };
    api.replies[method('Order-List')] = { Orders: [order] };
    const { Order } = await service.getOrderDetailAsync('1');
    const fees = (Order!.VariablesObj!['orderFees'] as Record<string, { Value: number }[]>)[9]!;
    const ofTicket = fees.reduce((sum, { Value }) => sum + Number(Value), 0);
    expect([Order!.TotalAmount, Number(Order!.PayAmount), ofTicket]).toEqual(amounts);
    const { Data } = await firstValueFrom(service.getOrderList({}));
    expect(Data!.Orders![0]!.TotalAmount).toBe(amounts[0]);
  });

  it('reads trips and tasks', async () => {
    api.replies[method('Travel-List')] = {
      Trips: [{ HideCredentialsNumber: '31**', Passenger: { Name: 'A' } }],
    };
    const trips = await firstValueFrom(
      service.getMyTrips({ pageIndex: 3, PageIndex: 1, Type: 'Flight' }),
    );
    expect(trips.Data?.Trips?.[0]?.Passenger?.HideCredentialsNumber).toBe('31**');
    expect(api.requests.at(-1)).toMatchObject({ Type: 'Flight', IsShowLoading: true });
    expect(api.sent(method('Travel-List'))).toEqual([{ PageIndex: 1, Type: 'Flight' }]);

    api.replies[method('Task-List')] = [{ Status: 2, HandleUrl: 'https://a.b/' }];
    const tasks = await firstValueFrom(service.getOrderTasks({ PageIndex: 0, PageSize: 15 }));
    expect(tasks).toMatchObject([{ StatusName: '2', VariablesObj: { TaskUrl: 'https://a.b/' } }]);
  });

  it('sends only the content of a proof, and names whole', async () => {
    api.replies[method('Order-RefundFlight')] = null;
    const refund = { orderId: '1', ticketId: '2', IsVoluntary: false, FileName: 'a.png' };
    await service.refundFlightTicket({ ...refund, FileValue: 'data:image/png;base64,AAA=' });
    expect(api.requests.at(-1)).toMatchObject({
      FileValue: 'AAA=',
      Data: { OrderFlightTicketId: '2', OrderId: '1', IsVoluntary: false, FileName: 'a.png' },
    });
    const search = method('Order-GetLinkmans?name=Anna%2DLee%20%26');
    api.replies[search] = [];
    expect(await service.getPassengerLinkmansInfo('Anna-Lee &')).toEqual([]);
  });

  it('cancels the one stay that is meant', async () => {
    const cancel = method('Order-CancelOrderHotel');
    api.replies[cancel] = null;
    await service.abolishHotelOrder({ OrderId: '1', orderHotelId: '22' });
    expect(api.sent(cancel)).toMatchObject([{ OrderId: '1', OrderHotelId: '22' }]);
  });

  it('changes a flight without what the client has hung on it', async () => {
    const change = method('Order-ExchangeFlightInitalize');
    api.replies[change] = { order: { Id: '1', Variables: 'x' }, trip: {} };
    api.replies[method('Order-Detail')] = { Order: { OrderTravels: [{ Key: 'T' }] } };
    const { order } = await service.getExchangeFlightTrip({ OrderId: '1', TicketId: '2' });
    expect(order).toMatchObject({ VariablesObj: {}, OrderTravels: [{ Key: 'T' }] });

    const book = 'TmcApiBookUrl-Flight-ExchangeBook';
    api.replies[book] = { TradeNo: '9' };
    const segment: Record<string, unknown> = { Id: 's' };
    segment['transferSegments'] = [segment];
    const traveller = {
      bookInfo: { flightSegments: [segment], flightPolicy: { Cabin: { Key: 'K' } } },
      exchangeInfo: { ticket: { Id: '2' } },
    } as unknown as Parameters<OrderService['exchangeFlightTicket']>[0];
    expect(await service.exchangeFlightTicket(traveller)).toEqual({ TradeNo: '9' });
    expect(api.sent(book)).toMatchObject([
      { TicketId: '2', Passengers: [{ FlightCabin: { Key: 'K' }, FlightSegments: [{ Id: 's' }] }] },
    ]);
  });
});
