import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { PublicService } from '~/core/public/public.service';
import type { Leaving } from '~/core/routes/can-deactivate.guard';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { MapService } from '~/platform/map/map.service';
import { PublicHotelListPage } from '../public-hotel-list/public-hotel-list.page';
import { PublicHotelService } from '../public-hotel.service';
import type { HotelRequest } from '../rules/hotel-request';
import { TmcHotelListEnPage } from '../tmc-hotel-list/tmc-hotel-list-en.page';
import { TmcHotelListPage } from '../tmc-hotel-list/tmc-hotel-list.page';
import { TmcHotelListQlvPage } from '../tmc-hotel-list/tmc-hotel-list-qlv.page';
import { TmcHotelService } from '../tmc-hotel.service';

const list = 'TmcApiHotelUrl-Home-List';
const publicList = 'TmcTouristHotelUrl-Home-List';

/** 27 hotels. */
const page = ({ PageIndex = 0, PageSize = 20 }: Partial<HotelRequest>) => ({
  HotelDayPrices: Array.from({ length: Math.min(PageSize, 27 - PageIndex * PageSize) }, (_, i) => ({
    AvgPrice: 300 + i,
    Hotel: { Id: `${PageIndex}-${i}`, Name: `酒店${PageIndex}-${i}` },
  })),
});

describe('hotel lists', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const goRoot = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
  const openCalendar = vi.fn();
  const map = {
    initBMap: async () => undefined,
    getBMap: async () => undefined,
    bMapLocalSearch: vi.fn(),
    geocoderGetPoint: vi.fn(),
  };
  const queryParams = new BehaviorSubject<Params>({});
  let api: FakeApi;
  let fixture: ComponentFixture<unknown>;
  let element: HTMLElement;

  const settled = async () => {
    for (let i = 0; i < 3; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  const enter = async <T>(screen: Type<T>): Promise<T> => {
    const created = TestBed.createComponent(screen);
    fixture = created;
    element = fixture.nativeElement;
    await settled();
    return created.componentInstance;
  };
  const rows = () => element.querySelectorAll('app-hotel-list-item').length;
  const tap = async (text: string) => {
    const buttons = [
      ...element.querySelectorAll<HTMLElement>('button, ion-button, ion-item, [role=button]'),
    ];
    buttons.find((each) => each.textContent.includes(text))!.click();
    await settled();
  };
  const comeBack = async () => {
    element.dispatchEvent(new Event('ionViewWillLeave'));
    element.dispatchEvent(new Event('ionViewWillEnter'));
    await settled();
  };

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    queryParams.next({});
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'Self', AccountId: '1' },
      'TmcApiHomeUrl-Tmc-GetTmc': { HotelSelfPayAmount: '1' },
      'TmcApiHotelUrl-Condition-Gets': {},
      'TmcTouristHotelUrl-Condition-Gets': {},
      [list]: page,
      [publicList]: page,
    });
    const days = { openCalendar, openCalendarQlv: openCalendar };
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: ActivatedRoute, useValue: { queryParams } },
        { provide: PublicService, useValue: api },
        { provide: CalendarService, useValue: days },
        { provide: MapService, useValue: map },
      ],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
  });

  it('grows by pages, and opens one hotel however often it is tapped', async () => {
    const screen = await enter(TmcHotelListPage);
    expect(rows()).toBe(20);
    await screen['hotels'].next();
    await settled();
    expect([rows(), screen['hotels'].hasMore()]).toEqual([27, false]);
    const slow = Promise.withResolvers<boolean>();
    open.mockReturnValueOnce(slow.promise);
    await tap('酒店0-3');
    await tap('酒店0-3');
    expect(open).toHaveBeenCalledExactlyOnceWith('tmc-hotel-detail', {
      hotelId: '0-3',
      hotelprice: 303,
    });
    slow.resolve(true);
  });

  it('stays as it was left, unless something else is searched by now', async () => {
    await enter(TmcHotelListPage);
    await comeBack();
    expect(api.sent(list)).toHaveLength(1);
    const service = TestBed.inject(TmcHotelService);
    const change = { checkInDate: '2030-05-01', checkOutDate: '2030-05-03' };
    service.setSearchHotelModelSource({ ...service.getSearchHotelModel(), ...change });
    await comeBack();
    expect(api.sent(list)[1]).toMatchObject({ BeginDate: '2030-05-01', EndDate: '2030-05-03' });
  });

  it('never lists hotels for a day that has passed, and says so', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    await enter(TmcHotelListPage);
    const service = TestBed.inject(TmcHotelService);
    const past = { checkInDate: '2020-01-01', checkOutDate: '2020-01-02' };
    service.setSearchHotelModelSource({ ...service.getSearchHotelModel(), ...past });
    await comeBack();
    expect(api.sent(list).at(-1)).toMatchObject({ BeginDate: getAddDaysDate(0) });
    expect(alert).toHaveBeenCalledExactlyOnceWith('您选择的入住日期已过，已自动更新');
    alert.mockRestore();
  });

  it('says why there is nothing, and tries again', async () => {
    api.replies[list] = () => {
      throw '系统繁忙';
    };
    await enter(TmcHotelListPage);
    expect(element.textContent).toContain('系统繁忙');
    api.replies[list] = { HotelDayPrices: [] };
    await tap('点击刷新');
    expect(element.textContent).toContain('暂无数据');
  });

  it('a panel changes the list with its own button alone; another kind forgets the panels', async () => {
    await enter(TmcHotelListPage);
    await tap('星级/价格');
    await tap('四星');
    element.querySelector<HTMLElement>('.ui-shade')!.click();
    await settled();
    expect(api.sent(list)).toHaveLength(1);
    await tap('星级/价格');
    await tap('四星');
    await tap('确定');
    expect(api.sent(list)[1]).toMatchObject({ Categories: ['4'], hotelType: 'Normal' });
    const [, agreed] = element.querySelectorAll<HTMLElement>('.ui-tabs button');
    agreed!.click();
    await settled();
    expect(api.sent(list)[2]).toMatchObject({ Tag: 'Tmc', hotelType: 'Tmc' });
    expect(api.sent(list)[2]).not.toHaveProperty('Categories');
  });

  it('a panel without its choices says why, and asks for them again', async () => {
    const conditions = 'TmcApiHotelUrl-Condition-Gets';
    const fail = () => {
      throw '';
    };
    api.replies[conditions] = fail;
    await enter(TmcHotelListPage);
    await tap('位置区域');
    expect(element.querySelector('[role="status"]')!.textContent).toContain('数据获取失败');
    await tap('位置区域');
    api.replies[conditions] = { Geos: [{ Id: '7', Name: '黄浦区', Tag: 'District' }] };
    await tap('位置区域');
    await tap('行政区');
    expect(element.querySelector('app-hotel-geo')!.textContent).toContain('黄浦区');
  });

  it('closes the open panel before the screen for a keyword, else that would lose a press of back', async () => {
    await enter(TmcHotelListPage);
    const panel = () => element.querySelector('app-hotel-panels.is-open');
    await tap('筛选');
    expect(panel()).not.toBeNull();
    await tap('关键字');
    expect(open.mock.calls).toEqual([['tmc-hotel-searchtext', { kw: '' }]]);
    expect(panel()).toBeNull();
  });

  it.each([
    [TmcHotelListPage, undefined],
    [TmcHotelListQlvPage, 'PriceAsc'],
  ])('new dates in %o leave the order %s', async (screen, Orderby) => {
    await enter<unknown>(screen);
    await tap('推荐');
    await tap('低价优先');
    openCalendar.mockResolvedValueOnce([{ date: '2030-05-01' }]);
    await tap('住');
    expect(api.sent(list)).toHaveLength(2);
    openCalendar.mockResolvedValueOnce([{ date: '2030-05-01' }, { date: '2030-05-02' }]);
    await tap('住');
    expect((api.sent(list)[2] as HotelRequest).Orderby).toBe(Orderby);
  });

  it('the English list leads home in place of a booking, but not of a search for one', async () => {
    const screen = await enter(TmcHotelListEnPage);
    const leave = (url: string) => screen.canDeactivate({ nextState: { url } } as Leaving);
    expect([
      leave('/tmc-hotel-search?fromRoute=bookflight'),
      leave('/tmc-flight-book'),
      leave('/tmc-flight-book'),
    ]).toEqual([true, false, true]);
    expect(goRoot).toHaveBeenCalledOnce();
  });

  it('individuals search on without the keyword of a list that they have left', async () => {
    const service = TestBed.inject(PublicHotelService);
    const searchText = { Text: '云栖', Value: '12' };
    service.setSearchHotelModelSource({ ...service.getSearchHotelModel(), searchText });
    await enter(PublicHotelListPage);
    expect(api.sent(publicList)).toMatchObject([
      { PageSize: 10, SearchKey: '云栖', HotelId: '12' },
    ]);
    await tap('酒店0-1');
    expect(open).toHaveBeenCalledWith('public-hotel-detail', {
      ...{ kw: '云栖', id: '0-1', hotelId: '0-1' },
    });
    fixture.destroy();
    expect(service.getSearchHotelModel().searchText).toBeNull();
  });

  it('the map begins at the chosen place, else in the city, and follows a choice and the user', async () => {
    const place = (title: string, lat: number, isAccurate = false) => ({
      ...{ title, isAccurate },
      point: { lat, lng: 121 },
    });
    const Geos = [{ Id: '7', Name: '人民广场', Tag: 'Metro', Variables: '{"SubName":"2号线"}' }];
    api.replies['TmcTouristHotelUrl-Condition-Gets'] = { Geos };
    const screen = await enter(PublicHotelListPage);
    map.bMapLocalSearch.mockResolvedValueOnce(null);
    map.geocoderGetPoint.mockResolvedValueOnce({ lat: 30, lng: 121 });
    await tap('地图');
    expect(map.bMapLocalSearch).toHaveBeenCalledWith('上海', '上海', true);
    expect(screen['searchLatLng']()).toMatchObject({ lat: 30 });

    map.bMapLocalSearch.mockResolvedValueOnce([place('别处', 1), place('人民广场', 31)]);
    screen['onPanels']({
      orderBy: 'PriceAsc',
      chosen: {},
      place: { id: '7', area: 'Metro', line: '2号线' },
    });
    await settled();
    expect(map.bMapLocalSearch).toHaveBeenLastCalledWith('2号线 人民广场', '上海', true);
    expect(screen['searchLatLng']()).toMatchObject({ lat: 31, address: { street: '人民广场' } });
    expect(api.sent(publicList)).toHaveLength(1);
    await tap('回列表');
    expect(api.sent(publicList)[1]).toMatchObject({ Geos: ['7'] });

    await tap('地图');
    api.replies['TmcTouristHotelUrl-City-GetCityByMap'] = { Code: '3205', Name: '苏州' };
    await screen['onLocateMyPos']({ lat: 3, lng: 4, cityName: '上海市' });
    expect(screen['searchLatLng']()).toMatchObject({ lat: 31 });
    await screen['onLocateMyPos']({ lat: 3, lng: 4, cityName: '苏州市' });
    expect(screen['searchLatLng']()).toMatchObject({ lat: 3, address: { street: '您' } });
    expect(screen['searchHotelModel']().destinationCity?.Code).toBe('3205');
    expect(screen['isStale']()).toBe(false);
    expect(screen['panels']().orderBy).toBe('PriceAsc');
  });

  it('the map opens before a place that is found late, then follows; not for who searches something else', async () => {
    const screen = await enter(PublicHotelListPage);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    map.bMapLocalSearch.mockReturnValue(new Promise(() => undefined));
    const open = async (meanwhile: () => void) => {
      const opened = screen['onToggleViewType']();
      meanwhile();
      await vi.advanceTimersByTimeAsync(10_000);
      await opened;
      return screen['viewType']();
    };
    const service = TestBed.inject(PublicHotelService);
    expect(await open(() => service.chooseCity({ Code: '3205', Name: '苏州' }))).toBe('list');
    const late = Promise.withResolvers<object>();
    map.geocoderGetPoint.mockReturnValueOnce(late.promise);
    expect(await open(() => undefined)).toBe('map');
    expect(screen['searchLatLng']()).toBeNull();
    late.resolve({ lat: 31, lng: 120 });
    await vi.advanceTimersByTimeAsync(0);
    expect(screen['searchLatLng']()).toMatchObject({ lat: 31 });
    vi.useRealTimers();
    map.bMapLocalSearch.mockReset();
  });

  it('who leaves before the map has opened finds the list again; an open map follows when he is back', async () => {
    const screen = await enter(PublicHotelListPage);
    const places = (lat: number) => [{ title: '西湖', isAccurate: true, point: { lat, lng: 120 } }];
    const leaveDuring = async (run: () => Promise<void>) => {
      const found = Promise.withResolvers<object[]>();
      map.bMapLocalSearch.mockReturnValueOnce(found.promise);
      const done = run();
      const url = vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/elsewhere');
      found.resolve(places(1));
      await done;
      url.mockRestore();
    };
    await leaveDuring(() => screen['onToggleViewType']());
    expect(screen['viewType']()).toBe('list');
    await tap('地图');
    await leaveDuring(() => screen['doRefresh']());
    map.bMapLocalSearch.mockResolvedValueOnce(places(30));
    await comeBack();
    expect(screen['searchLatLng']()?.lat).toBe(30);
  });
});
