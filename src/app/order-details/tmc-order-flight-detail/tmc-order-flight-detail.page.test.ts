import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { of } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import { TmcOrderFlightDetailPage } from './tmc-order-flight-detail.page';

const group = 'TmcApiOrderUrl-Order';
const flight = { FlightNumber: 'MU1', TakeoffTime: '2030-05-01T08:00:00' };
const tickets = ['9', '10'].map((Id) => ({
  Id,
  Key: `k${Id}`,
  StatusName: '预订成功',
  Passenger: { Id },
  OrderFlightTrips: [flight],
}));
const order = {
  Id: '1',
  Variables: JSON.stringify({ OrderPayHoldTime: 90, TravelPayType: 1 }),
  OrderFlightTickets: tickets,
  OrderPassengers: [
    { Id: '9', Name: '李雨桐' },
    { Id: '10', Name: '周小北' },
  ],
};

afterEach(() => vi.restoreAllMocks());

it('begins with the ticket that the user came for, and keeps the one that he looks at', async () => {
  const backend = new FakeBackend();
  backend.answers[`${group}-Detail`] = { Status: true, Data: { Order: order } };
  backend.answers[`${group}-AbolishTicket`] = { Status: false, Message: '客票已出，不能取消' };
  const queryParams = of({ orderId: '1', ticketKey: 'k9' });
  TestBed.configureTestingModule({
    providers: [backend.provide(), { provide: ActivatedRoute, useValue: { queryParams } }],
  });
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
  const page = TestBed.createComponent(TmcOrderFlightDetailPage).nativeElement as HTMLElement;
  const tabs = () => [...page.querySelectorAll<HTMLElement>('.tickets button')];
  await vi.waitFor(() =>
    expect(tabs().map((tab) => tab.innerText.trim())).toEqual(['10\n周小北', '9\n李雨桐']),
  );
  expect(page.textContent).toMatch(/订单将在\s*(90分00|89分59)秒/);
  expect(page.textContent).not.toContain('去支付'); // the company pays

  expect(tabs()[1]!.classList).toContain('active');
  page.querySelector<HTMLElement>('app-pay-footer ion-button')!.click();
  await vi.waitFor(() => expect(backend.of(`${group}-AbolishTicket`)).toHaveLength(1));
  expect(alert.mock.calls[0]![0]).toBe('是否取消预订？\n李雨桐 MU1 2030-05-01 08:00');
  await vi.waitFor(() => expect(backend.of(`${group}-Detail`)).toHaveLength(2));

  tabs()[0]!.click();
  backend.answers[`${group}-Detail`] = {
    Status: true,
    Data: { Order: { ...order, StatusName: '交易取消' } },
  };
  page.querySelector<HTMLElement>('app-pay-footer ion-button')!.click();
  await vi.waitFor(() => expect(page.textContent).toContain('交易取消'));
  expect(alert).toHaveBeenCalledWith('客票已出，不能取消');
  expect(tabs().map((tab) => tab.classList.contains('active'))).toEqual([true, false]);
});

it.each([
  ['an agent', { AgentId: '2', TmcId: '9' }, 1490],
  ['the staff', { TmcId: '9' }, 1480],
])('shows %s the fee that the company pays, or not', async (_, Numbers, total) => {
  const backend = new FakeBackend();
  const OrderItems = [
    { Key: 'k9', Tag: 'FlightTicket', Name: '票价', Amount: '1480' },
    { Key: 'k9', Tag: 'FlightTicketOnlineFee', Name: '服务费', Amount: 10 },
  ];
  const Order = { ...order, Type: 'Flight', TotalAmount: 1490, TravelPayType: 1, OrderItems };
  backend.answers[`${group}-Detail`] = { Status: true, Data: { Order } };
  backend.answers['TmcApiHomeUrl-Tmc-GetTmc'] = { Status: true, Data: { IsShowServiceFee: false } };
  TestBed.configureTestingModule({
    providers: [
      backend.provide(),
      { provide: ActivatedRoute, useValue: { queryParams: of({ orderId: '1' }) } },
    ],
  });
  TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
  const popover = vi
    .spyOn(TestBed.inject(Overlays), 'popover')
    .mockResolvedValue(undefined as never);
  const { nativeElement } = TestBed.createComponent(TmcOrderFlightDetailPage);
  const page = nativeElement as HTMLElement;
  await vi.waitFor(() => expect(page.querySelector('.price')).not.toBeNull());
  page.querySelector<HTMLElement>('.price')!.click();
  await vi.waitFor(() => expect(popover).toHaveBeenCalled());
  const { slides } = popover.mock.calls[0]![1] as { slides: { id: string; total: number }[] };
  expect(slides.find(({ id }) => id === '9')?.total).toBe(total);
});
