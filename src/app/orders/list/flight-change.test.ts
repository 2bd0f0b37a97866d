import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { startFlightChange } from './flight-change';
import type { FlightTripView } from './order-card-records';

describe('startFlightChange', () => {
  const holder = { Id: 'p', Name: '李雨桐', CredentialsNumber: '310' };
  const other = { Id: 'q', Name: '陈嘉豪', CredentialsNumber: '440' };
  const ticket = { Id: 't', Passenger: holder };
  const others = { Id: 'other', Passenger: other };
  const change = {
    order: { OrderFlightTickets: [others, ticket], OrderPassengers: [other, holder] },
    trip: { FromAirport: 'SHA', ToAirport: 'PEK' },
    credentails: [
      { CredentialsNumber: '440', HideCredentialsNumber: '4*0' },
      { CredentialsNumber: '310', HideCredentialsNumber: '3*0' },
    ],
    TravelFormId: 'f',
  };
  const flights = {
    removeAllBookInfos: vi.fn(),
    initSelfBookTypeBookInfos: vi.fn(),
    getBookInfos: vi.fn(),
    setBookInfosSource: vi.fn(),
    getSearchFlightModel: vi.fn(),
    setSearchFlightModelSource: vi.fn(),
  };
  const orders = { getExchangeFlightTrip: vi.fn() };
  const staff = { isSelfBookType: vi.fn() };
  const leaving = vi.fn();
  const start = () =>
    startFlightChange({ orderId: 'o', ticketId: 't', trip: {} as FlightTripView }, '2026-05-02', {
      orders,
      flights,
      staff,
      leaving,
      search: { BackDate: '' },
      query: { isExchange: true },
    });
  let go: ReturnType<typeof vi.fn>;

  beforeEach(() => {
    vi.resetAllMocks();
    vi.restoreAllMocks();
    CoreHelper.Router = TestBed.inject(Router);
    go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true) as never;
    vi.spyOn(CoreHelper, 'getRoutePath').mockImplementation((path) => path);
    orders.getExchangeFlightTrip.mockResolvedValue(change);
    flights.getBookInfos.mockReturnValue([]);
  });

  it.each([
    ['in full', holder],
    ['by his Id', { Id: 'p' }],
  ])('opens the flights of the new day for whom the ticket names %s', async (_, Passenger) => {
    const own = { ...ticket, Passenger };
    const order = { ...change.order, OrderFlightTickets: [others, own] };
    orders.getExchangeFlightTrip.mockResolvedValue({ ...change, order });
    await start();
    expect(flights.setBookInfosSource.mock.lastCall![0]).toMatchObject([
      {
        passenger: { Name: '李雨桐', isNotWhiteList: true, travelFormId: 'f' },
        credential: { Number: '310', HideNumber: '3*0' },
        exchangeInfo: { ticket: own, trip: change.trip },
      },
    ]);
    expect(flights.setSearchFlightModelSource).toHaveBeenCalledWith(
      expect.objectContaining({
        FromCode: 'SHA',
        Date: '2026-05-02',
        isExchange: true,
        BackDate: '',
      }),
    );
    expect(leaving).toHaveBeenCalledBefore(go);
    expect(go).toHaveBeenCalledWith('tmc-flight-list', {
      queryParams: { doRefresh: true, ticketId: 't', isExchange: true },
    });
  });

  it('ends no booking of who has left before the change is ready', async () => {
    const url = vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/order-list');
    const leave = () => url.mockReturnValue('/public-flight-book');
    const booked = { passenger: { Name: '陈' } } as PassengerBookInfo;
    flights.getBookInfos.mockReturnValue([booked]);
    flights.initSelfBookTypeBookInfos.mockImplementation(async () => void leave());
    await start();
    expect(flights.setBookInfosSource.mock.calls).toEqual([[[booked]]]); // as it was before

    url.mockReturnValue('/order-list');
    flights.removeAllBookInfos.mockClear();
    orders.getExchangeFlightTrip.mockImplementation(async () => {
      leave();
      return change;
    });
    await start();
    expect(flights.removeAllBookInfos).not.toHaveBeenCalled();
    expect(go).not.toHaveBeenCalled();
  });

  it('takes who books only for himself as he is, and nobody else in his place', async () => {
    const self = { passenger: { Name: '陈' }, credential: {} } as PassengerBookInfo;
    flights.getBookInfos.mockReturnValue([self]);
    await start();
    expect(flights.setBookInfosSource.mock.lastCall![0]).toMatchObject([
      { passenger: { Name: '陈' }, credential: { Number: '310' } }, // the ticket's document
    ]);
    flights.getBookInfos.mockReturnValueOnce([self]).mockReturnValue([]);
    staff.isSelfBookType.mockResolvedValue(true);
    await expect(start()).rejects.toBe('改签失败，请联系客服人员');
    expect(flights.setBookInfosSource).toHaveBeenLastCalledWith([self]); // as it was before

    flights.setBookInfosSource.mockClear();
    flights.getBookInfos.mockReturnValue([self]);
    flights.initSelfBookTypeBookInfos.mockRejectedValue('请求超时');
    await expect(start()).rejects.toBe('请求超时');
    expect(flights.setBookInfosSource.mock.calls).toEqual([[[self]]]);
  });

  it.each([null, {}, { ...change, trip: undefined }, { ...change, order: {} }])(
    'leaves a booking in progress alone when the server answers %o',
    async (reply) => {
      orders.getExchangeFlightTrip.mockResolvedValue(reply);
      await expect(start()).rejects.toBe('改签失败，请联系客服人员');
      expect(flights.removeAllBookInfos).not.toHaveBeenCalled();
    },
  );
});
