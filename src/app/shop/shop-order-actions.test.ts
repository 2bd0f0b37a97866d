import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { PayService } from '~/core/pay/pay.service';
import { OrderStatusType } from '~/core/records/order-enums';
import type { MmsOrderEntity } from '~/core/records/shop';
import { ShopApi } from './shop-api.service';
import { ShopOrderActions } from './shop-order-actions';
import { ShopOrderService } from './shop-order.service';

it.each([
  ['nobody has paid', OrderStatusType.WaitPay, '', 1],
  ['is being paid on another screen', OrderStatusType.WaitPay, 'paying', 0],
  ['may have been paid, as far as the server knows', OrderStatusType.WaitPay, 'begun', 0],
  ['has been paid meanwhile', OrderStatusType.WaitDelivery, '', 0],
])('an order out of time that %s', async (_, Status, payment, cancelled) => {
  const cancelOrder = vi.fn(async () => null);
  const service = {
    getOrderDetail: async () => ({ Status }),
    cancelOrder,
    isPaying: signal(payment === 'paying'),
    isPaymentBegun: () => payment === 'begun',
  };
  TestBed.configureTestingModule({
    providers: [{ provide: ShopOrderService, useValue: service }],
  });
  const changed = vi.fn();
  const actions = TestBed.runInInjectionContext(() => new ShopOrderActions(changed));
  await actions.expire({ Id: '1' } as MmsOrderEntity);
  expect(cancelOrder).toHaveBeenCalledTimes(cancelled);
  expect(changed).toHaveBeenCalledOnce();
});

it.each([
  ['an answer', { Status: true, Data: true }, 0],
  ['no answer', 'never', 1],
])('pays by what the server holds once after %s', async (_, answer, questions) => {
  localStorage.clear();
  const order = { Id: '1', Status: OrderStatusType.WaitPay, TotalAmount: 5 } as MmsOrderEntity;
  const create = vi.fn(async () => {
    if (answer === 'never') throw '请求超时';
    return answer;
  });
  const shop = { send: async () => order, reply: create };
  TestBed.configureTestingModule({
    providers: [...new FakeApi({}).providers, { provide: ShopApi, useValue: shop }],
  });
  const pays = TestBed.inject(PayService);
  vi.spyOn(pays, 'selectPayWay').mockResolvedValue({ label: '余额', value: 'Balance' });
  vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValue(false);
  const actions = TestBed.runInInjectionContext(() => new ShopOrderActions(() => undefined));
  await actions.pay(order);
  expect(TestBed.inject(ShopOrderService).isConfirming(order)).toBe(!questions);
  await actions.pay(order);
  expect([create.mock.calls.length, ask.mock.calls.length]).toEqual([1, questions]);
  vi.restoreAllMocks();
  localStorage.clear();
});
