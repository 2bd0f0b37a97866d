/*
 * Tests that `checkPay` falls back on the order's details when its own request gets no reply.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { OrderPay } from './order-pay';

it('asks the order itself where the server does not tell whether it can be paid', async () => {
  const api = new FakeApi({});
  TestBed.configureTestingModule({ providers: api.providers });
  const pay = TestBed.inject(OrderPay);
  // Neither the check nor the order has a reply yet, which counts as not payable.
  expect(await pay.checkPay('T1')).toBe(false);
  const Variables = '{"TravelPayType":2}';
  api.replies['TmcApiOrderUrl-Order-Detail'] = {
    Order: { Status: '等待支付', TotalAmount: 9, Variables },
  };
  expect(await pay.checkPay('T1')).toBe(true);
  // A plain no from the server outranks the order, which still looks payable.
  api.replies['TmcApiOrderUrl-Order-CheckPay'] = false;
  expect(await pay.checkPay('T1')).toBe(false);
});
