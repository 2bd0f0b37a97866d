import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params, provideRouter } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import type { BookDto } from '~/core/records/booking';
import { CredentialsType } from '~/core/records/enums';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import { TmcInternationalHotelDetailPage } from '~/international-hotel/tmc-international-hotel-detail/tmc-international-hotel-detail.page';
import { TmcInternationalHotelListPage } from '~/international-hotel/tmc-international-hotel-list/tmc-international-hotel-list.page';
import { LazyLoadService } from '~/widgets/pictures/lazy-load.service';
import { TmcInternationalHotelBookDfPage } from './tmc-international-hotel-book/tmc-international-hotel-book-df.page';
import { TmcInternationalHotelBookinfosPage } from './tmc-international-hotel-bookinfos/tmc-international-hotel-bookinfos.page';

const group = 'TmcApiInternationalHotelUrl';
const initialize = 'TmcApiBookUrl-InternationalHotel-Initialize';
const book = 'TmcApiBookUrl-InternationalHotel-Book';

interface Stay {
  BeginDate: string;
  EndDate: string;
}

const plan = (id: string, { BeginDate, EndDate }: Stay, state = '') => ({
  ...{ Id: id, Name: `价格${id}`, PaymentType: 1, TotalAmount: `${BeginDate.slice(-2)}00.50` },
  ...{ BeginDate: `${BeginDate}T14:00:00`, EndDate: `${EndDate}T12:00:00` },
  Variables: JSON.stringify({
    ...{ RoomPlanUniqueId: id, AvgPrice: 300, FullHouseOrCanBook: state },
    DefaultArrivalTime: `${BeginDate} 19:00`,
  }),
});

describe('hotels abroad', () => {
  const open = vi.spyOn(CoreHelper, 'open');
  const go = vi.spyOn(CoreHelper, 'go');
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const queryParams = new BehaviorSubject<Params>({});
  let api: FakeApi;
  let service: InternationalHotelService;
  let fixture: ComponentFixture<unknown>;

  const settled = async () => {
    for (let i = 0; i < 5; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  const enter = async <T>(screen: Type<T>, query: Params = {}): Promise<T> => {
    queryParams.next(query);
    const created = TestBed.createComponent(screen);
    fixture = created;
    await settled();
    return created.componentInstance;
  };
  const tap = async (selector: string, text = '') => {
    const found = [...fixture.nativeElement.querySelectorAll(selector)];
    found.find((each: HTMLElement) => each.textContent.includes(text)).click();
    await settled();
  };
  const buttons = () =>
    [...fixture.nativeElement.querySelectorAll('.book ion-button')].map(
      (button: HTMLElement) => button.textContent.trim().split(/\s/)[0],
    );

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    for (const navigation of [open, go, goRoot]) navigation.mockResolvedValue(true);
    alert.mockResolvedValue(true);
    const rooms = (search: Stay) => [
      plan('u1', search),
      plan('u2', search),
      plan('u3', search, 'FullHouse'),
    ];
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'All', AccountId: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
      'TmcApiHomeUrl-Tmc-GetOrganizations': [],
      'TmcApiHomeUrl-Tmc-GetCostCenters': [],
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      [`${group}-Home-List`]: { HotelDayPrices: [{ Id: '7', Name: '湖畔' }], DataCount: 1 },
      [`${group}-Home-Detail`]: (search: Stay) => ({
        Hotel: { Id: '7', Rooms: [{ Id: '1', Name: '大床房', RoomPlans: rooms(search) }] },
      }),
      [`${group}-Home-Policy`]: [
        {
          PassengerKey: '5',
          HotelPolicies: [
            { UniqueIdId: 'u1', IsAllowBook: true, Rules: [] },
            { UniqueIdId: 'u2', IsAllowBook: false, Rules: ['超出标准'] },
            { UniqueIdId: 'u3', IsAllowBook: true, Rules: [] },
          ],
        },
      ],
      [initialize]: ({ Passengers = [] }: BookDto) => ({
        Tmc: { Account: { Id: '9' }, InternationalHotelPayType: 1 },
        PayTypes: { 1: '公付' },
        RoomPlans: Passengers.map(({ ClientId }) => ({
          PassengerClientId: ClientId,
          GuaranteeStartTime: '2030-05-01 18:00:00',
          GuaranteeEndTime: '2030-05-02 06:00:00',
        })),
      }),
      [book]: { TradeNo: '8' },
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        provideRouter([]),
        { provide: Overlays, useValue: { popover: async () => 'checked' } },
        { provide: ActivatedRoute, useValue: { queryParams } },
        { provide: LazyLoadService, useValue: { addIO: () => () => undefined } },
      ],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(InternationalHotelService);
    const stay = { checkInDate: '2030-05-01', checkOutDate: '2030-05-02' };
    service.setSearchConditionSource({ ...service.getSearchCondition(), ...stay });
    service.addBookInfo({
      passenger: { AccountId: '5', Name: '李雨桐', Mobile: '13800000001' },
      credential: {
        ...{ Type: CredentialsType.Passport, Number: 'E1', Name: 'LI/YUTONG' },
        Account: { Id: '5' },
      },
    });
  });

  const chooseRoom = async () => {
    await enter(TmcInternationalHotelDetailPage, { hotelId: '7' });
    await tap('app-hotel-room [aria-expanded]');
    await tap('.book ion-button', '预订');
  };

  it('gives a room to whom his policy allows it, and opens the form for nobody else', async () => {
    await enter(TmcInternationalHotelDetailPage, { hotelId: '7' });
    await tap('app-hotel-room [aria-expanded]');
    expect(buttons()).toEqual(['预订', '超标', '满房']);
    await tap('.book ion-button', '满房');
    expect(alert).toHaveBeenLastCalledWith('已满房，不可预订');
    await tap('.book ion-button', '超标');
    expect(alert).toHaveBeenLastCalledWith('超标不可预订,超出标准');
    expect(go).not.toHaveBeenCalled();
    await tap('.book ion-button', '预订');
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-international-hotel-book_df');
    expect(service.getBookInfos()[0]!.bookInfo!.roomPlan).toMatchObject({ Id: 'u1', Rules: null });
  });

  it('gives a plan that no policy judges to everybody whose policies are known', async () => {
    const unjudged = {
      PassengerKey: '6',
      HotelPolicies: [{ UniqueIdId: 'u2', IsAllowBook: true }],
    };
    const judged = api.replies[`${group}-Home-Policy`] as object[];
    api.replies[`${group}-Home-Policy`] = [...judged, unjudged];
    for (const AccountId of ['6', '7']) {
      service.addBookInfo({
        ...service.getBookInfos()[0],
        id: AccountId,
        passenger: { AccountId },
        credential: { Type: CredentialsType.Passport, Number: `E${AccountId}` },
      });
    }
    await chooseRoom();
    expect(service.getBookInfos().map(({ bookInfo }) => bookInfo?.roomPlan.Id)).toEqual([
      'u1',
      'u1',
      undefined,
    ]);
  });

  it('offers nothing while the policies cannot be had, and asks again', async () => {
    const verdicts = api.replies[`${group}-Home-Policy`];
    api.replies[`${group}-Home-Policy`] = undefined;
    await enter(TmcInternationalHotelDetailPage, { hotelId: '7' });
    await tap('app-hotel-room [aria-expanded]');
    expect(buttons()).toEqual([]);
    api.replies[`${group}-Home-Policy`] = verdicts;
    await tap('[role="alert"] button');
    expect(buttons()).toHaveLength(3);
  });

  it('says why a guest gets no room of whom the policies say nothing', async () => {
    api.replies[`${group}-Home-Policy`] = [];
    await chooseRoom();
    expect(alert).toHaveBeenLastCalledWith(expect.stringContaining('未能获取差旅标准'));
    expect(service.getBookInfos()[0]!.bookInfo).toBeNull();
  });

  it('asks for the policy of a guest who has come since, before he gets a room', async () => {
    const [guest] = service.getBookInfos();
    service.removeAllBookInfos();
    alert.mockResolvedValue(false);
    await enter(TmcInternationalHotelDetailPage, { hotelId: '7' });
    await tap('app-hotel-room [aria-expanded]');
    service.addBookInfo(guest!);
    await tap('.book ion-button', '预订');
    expect(go).toHaveBeenCalledExactlyOnceWith('tmc-international-hotel-book_df');
    expect(service.getBookInfos()[0]!.bookInfo!.roomPlan.Id).toBe('u1');
  });

  it('moves a room to other days with its price, or leaves all as it was', async () => {
    await chooseRoom();
    const elsewhere = { destinationCity: { Code: 'JP1', Name: '东京' } };
    service.setSearchConditionSource({ ...service.getSearchCondition(), ...elsewhere });
    await enter(TmcInternationalHotelBookinfosPage);
    const nextDay = async () => {
      await tap('.ui-stay');
      await tap('ion-button', '后一天');
      await tap('app-change-roomplan-date ion-button', '确定');
    };
    await nextDay();
    expect(alert).toHaveBeenLastCalledWith('总价格有变动，当前总价0200.50');
    const asked = { CityCode: 'US15760001', BeginDate: '2030-05-02' };
    expect(api.sent(`${group}-Home-Detail`).at(-1)).toMatchObject(asked);
    const moved = { checkInDate: '2030-05-02', checkOutDate: '2030-05-03' };
    expect(service.getSearchCondition()).toMatchObject(moved);
    api.replies[`${group}-Home-Detail`] = { Hotel: { Id: '7', Rooms: [] } };
    await nextDay();
    expect(alert).toHaveBeenLastCalledWith('所选日期没有该房型，请重新选择');
    expect(service.getSearchCondition()).toMatchObject(moved);
    expect(service.getBookInfos()[0]!.bookInfo!.roomPlan.BeginDate).toContain('2030-05-02');
  });

  it('tells what the room costs also when the form cannot be had', async () => {
    await chooseRoom();
    api.replies[initialize] = undefined;
    await enter(TmcInternationalHotelBookDfPage);
    expect(fixture.nativeElement.textContent).toContain('请求数据出错');
    expect(fixture.nativeElement.querySelector('.is-big').textContent).toBe('￥100.50');
  });

  it('orders a room once, with its guests and the time of arrival', async () => {
    await chooseRoom();
    const screen = await enter(TmcInternationalHotelBookDfPage);
    const [row] = screen['booking'].vmCombindInfos();
    const names = [
      { isMain: true, lastName: 'LEE', firstName: 'YUTONG' }, // as his former document had it
      { lastName: 'CHEN', firstName: 'LIQUN' },
    ];
    screen['form'].update(row!, {
      checkInPersonInfos: names,
      credentialStaffOtherMobile: '13800000001',
      arrivalHotelTime: '2030-05-01 20:00',
    });
    await screen['book'](false);
    expect(alert).toHaveBeenLastCalledWith('请选择信用卡类型');
    screen['form'].update(row!, { arrivalHotelTime: '2030-05-01 15:30' });
    await Promise.all([screen['book'](false), screen['book'](false)]);
    expect(api.sent(book)).toMatchObject([
      {
        TravelPayType: 1,
        Passengers: [
          {
            ...{ CheckinTime: '2030-05-01T15:30:00', OrderHotelType: 2, TravelPayType: 0 },
            CustomerName: 'LI,YUTONG/CHEN,LIQUN',
          },
        ],
      },
    ]);
    expect(service.getBookInfos()).toEqual([]);
    expect(goRoot).toHaveBeenCalledWith('tmc-order-list', { queryParams: { tabId: 3 } });
  });

  it('takes its guest over from a travel form, but not in place of one chosen by name', () => {
    const [chosen] = service.getBookInfos();
    const onForm = (AccountId: string, n = 1) => ({
      id: AccountId,
      passenger: { AccountId, travelFormId: `f${n}`, travelNumber: `CL${n}` },
      credential: {},
    });
    const guest = () => service.getBookInfos().map(({ passenger }) => passenger);
    service.takeFromForm([onForm('6')]);
    expect(service.getBookInfos()).toEqual([chosen]);
    service.takeFromForm([onForm('5')]);
    expect(guest()).toMatchObject([{ Name: '李雨桐', travelFormId: 'f1', travelNumber: 'CL1' }]);
    expect(service.getBookInfos()[0]!.credential).toBe(chosen!.credential);
    service.takeFromForm([onForm('6', 2)]);
    expect(guest()).toMatchObject([{ AccountId: '6', travelNumber: 'CL2' }]);
  });

  it('has a row for each guest whom the room was found for, and names the children', async () => {
    service.setSearchConditionSource({ ...service.getSearchCondition(), children: [{ age: 5 }] });
    await chooseRoom();
    const screen = await enter(TmcInternationalHotelBookDfPage);
    const guests = () =>
      [...fixture.nativeElement.querySelectorAll('app-check-in-guests ion-item > span')].map(
        (label: HTMLElement) => label.textContent,
      );
    expect(guests()).toEqual(['主入住人:', '其他入住人:', '儿童:']);
    expect(fixture.nativeElement.textContent).toContain('2位成人、1位儿童（5岁）');
    const type = (place: number, value: string) => {
      const field = fixture.nativeElement.querySelectorAll('app-check-in-guests ion-input')[place];
      field.value = value;
      field.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    };
    type(4, 'LI');
    await settled();
    type(5, 'LE');
    await settled();
    await tap('app-check-in-guests ion-button[color="danger"]');
    expect(guests()).toEqual(['主入住人:', '儿童:']);
    await tap('app-check-in-guests ion-button', '添加入住人');
    expect(guests()).toEqual(['主入住人:', '其他入住人:', '儿童:']);
    await tap('app-check-in-guests ion-button', '添加入住人');
    expect(alert).toHaveBeenLastCalledWith('不能添加更多入住信息！');
    const [row] = screen['booking'].vmCombindInfos();
    screen['form'].update(row!, { credentialStaffOtherMobile: '13800000001' });
    await screen['book'](false);
    expect(api.sent(book)).toMatchObject([
      { Passengers: [{ CustomerName: '', ChildrenName: 'LI,LE' }] },
    ]);
  });

  it.each([
    ['other guests', { adultCount: 5 }],
    ['guests of another country', { country: { Code: 'JP', Name: '日本' } }],
  ])('gives up a room whose price was not for %s', async (_, change) => {
    await chooseRoom();
    service.setSearchConditionSource({ ...service.getSearchCondition(), ...change });
    expect(service.getBookInfos()).toMatchObject([{ bookInfo: null }]);
    expect(alert).toHaveBeenLastCalledWith(expect.stringContaining('请重新选择'));
  });

  it('does not order another room of the hotel unasked when the answer was lost', async () => {
    const order = async () => {
      await chooseRoom();
      const screen = await enter(TmcInternationalHotelBookDfPage);
      const [row] = screen['booking'].vmCombindInfos();
      screen['form'].update(row!, { credentialStaffOtherMobile: '13800000001' });
      await screen['book'](false);
    };
    const answer = api.getPromise.bind(api);
    const lost: unknown[] = [];
    vi.spyOn(api, 'getPromise').mockImplementation(async (request) => {
      if (request.Method !== book) return answer(request);
      lost.push(request.Data);
      throw '请求超时';
    });
    await order();
    expect(lost).toMatchObject([{ Passengers: [{ CheckinTime: '2030-05-01T14:00:00' }] }]);
    api.replies[`${group}-Home-Detail`] = (search: Stay) => ({
      Hotel: { Id: '7', Rooms: [{ Id: '2', Name: '双床房', RoomPlans: [plan('u1', search)] }] },
    });
    const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValueOnce(false);
    await order();
    expect(ask).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('上次提交没有得到回复'));
    expect(lost).toHaveLength(1);
  });

  it('another user finds neither the guest nor the hotel of the one before', async () => {
    await chooseRoom();
    const identity = { Id: '1', Ticket: 'renewed', Numbers: { TmcId: '9' } };
    TestBed.inject(IdentityService).setIdentity(identity);
    expect([service.getBookInfos().length, service.viewHotel?.Id]).toEqual([1, '7']);
    TestBed.inject(IdentityService).setIdentity({ ...identity, Id: '2', Ticket: 'u' });
    expect([service.getBookInfos().length, service.viewHotel]).toEqual([0, undefined]);
  });

  it('a list counts the hotels of its own search, however late those of another come', async () => {
    const screen = await enter(TmcInternationalHotelListPage);
    const late = Promise.withResolvers<object>();
    const reply = api.replies[`${group}-Home-List`];
    api.replies[`${group}-Home-List`] = () => late.promise;
    void screen['doRefresh']();
    api.replies[`${group}-Home-List`] = reply;
    screen['onPanels']({ chosen: { stars: ['5'] } });
    late.resolve({ HotelDayPrices: [], DataCount: 57 });
    await settled();
    expect(screen['totalHotels']()).toBe(1);
  });

  it('a list keeps its order when it is searched anew, and a city drops the hotel of another', async () => {
    const screen = await enter(TmcInternationalHotelListPage);
    screen['onPanels']({ orderBy: 'PriceAsc', chosen: { stars: ['5'] } });
    await settled();
    await screen['doRefresh']();
    const condition = service.getSearchCondition();
    const destinationCity = { Code: 'JP1', Name: '东京' };
    service.setSearchConditionSource({ ...condition, searchText: { Text: '湖畔', Value: '7' } });
    service.setSearchConditionSource({ ...service.getSearchCondition(), destinationCity });
    await screen['doRefresh'](true);
    expect(api.sent(`${group}-Home-List`)).toMatchObject([
      { Stars: null },
      { Orderby: 'PriceAsc', Stars: ['5'] },
      { Orderby: 'PriceAsc', Stars: null },
      { CityCode: 'JP1' },
    ]);
    expect(api.sent(`${group}-Home-List`).at(-1)).not.toHaveProperty('HotelId');
  });
});
