import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { pricesOld } from '~/flight/booking/flight-lists.base';
import type { FlightSegment } from '~/flight/model/flight-records';
import { PublicFlightService } from '~/flight/public-flight.service';
import { PublicFlightSelectedBookinfosPage } from '../public-flight-selected-bookinfos/public-flight-selected-bookinfos.page';
import { PublicFlightItemCabinsQlvPage } from './public-flight-item-cabins-qlv.page';
import { PublicFlightItemCabinsPage } from './public-flight-item-cabins.page';

describe('individual fares', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const goRoot = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
  vi.spyOn(CoreHelper, 'ask').mockResolvedValue(true);

  const flight: FlightSegment = {
    Number: 'MU1',
    FromAirport: 'PEK',
    ToAirport: 'PVG',
    TakeoffTime: '2030-05-01T08:00:00',
    ArrivalTime: '2030-05-01T10:00:00',
    Cabins: [{ Id: '1', Key: 'k', SalesPrice: 260, FlightFareBasics: [] }],
  };
  const start = () => {
    const api = new FakeApi({
      'HrApiUrl-Staff-Get': null,
      'TmcApiHomeUrl-Home-Tourist': {},
      'TmcTouristBookUrl-Flight-ExchangeBook': { TradeNo: '88' },
    });
    const route = { queryParams: new BehaviorSubject({}) };
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: route }],
    });
    const service = TestBed.inject(PublicFlightService);
    vi.spyOn(service, 'checkIfTimeout').mockReturnValue(false);
    service.currentViewtFlightSegment = {
      ...flight,
      detailResultForVerify: { FlightFares: flight.Cabins },
    };
    return { api, service };
  };
  const tap = async (page: typeof PublicFlightItemCabinsPage, text: string) => {
    const fixture = TestBed.createComponent(page);
    await fixture.whenStable();
    const buttons: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('ion-button')];
    buttons.find(({ textContent }) => textContent.includes(text))!.click();
    await fixture.whenStable();
  };

  it('changes a ticket by the booking form, in the skin at the fee of the fare', async () => {
    const { api, service } = start();
    const model = service.getSearchFlightModel();
    service.setSearchFlightModelSource({ ...model, isExchange: true });
    const exchangeInfo = { ticket: { Id: '7' }, trip: {} };
    service.setBookInfosSource([{ id: 'a', passenger: {}, credential: {}, exchangeInfo }]);
    await tap(PublicFlightItemCabinsPage, '预订');
    expect(open).toHaveBeenLastCalledWith('public-flight-book', { ticketId: '7' });
    await tap(PublicFlightItemCabinsQlvPage as never, '预订');
    expect(open).toHaveBeenLastCalledWith('public-flight-selected-bookinfos', { ticketId: '7' });
    expect(service.legs()).toMatchObject([{ exchangeInfo }]);

    await tap(PublicFlightSelectedBookinfosPage as never, '确认改签');
    await vi.waitFor(() =>
      expect(goRoot).toHaveBeenCalledExactlyOnceWith('public-order-flight-detail', {
        queryParams: { tabId: 1, orderId: '88' },
      }),
    );
    expect(api.sent('TmcTouristBookUrl-Flight-ExchangeBook')).toMatchObject([
      { TicketId: '7', Passengers: [{ FlightCabin: { Key: 'k', SalesPrice: 260 } }] },
    ]);
    expect(service.getSearchFlightModel()).toMatchObject({ isExchange: false, isLocked: false });
  });
  it('takes a fresh fare, though the flight taken before has left', async () => {
    const { service } = start();
    const left = { ...flight, Number: 'MU0', TakeoffTime: '2020-05-01T08:00:00' };
    service.takeFlight(left, left.Cabins![0]!);
    open.mockClear();
    await tap(PublicFlightItemCabinsPage, '预订');
    expect(open).toHaveBeenCalledExactlyOnceWith('public-flight-book');
    const numbers = service.legs().map(({ bookInfo }) => bookInfo!.flightSegments[0]!.Number);
    expect(numbers).toEqual(['MU1']);
  });
  it('leads from old prices to new flights', async () => {
    const { service } = start();
    vi.mocked(service.checkIfTimeout).mockReturnValue(true);
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
    await tap(PublicFlightItemCabinsPage, '预订');
    await vi.waitFor(() => expect(go).toHaveBeenCalledOnce());
    expect(alert).toHaveBeenCalledExactlyOnceWith(pricesOld);
    expect(go.mock.lastCall).toMatchObject(['public-flight-list', { replaceUrl: true }]);
    expect(service.legs()).toEqual([]);
  });
});
