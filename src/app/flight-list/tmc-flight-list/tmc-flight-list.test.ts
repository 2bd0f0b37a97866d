import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { failedOrders } from '~/core/orders/order-under-way';
import type { TrafficlineEntity } from '~/core/records/places';
import type { FlightListResult, FlightSegment } from '~/flight/model/flight-records';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { TmcFlightListPage } from './tmc-flight-list.page';

const index = 'TmcApiFlightUrl-Home-Index';
const detail = 'TmcApiFlightUrl-Home-Detail';
const policy = 'TmcApiFlightUrl-Home-Policy';

const place = (Code: string): TrafficlineEntity => ({ Id: Code, Code, Name: Code, CityName: Code });
const segment = (Number: string): FlightSegment => ({
  Id: Number,
  Number,
  FromAirport: 'PEK',
  ToAirport: 'PVG',
  TakeoffTime: '2030-05-01T08:00:00',
  ArrivalTime: '2030-05-01T10:10:00',
});
const list = (...numbers: string[]): FlightListResult => ({
  FlightViews: numbers.map((one) => ({ Segment: segment(one), Data: one, Price: 500 })),
  Result: { FlightSegments: numbers.map(segment) },
});
const fares = {
  FlightSegments: [segment('MU1')],
  FlightFares: [{ Id: 'f', FlightNumber: 'MU1', SalesPrice: 500 }],
};
const refuse = () => {
  throw '系统繁忙';
};

describe('company flight list', () => {
  const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert');
  vi.spyOn(CoreHelper, 'dismissModalLayers').mockResolvedValue();
  let api: FakeApi;
  let service: TmcFlightService;
  let fixture: ComponentFixture<TmcFlightListPage>;
  let page: HTMLElement;

  const rows = () => [...page.querySelectorAll<HTMLElement>('app-flight-segment-item')];
  const search = (change: object) =>
    service.setSearchFlightModelSource({ ...service.getSearchFlightModel(), ...change });
  const open = async (query: Params = {}) => {
    const queryParams = new BehaviorSubject(query);
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: { queryParams } }],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcFlightService);
    search({ fromCity: place('BJS'), toCity: place('SHA'), Date: '2030-05-01' });
    fixture = TestBed.createComponent(TmcFlightListPage);
    page = fixture.nativeElement;
    await vi.waitFor(() => expect(page.querySelector('.ui-state, [role=button]')).toBeTruthy());
  };

  beforeEach(() => {
    vi.clearAllMocks();
    alert.mockResolvedValue(null);
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'Self', Id: '7', AccountId: '1' },
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Workbench-Load': [],
      'ApiMemberUrl-Member-Get': {},
      'TmcApiHomeUrl-Staff-Credentials': [{ Id: '1', Type: 1, Number: '310' }],
      [index]: list('MU1', 'MU2'),
      [detail]: fares,
      [policy]: [{ PassengerKey: '1', FlightPolicies: [{ Id: 'f', IsAllowBook: true }] }],
    });
  });
  afterEach(() => vi.useRealTimers());

  it.each<[string, number, (() => void) | undefined, number]>([
    ['soon', 60, undefined, 1],
    ['late', 120, undefined, 2],
    ['for another day', 1, () => search({ Date: '2030-05-02' }), 2],
    ['with other travellers', 1, () => service.setBookInfosSource([]), 2],
    ['after a failed order', 1, () => failedOrders.update((count) => count + 1), 2],
  ])('shows on a return %s what it should', async (_, seconds, change, loads) => {
    await open();
    rows()[0]!.click();
    await vi.waitFor(() => expect(go).toHaveBeenCalledWith('tmc-flight-item-cabins'));
    page.dispatchEvent(new Event('ionViewWillLeave'));
    change?.();
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + seconds * 1000 });
    page.dispatchEvent(new Event('ionViewWillEnter'));
    await new Promise((resolve) => setTimeout(resolve));
    expect(api.sent(index)).toHaveLength(loads);
    await vi.waitFor(() => expect(rows()).toHaveLength(2));
  });

  it.each<[string, Record<string, unknown>, string | undefined, boolean]>([
    ['has fares', {}, undefined, true],
    [
      'is sold out',
      { [detail]: { FlightSegments: [], FlightFares: [] } },
      '该航班已无可售座位',
      false,
    ],
    ['has no verdicts', { [policy]: [] }, '未能获取差旅标准，请稍后重试', false],
    ['cannot be asked for', { [detail]: refuse }, '系统繁忙', false],
    ['has fares but no answer on policies', { [policy]: refuse }, '系统繁忙', true],
  ])('opens a flight once, if it %s', async (_, replies, message, isOpened) => {
    Object.assign(api.replies, replies);
    await open();
    rows()[0]!.click();
    rows()[0]!.click();
    await vi.waitFor(() => expect(go.mock.calls.length + alert.mock.calls.length).toBeTruthy());
    await new Promise((resolve) => setTimeout(resolve));
    expect(api.sent(detail)).toHaveLength(1);
    expect(alert.mock.calls.map(([text]) => text)).toEqual(message ? [message] : []);
    expect(go).toHaveBeenCalledTimes(isOpened ? 1 : 0);
  });

  it('opens nothing for who has left while the fares were loading', async () => {
    let answer: (reply: unknown) => void = () => undefined;
    api.replies[detail] = () => new Promise((resolve) => (answer = resolve));
    await open();
    rows()[0]!.click();
    await vi.waitFor(() => expect(api.sent(detail)).toHaveLength(1));
    vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/tmc-flight-search');
    answer({ FlightSegments: [], FlightFares: [] });
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect([go.mock.calls, alert.mock.calls]).toEqual([[], []]);
  });

  it('tells why a load failed, and loads again', async () => {
    api.replies[index] = refuse;
    await open();
    expect(page.querySelector('.ui-state')!.textContent).toContain('系统繁忙');
    api.replies[index] = list('MU1');
    page.querySelector<HTMLElement>('app-click-do-action ion-button')!.click();
    await vi.waitFor(() => expect(rows()).toHaveLength(1));
  });

  it('drops the flights of a search that another one has replaced', async () => {
    const answers: ((reply: FlightListResult) => void)[] = [];
    api.replies[index] = () => new Promise((resolve) => answers.push(resolve));
    void open().catch(() => undefined); // nothing shows until the answers come
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    search({ Date: '2030-05-02' });
    void fixture.componentInstance.doRefresh();
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    answers[1]!(list('MU2'));
    answers[0]!(list('MU1', 'MU3'));
    await vi.waitFor(() => expect(rows()).toHaveLength(1));
    expect(rows()[0]!.textContent).toContain('MU2');
  });

  it('leads who keeps his flight back to it, on the dates that he came with', async () => {
    await open();
    const { BackDate } = service.getSearchFlightModel();
    const bookInfo = { id: '1', flightSegments: [segment('MU1')] };
    const [entry] = service.getBookInfos();
    service.setBookInfosSource([{ ...entry!, bookInfo }]);
    await service.reselectPassengerFlightSegments(service.getBookInfos()[0]!);
    go.mockClear();
    search({ Date: '2030-05-05' });
    await fixture.componentInstance.goBack();
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-selected-bookinfos');
    service.endReselection(); // as that screen does
    expect(service.getSearchFlightModel()).toMatchObject({ Date: '2030-05-01', BackDate });
  });

  it('asks before a ticket change is given up, and then forgets it', async () => {
    await open();
    service.setIsCanAddPassengerSource(true); // by the search opened before
    await fixture.whenStable();
    expect(page.querySelector('[name=person-add-outline]')).toBeTruthy();
    search({ isExchange: true });
    await fixture.whenStable();
    expect(page.querySelector('[name=person-add-outline]')).toBeNull();
    page.dispatchEvent(new Event('ionViewWillLeave'));
    page.dispatchEvent(new Event('ionViewWillEnter'));
    alert.mockResolvedValue(false);
    expect(await fixture.componentInstance.canDeactivate()).toBe(false);
    expect(service.getSearchFlightModel().isExchange).toBe(true);
    alert.mockResolvedValue(true);
    expect(await fixture.componentInstance.canDeactivate()).toBe(true);
    expect(service.getSearchFlightModel()).toMatchObject({ isExchange: false, isLocked: false });
  });
});
