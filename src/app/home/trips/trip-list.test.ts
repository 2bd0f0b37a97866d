import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { OrderService } from '~/core/orders/order.service';
import type { TripEntity } from '~/core/records/trip';
import { hasCard } from '~/widgets/trip-cards/trip-view';
import { TripList } from './trip-list';

it('pages by the last reply’s marks; a new start forgets only the time', async () => {
  localStorage.clear();
  const trips = (count: number) => Array.from({ length: count }, () => ({ Type: 'Train' }));
  const replies = [
    { Trips: trips(10), LastTime: 't1', LastFlightId: 'f1', InsuranceResult: 'all' },
    { Trips: trips(2), LastTime: 't2', LastFlightId: 'f2' },
    { Trips: [] },
  ];
  const method = 'TmcApiOrderUrl-Travel-List';
  const api = new FakeApi({ [method]: () => replies.shift() });
  TestBed.configureTestingModule({ providers: api.providers });
  TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
  const list = TestBed.runInInjectionContext(() => new TripList(inject(OrderService), {}));
  await list.restart();
  await list.next();
  expect(list.items()).toHaveLength(12);
  expect(list.items()[0]!.InsuranceResult).toBe('all');
  expect(list.hasMore()).toBe(false);
  await list.restart();
  expect(api.sent(method)).toEqual([
    { PageIndex: 1, PageSize: 10, LastTime: null },
    { PageIndex: 1, PageSize: 10, LastTime: 't1', LastFlightId: 'f1' },
    { PageIndex: 1, PageSize: 10, LastTime: null, LastFlightId: 'f2' },
  ]);
});

it.each<[Partial<TripEntity>, boolean]>([
  [{ Type: 'Hotel' }, true],
  [{ Type: 'Car' }, false],
  [{ Type: 'Flight', Variables: 'no JSON' }, true],
  [{ Type: 'Flight', Variables: '{"IsCustomApplyRefund":true}' }, false],
])('%j shows: %s', (trip, shown) => {
  expect(hasCard({ OrderId: '1', Type: 'Train', ...trip })).toBe(shown);
});
