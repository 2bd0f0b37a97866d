import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, UrlTree } from '@angular/router';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CompanyBooking } from '~/booking/company/company-booking';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { FakeApi } from '~/core/api/fake-api';
import { TravelForms } from '~/core/company/travel-forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { CredentialsType, StaffBookType } from '~/core/records/enums';
import type { BookDto } from '~/core/records/booking';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { TmcFlightBookEnPage } from './tmc-flight-book-en.page';
import { TmcFlightBookQlvPage } from './tmc-flight-book-qlv.page';
import { TmcFlightBookPage } from './tmc-flight-book.page';

const initialize = 'TmcApiBookUrl-Flight-Initialize';
const book = 'TmcApiBookUrl-Flight-Book';

const fare = { Id: 'f', Key: 'k', SalesPrice: 500, Tax: '70' };
const segment: FlightSegment = {
  Number: 'MU1',
  FromAirport: 'SHA',
  ToAirport: 'PEK',
  FromCityName: '上海',
  ToCityName: '北京',
  TakeoffTime: '2030-05-01T08:00:00',
  ArrivalTime: '2030-05-01T10:00:00',
  detailResultForVerify: { FlightFares: [fare] },
};
const entry = (AccountId: string, change: Partial<FlightSegment> = {}): PassengerBookInfo => ({
  id: `e${AccountId}`,
  passenger: {
    ...{ AccountId, Mobile: '138' },
    ...{ travelFormId: `f${AccountId}`, travelNumber: `CL${AccountId}` },
  },
  credential: { Type: CredentialsType.IdCard, Number: AccountId, HideNumber: '*', Name: AccountId },
  bookInfo: {
    id: `b${AccountId}`,
    flightSegments: [{ ...segment, ...change }],
    flightPolicy: { Id: 'f', Cabin: fare, Rules: [] },
  },
});
const insurances = [{ Id: '1', Name: '意外险', Price: 20 }];
const agents = [
  { Id: 'a', Name: '华东' },
  { Id: 'b', Name: '华南' },
];

describe('the booking form of flights', () => {
  let api: FakeApi;
  let service: TmcFlightService;
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  const alert = vi.spyOn(CoreHelper, 'alert');

  beforeEach(() => {
    goRoot.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(null);
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: StaffBookType.All, AccountId: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
      'TmcApiHomeUrl-Tmc-GetOrganizations': [],
      'TmcApiHomeUrl-Tmc-GetCostCenters': [],
      [initialize]: ({ AgentId, Passengers = [] }: BookDto) => ({
        Tmc: { Account: { Id: '9' }, FlightPayType: 1 },
        PayTypes: { 1: '公司支付' },
        TmcServices: agents,
        ServiceFees: Object.fromEntries(
          Passengers.map(({ ClientId }) => [ClientId, AgentId === 'b' ? 15 : 10]),
        ),
        Insurances: Object.fromEntries(Passengers.map(({ ClientId }) => [ClientId, insurances])),
      }),
      [book]: { TradeNo: '8' },
    });
    TestBed.configureTestingModule({ providers: [...api.providers, provideRouter([])] });
    const Numbers = { AgentId: '2', TmcId: '9' };
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
    service = TestBed.inject(TmcFlightService);
    vi.spyOn(service, 'checkIfTimeout').mockReturnValue(false);
  });
  afterEach(() => localStorage.clear());

  async function open<T>(page: Type<T>, ...entries: PassengerBookInfo[]) {
    service.setBookInfosSource(entries);
    const fixture = TestBed.createComponent(page);
    const element: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(element.querySelector('app-traveller-document')).toBeTruthy());
    await fixture.whenStable();
    const tap = async (text: string) => {
      const all = [...element.querySelectorAll<HTMLElement>('button, ion-button, ion-radio')];
      all.find(({ textContent }) => textContent.includes(text))!.click();
      await fixture.whenStable();
    };
    const total = () => element.querySelector('app-price-bar .ui-price')?.textContent;
    const booking = fixture.debugElement.injector.get(CompanyBooking);
    const form = fixture.debugElement.injector.get(CorporateBookingForm);
    return { screen: fixture.componentInstance, booking, form, element, tap, total };
  }

  it('lets an agent save the order of several travellers, each with his own insurance and travel form', async () => {
    const { tap, total } = await open(TmcFlightBookPage, entry('3'), entry('4'));
    expect(total()).toBe('￥1160');
    expect(api.sent(initialize)).toMatchObject([
      { TravelFormId: 'f3', Passengers: [{ travelFormId: 'f3' }, { travelFormId: 'f4' }] },
    ]);
    await tap('购买保险');
    await tap('意外险');
    expect(total()).toBe('￥1180');
    await tap('保存');
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    expect(alert).toHaveBeenCalledExactlyOnceWith('订单已保存!');
    expect(api.sent(book)).toMatchObject([
      {
        IsFromOffline: true,
        IsForbidAutoIssue: true,
        AgentId: 'a',
        Passengers: [
          {
            ...{ ClientId: '3', Mobile: '138', OutNumbers: { TravelNumber: 'CL3' } },
            FlightCabin: { InsuranceProducts: insurances },
          },
          {
            ...{ ClientId: '4', OutNumbers: { TravelNumber: 'CL4' } },
            FlightCabin: { InsuranceProducts: [] },
          },
        ],
      },
    ]);
    await tap('生成订单'); // this form makes no other
    expect(api.sent(book)).toHaveLength(1);
  });

  it('hands the travel form on to the stay after the flight', async () => {
    const TravelFormId = 'f3';
    const Trips = ['上海 ～ 北京 2030-04-01 ～ 2030-04-03'];
    api.replies['TmcApiHomeUrl-Travel-GetStaffTravelNumber'] = [{ TravelFormId, Trips }];
    await TestBed.inject(TravelForms).getStaffTravelNumber({ travelType: null });
    const { tap } = await open(TmcFlightBookPage, entry('3'));
    await tap('保存');
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    expect(goRoot.mock.lastCall![1]!.queryParams).toMatchObject({
      ...{ date: segment.ArrivalTime, endDate: '2030-04-03' },
      ...{ travelFormId: 'f3', travelNumber: 'CL3' },
    });
  });

  it('saves no flight of an airline that issues at once', async () => {
    const cheap = await open(TmcFlightBookPage, entry('3'), entry('4', { Carrier: '9C' }));
    expect(cheap.element.textContent).not.toContain('保存');
  });

  it('takes the fees of another provider and keeps what was chosen', async () => {
    const { booking, tap, total } = await open(TmcFlightBookEnPage, entry('3'));
    const offers = api.replies[initialize];
    await tap('意外险');
    expect(total()).toBe('￥600');
    await tap('华南');
    await vi.waitFor(() => expect(total()).toBe('￥605'));
    api.replies[initialize] = () => Promise.reject('服务商暂停服务');
    await tap('华东');
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('服务商暂停服务'));
    expect(total()).toBe('￥605');
    await tap('意外险'); // in this look a second tap takes the choice back
    expect(total()).toBe('￥585');
    api.replies[initialize] = offers;
    await booking.refresh(); // the provider stays
    await tap('生成订单');
    await vi.waitFor(() => expect(api.sent(book)).toMatchObject([{ AgentId: 'b' }]));
  });

  it('shows the prices of the provider chosen last, whoever answers last', async () => {
    const { tap, total } = await open(TmcFlightBookPage, entry('3'));
    const answers = new Map<string, () => void>();
    const first = api.replies[initialize] as (dto: BookDto) => unknown;
    api.replies[initialize] = (dto: BookDto) =>
      new Promise((resolve) => answers.set(dto.AgentId!, () => resolve(first(dto))));
    await tap('华南');
    await tap('华东');
    await vi.waitFor(() => expect(answers.size).toBe(2));
    answers.get('a')!();
    answers.get('b')!();
    await vi.waitFor(async () => {
      await tap('生成订单');
      expect(api.sent(book)).toMatchObject([{ AgentId: 'a' }]);
    });
    expect(total()).toBe('￥580');
  });

  it('leads to the new list when its prices are old, also before it is sent', async () => {
    const over = new Subject<void>();
    vi.spyOn(service, 'getPricesOver').mockReturnValue(over);
    const show = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
    const tell = vi.spyOn(service, 'showTimeoutPop').mockResolvedValue(true);
    const { screen, tap } = await open(TmcFlightBookQlvPage, entry('3'));
    const isOver = vi.spyOn(service, 'checkIfTimeout').mockReturnValue(true);
    over.next();
    await tap('生成订单');
    await vi.waitFor(() => expect(show).toHaveBeenCalled());
    expect(show).toHaveBeenCalledExactlyOnceWith('tmc-flight-list', { isClearBookInfos: true });

    tell.mockResolvedValue(false); // another screen lies over it
    over.next();
    await vi.waitFor(() => expect(tell).toHaveBeenCalledTimes(3));
    isOver.mockReturnValue(false);
    const leave = () => screen.canDeactivate();
    expect(String(leave() as UrlTree)).toBe('/tmc-flight-list?isClearBookInfos=true');
    expect(leave()).toBe(true);
    expect(api.sent(book)).toHaveLength(0);
  });

  it('holds an account to what was last chosen for it, whoever comes back', async () => {
    const guest = (id: string) => ({
      ...entry('3'),
      ...{ id, credential: { Id: '5', Number: '5', variables: 'FrequentPassenger' } },
    });
    const { booking, form } = await open(TmcFlightBookPage, entry('3'), guest('g'));
    const languages = async (...entries: PassengerBookInfo[]) => {
      booking.leave();
      service.setBookInfosSource(entries);
      await booking.refresh();
      return form.rows().map(({ notifyLanguage }) => notifyLanguage);
    };
    form.update({ id: 'e3' }, { notifyLanguage: 'en' });
    expect(await languages(entry('3'))).toEqual(['en']);
    form.update({ id: 'e3' }, { notifyLanguage: '' });
    expect(await languages(entry('3'), guest('h'))).toEqual(['', '']);
  });
});
