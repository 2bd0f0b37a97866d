import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OrderStatusType } from '~/core/records/order-enums';
import type { MmsOrderEntity } from '~/core/records/shop';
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
