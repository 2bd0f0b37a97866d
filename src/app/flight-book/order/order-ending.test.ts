import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderTravelPayType } from '~/core/records/order-enums';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { OrderService } from '~/core/orders/order.service';
import { BookedProduct } from '~/booking/company/booked-product';
import { MadeOrder, OrderEnding } from '~/booking/company/order-ending';
import { FlightProduct } from '~/flight-book/flight-product';

const { Company, Person, Credit } = OrderTravelPayType;

describe('an order of flights, once made', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const removeAllBookInfos = vi.fn();
  const checkPay = vi.fn();
  const payOrder = vi.fn();
  const getBookInfos = vi.fn();
  const told = () => alert.mock.calls.map(([message]) => message);

  beforeEach(() => {
    vi.resetAllMocks();
    alert.mockResolvedValue(null);
    getBookInfos.mockReturnValue([]);
    TestBed.configureTestingModule({
      providers: [
        OrderEnding,
        FlightProduct,
        { provide: BookedProduct, useClass: FlightProduct },
        {
          provide: TmcFlightService,
          useValue: {
            removeAllBookInfos,
            getBookInfos,
            getDomesticAirports: async () => [{ Code: 'PVG', CityCode: '3101', CityName: '上海' }],
            getSearchFlightModel: () => ({ Date: '2030-05-01' }),
          },
        },
        { provide: TmcService, useValue: { checkPay } },
        { provide: OrderService, useValue: { payOrder } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  const settle = async (reply: object, change: Partial<MadeOrder> = {}) => {
    vi.useFakeTimers();
    const ending = TestBed.inject(OrderEnding).settle({
      reply: { TradeNo: '8', ...reply },
      isSaved: false,
      payType: Company,
      isSelf: true,
      ...change,
    });
    await vi.advanceTimersByTimeAsync(30_000);
    const { payResult, isCheckPay } = await ending;
    return [payResult, isCheckPay, ...told()];
  };
  const isSelf = false;
  const toPay = { IsCheckPay: true };
  const waits = { ...toPay, HasTasks: true };

  it.each<[string, object, Partial<MadeOrder>, unknown[]]>([
    ['paid by the company', {}, {}, [true, false, '您的订单正在预订']],
    ['paid by the company, for others', {}, { isSelf }, [true, false]],
    ['to be paid on credit', {}, { isSelf, payType: Credit }, [false, true]],
    ['to be paid by the traveller', {}, { isSelf, payType: Person }, [false, true]],
    ['saved', toPay, { isSaved: true }, [false, true, '订单已保存!']],
    ['payable', toPay, {}, [true, true]],
    [
      'payable after approval',
      waits,
      {},
      [false, true, '下单成功！您的订单需要审批，请于审批完成后到订单列表进行支付'],
    ],
    ['payable before approval, for others', waits, { isSelf }, [true, true]],
  ])('and %s', async (_, reply, change, outcome) => {
    checkPay.mockResolvedValueOnce(false).mockResolvedValue(true);
    payOrder.mockResolvedValue(true);
    expect(await settle(reply, change)).toEqual(outcome);
    expect(removeAllBookInfos).toHaveBeenCalledTimes(1);
  });

  it('offers hotels where it leads, though the way back was searched last', async () => {
    const [there, back, unknown] = ['PVG', 'PEK', '?'].map((ToAirport, i) => ({
      bookInfo: { tripType: i ? 'returnTrip' : 'departureTrip', flightSegments: [{ ToAirport }] },
      passenger: {},
    }));
    for (const [cityCode, ...booked] of [
      ['3101', there],
      ['3101', back, there],
      [undefined, unknown],
    ]) {
      getBookInfos.mockReturnValue(booked);
      expect(await TestBed.inject(FlightProduct).finish()).toMatchObject({ cityCode });
    }
  });

  it('asks six times whether it can be paid', async () => {
    checkPay.mockResolvedValue(false);
    const message = '您的订单正在预订，请稍后到“我的订单”中支付';
    expect(await settle(toPay)).toEqual([false, true, message]);
    expect(checkPay).toHaveBeenCalledTimes(6);
    expect(payOrder).not.toHaveBeenCalled();
  });

  it('waits a minute for lost answers', async () => {
    checkPay.mockReturnValue(new Promise(() => undefined));
    const ending = settle(toPay);
    await vi.advanceTimersByTimeAsync(30_000);
    expect(await ending).toEqual([false, true, '您的订单正在预订，请稍后到“我的订单”中支付']);
  });

  it('ends unpaid when the payment is refused', async () => {
    checkPay.mockResolvedValue(true);
    payOrder.mockRejectedValue('支付方式获取失败');
    expect(await settle(toPay)).toEqual([false, true, '支付方式获取失败']);
  });
});
