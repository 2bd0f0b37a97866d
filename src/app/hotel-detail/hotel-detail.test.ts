import { type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { failedOrders } from '~/core/orders/order-under-way';
import { PublicService } from '~/core/public/public.service';
import { PublicHotelService } from '~/hotel/public-hotel.service';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { LazyLoadService } from '~/widgets/pictures/lazy-load.service';
import { PublicHotelDetailPage } from './public-hotel-detail/public-hotel-detail.page';
import { TmcHotelDetailPage } from './tmc-hotel-detail/tmc-hotel-detail.page';

const plan = (id: string, more: object = {}) => ({
  Id: '0',
  Name: `价格${id}`,
  TotalAmount: 300,
  Variables: JSON.stringify({ RoomPlanUniqueId: id, AvgPrice: 300, ...more }),
});
const free = { IsSelfPayAmount: true, SelfPayAmount: 50 };

describe('hotel detail', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert');
  const queryParams = new BehaviorSubject<Params>({});
  let api: FakeApi;
  let plans: object[];
  let fixture: ComponentFixture<unknown>;

  const settled = async () => {
    for (let i = 0; i < 4; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  const enter = async (screen: Type<unknown>, query: Params) => {
    queryParams.next(query);
    fixture = TestBed.createComponent(screen);
    await settled();
  };
  const comeBack = async () => {
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillLeave'));
    fixture.nativeElement.dispatchEvent(new Event('ionViewWillEnter'));
    await settled();
  };
  const tap = async (selector: string, text = '') => {
    const found = [...fixture.nativeElement.querySelectorAll(selector)];
    found.find((each: HTMLElement) => each.textContent.includes(text)).click();
    await settled();
  };
  const asked = (group = 'TmcApiHotelUrl') =>
    api.sent(`${group}-Home-Detail`).map((data) => (data as { HotelId: string }).HotelId);
  const openPlans = () => tap('app-hotel-room [aria-expanded]');

  beforeEach(() => {
    vi.clearAllMocks();
    alert.mockResolvedValue(true);
    plans = [plan('u1'), plan('u2', free), plan('u3', { FullHouseOrCanBook: 'Full' })];
    const detail = ({ HotelId }: { HotelId: string }) => ({
      Hotel: {
        ...{ Id: HotelId, Name: `酒店${HotelId}` },
        Rooms: [{ Id: '1', Name: '大床房', RoomDetails: [], RoomPlans: plans }],
      },
    });
    const judge = ({ Passengers }: { Passengers: string }) =>
      Passengers.split(',').map((PassengerKey) => ({
        PassengerKey,
        HotelPolicies: [
          { UniqueIdId: 'u1', IsAllowBook: true, Rules: ['超出标准'] },
          { UniqueIdId: 'u2', IsAllowBook: false, Rules: ['超出标准'] },
        ],
      }));
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'All', AccountId: '1' },
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHotelUrl-Home-Detail': detail,
      'TmcTouristHotelUrl-Home-Detail': detail,
      'TmcApiHotelUrl-Home-Policy': judge,
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: ActivatedRoute, useValue: { queryParams } },
        { provide: PublicService, useValue: api },
        { provide: LazyLoadService, useValue: { addIO: () => () => undefined } },
      ],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
  });

  const travellers = (...accounts: string[]) =>
    TestBed.inject(TmcHotelService).setBookInfosSource(
      accounts.map((AccountId) => ({ id: AccountId, passenger: { AccountId }, credential: {} })),
    );

  it('loads anew for another hotel, stay or traveller, or after a failed order, and only then', async () => {
    const service = TestBed.inject(TmcHotelService);
    travellers('5');
    await enter(TmcHotelDetailPage, { hotelid: '7', price: '300' });
    await comeBack();
    expect(asked()).toEqual(['7']);
    expect(api.sent('TmcApiHotelUrl-Home-Detail')[0]).toMatchObject({ MinPrice: '300' });

    travellers('5', '6');
    await comeBack();
    service.setSearchHotelModelSource({
      ...service.getSearchHotelModel(),
      checkOutDate: '2999-01-01',
    });
    await comeBack();
    failedOrders.update((count) => count + 1);
    await comeBack();
    queryParams.next({ id: '8' });
    await settled();
    expect(asked()).toEqual(['7', '7', '7', '7', '8']);
    expect(fixture.nativeElement.querySelector('h1').textContent).toBe('酒店8');
  });

  it('books what was chosen before the travellers were, in the way it was chosen', async () => {
    const service = TestBed.inject(TmcHotelService);
    service.setIsCanAddPassengerSource(true);
    await enter(TmcHotelDetailPage, { hotelId: '7' });
    await openPlans();
    await tap('app-room-plan-item:nth-of-type(2) ion-button', '随心住');
    expect(open).toHaveBeenLastCalledWith('tmc-select-passenger', { forType: 2 });

    travellers('5');
    await comeBack();
    expect(open).toHaveBeenLastCalledWith('tmc-hotel-book');
    const [entry] = service.getBookInfos();
    expect(entry!.bookInfo!.roomPlan).toMatchObject({ Name: '价格u2', isFreeBookRoom: true });

    open.mockClear();
    travellers();
    await comeBack();
    await openPlans();
    await tap('app-room-plan-item ion-button', '预订');
    plans = [plan('u9')];
    travellers('5');
    await comeBack();
    expect(alert).toHaveBeenLastCalledWith('所选房型已失效，请重新选择');
    expect(open).not.toHaveBeenCalledWith('tmc-hotel-book');
  });

  it('books for who books for himself though his staff record came late', async () => {
    const Numbers = { TmcId: '9', HrId: '5' };
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
    api.replies['HrApiUrl-Staff-Get'] = () => Promise.reject('系统繁忙');
    await enter(TmcHotelDetailPage, { hotelId: '7' });
    await openPlans();
    await tap('app-room-plan-item ion-button', '预订');
    expect(alert).toHaveBeenLastCalledWith('系统繁忙');
    api.replies['HrApiUrl-Staff-Get'] = { BookType: 'Self', AccountId: '1' };
    await tap('app-room-plan-item ion-button', '预订');
    expect(open).toHaveBeenCalledExactlyOnceWith('tmc-hotel-book');
  });

  it('asks for the travel form that the company wants, as a search does', async () => {
    const GetTravelUrl = 'https://a.example/?IsShowBeforeApproval=1';
    api.replies['TmcApiHomeUrl-Tmc-GetTmc'] = { GetTravelUrl };
    travellers('5');
    await enter(TmcHotelDetailPage, { hotelId: '7' });
    await openPlans();
    alert.mockResolvedValueOnce(null);
    await tap('app-room-plan-item ion-button', '预订');
    expect(alert).toHaveBeenLastCalledWith(
      expect.stringContaining('出差申请单'),
      ...[true, '选择申请单预订', '继续查询'],
    );
    expect(open).not.toHaveBeenCalled();
    alert.mockResolvedValueOnce(false);
    await tap('app-room-plan-item ion-button', '预订');
    expect(open).toHaveBeenLastCalledWith('tmc-hotel-book');
  });

  it('books nothing for a day that has passed: the rooms from today come in its place', async () => {
    travellers('5');
    await enter(TmcHotelDetailPage, { hotelId: '7' });
    await openPlans();
    const service = TestBed.inject(TmcHotelService);
    const past = { checkInDate: '2020-01-01', checkOutDate: '2020-01-02' };
    service.setSearchHotelModelSource({ ...service.getSearchHotelModel(), ...past });
    await tap('app-room-plan-item ion-button', '预订');
    expect(alert).toHaveBeenLastCalledWith('您选择的入住日期已过，已自动更新');
    expect(open).not.toHaveBeenCalled();
    expect(service.getSearchHotelModel().checkInDate > past.checkInDate).toBe(true);
  });

  it('shows what can be booked, and says when the policies are not to be had', async () => {
    travellers('5');
    await enter(TmcHotelDetailPage, { hotelId: '7' });
    await openPlans();
    const buttons = () =>
      [...fixture.nativeElement.querySelectorAll('.book ion-button')].map(
        (button: HTMLElement) => button.textContent.trim().split(/\s/)[0],
      );
    expect(buttons()).toEqual(['违规预订', '超标', '满房']);

    api.replies['TmcApiHotelUrl-Home-Policy'] = undefined;
    travellers('6');
    await comeBack();
    await openPlans();
    expect(buttons()).toEqual([]);
    expect(fixture.nativeElement.querySelector('[role="alert"]').textContent).toContain('获取失败');
  });

  it('leads to what the hotel tells of itself, and opens it', async () => {
    const scrollBy = vi.spyOn(Element.prototype, 'scrollBy');
    await enter(TmcHotelDetailPage, { hotelId: '7' });
    await tap('.ui-tabs button', '酒店信息');
    expect(fixture.nativeElement.querySelector('app-hotel-infos dl')).toBeTruthy();
    await vi.waitFor(() => expect(scrollBy).toHaveBeenCalledOnce());
  });

  it('lets individual users book whatever is free', async () => {
    await enter(PublicHotelDetailPage, { id: '7', hotelId: '9' });
    expect(asked('TmcTouristHotelUrl')).toHaveLength(1);
    await openPlans();
    await tap('app-room-plan-item ion-button', '满房');
    expect(alert).toHaveBeenLastCalledWith('已满房，不可预订');
    expect(open).not.toHaveBeenCalled();
    await tap('app-room-plan-item ion-button', '预订');
    expect(open).toHaveBeenCalledExactlyOnceWith('public-hotel-book');
    expect(TestBed.inject(PublicHotelService).getBookInfos()).toHaveLength(1);
  });
});
