import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params, type RouterStateSnapshot } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { TmcTrainService } from '~/train/tmc-train.service';
import { TmcTrainSearchPage } from '~/train/tmc-train-search/tmc-train-search.page';
import { TmcTrainSearchQlvPage } from '~/train/tmc-train-search/tmc-train-search-qlv.page';
import { QlvService } from '~/travellers/qlv.service';

const [today, tomorrow] = [getAddDaysDate(0), getAddDaysDate(1)];
const stations = [
  { Code: 'BJP', Name: '北京', Nickname: '北京', CityCode: '1101' },
  { Code: 'SHH', Name: '上海', Nickname: '上海', CityCode: '3101' },
  { Code: 'AOH', Name: '上海虹桥', Nickname: '上海虹桥', CityCode: '3101' },
];
const changing = {
  id: '1',
  passenger: {},
  credential: {},
  exchangeInfo: { ticket: { Id: '7', OrderTrainTrips: [{ StartTime: `${tomorrow}T09:00:00` }] } },
} satisfies PassengerBookInfo;

describe('company train search', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');
  let api: FakeApi;
  let service: TmcTrainService;
  let fixture: ComponentFixture<TmcTrainSearchPage | TmcTrainSearchQlvPage>;

  const settled = async () => {
    for (let i = 0; i < 3; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  const start = async (
    query: Params = {},
    before: () => void = () => undefined,
    screen: typeof TmcTrainSearchPage | typeof TmcTrainSearchQlvPage = TmcTrainSearchPage,
  ) => {
    const queryParams = new BehaviorSubject(query);
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: { queryParams } }],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcTrainService);
    await service.initSearchTrainModel();
    before();
    fixture = TestBed.createComponent<TmcTrainSearchPage | TmcTrainSearchQlvPage>(screen);
    await settled();
  };
  const tap = async (text: string) => {
    const buttons = [...fixture.nativeElement.querySelectorAll('button, ion-button')];
    buttons.find((button: HTMLElement) => button.textContent.includes(text)).click();
    await settled();
  };
  const leaveFor = (url: string) =>
    fixture.componentInstance.canDeactivate({ nextState: { url } as RouterStateSnapshot });
  const route = () => {
    const { fromCity, toCity, Date } = service.getSearchTrainModel();
    return `${fromCity?.Name}-${toCity?.Name} ${Date}`;
  };

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    alert.mockResolvedValue(null);
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'All', AccountId: '1' },
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Resource-TrainStation': { Trafficlines: stations },
      'TmcApiHomeUrl-Workbench-Load': [],
    });
  });

  const link = { FromCityCode: '3101', ToCityCode: '1101', StartDate: '2024.05.01' };
  it.each<[string, Params, string]>([
    ['the remembered date', {}, `北京-上海 ${tomorrow}`],
    ['a link, its date as given', link, '上海-北京 2024-05-01'],
    [
      'a link with a date that nobody can read',
      { ...link, StartDate: '?' },
      `上海-北京 ${tomorrow}`,
    ],
    ['half a link', { ...link, StartDate: '' }, `北京-上海 ${tomorrow}`],
    ['an unknown city', { ...link, ToCityCode: '0' }, `北京-上海 ${tomorrow}`],
  ])('begins with %s', async (_, query, expected) => {
    api.stored.set('last_selected_train_goDate_1', tomorrow);
    await start(query);
    expect(route()).toBe(expected);
  });

  it('searches once, remembers the search, and knows an impossible one', async () => {
    await start();
    void tap('查询车票');
    await tap('查询车票');
    expect(open.mock.calls).toEqual([['tmc-train-list', {}]]);
    expect(api.stored.get('last_selected_train_goDate_1')).toBe(today);
    expect(api.stored.get('toTrainStation_1')).toMatchObject({ Code: 'SHH' });
    const { Date, tripType } = service.getSearchTrainModel();
    service.setSearchTrainModelSource({ Date, tripType }); // the stations are still on their way
    await tap('查询车票');
    expect([open.mock.calls.length, route()]).toEqual([2, `北京-上海 ${today}`]);
    service.setSearchTrainModelSource({ ...service.getSearchTrainModel(), toCity: stations[0] });
    await tap('查询车票');
    expect(alert).toHaveBeenCalledWith('出发地和目的地不能相同');
    expect(open).toHaveBeenCalledTimes(2);
  });

  it('searches what the travel form says', async () => {
    const traveller = { AccountId: '1', Name: '李雨桐', Number: '310', isSelected: true };
    const trips = [{ fromCityName: '虹桥', toCityName: '北京', startDate: tomorrow }];
    await start();
    const form = { TravelNumber: 'CL1', isSelected: true, Passengers: [traveller], trips };
    vi.spyOn(service['travelForms'], 'checkIfShouldAddTravelNumberPassenger').mockResolvedValue(
      true,
    );
    vi.spyOn(service['travelForms'], 'selectAndAddTravelForm').mockResolvedValue({
      tag: 'train',
      hasSearchTravelFormId: true,
      result: [form],
    });
    await tap('查询车票');
    await tap('查询车票'); // nobody is added twice
    expect(route()).toBe(`上海虹桥-北京 ${tomorrow}`);
    expect(service.getSearchTrainModel().FromStation).toBe('AOH');
    expect(service.getBookInfos()).toMatchObject([{ passenger: { travelNumber: 'CL1' } }]);
  });

  it('gives up the change of a ticket only after a question; the way to the trains is free', async () => {
    await start({}, () => {
      service.setBookInfosSource([changing]);
      service.setSearchTrainModelSource({ ...service.getSearchTrainModel(), isExchange: true });
    });
    expect(service.getSearchTrainModel().Date).toBe(tomorrow);
    expect(fixture.nativeElement.textContent).toContain('正在改签');
    expect(fixture.nativeElement.textContent).not.toContain('出行人');
    ask.mockResolvedValue(false);
    const orders = '/order-list?backRoute=tmc-train-search';
    expect([await leaveFor('/tmc-train-list'), await leaveFor(orders)]).toEqual([true, false]);
    expect(service.isExchangeBook).toBe(true);
    ask.mockResolvedValue(true);
    expect(await leaveFor('/home')).toBe(true);
    expect([service.isExchangeBook, service.getSearchTrainModel().isExchange]).toEqual([
      false,
      false,
    ]);
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('the skin takes its travellers from the form that it was opened for', async () => {
    const Passengers = [
      { Number: '310', Name: '李雨桐', AccountId: '1' },
      { Number: '311', Name: '周小北', AccountId: '2' },
    ];
    const Extensions = Passengers.map(({ Number }) => ({
      Tag: 'TravelCode',
      Number,
      Content: 'aaaaa',
    }));
    await start(
      {},
      () => {
        const form = { TravelFormId: '5', TravelNumber: 'CL5', Passengers, Extensions };
        TestBed.inject(QlvService).initTrips([form]);
        service.addBookInfo({ passenger: { travelFormId: '5', travelNumber: 'CL5' } });
      },
      TmcTrainSearchQlvPage,
    );
    expect(service.getBookInfos()).toEqual([]);
    await tap('查 询');
    expect(alert).toHaveBeenCalledWith('请选择出差人');
    await tap('周小北');
    await tap('查 询');
    expect(service.getBookInfos()).toMatchObject([
      { passenger: { AccountId: '2', travelFormId: '5', travelNumber: 'CL5' } },
    ]);
    expect(open).toHaveBeenCalledWith('tmc-train-list', {});
  });
});
