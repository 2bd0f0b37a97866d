import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { OrderPay } from './order-pay';

it('takes an order for payable only when the server says so', async () => {
  const api = new FakeApi({});
  TestBed.configureTestingModule({ providers: api.providers });
  const pay = TestBed.inject(OrderPay);
  expect(await pay.checkPay('T1')).toBe(false);
  api.replies['TmcApiOrderUrl-Order-CheckPay'] = true;
  expect(await pay.checkPay('T1')).toBe(true);
});
