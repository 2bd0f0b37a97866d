import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { StaffBookType } from '~/core/records/enums';
import type { FlightPolicy, FlightSegment } from '~/flight/model/flight-records';
import { heldAlready } from '~/flight/rules/ticket-change';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { TmcFlightItemCabinsPage } from './tmc-flight-item-cabins.page';

const policy = 'TmcApiFlightUrl-Home-Policy';
const fare = { Id: 'f', Code: 'Y', SalesPrice: '980', FlightFareBasics: [] };
const flight: FlightSegment = {
  Number: 'MU1',
  FromAirport: 'SHA',
  ToAirport: 'PEK',
  FromCityName: '上海',
  TakeoffTime: '2030-05-01T08:00:00',
  ArrivalTime: '2030-05-01T10:10:00',
  Cabins: [fare],
  flightListResult: { FlightViews: [{}] },
};
const verdict = (PassengerKey: string, IsAllowBook: boolean) => {
  const one: FlightPolicy = { Id: 'f', FlightNo: 'MU1', IsAllowBook, Rules: ['仅限经济舱'] };
  return { PassengerKey, FlightPolicies: [one] };
};
const traveller = (AccountId: string) => ({
  id: AccountId,
  passenger: { AccountId, Name: AccountId },
  credential: { Number: AccountId, Name: AccountId },
});

describe('TmcFlightItemCabinsPage', () => {
  let api: FakeApi;
  let service: TmcFlightService;
  let page: ComponentFixture<TmcFlightItemCabinsPage>;
  const go = vi.spyOn(CoreHelper, 'go');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');

  afterEach(() => localStorage.clear());

  beforeEach(() => {
    go.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(null);
    ask.mockReset().mockResolvedValue(false);
    api = new FakeApi({
      'TmcApiHomeUrl-Workbench-Load': [],
      'TmcApiHomeUrl-Home-Agent': {},
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'HrApiUrl-Staff-Get': { BookType: StaffBookType.All, AccountId: '1' },
    });
    TestBed.configureTestingModule({ providers: [...api.providers, provideRouter([])] });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcFlightService);
    service.currentViewtFlightSegment = flight;
    service.startCheckPageTimeout();
    service.policyFlights = [verdict('张', true), verdict('王', false)];
    service.setBookInfosSource(['张', '王'].map(traveller));
    page = TestBed.createComponent(TmcFlightItemCabinsPage);
  });

  const button = () =>
    (page.nativeElement as HTMLElement).querySelector('app-cabin-row ion-button')!;
  const shows = (text: string) => vi.waitFor(() => expect(button().textContent).toBe(text));

  it('colours the fares by the policy of whose turn it is', async () => {
    await shows('违规预订');
    const [first, second] = service.getBookInfos();
    const bookInfo = { id: '', flightSegments: [flight] };
    service.setBookInfosSource([
      { ...first!, bookInfo, isFilterPolicy: false },
      { ...second!, isFilterPolicy: true },
    ]);
    await shows('不可预订');
  });

  it('colours them for somebody without an account, too', async () => {
    service.policyFlights = [verdict('', false)];
    service.setBookInfosSource([{ ...traveller(''), isFilterPolicy: true }]);
    await shows('不可预订');
  });

  it('colours them also when everybody has a flight', async () => {
    const bookInfo = { id: '', flightSegments: [flight] };
    service.setBookInfosSource(service.getBookInfos().map((one) => ({ ...one, bookInfo })));
    await shows('违规预订');
  });

  it('books for those who may, once for two taps', async () => {
    await shows('违规预订');
    (button() as HTMLElement).click();
    await vi.waitFor(() => expect(ask).toHaveBeenCalledOnce()); // declined: all stays as it was
    await page.whenStable();
    expect(service.getBookInfos().some(({ bookInfo }) => bookInfo)).toBe(false);
    expect(go).not.toHaveBeenCalled();
    ask.mockClear().mockResolvedValue(true);
    (button() as HTMLElement).click();
    (button() as HTMLElement).click();
    await vi.waitFor(() => expect(go).toHaveBeenCalled());
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-selected-bookinfos');
    expect(ask).toHaveBeenCalledExactlyOnceWith('王(王****);仅限经济舱，超标不可预订');
    expect(service.getBookInfos().map(({ bookInfo }) => !!bookInfo)).toEqual([true, false]);
  });

  it('asks before the flight back takes the place of the one out', async () => {
    const places = { FromCityName: '北京', ToCityName: '上海' };
    const bookInfo = { id: '', flightSegments: [{ ...flight, ...places, Number: 'MU2' }] };
    service.setBookInfosSource([{ ...traveller('张'), bookInfo }]);
    await shows('违规预订');
    (button() as HTMLElement).click();
    await vi.waitFor(() =>
      expect(ask).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('北京—上海 MU2 ')),
    );
    await vi.waitFor(() => expect(go).toHaveBeenCalledWith('tmc-flight-selected-bookinfos'));
    expect(service.getBookInfos()[0]!.bookInfo).toBe(bookInfo); // which is shown there
  });

  it('sells no change to the very flight and class that the ticket is for', async () => {
    const trip = { FlightNumber: 'MU1', TakeoffTime: flight.TakeoffTime, CabinCode: 'Y' };
    const exchangeInfo = { ticket: { Id: '70', OrderFlightTrips: [trip] } };
    service.setBookInfosSource([{ ...traveller('张'), exchangeInfo }]);
    await vi.waitFor(() => expect(button()).toBeTruthy());
    (button() as HTMLElement).click();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledExactlyOnceWith(heldAlready));
    expect([go.mock.calls, service.getBookInfos()[0]!.bookInfo]).toEqual([[], undefined]);
  });

  it('books nothing while the policies cannot be had', async () => {
    service.policyFlights = [];
    service.setBookInfosSource(service.getBookInfos());
    await shows('预订');
    api.replies[policy] = () => Promise.reject('系统繁忙');
    (button() as HTMLElement).click();
    await vi.waitFor(() => expect(alert).toHaveBeenCalledExactlyOnceWith('差标获取失败'));
    expect(go).not.toHaveBeenCalled();

    api.replies[policy] = [verdict('张', true), verdict('王', true)];
    await vi.waitFor(() => {
      (button() as HTMLElement).click();
      expect(go).toHaveBeenCalledOnce();
    });
    await shows('违规预订');
  });
});
