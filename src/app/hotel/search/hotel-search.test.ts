/*
 * Drives the hotel search screens for companies and individuals in a real TestBed, with answers
 * from a fake API and with navigation, alerts, popovers and the map lookup replaced by spies. A
 * test puts a stay or a city into the service, enters a screen with the query of a link, taps
 * buttons by their text, then checks where the app went and what the service holds. The services
 * come from the same injector as the screens, so a change on either side shows on the other. Days
 * are counted from today, as the code under test compares them with the present.
 */
import { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import { PublicService } from '~/core/public/public.service';
import { InternationalHotelService } from '~/international-hotel/international-hotel.service';
import { MapService, type PositionInfo } from '~/platform/map/map.service';
import { QlvService } from '~/travellers/qlv.service';
import type { HotelSearchBase } from '../booking/hotel-search.base';
import { PublicHotelService } from '../public-hotel.service';
import { PublicHotelSearchPage } from '../public-hotel-search/public-hotel-search.page';
import { noPanels } from '../rules/hotel-panels';
import { TmcHotelService } from '../tmc-hotel.service';
import { TmcHotelSearchPage } from '../tmc-hotel-search/tmc-hotel-search.page';
import { TmcHotelSearchQlvPage } from '../tmc-hotel-search/tmc-hotel-search-qlv.page';

/**
 * Both city replies below serve these same records, so a link's code finds them whichever service
 * asks.
 */
const shanghai = { Code: '3101', Name: '上海' };
const hangzhou = { Code: '3301', Name: '杭州' };
/**
 * A stay from today: days(2) ends the day after tomorrow. Calculated at each call, so setup and
 * expectation use the same rule.
 */
const days = (nights: number) => ({
  checkInDate: getAddDaysDate(0),
  checkOutDate: getAddDaysDate(nights),
});

describe('hotel search', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  // Holds the latest query and hands it to whoever subscribes later; a further next() acts as a
  // new link while the screen is open.
  const queryParams = new BehaviorSubject<Params>({});
  const popover = vi.fn(async () => undefined);
  let api: FakeApi;
  let fixture: ComponentFixture<unknown>;

  // One answer may set off the next request, so a single turn is not enough: three times it lets
  // timers and promises run, then waits for Angular. It reads the fixture at each pass, hence
  // enter() must have come first.
  const settled = async () => {
    for (let i = 0; i < 3; i++) {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  // The query goes out before the screen is created, so the screen starts with it and not with the
  // one a previous test left.
  const enter = async (screen: Type<unknown>, query: Params = {}) => {
    queryParams.next(query);
    fixture = TestBed.createComponent(screen);
    await settled();
  };
  // Takes the first button whose text, freed of white space, contains the given one, so a short
  // text can match a longer label. Without a match click() throws and the test fails there.
  const tap = async (text: string) => {
    const buttons = [...fixture.nativeElement.querySelectorAll('button, ion-button')];
    buttons.find((each: HTMLElement) => each.textContent.replace(/\s/g, '').includes(text)).click();
    await settled();
  };
  // Replaces the days alone; city and all else in the model stay as they were.
  const stay = (service: HotelSearchBase, nights: number) =>
    service.setSearchHotelModelSource({ ...service.getSearchHotelModel(), ...days(nights) });

  beforeEach(() => {
    // Storage and the spies' calls outlive a test, so both are emptied before services are
    // created. Clearing the mocks keeps their resolved values.
    localStorage.clear();
    vi.clearAllMocks();
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'All', AccountId: '1' },
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Home-GetRegionType': { HasHotel: true, HasInternationalHotel: true },
      'TmcApiHomeUrl-Resource-DomesticHotelCity': { Trafficlines: [shanghai, hangzhou] },
      'TmcTouristHotelUrl-City-Gets': { HotelCities: [shanghai, hangzhou] },
      'TmcApiHotelUrl-Condition-Gets': {},
      'TmcTouristHotelUrl-Condition-Gets': {},
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: ActivatedRoute, useValue: { queryParams } },
        { provide: Overlays, useValue: { popover } },
        { provide: PublicService, useValue: api },
      ],
    });
    // Must follow configureTestingModule: the first inject builds the injector, after which
    // providers can no longer be configured.
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
  });

  it('takes city and day from a link, for one night', async () => {
    const service = TestBed.inject(TmcHotelService);
    // Twelve nights beforehand show that the old end is dropped: a link for day 5 must give day 6
    // as check-out, not day 12.
    stay(service, 12);
    const link = { FromCityCode: '3101', ToCityCode: '3301' };
    await enter(TmcHotelSearchPage, { ...link, StartDate: getAddDaysDate(5).replaceAll('-', '.') });
    expect(service.getSearchHotelModel()).toMatchObject({
      destinationCity: hangzhou,
      checkInDate: getAddDaysDate(5),
      checkOutDate: getAddDaysDate(6),
    });
    // A day long past, sent to the open screen, is raised to today.
    queryParams.next({ ...link, StartDate: '2020.01.01' });
    await settled();
    expect(service.getSearchHotelModel().checkInDate).toBe(getAddDaysDate(0));
  });

  it('shows the new days first when those of a travel form have begun', async () => {
    const service = TestBed.inject(TmcHotelService);
    await enter(TmcHotelSearchPage);
    // Begun 20 days ago and ending in 2: the start moves to today, while the end, still later than
    // that, is kept. Hence days(2) below.
    const trip = { checkInDate: getAddDaysDate(-20), checkOutDate: getAddDaysDate(2) };
    service.searchFor({ destinationCity: shanghai, ...trip });
    await tap('查询');
    expect(alert).toHaveBeenLastCalledWith('您选择的入住日期已过，已自动更新');
    expect(open).not.toHaveBeenCalled();
    expect(service.getSearchHotelModel()).toMatchObject(days(2));
    // The first tap only told of the new days. They are valid now, so the same button goes on to
    // the list.
    await tap('查询');
    expect(open).toHaveBeenCalledExactlyOnceWith('tmc-hotel-list');
  });

  it('tells who may book no hotels', async () => {
    // Set before the screen exists, so that no earlier permission can have been fetched.
    api.replies['TmcApiHomeUrl-Home-GetRegionType'] = { HasHotel: false };
    await enter(TmcHotelSearchPage);
    await tap('查询');
    expect(alert).toHaveBeenLastCalledWith('您没有预订权限');
    expect(open).not.toHaveBeenCalled();
  });

  it('sends long stays to the telephone, each card by its own days', async () => {
    const service = TestBed.inject(TmcHotelService);
    await enter(TmcHotelSearchPage);
    // Fifteen nights bring the popover instead of the list; fourteen, further down, still search.
    // The two values mark the limit.
    stay(service, 15);
    await tap('查询');
    expect(popover).toHaveBeenCalledOnce();
    expect(open).not.toHaveBeenCalled();

    // The domestic stay still has its fifteen nights here, yet the search abroad opens, as it goes
    // by its own days.
    await tap('国际');
    await tap('查询酒店');
    expect(open).toHaveBeenLastCalledWith('tmc-international-hotel-list');

    await tap('国内');
    stay(service, 14);
    // A sort order that differs from the default, so that the reset by a new search can be seen.
    service.setPanels({ ...noPanels, orderBy: 'PriceAsc' });
    // Not awaited: tap() clicks before its first wait, so both clicks fall into the same turn and
    // the second meets a search that is still running.
    void tap('查询');
    await tap('查询');
    // Filtered by name, since the spy has also counted the list abroad.
    expect(open.mock.calls.filter(([name]) => name === 'tmc-hotel-list')).toHaveLength(1);
    expect(service.getPanels()).toEqual(noPanels);
  });

  it('books whom the user chooses from the travel form, in the product’s own style', async () => {
    const service = TestBed.inject(TmcHotelService);
    const form = { TravelFormId: '7', TravelNumber: 'CL7' };
    const Passengers = ['李雨桐', '陈思远'].map((Name, i) => ({ Name, Number: `N${i}` }));
    const Extensions = Passengers.map(({ Number }) => ({
      Tag: 'TravelCode',
      Content: 'A',
      Number,
    }));
    TestBed.inject(QlvService).initTrips([{ ...form, Passengers, Extensions }]);
    // This entry carries the form's id but no name. It tells which form is meant, and is gone once
    // a search without a chosen traveller was refused.
    service.setBookInfosSource([{ id: '1', passenger: { travelFormId: '7' }, credential: {} }]);
    // Twenty nights would bring the popover on the standard screen; this one opens the list all
    // the same.
    stay(service, 20);
    await enter(TmcHotelSearchQlvPage);
    await tap('查找房源');
    expect(alert).toHaveBeenLastCalledWith('请选择出差人');
    expect(service.getBookInfos()).toEqual([]);
    await tap('陈思远');
    await tap('查找房源');
    expect(open).toHaveBeenCalledExactlyOnceWith('tmc-hotel-list');
    expect(service.getBookInfos().map(({ passenger }) => passenger)).toMatchObject([
      { Name: '陈思远', travelFormId: '7', travelNumber: 'CL7' },
    ]);

    // Form 8 was not among the trips given to initTrips.
    const other = { travelFormId: '8', travelNumber: 'CL8' };
    service.setBookInfosSource([{ id: '1', passenger: other, credential: {} }]);
    await enter(TmcHotelSearchQlvPage); // nothing is known of this form's travellers
    service.addBookInfo({ passenger: { Name: '李雨桐' } }); // chosen the usual way
    await tap('查找房源');
    expect(open).toHaveBeenCalledTimes(2);
    // The traveller was added with a name alone; id and number of form 8 were joined to it by the
    // search.
    expect(service.getBookInfos()).toMatchObject([{ passenger: { Name: '李雨桐', ...other } }]);
  });

  it('asks an individual for a destination when none was found', async () => {
    const service = TestBed.inject(PublicHotelService);
    const find = vi.spyOn(TestBed.inject(MapService), 'getMyPositionInfo').mockResolvedValue(null);
    await enter(PublicHotelSearchPage);
    // Found by its label, as tap() looks at text.
    fixture.nativeElement.querySelector('[aria-label="我的位置"]').click();
    await settled();
    expect(find).toHaveBeenCalledOnce();
    await tap('查询');
    expect(alert).toHaveBeenLastCalledWith('请选择目的地');
    expect(open).not.toHaveBeenCalled();
    service.chooseCity(hangzhou);
    await tap('查询');
    expect(open).toHaveBeenCalledExactlyOnceWith('public-hotel-list');
  });

  it.each([
    [PublicHotelSearchPage, PublicHotelService],
    [TmcHotelSearchPage, TmcHotelService],
  ])('keeps a city that was named while the device was located', async (screen, token) => {
    const service: HotelSearchBase = TestBed.inject<HotelSearchBase>(token);
    // Keeps the lookup pending until the test resolves it, which fixes the order: locate, choose a
    // city, then the position arrives.
    const found = Promise.withResolvers<PositionInfo>();
    vi.spyOn(TestBed.inject(MapService), 'getMyPositionInfo').mockReturnValue(found.promise);
    await enter(screen);
    fixture.nativeElement.querySelector('[aria-label="我的位置"]').click();
    service.chooseCity(hangzhou);
    // The late position names Shanghai, so Hangzhou with no position proves that it was discarded.
    found.resolve({ position: { lat: 31, lng: 121, cityName: '上海市' } } as PositionInfo);
    await settled();
    expect(service.getSearchHotelModel()).toMatchObject({
      destinationCity: hangzhou,
      myPosition: null,
    });
  });

  it('begins today when the days abroad have passed', async () => {
    const service = TestBed.inject(InternationalHotelService);
    const condition = service.getSearchCondition();
    // Both days are past, so the old end cannot be kept either: today and one night, days(1).
    // Entering the company's search screen is enough to renew them.
    service.setSearchConditionSource({
      ...condition,
      checkInDate: getAddDaysDate(-3),
      checkOutDate: getAddDaysDate(-2),
    });
    await enter(TmcHotelSearchPage);
    expect(service.getSearchCondition()).toMatchObject(days(1));
  });
});
