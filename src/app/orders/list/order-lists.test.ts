import { of, Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { OrderProductTabs } from '~/core/orders/product-tabs';
import type { OrderEntity } from '~/core/records/orders';
import { OrderLists } from './order-lists';
import { transformSearchCondition } from './order-query';
import { orderView } from './order-view';

const [flight, hotel, , car] = OrderProductTabs as [
  (typeof OrderProductTabs)[0],
  (typeof OrderProductTabs)[0],
  unknown,
  (typeof OrderProductTabs)[0],
];

describe('OrderLists', () => {
  const service = { getOrderList: vi.fn(), getMyTrips: vi.fn() };
  const view = (orders: readonly OrderEntity[]) =>
    orders.map((order) => orderView(order, { weekday: () => '' }));
  const open = (isPagedByTime = true) => new OrderLists({ service, isPagedByTime, view });
  const page = (size: number, InsertTime = '2026-05-01T08:30:00') =>
    of({
      Status: true,
      Data: {
        DataCount: 45,
        Orders: Array.from({ length: size }, (_, i) => ({ Id: String(i), InsertTime })),
        OrderFlightTicketStatusTypes: [{ Value: '4', Text: '已出票' }],
      },
    });
  beforeEach(() => void vi.resetAllMocks());

  it('asks for the next page by its number and the last order’s time', async () => {
    service.getOrderList.mockReturnValueOnce(page(20)).mockReturnValueOnce(page(5));
    const lists = open();
    await lists.showOrders(flight);
    await lists.orders.next();
    expect(service.getOrderList.mock.calls).toMatchObject([
      [{ PageIndex: 0, PageSize: 20, Type: 'Flight', EndDate: undefined }],
      [{ PageIndex: 1, PageSize: 20, Type: 'Flight', EndDate: '2026-05-01T08:30:00' }],
    ]);
    expect([lists.orders.hasMore(), lists.dataCount()]).toEqual([false, 45]);
  });

  it('keeps a searched end date, and the skin names no time at all', async () => {
    service.getOrderList.mockReturnValue(page(20));
    for (const [isPagedByTime, toDate, expected] of [
      [true, '2026-04-01', '2026-04-01'],
      [false, '', undefined],
    ] as const) {
      const lists = open(isPagedByTime);
      await lists.showOrders(flight, { toDate });
      await lists.orders.next();
      expect(service.getOrderList.mock.lastCall![0].EndDate || undefined).toBe(expected);
    }
  });

  it('forgets what was asked before, and says what the server refuses', async () => {
    const late = new Subject();
    service.getOrderList.mockReturnValueOnce(late);
    const lists = open();
    const first = lists.showOrders(flight);
    service.getOrderList.mockReturnValue(of({ Status: false, Message: '系统维护中' }));
    await lists.showOrders(hotel);
    late.next({ Status: true, Data: { DataCount: 9, Orders: [{ Id: '1' }] } });
    await first;
    expect([lists.orders.items(), lists.dataCount(), lists.orders.message()]).toEqual([
      [],
      0,
      '系统维护中',
    ]);
  });

  it('shows an order anew in its place, and starts anew without one that is listed no more', async () => {
    service.getOrderList.mockReturnValueOnce(page(3));
    const lists = open();
    await lists.showOrders(flight);
    const reply = (...Orders: object[]) => of({ Status: true, Data: { Orders } });
    service.getOrderList.mockReturnValueOnce(reply({ Id: '1', StatusName: '交易取消' }));
    await lists.renew('1');
    const shown = () => lists.orders.items().map(({ id, statusName }) => id + statusName);
    expect(shown()).toEqual(['0', '1交易取消', '2']);
    service.getOrderList.mockReturnValueOnce(of({ Status: false }));
    await lists.renew('1');
    expect(shown()).toHaveLength(3);
    service.getOrderList.mockReturnValueOnce(reply()).mockReturnValueOnce(page(2));
    await lists.renew('1');
    expect(shown()).toEqual(['0', '1']);
  });

  it('pages trips by their cursors and ends below ten', async () => {
    const trips = (size: number, LastTime: string) =>
      of({ Status: true, Data: { Trips: Array(size).fill({}), DataCount: 20, LastTime } });
    service.getMyTrips.mockReturnValueOnce(trips(15, 'T1')).mockReturnValueOnce(trips(5, 'T2'));
    const lists = open();
    await lists.showTrips(car);
    await lists.trips.next();
    expect(service.getMyTrips.mock.calls).toMatchObject([
      [{ PageIndex: 1, PageSize: 20, Type: 'Train' }],
      [{ PageIndex: 2, LastTime: 'T1' }],
    ]);
    expect([lists.trips.items().length, lists.trips.hasMore()]).toEqual([20, false]);
    expect(lists.myTripsTotalCount()).toBe(20);
  });
});

it('turns the search form into a query', () => {
  const form = { orderNumber: '7', passengerName: '李', fromCityName: '上海', toCityName: '北京 ' };
  expect(transformSearchCondition({ ...form, fromDate: '2026-05-01', toDate: '' })).toMatchObject({
    ...form,
    Id: '7',
    StartDate: '2026-05-01',
    Orders: [{ OrderPassengers: [{ Name: '李' }] }],
    OrderTrips: [{ ToName: '北京' }],
  });
});
