import { expect, it, vi } from 'vitest';
import type { OrderServiceBase } from '~/core/orders/order-service.base';
import { companyFlights } from './flight-orders';

it('never leads from a new order back into its booking', () => {
  const next = (url: string) => companyFlights.leaveFor?.(url, {})?.path;
  expect(['/tmc-flight-list?doRefresh=true', '/tmc-flight-book_en'].map(next)).toEqual(['', '']);
  expect(next('/tmc-order-list?tabId=1')).toBeUndefined();
});

it.each([
  [['1'], ['1'], 'abolishFlightOrder', { OrderId: 'O', Channel: '客户H5', TicketId: '1' }],
  [['1', '2'], ['1'], 'abolishTicket', { OrderId: 'O', Tag: 'flight', TicketId: '1' }],
  [['1', '2'], ['1', '2'], 'abolishFlightOrder', { OrderId: 'O', Channel: '客户H5', TicketId: '' }],
] as const)('cancels of an order with the tickets %j %j', async (all, ids, method, request) => {
  const service = { getChannel: async () => '客户H5', [method]: vi.fn() };
  const order = { Id: 'O', OrderFlightTickets: all.map((Id) => ({ Id })) };
  const tickets = ids.map((Id) => ({ Id }));
  await companyFlights.cancel!(order, service as unknown as OrderServiceBase, tickets);
  expect(service[method]).toHaveBeenCalledWith(request);
});
