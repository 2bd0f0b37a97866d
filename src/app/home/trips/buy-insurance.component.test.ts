import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { AppService } from '~/core/shell/app.service';
import { OrderService } from '~/core/orders/order.service';
import { BuyInsuranceComponent } from './buy-insurance.component';

const method = 'TmcApiOrderUrl-Insurance-Book';

async function open() {
  const api = new FakeApi({ [method]: { Key: 'K', TradeNo: '7' } });
  const payOrder = vi.fn(async () => true);
  const dismiss = vi.fn(async () => true);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({
    providers: [
      ...api.providers,
      { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
    ],
  });
  const orders = TestBed.inject(OrderService);
  orders.payOrder = payOrder;
  const fixture = TestBed.createComponent(BuyInsuranceComponent);
  const trip = { Type: 'Flight', OrderId: '5', Key: 'trip', AdditionKey: 'more' };
  const modal = Object.assign(document.createElement('ion-modal'), { dismiss });
  modal.append(fixture.nativeElement);
  fixture.componentRef.setInput('trip', trip);
  fixture.componentRef.setInput('orders', orders);
  fixture.componentRef.setInput('insurance', { Name: '航空意外险', Price: 20 });
  await fixture.whenStable();
  const button: HTMLElement = fixture.nativeElement.querySelector('.ui-bar ion-button');
  return { api, payOrder, dismiss, alert, button };
}

afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
});

it('books an insurance once, however often its payment fails', async () => {
  const { api, payOrder, dismiss, alert, button } = await open();
  payOrder.mockRejectedValueOnce('系统繁忙');
  button.click();
  button.click();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('系统繁忙'));
  expect(dismiss).not.toHaveBeenCalled();
  button.click();
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalled());
  expect(payOrder.mock.calls).toEqual(Array(2).fill([{ orderId: '7', key: 'K' }]));
  expect(api.sent(method)).toEqual([
    {
      key: 'more',
      travelkey: 'trip',
      OrderId: '5',
      Product: '{"Name":"航空意外险","Price":20}',
      Channel: '客户H5',
    },
  ]);
});

it('does not book an insurance again unasked that may have been booked', async () => {
  const { api, payOrder, alert, button } = await open();
  const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValue(false);
  const send = vi.spyOn(api, 'getPromise').mockRejectedValue('请求超时');
  button.click();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith(expect.stringMatching(/^请求超时/)));
  await vi.waitFor(() => {
    button.click();
    expect(ask).toHaveBeenCalled();
  });
  expect([send.mock.calls.length, payOrder.mock.calls.length]).toEqual([1, 0]);
});
