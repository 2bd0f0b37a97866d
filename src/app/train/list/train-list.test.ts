import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { failedOrders } from '~/core/orders/order-under-way';
import { Overlays } from '~/core/overlays';
import { TmcTrainService } from '~/train/tmc-train.service';
import { TmcTrainListPage } from '~/train/tmc-train-list/tmc-train-list.page';
import { TmcTrainListQlvPage } from '~/train/tmc-train-list/tmc-train-list-qlv.page';

const search = 'TmcApiTrainUrl-Home-Search';
const policy = 'TmcApiTrainUrl-Home-Policy';
const [today, tomorrow] = [getAddDaysDate(0), getAddDaysDate(1)];

const train = (TrainCode: string, SalesPrice = 100, TrainType = 14) => ({
  TrainNo: TrainCode,
  TrainCode,
  TrainType,
  StartTime: `${tomorrow}T08:00:00`,
  TravelTime: 1000 - SalesPrice,
  Seats: [{ SeatType: 10, SeatTypeName: '二等座', SalesPrice, Count: 9 }],
});

describe('company train list', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert');
  vi.spyOn(CoreHelper, 'dismissModalLayers').mockResolvedValue();
  let api: FakeApi;
  let service: TmcTrainService;
  let fixture: ComponentFixture<TmcTrainListPage | TmcTrainListQlvPage>;
  let page: HTMLElement;
  let queryParams: BehaviorSubject<Params>;

  const settled = async () => {
    for (let i = 0; i < 4; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  const start = async (
    BookType: 'Self' | 'All' = 'Self',
    screen: typeof TmcTrainListPage | typeof TmcTrainListQlvPage = TmcTrainListPage,
  ) => {
    api.replies['HrApiUrl-Staff-Get'] = { BookType, AccountId: '1', Name: '李雨桐' };
    queryParams = new BehaviorSubject<Params>({});
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ActivatedRoute, useValue: { queryParams } }],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcTrainService);
    fixture = TestBed.createComponent<TmcTrainListPage | TmcTrainListQlvPage>(screen);
    page = fixture.nativeElement;
    await settled();
  };
  const rows = () =>
    [...page.querySelectorAll('app-train-list-item, app-train-list-item_qlv')].map(
      (row) => /[GK]\d+/.exec(row.textContent)![0],
    );
  const button = (text: string) =>
    [...page.querySelectorAll<HTMLElement>('button, ion-button, ion-checkbox')].find((one) =>
      one.textContent.includes(text),
    )!;
  const tap = async (text: string) => {
    button(text).click();
    await settled();
  };
  const day = async (date: string) => {
    page.querySelector<HTMLElement>(`[date="${date}"]`)!.click();
    await settled();
  };

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    alert.mockResolvedValue(null);
    api = new FakeApi({
      [search]: [train('G1', 300), train('G2', 100), train('K3', 200, 3)],
      [policy]: [{ PassengerKey: '1', TrainPolicies: [] }],
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Resource-TrainStation': { Trafficlines: [] },
      'TmcApiHomeUrl-Credentials-List': { Credentials: [] },
      'TmcApiHomeUrl-Workbench-Load': [],
    });
  });

  it('says why there are no trains, and tries again; an empty day is none', async () => {
    api.replies[search] = () => {
      throw '系统繁忙';
    };
    await start();
    expect(page.querySelector('[role=alert]')!.textContent).toContain('系统繁忙');
    api.replies[search] = [];
    await tap('点击刷新');
    expect(page.textContent).toContain('暂无数据');
    service.setSearchTrainModelSource({
      ...service.getSearchTrainModel(),
      Date: getAddDaysDate(20),
    });
    await settled();
    expect(page.textContent).toContain('尚未开售');
  });

  it('searches no train from a city to itself, and lifts a filter that leaves none', async () => {
    api.replies[search] = [{ ...train('G1'), Seats: [] }];
    await start();
    const { toCity } = service.getSearchTrainModel();
    vi.spyOn(service, 'pickStation').mockResolvedValue(toCity);
    page.querySelector<HTMLElement>('.ui-pick')!.click();
    await settled();
    expect(alert).toHaveBeenCalledWith('出发地和目的地不能相同');
    expect([api.sent(search).length, rows()]).toEqual([1, ['G1']]);
    fixture.componentInstance['filter'].set({ groups: [], isOnlyHasSeat: true });
    await settled();
    expect(page.textContent).toContain('没有符合筛选条件的车次');
    await tap('清除筛选');
    expect(rows()).toEqual(['G1']);
  });

  it('looks for the trains of whose train is chosen anew, twice in a row, too', async () => {
    await start();
    const days = [tomorrow, today];
    const modal = async () => {
      const Date = days[api.sent(search).length - 1]!;
      service.setSearchTrainModelSource({ ...service.getSearchTrainModel(), Date });
      return true;
    };
    Object.assign(TestBed.inject(Overlays), { modal });
    for (let i = 0; i < days.length; i++) {
      await fixture.componentInstance['showChosen']();
      await settled();
    }
    expect(api.sent(search)).toMatchObject([today, ...days].map((Date) => ({ Date })));
    expect(open).not.toHaveBeenCalled(); // back leads to the search at once
  });

  it('shows who keeps his train in the skin which one it is, before the form', async () => {
    api.replies[search] = [train('G1'), train('G2')];
    await start('Self', TmcTrainListQlvPage);
    const modal = vi.fn().mockResolvedValue(undefined);
    Object.assign(TestBed.inject(Overlays), { modal });
    const [kept, other] = fixture.componentInstance['list'].items();
    const bookInfo = service.getTrainInfo(
      { train: kept!, selectedSeat: kept!.Seats[0]! },
      service.getBookInfos()[0]!,
    );
    service.setBookInfosSource([{ ...service.getBookInfos()[0]!, bookInfo }]);
    vi.spyOn(service, 'addOrReselectBookInfo').mockResolvedValue(true);
    const take = (one: typeof kept) =>
      fixture.componentInstance['onBookTicket'](one!, one!.Seats[0]!);
    await take(other);
    expect([modal.mock.calls.length, open.mock.calls.length]).toEqual([1, 0]);
    await take(kept);
    expect([modal.mock.calls.length, open.mock.calls.length]).toEqual([1, 1]);
  });

  it('shows the trains of the newest search, whatever answers last', async () => {
    let late: (value: unknown) => void = () => undefined;
    api.replies[search] = () => new Promise((resolve) => (late = resolve));
    await start();
    api.replies[search] = [train('G9')];
    await day(tomorrow);
    late([train('G1')]);
    await settled();
    expect(rows()).toEqual(['G9']);
    expect(api.stored.get('last_selected_train_goDate_1')).toBe(tomorrow);
    service.setSearchTrainModelSource({
      ...service.getSearchTrainModel(),
      toCity: { Code: 'HZH', Name: '杭州' },
    });
    queryParams.next({ doRefresh: 'true' });
    await settled();
    expect(api.stored.get('toTrainStation_1')).toMatchObject({ Code: 'HZH' }); // for a reload
  });

  it('keeps the order for new trains of the day, not for another day', async () => {
    await start();
    await tap('价格');
    expect(rows()).toEqual(['G2', 'K3', 'G1']);
    queryParams.next({ doRefresh: 'true' });
    await settled();
    expect([rows(), api.sent(search).length]).toEqual([['G2', 'K3', 'G1'], 2]);
    await day(tomorrow);
    expect(rows()).toEqual(['G1', 'G2', 'K3']);
    expect(button('价格')).toBeTruthy();
  });

  it('shows a page at a time', async () => {
    api.replies[search] = Array.from({ length: 31 }, (_, i) => train(`G${i}`));
    await start();
    const scroll = page.querySelector('ion-infinite-scroll')!;
    const counts = [rows().length];
    for (let i = 0; i < 2; i++) {
      Object.assign(scroll, { complete: async () => undefined });
      scroll.dispatchEvent(new CustomEvent('ionInfinite'));
      await settled();
      counts.push(rows().length);
    }
    expect(counts).toEqual([15, 30, 31]);
  });

  it('asks a booker for travellers first, and loads anew for them and after a failed order', async () => {
    await start('All');
    page.querySelector<HTMLElement>('.head')!.click();
    await settled();
    await tap('预订');
    expect(alert).toHaveBeenCalledWith('请添加旅客', true);
    expect(open).toHaveBeenCalledWith('tmc-select-passenger', { forType: 3 });
    page.dispatchEvent(new Event('ionViewWillLeave'));
    service.addBookInfo({ passenger: { AccountId: '1' }, credential: {} });
    page.dispatchEvent(new Event('ionViewWillEnter'));
    await settled();
    expect(api.sent(policy)).toHaveLength(1);
    page.dispatchEvent(new Event('ionViewWillLeave'));
    page.dispatchEvent(new Event('ionViewWillEnter'));
    await settled();
    expect(api.sent(search)).toHaveLength(2);
    page.dispatchEvent(new Event('ionViewWillLeave'));
    failedOrders.update((count) => count + 1);
    page.dispatchEvent(new Event('ionViewWillEnter'));
    await settled();
    expect(api.sent(search)).toHaveLength(3);
  });

  it('the skin narrows by boxes, orders by duration on top, and goes straight to the booking', async () => {
    api.replies[policy] = [
      { PassengerKey: '1', TrainPolicies: [{ TrainNo: 'G1', SeatType: 10, IsAllowBook: true }] },
    ];
    await start('Self', TmcTrainListQlvPage);
    await tap('价格');
    await tap('耗时');
    expect(rows()).toEqual(['G1', 'K3', 'G2']);
    await tap('耗时最短');
    expect(rows()).toEqual(['G2', 'K3', 'G1']);
    await tap('只看高铁/动车');
    expect(rows()).toEqual(['G2', 'G1']);
    page.querySelectorAll<HTMLElement>('.head')[1]!.click();
    await settled();
    await tap('预订');
    expect(open).toHaveBeenCalledWith('tmc-train-book', {});
  });
});
