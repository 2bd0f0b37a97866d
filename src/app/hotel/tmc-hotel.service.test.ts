import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import type { HotelEntity, RoomPlanEntity } from '~/core/records/hotels';
import type { TrafficlineEntity } from '~/core/records/places';
import { AppService } from '~/core/shell/app.service';
import { setStyle } from '~/core/start/style';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { MapService } from '~/platform/map/map.service';
import { noPanels } from './rules/hotel-panels';
import { TmcHotelService } from './tmc-hotel.service';

const conditions = 'TmcApiHotelUrl-Condition-Gets';
const policy = 'TmcApiHotelUrl-Home-Policy';
const list = 'TmcApiHotelUrl-Home-List';

const city = (Code: string, Name: string): TrafficlineEntity => ({ Code, Name });
const [beijing, suzhou] = [city('1101', '北京'), city('3205', '苏州')];

const plan = (Id: string, FullHouseOrCanBook = ''): RoomPlanEntity => ({
  ...{ Id, Key: `k${Id}`, TotalAmount: 300 },
  Variables: JSON.stringify({ RoomPlanUniqueId: Id, FullHouseOrCanBook }),
});
const room = { Id: 'r', RoomPlans: [plan('1'), plan('2', 'Full'), plan('3', 'NoPermission')] };
const hotel: HotelEntity = { Id: 'h', Name: '云栖酒店', Rooms: [room] };
const choice = (at: number) => ({ hotel, room, roomPlan: room.RoomPlans[at]! });

describe('TmcHotelService', () => {
  const api = new FakeApi({});
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const openCalendar = vi.fn();
  const getMyPositionInfo = vi.fn();
  let service: TmcHotelService;

  const start = (Numbers: object = { TmcId: '9' }) => {
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
        { provide: MapService, useValue: { getMyPositionInfo } },
        { provide: CalendarService, useValue: { openCalendar, openCalendarQlv: openCalendar } },
      ],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
    service = TestBed.inject(TmcHotelService);
  };

  beforeEach(() => {
    vi.clearAllMocks();
    api.requests.length = 0;
    api.stored.clear();
    Object.assign(api.replies, {
      'HrApiUrl-Staff-Get': { BookType: 'All', AccountId: '1', Name: '李雨桐' },
      'TmcApiHomeUrl-Tmc-GetTmc': { Id: '9' },
      'TmcApiHomeUrl-Resource-DomesticHotelCity': { Trafficlines: [beijing, suzhou] },
      [conditions]: ({ cityCode }: { cityCode: string }) => ({ Brands: [{ Id: cityCode }] }),
      [list]: { HotelDayPrices: [], HotelDefaultImg: 'none.png' },
    });
  });
  afterEach(() => setStyle(''));

  it('a new city ends what belongs to the old one, and its late conditions reach nobody', async () => {
    start();
    const shown: (string | undefined)[] = [];
    service.getConditionModelSource().subscribe((model) => shown.push(model?.Brands?.[0]?.Id));
    service.setPanels({ ...noPanels, orderBy: 'PriceAsc', place: { id: '7', area: 'Mall' } });
    const searchText = { Text: '人民广场' };
    service.setSearchHotelModelSource({ ...service.getSearchHotelModel(), searchText });
    const late = Promise.withResolvers<object>();
    api.replies[conditions] = ({ cityCode }: { cityCode: string }) =>
      cityCode === '1101' ? late.promise : { Brands: [{ Id: cityCode }] };

    service.chooseCity(beijing);
    service.chooseCity(suzhou);
    await vi.waitFor(() => expect(shown.at(-1)).toBe('3205'));
    late.resolve({ Brands: [{ Id: '1101' }] });
    await service.getConditions();
    expect(shown).not.toContain('1101');
    expect(api.sent(conditions)).toHaveLength(2);
    expect(service.getPanels()).toMatchObject({ orderBy: 'PriceAsc', place: undefined });
    expect(service.getSearchHotelModel()).toMatchObject({
      destinationCity: suzhou,
      searchText: null,
    });
  });

  it('asks for conditions again after a failure', async () => {
    start();
    api.replies[conditions] = undefined;
    vi.spyOn(console, 'error').mockReturnValueOnce();
    expect(await service.getConditions()).toBeNull();
    api.replies[conditions] = { Brands: [] };
    expect(await service.getConditions()).toMatchObject({ Brands: [], Tmc: { Id: '9' } });
  });

  it('the city where the user is becomes the destination; without one nothing changes', async () => {
    start();
    const position = (cityName?: string) => ({
      position: { lat: 1, lng: 2, cityName, address: { city: '苏州市', district: '姑苏区' } },
    });
    getMyPositionInfo.mockResolvedValueOnce(position('苏州市'));
    await service.getMyPosition(true);
    expect(service.getSearchHotelModel()).toMatchObject({
      destinationCity: suzhou,
      myPosition: { Lat: 1, Lng: 2, Text: '苏州市姑苏区' },
    });
    const before = service.getSearchHotelModel();
    api.replies['TmcApiHotelUrl-City-GetCityByMap'] = null;
    getMyPositionInfo.mockResolvedValueOnce(position());
    await service.getMyPosition(true);
    expect(service.getSearchHotelModel()).toBe(before);
    expect(api.sent('TmcApiHotelUrl-City-GetCityByMap')).toEqual([
      { position: { lat: 1, lng: 2 } },
    ]);
    // Searches go by the listed city's own code.
    const found = { CityCode: '1101', Name: '北京市' };
    api.replies['TmcApiHotelUrl-City-GetCityByMap'] = found;
    expect(await service.getCityByMap({ lat: 1, lng: 2 })).toEqual(
      expect.objectContaining(beijing),
    );
    api.replies['TmcApiHotelUrl-City-GetCityByMap'] = { ...found, CityCode: '9' };
    expect(await service.getCityByMap({ lat: 1, lng: 2 })).toMatchObject({
      Code: '9',
      Name: '北京市',
    });
  });

  it('only two days change the stay; a new search keeps it and forgets the panels', async () => {
    start();
    const day = (date: string) => ({ date });
    const before = service.getSearchHotelModel();
    openCalendar.mockResolvedValueOnce([day('2030-05-01')]);
    await service.openCalendar();
    expect(service.getSearchHotelModel()).toBe(before);
    openCalendar.mockResolvedValueOnce([day('2030-05-01'), day('2030-05-03')]);
    await service.openCalendar();
    service.setPanels({ ...noPanels, orderBy: 'PriceAsc' });
    service.startSearch();
    const stay = { checkInDate: '2030-05-01', checkOutDate: '2030-05-03' };
    expect(service.getSearchHotelModel()).toMatchObject(stay);
    expect(service.getPanels()).toEqual(noPanels);
  });

  it('another user begins afresh; a renewed ticket changes nothing', async () => {
    start();
    await service.getConditions();
    service.addBookInfo({ passenger: { AccountId: '1' } });
    service.setIsCanAddPassengerSource(true);
    service.chooseCity(suzhou);
    await service.getConditions();
    const identity = { Id: '1', Numbers: { TmcId: '9' } };
    TestBed.inject(IdentityService).setIdentity({ ...identity, Ticket: 'renewed' });
    expect(service.getBookInfos()).toHaveLength(1);
    TestBed.inject(IdentityService).setIdentity({ ...identity, Id: '2', Ticket: 'u' });
    expect(service.getBookInfos()).toEqual([]);
    expect(await firstValueFrom(service.isCanAddPassengers$)).toBe(false);
    expect(service.getSearchHotelModel().destinationCity?.Name).toBe('上海');
    api.replies['TmcApiHomeUrl-Tmc-GetTmc'] = { Id: '8' };
    expect(await service.getConditions()).toMatchObject({ Tmc: { Id: '8' } });
  });

  it('who books for himself is not found in the booking of the next user', async () => {
    start();
    api.replies['HrApiUrl-Staff-Get'] = { BookType: 'Self', AccountId: '1' };
    const documents = Promise.withResolvers<object>();
    const asked = vi.fn(() => documents.promise);
    api.replies['TmcApiHomeUrl-Credentials-List'] = asked;
    const adding = service.initSelfBookTypeBookInfos().catch((failure: unknown) => failure);
    await vi.waitFor(() => expect(asked).toHaveBeenCalled());
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 'u', Numbers: { TmcId: '9' } });
    documents.resolve({ Credentials: [] });
    expect(await adding).toBe('');
    expect(service.getBookInfos()).toEqual([]);
  });

  it('who books for himself is booked for once, though two screens ask for him', async () => {
    start();
    api.replies['HrApiUrl-Staff-Get'] = { BookType: 'Self', AccountId: '1' };
    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [] };
    await Promise.all([service.initSelfBookTypeBookInfos(), service.initSelfBookTypeBookInfos()]);
    expect(service.getBookInfos()).toHaveLength(1);
  });

  it('the skin begins elsewhere and tells who travels', async () => {
    setStyle('qlv');
    start();
    const search = service.searchKey();
    service.addBookInfo({ passenger: { AccountId: '1' } });
    service.addBookInfo({ passenger: { AccountId: '2', isNotWhiteList: true } });
    expect(service.searchKey()).toBe(search); // a list that was left is no other one for them
    await service.getHotelList({ panels: noPanels, PageIndex: 0, PageSize: 20 });
    expect(api.sent(list)).toEqual([
      expect.objectContaining({ CityCode: '1101', hotelType: '', Passengers: '1' }),
    ]);
    expect(api.sent(list)[0]).not.toHaveProperty('Tag');
    expect(service.HotelDefaultImg).toBe('none.png');
  });

  const verdict = (PassengerKey: string, IsAllowBook: boolean) => ({
    PassengerKey,
    HotelPolicies: [{ UniqueIdId: '1', IsAllowBook, Rules: ['超出标准'] }],
  });

  it('gives a room to whom his policy allows it, and names the others', async () => {
    start();
    service.addBookInfo({ passenger: { AccountId: '1', Name: '李雨桐' } });
    service.addBookInfo({ passenger: { AccountId: '2', Name: '王磊' } });
    service.addBookInfo({ passenger: { AccountId: '3', Name: '访客', isNotWhiteList: true } });
    api.replies[policy] = [verdict('1', true), verdict('2', false)];
    expect(await service.onBookRoomPlan(choice(0))).toBe(true);
    expect(api.sent(policy)).toMatchObject([{ Passengers: '1,2', CityCode: '3101' }]);
    expect(service.getBookInfos().map(({ bookInfo }) => !!bookInfo)).toEqual([true, false, true]);
    expect(alert).toHaveBeenCalledExactlyOnceWith(
      expect.stringMatching(/^王磊\(.*\)，超标不可预订$/),
    );
    expect(await service.onFreeBookRoom(choice(0))).toBe(true);
    expect(service.getBookInfos()[1]!.bookInfo?.roomPlan).toMatchObject({
      isFreeBookRoom: true,
      Rules: expect.objectContaining({}),
    });
  });

  it('gives nobody a room once the user has left the screen', async () => {
    start();
    service.addBookInfo({ passenger: { AccountId: '1' } });
    const url = vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/detail');
    api.replies[policy] = () => {
      url.mockReturnValue('/list');
      return [verdict('1', false)];
    };
    expect(await service.onBookRoomPlan(choice(0))).toBe(false);
    url.mockReturnValue('/detail');
    expect(await service.onFreeBookRoom(choice(0))).toBe(false);
    expect(service.getBookInfos()[0]!.bookInfo).toBeFalsy();
    expect(alert).not.toHaveBeenCalled();
  });

  it('who is not on the staff list is judged like the booker in the skin', async () => {
    setStyle('qlv');
    start();
    service.addBookInfo({ passenger: { AccountId: '1' } });
    service.addBookInfo({ passenger: { AccountId: '3', isNotWhiteList: true } });
    service.addBookInfo({ passenger: { Id: '4', isNotWhiteList: true } }); // has no account
    api.replies[policy] = ({ Passengers }: { Passengers: string }) => [
      verdict(Passengers, Passengers === '1'),
    ];
    vi.spyOn(console, 'error').mockReturnValueOnce(); // the booker cannot be asked for
    expect(await service.getPolicy(hotel)).toEqual([verdict('1', true)]);
    api.replies['ApiMemberUrl-Member-Get'] = { Id: '8' };
    const verdicts = await service.getPolicy(hotel);
    expect(verdicts).toEqual([verdict('1', true), verdict('3', false), verdict('', false)]);
    expect(api.sent(policy).at(-1)).toMatchObject({ Passengers: '8' });
  });

  it.each([
    [1, { TmcId: '9' }, '已满房，不可预订'],
    [1, { TmcId: '9', AgentId: '5' }, '已满房，不可预订'],
    [2, { TmcId: '9' }, '您没有权限预订该类型产品！'],
  ])('plan %i is refused to %o, whatever colours it', async (at, numbers, reason) => {
    start(numbers);
    service.addBookInfo({ passenger: { AccountId: '1' } });
    expect(await service.onBookRoomPlan(choice(at))).toBe(false);
    expect(alert).toHaveBeenCalledExactlyOnceWith(reason);
    expect(api.sent(policy)).toEqual([]);
  });

  it('an agent books what no policy allows', async () => {
    start({ TmcId: '9', AgentId: '5' });
    service.addBookInfo({ passenger: { AccountId: '1' } });
    api.replies[policy] = [];
    expect(await service.onBookRoomPlan(choice(2))).toBe(true);
    expect(alert).not.toHaveBeenCalled();
  });
});
