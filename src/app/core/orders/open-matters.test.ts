import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { remember, subjectOf } from '~/core/pay/doubts';
import { PayService } from '~/core/pay/pay.service';
import { PublicService } from '~/core/public/public.service';
import { OrderFlightTicketStatusType, OrderHotelStatusType } from '~/core/records/order-enums';
import { AppService } from '~/core/shell/app.service';
import type { OrderServiceBase } from './order-service.base';
import { OrderService } from './order.service';
import { PublicOrderService } from './public-order.service';
import { changeWish, isChanged, keepChange } from './ticket-changes';
import { keepUnanswered } from './unanswered-orders';

const company = 'TmcApiOrderUrl';
const individual = 'TmcTouristOrderUrl';
const OrderId = '8';

describe('what is open with an order', () => {
  let api: FakeApi;

  beforeEach(() => {
    localStorage.clear();
    api = new FakeApi({});
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
      ],
    });
    TestBed.inject(PublicService).setTmcId('77');
    TestBed.inject(PublicService).setMmsId('88');
  });
  afterEach(() => {
    localStorage.clear();
    vi.restoreAllMocks();
  });

  type Cancel = (service: OrderServiceBase) => Promise<unknown>;
  const cancels: Record<string, Cancel> = {
    'Order-AbolishOrder': (service) => service.abolishFlightOrder({ OrderId }),
    'Order-AbolishTicket': (service) => service.abolishTicket({ OrderId, TicketId: '80' }),
    'Order-CancelOrderHotel': (service) => service.abolishHotelOrder({ OrderId, orderHotelId: '' }),
    'Order-CancelTrain': (service) => service.cancelTrain({ orderId: OrderId }),
  };
  const services = [
    [company, OrderService],
    [individual, PublicOrderService],
  ] as const;

  it.each(
    services.flatMap(([group, service]) =>
      Object.entries(cancels).map(([action, cancel]) => ({ group, service, action, cancel })),
    ),
  )('$group-$action gives up no order that has been paid', async (way) => {
    const { group, action, cancel } = way;
    const service = TestBed.inject<OrderServiceBase>(way.service);
    const question = (isPaidUp = false) =>
      service.openMatters.cancelQuestion(OrderId, isPaidUp, '确定取消订单?');
    expect(await question()).toBe('确定取消订单?');
    const paid = { createMethod: `${group}-Pay-Create`, orderId: OrderId, key: 'insurance' };
    const doubt = { OutTradeNo: 'N1' };
    api.replies[`${group}-Pay-Process`] = false;
    remember(subjectOf(paid), doubt);
    expect(await question()).toMatch(/支付的结果尚未确认.*\n确定取消订单\?/);
    const lateAt = Date.now() - 601_000;
    remember(subjectOf(paid), { ...doubt, at: lateAt });
    expect(await question()).toBe('确定取消订单?'); // the server would know by now
    remember(subjectOf(paid), { ...doubt, at: lateAt });

    api.replies[`${group}-${action}`] = null;
    api.replies[`${group}-Pay-Process`] = true;
    expect(await question()).toMatch(/支付的结果尚未确认/);
    await expect(cancel(service)).rejects.toBe('上次的支付已成功，订单未取消');
    expect(api.sent(`${group}-${action}`)).toEqual([]);

    remember(subjectOf(paid), { OutTradeNo: 'N1' });
    api.replies[`${group}-Pay-Process`] = false; // the user has been asked
    await cancel(service);
    expect(api.sent(`${group}-${action}`)).toHaveLength(1);

    // Shown as paid it is given up as such: a room, or a ticket that went wrong.
    expect(await question(true)).toBe('确定取消订单?');
    api.replies[`${group}-Pay-Process`] = true;
    await cancel(service);
    expect(api.sent(`${group}-${action}`)).toHaveLength(2);
  });

  const [{ Refunding, Issued }, { Abolish }] = [OrderFlightTicketStatusType, OrderHotelStatusType];
  it.each<[string, boolean, object | undefined]>([
    ['does not show', true, undefined],
    ['has no tickets yet', true, { Status: '等待支付' }],
    ['has lapsed', false, { Status: '交易取消', OrderFlightTickets: [{ Status: Issued }] }],
    ['is being refunded', false, { OrderFlightTickets: [{ Status: Refunding }] }],
    ['has a ticket left', true, { OrderTrainTickets: [{ Status: Refunding }, { Status: Issued }] }],
    ['has no room left', false, { OrderHotels: [{ Status: Abolish }] }],
  ])('an order that %s holds: %s', async (_, holds, Order) => {
    api.replies[`${company}-Order-Detail`] = () => {
      if (!Order) throw '请求超时';
      return { Order };
    };
    expect(await TestBed.inject(OrderService).openMatters.holds('8')).toBe(holds);
  });

  describe('a ticket that is being changed', () => {
    const details = (orders: Record<string, object>) =>
      (api.replies[`${company}-Order-Detail`] = ({ Id }: { Id: string }) => ({
        Order: orders[Id],
      }));
    beforeEach(() => keepChange({ ticketId: '70', ticketOrderId: '7', orderId: '8' }));

    it.each([
      ['等待支付', true],
      ['审批处理', true],
      ['交易取消', false],
      ['交易完成', false],
    ])('is free again unless the new order reads %s', async (Status, isOpen) => {
      details({ 8: { Id: '8', Status } });
      const { openMatters } = TestBed.inject(OrderService);
      const change = await openMatters.changeOf('70');
      expect([change?.order?.Id, isChanged('70')]).toEqual([isOpen ? '8' : undefined, isOpen]);
      expect(await openMatters.changeOf('71')).toBeUndefined();
    });

    it('is left to its traveller when he cannot see the change', async () => {
      api.replies[`${company}-Order-Detail`] = () => {
        throw '订单不存在';
      };
      const change = await TestBed.inject(OrderService).openMatters.changeOf('70');
      expect(change).toEqual({ text: expect.stringMatching(/8.*订单不存在.*仍要继续吗/) });
      expect(isChanged('70')).toBe(true);
    });

    it('is not free while its change has no answer', async () => {
      const wishes = ['["1","MU1"]', changeWish({ ticket: { Id: '71' }, order: { Id: '7' } })];
      keepUnanswered(wishes, wishes);
      const { openMatters } = TestBed.inject(PublicOrderService);
      expect(await openMatters.changeOf('71')).toEqual({
        text: expect.stringContaining('改签订单可能已经生成'),
      });
      expect(await openMatters.changeOf('7')).toBeUndefined();
    });

    it.each([
      [4, 0],
      [6, 1],
      [11, 1],
    ])('in state %i asks %i times before the change is paid', async (Status, questions) => {
      const OrderTrainTickets = [
        { Id: 69, Status: 4 },
        { Id: 70, Status },
      ];
      details({ 7: { OrderTrainTickets } });
      api.replies[`${company}-Order-GetOrderPays`] = {};
      api.replies[`${company}-Pay-GetTotalPayAmount`] = { TotalPayAmount: 1 };
      const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValue(false);
      const way = vi.spyOn(TestBed.inject(PayService), 'selectPayWay').mockResolvedValue(undefined);
      expect(await TestBed.inject(OrderService).payOrder({ orderId: '8' })).toBe(false);
      expect([ask.mock.calls.length, way.mock.calls.length]).toEqual([questions, 1 - questions]);
    });
  });
});
