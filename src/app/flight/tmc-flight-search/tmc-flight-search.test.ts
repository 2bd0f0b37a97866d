import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import type { FlightSegment } from '~/flight/model/flight-records';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { QlvService } from '~/travellers/qlv.service';
import { TmcFlightSearchQlvPage } from './tmc-flight-search-qlv.page';
import type { TmcFlightSearchPageBase } from './tmc-flight-search.base';
import { TmcFlightSearchPage } from './tmc-flight-search.page';

const { departureTrip, returnTrip } = TripType;

const place = (Nickname: string, Code: string, CityCode: string): TrafficlineEntity => ({
  Id: Code,
  Code,
  AirportCityCode: Code,
  CityCode,
  Name: Nickname,
  Nickname,
  Tag: 'AirportCity',
});
const guangzhou = place('广州', 'CAN', '4401');
const chengdu = place('成都', 'CTU', '5101');

const traveller = (id: string, tripType?: TripType): PassengerBookInfo => ({
  id,
  passenger: { AccountId: '1' },
  credential: { Name: '李雨桐' },
  bookInfo: tripType && {
    id,
    tripType,
    flightSegments: [
      { FromAirport: 'CAN', ToAirport: 'CTU', ArrivalTime: '2030-05-01T10:00:00' } as FlightSegment,
    ],
  },
});

describe('company flight search', () => {
  const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert');
  const queryParams = new BehaviorSubject<Params>({});
  let api: FakeApi;
  let service: TmcFlightService;
  let fixture: ComponentFixture<TmcFlightSearchPageBase>;

  const start = (BookType: 'Self' | 'All' = 'Self') => {
    api.replies['HrApiUrl-Staff-Get'] = { BookType, AccountId: '1' };
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcFlightService);
  };
  const open = async (screen: Type<TmcFlightSearchPageBase>, query: Params = {}) => {
    queryParams.next(query);
    fixture = TestBed.createComponent(screen);
    await settled();
  };
  const settled = async () => {
    for (let i = 0; i < 3; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  const tap = async (text: string) => {
    const buttons = [...fixture.nativeElement.querySelectorAll('button, ion-button')];
    buttons.find((button: HTMLElement) => button.textContent.includes(text)).click();
    await settled();
  };
  const search = () => service.getSearchFlightModel();
  const set = (change: object) => service.setSearchFlightModelSource({ ...search(), ...change });
  const route = () => `${search().fromCity?.Nickname}-${search().toCity?.Nickname}`;
  const flights = () => service.getBookInfos().map(({ bookInfo }) => bookInfo?.tripType ?? '');
  /** The user has chosen both flights of a round trip and looks at return flights again. */
  const turn = async () => {
    set({ fromCity: guangzhou, toCity: chengdu, isRoundTrip: true });
    set({ Date: '2030-05-01', BackDate: '2030-05-04' });
    service.setBookInfosSource([traveller('1', departureTrip), traveller('2', returnTrip)]);
    await service.onSelectReturnTrip();
    go.mockClear();
  };

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    alert.mockResolvedValue(null);
    api = new FakeApi({
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Home-GetRegionType': { HasFlight: true },
      'TmcApiHomeUrl-Resource-Airport': { Trafficlines: [guangzhou, chengdu] },
      'TmcApiHomeUrl-Resource-InternationalAirport': { Trafficlines: [] },
      'TmcApiHomeUrl-Workbench-Load': [],
    });
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: { queryParams } }],
    });
  });

  it('offers nobody colleagues before his staff record is there', async () => {
    start();
    const Numbers = { TmcId: '9', HrId: '5' };
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
    const staff = api.replies['HrApiUrl-Staff-Get'];
    api.replies['HrApiUrl-Staff-Get'] = () => Promise.reject('系统繁忙');
    await open(TmcFlightSearchPage);
    const text = () => fixture.nativeElement.textContent;
    expect(text()).not.toMatch(/添加出行人|往返/);
    api.replies['HrApiUrl-Staff-Get'] = staff;
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillLeave'));
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillEnter')); // back from the list
    await settled();
    expect(text()).toContain('往返');
    expect(text()).not.toContain('添加出行人');
  });

  it('offers no further travellers to who returns with a travel form', async () => {
    start('All');
    await open(TmcFlightSearchPage);
    expect(fixture.nativeElement.textContent).toContain('添加出行人');
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillLeave'));
    service.setBookInfosSource([{ ...traveller('1'), passenger: { travelFormId: '7' } }]);
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillEnter'));
    await settled();
    expect(fixture.nativeElement.textContent).not.toContain('新增');
  });

  it.each<[string, Record<string, object>, Params, string]>([
    ['nothing', {}, {}, '北京-上海'],
    ['the last search', { fromCity_1: chengdu, toCity_1: { Nickname: '?' } }, {}, '成都-上海'],
    ['what another user searched', { fromCity_2: chengdu }, {}, '北京-上海'],
    ['a link', { fromCity_1: chengdu }, { FromCityCode: '4401', ToCityCode: '5101' }, '广州-成都'],
    ['an unknown place', {}, { FromCityCode: '4401', ToCityCode: '0' }, '北京-上海'],
  ])('starts from %s', async (_, stored, link, expected) => {
    for (const [key, value] of Object.entries(stored)) api.stored.set(key, value);
    start();
    await open(TmcFlightSearchPage, { ...link, StartDate: '2999.1.2' });
    expect(route()).toBe(expected);
    const isLinked = expected === '广州-成都';
    expect(search().Date).toBe(isLinked ? '2999-01-02' : getAddDaysDate(1));
  });

  it('goes back to the outbound flight when it is opened anew or returned to', async () => {
    start();
    const isOutbound = () => {
      const outbound = { tripType: departureTrip, isLocked: false, Date: '2030-05-01' };
      expect(search()).toMatchObject(outbound);
      expect(flights()).toEqual([departureTrip, '']);
    };
    await turn();
    await open(TmcFlightSearchPage);
    isOutbound();
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillLeave'));
    await turn();
    const again = service.getBookInfos().map((one) => ({ ...one, isReselect: true }));
    service.setBookInfosSource(again);
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillEnter'));
    isOutbound();
    expect(service.getBookInfos().some(({ isReselect }) => isReselect)).toBe(false);
  });

  it('goes on with the return flight in the product’s own style', async () => {
    start();
    await turn();
    await open(TmcFlightSearchQlvPage);
    set({ BackDate: '2030-04-30', Date: '2030-04-30' });
    await tap('查询航班');
    expect(alert).toHaveBeenLastCalledWith('返程时间不能在去程时间之前');
    set({ BackDate: '2030-05-03', Date: '2030-05-03', toCity: { ...guangzhou, Tag: 'Airport' } });
    await tap('查询航班');
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-list');
    expect(search()).toMatchObject({ tripType: returnTrip, Date: '2030-05-03', FromCode: 'CTU' });
    expect(search().ToAsAirport).toBe(false);
    expect(flights()).toEqual([departureTrip, '']);
    expect(api.stored.get('last_selected_flight_goDate_1')).toBeUndefined();
    expect(api.stored.get('fromCity_1')).toBeUndefined();
  });

  it('searches once and remembers what was searched, unless something is missing', async () => {
    start('All');
    await open(TmcFlightSearchPage);
    for (const [change, problem] of [
      [{ toCity: undefined }, '请选择目的地'],
      [{ toCity: chengdu, fromCity: undefined }, '请选择出发地'],
      [{ fromCity: chengdu }, '出发地和目的地不能相同'],
    ] as const) {
      set(change);
      await tap('查询航班');
      expect(alert).toHaveBeenLastCalledWith(problem);
    }
    expect(go).not.toHaveBeenCalled();

    set({ fromCity: guangzhou, Date: '2030-05-01' });
    void tap('查询航班');
    await tap('查询航班');
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-list');
    expect([...api.stored]).toEqual(
      expect.arrayContaining([
        ['fromCity_1', guangzhou],
        ['toCity_1', chengdu],
        ['last_selected_flight_goDate_1', '2030-05-01'],
      ]),
    );
  });

  it('waits for a travel form that the company asks for', async () => {
    api.replies['TmcApiHomeUrl-Tmc-GetTmc'] = { GetTravelUrl: 'https://x/?IsShowBeforeApproval' };
    start('All');
    await open(TmcFlightSearchPage);
    alert.mockResolvedValue(true);
    const choose = vi.spyOn(service, 'selectAndAddTravelForm').mockResolvedValue({ ok: false });
    await tap('查询航班');
    expect(go).not.toHaveBeenCalled();
    const forms = [{ Passengers: [{ AccountId: '1' }] }, { Passengers: [{ AccountId: '2' }] }, {}];
    expect(choose.mock.lastCall![0]!(forms)).toEqual([forms[0]]);
  });

  it('books whom the user chooses from the travel form, in the product’s own style', async () => {
    start('All');
    const form = { TravelFormId: '7', TravelNumber: 'CL7' };
    const Passengers = ['李雨桐', '陈思远'].map((Name, i) => ({ Name, Number: `N${i}` }));
    const Extensions = Passengers.map(({ Number }) => ({
      Tag: 'TravelCode',
      Content: 'A',
      Number,
    }));
    TestBed.inject(QlvService).initTrips([{ ...form, Passengers, Extensions }]);
    service.setBookInfosSource([{ ...traveller('1'), passenger: { travelFormId: '7' } }]);
    await open(TmcFlightSearchQlvPage);
    set({ fromCity: guangzhou, toCity: chengdu });
    await tap('查询航班');
    expect(alert).toHaveBeenLastCalledWith('请选择出差人');
    await tap('陈思远');
    await tap('查询航班');
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-list');
    expect(service.getBookInfos().map(({ passenger }) => passenger)).toMatchObject([
      { Name: '陈思远', travelFormId: '7', travelNumber: 'CL7' },
    ]);

    service.setBookInfosSource(
      service
        .getBookInfos()
        .map((one) => ({ ...traveller('x', departureTrip), passenger: one.passenger })),
    );
    await tap('查询航班');
    expect(flights()).toEqual([departureTrip]); // who stays keeps his flight
  });

  it('gives up chosen flights only when the user says so', async () => {
    start();
    await open(TmcFlightSearchPage);
    const leave = () => fixture.componentInstance.canDeactivate();
    expect(await leave()).toBe(true);
    expect(alert).not.toHaveBeenCalled();

    service.setBookInfosSource([traveller('1', departureTrip)]);
    alert.mockResolvedValueOnce(false);
    expect(await leave()).toBe(false);
    expect(flights()).toEqual([departureTrip]);
    alert.mockResolvedValueOnce(true);
    expect(await leave()).toBe(true);
    expect(flights()).toEqual(['']);
  });

  it('one way takes the entry of the return leg away', async () => {
    start();
    await open(TmcFlightSearchPage);
    set({ isRoundTrip: true });
    service.setBookInfosSource([traveller('1', departureTrip), traveller('2')]);
    const choice = fixture.nativeElement.querySelector('ion-segment');
    choice.dispatchEvent(new CustomEvent('ionChange', { detail: { value: 'single' } }));
    expect(search().isRoundTrip).toBe(false);
    expect(flights()).toEqual(['']);
  });
});
