import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { BookingRegistry } from '~/core/booking-registry';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { TripType } from '~/core/records/enums';
import type { TrafficlineEntity } from '~/core/records/places';
import { AppService } from '~/core/shell/app.service';
import { exchangeBookInfo } from '~/flight-cabins/fare-booking/exchange-book-info';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import type { FlightFare, FlightListResult, FlightSegment } from './model/flight-records';
import type { PassengerBookInfo } from './model/passenger-book-info';
import { changeTotal, flightChangeQuestion } from './rules/ticket-change';
import { TmcFlightService } from './tmc-flight.service';

const index = 'TmcApiFlightUrl-Home-Index';
const detail = 'TmcApiFlightUrl-Home-Detail';
const policy = 'TmcApiFlightUrl-Home-Policy';
const book = 'TmcApiBookUrl-Flight-Book';

const place = (Code: string, AirportCityCode: string): TrafficlineEntity => ({
  Id: Code,
  Code,
  Name: Code,
  AirportCityCode,
  Tag: Code === AirportCityCode ? 'AirportCity' : 'Airport',
});
const [beijing, shanghai] = [place('BJS', 'BJS'), place('SHA', 'SHA')];

const segment = (Number = 'MU1'): FlightSegment => ({
  Id: Number,
  Number,
  FromAirport: 'PEK',
  ToAirport: 'PVG',
  TakeoffTime: '2030-05-01T08:00:00',
  ArrivalTime: '2030-05-01T10:10:00',
});
const list = (...numbers: string[]): FlightListResult => ({
  FlightViews: numbers.map((one) => ({
    Segment: segment(one),
    Data: one,
    Price: 500,
    BookType: 3,
  })),
  Result: { FlightSegments: numbers.map(segment) },
});
const fares = [
  { Id: 'f1', Key: 'k1', Code: 'Y', FlightNumber: 'MU1', SalesPrice: '900' },
  {
    Id: 'f2',
    Key: 'k2',
    Code: 'E',
    FlightNumber: 'MU1',
    SalesPrice: 500,
    FlightPolicy: { OrderTravelPays: 'Company,Balance' },
  },
];
const chosen = (tripType: TripType, flight = segment()) => ({
  id: 'b',
  tripType,
  flightSegments: [flight],
});

describe('TmcFlightService', () => {
  let api: FakeApi;
  let service: TmcFlightService;
  const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  vi.spyOn(CoreHelper, 'dismissModalLayers').mockResolvedValue();

  const start = (BookType: 'Self' | 'All') => {
    api.replies['HrApiUrl-Staff-Get'] = { BookType, AccountId: '1', Name: '李雨桐' };
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
      ],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcFlightService);
    search({ Date: '2030-05-01', BackDate: '2030-05-04', isRoundTrip: BookType === 'Self' });
  };
  const search = (change: object) =>
    service.setSearchFlightModelSource({
      ...service.getSearchFlightModel(),
      fromCity: beijing,
      toCity: shanghai,
      ...change,
    });
  const add = (...ids: string[]) => {
    for (const AccountId of ids) {
      const passenger = { AccountId, Name: AccountId, Account: { Id: AccountId } };
      service.addPassengerBookInfo({ passenger, credential: { Number: AccountId } });
    }
  };
  const choose = (i: number, tripType = TripType.departureTrip) =>
    service.setBookInfosSource(
      service
        .getBookInfos()
        .map((one, at) => (at === i ? { ...one, bookInfo: chosen(tripType) } : one)),
    );
  const flights = () => service.getBookInfos().map(({ bookInfo }) => bookInfo?.tripType ?? '');
  const open = async () => {
    const [flight] = service.getFlightSegments(await service.getFlightListAsync(true));
    await service.initFlightSegmentCabins(flight!);
    return flight!;
  };

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    api = new FakeApi({
      [index]: list('MU1', 'MU2'),
      [detail]: { FlightSegments: [segment()], FlightFares: fares },
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Credentials-List': {
        Credentials: [
          { Type: 2, Number: 'E1' },
          { Type: 1, Number: '310' },
        ],
      },
      'TmcApiHomeUrl-Resource-Airport': {
        Trafficlines: [place('PEK', 'BJS'), place('PVG', 'SHA')],
      },
      'TmcApiHomeUrl-Resource-InternationalAirport': { Trafficlines: [] },
      'ApiMemberUrl-Member-Get': { Id: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
    });
  });

  afterEach(() => vi.useRealTimers());

  it('takes the searched date from last time only if it lies ahead', async () => {
    vi.useFakeTimers({ now: new Date(2030, 0, 31, 12), toFake: ['Date'] });
    for (const [stored, Date, BackDate] of [
      ['2030-02-01', '2030-02-01', '2030-02-02'],
      ['2030-01-31', '2030-02-01', '2030-02-02'],
      ['2030-02-28', '2030-02-28', '2030-03-01'],
    ]) {
      TestBed.resetTestingModule();
      api.stored.set('last_selected_flight_goDate_1', stored);
      TestBed.configureTestingModule({ providers: api.providers });
      TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
      service = TestBed.inject(TmcFlightService);
      await vi.waitFor(() =>
        expect(service.getSearchFlightModel()).toMatchObject({ Date, BackDate }),
      );
    }
    search({ Date: '2030-03-05' });
    await service.initLastSelectDate({ isNewDay: true }); // a chosen day stays over midnight
    expect(service.getSearchFlightModel().Date).toBe('2030-03-05');
  });

  describe('who books for himself', () => {
    beforeEach(() => start('Self'));

    it('has an entry for each leg, and returns only after he has chosen the way there', async () => {
      await service.onSelectReturnTrip();
      expect(alert).toHaveBeenCalledWith('请先选择去程');
      expect(service.getSearchFlightModel().tripType).toBe(TripType.departureTrip);

      await Promise.all([service.getFlightListAsync(true), service.initSelfBookTypeBookInfos()]);
      const [there, back] = service.getBookInfos();
      expect(service.getBookInfos()).toHaveLength(2);
      expect(there!.credential).toMatchObject({ Number: '310' });
      expect(back!.id).not.toBe(there!.id);
      expect(service.getBookInfos().map(({ isFilterPolicy }) => isFilterPolicy)).toEqual([
        true,
        false,
      ]);
      choose(0);
      const credential = { ...back!.credential, Number: 'E1' };
      service.replacePassengerBookInfo(back!, { ...back!, credential });
      await service.onSelectReturnTrip();
      const { id } = back!; // the form knows him by it
      expect(service.getBookInfos()[1]).toMatchObject({ id, credential: { Number: 'E1' } });
    });

    it('finds the outbound search as it was, whichever way he leaves the return leg', async () => {
      const outbound = service.getSearchFlightModel();
      const ways: [string, () => unknown][] = [
        ['remove', () => service.removePassengerBookInfo(service.getBookInfos()[0]!, false)],
        ['choose again', () => service.reselectPassengerFlightSegments(service.getBookInfos()[0]!)],
        ['time-out', () => service.clearSelectedBookInfos([])],
        ['leave', () => TestBed.inject(BookingRegistry).forgetAll()],
      ];
      // Nobody waits for the airports abroad.
      api.replies['TmcApiHomeUrl-Resource-InternationalAirport'] = () =>
        new Promise(() => undefined);
      for (const [way, leave] of ways) {
        service.removeAllBookInfos();
        await service.initSelfBookTypeBookInfos();
        choose(0);
        await service.onSelectReturnTrip();
        expect(service.getSearchFlightModel(), way).toMatchObject({
          fromCity: { Code: 'PVG' },
          toCity: { Code: 'PEK' },
          FromCode: 'SHA',
          ToCode: 'BJS',
          Date: '2030-05-04',
          tripType: TripType.returnTrip,
          isLocked: true,
        });
        expect(go).toHaveBeenLastCalledWith('tmc-flight-list', {
          queryParams: { doRefresh: true },
        });
        choose(1, TripType.returnTrip);
        await leave();
        expect(service.getSearchFlightModel(), way).toMatchObject({ ...outbound, isLocked: false });
        expect(flights().join(''), way).toBe('');
      }
    });

    it('leaves the search alone while the calendar is open', async () => {
      const openCalendar = vi.spyOn(TestBed.inject(CalendarService), 'openCalendarQlv');
      openCalendar.mockResolvedValue(undefined);
      await service.initSelfBookTypeBookInfos();
      choose(0);
      const model = service.getSearchFlightModel();
      await service.openCalendar(false);
      expect(openCalendar).toHaveBeenCalledWith(
        expect.objectContaining({
          tripType: TripType.returnTrip,
          goArrivalTime: '2030-05-01T10:10:00',
          endDate: '2030-05-04',
        }),
      );
      expect(service.getSearchFlightModel()).toBe(model);
    });

    it('keeps the way there when the return flight is removed', async () => {
      await service.initSelfBookTypeBookInfos();
      choose(0);
      await service.onSelectReturnTrip();
      choose(1, TripType.returnTrip);
      await service.removePassengerBookInfo(service.getBookInfos()[1]!, false);
      expect(flights()).toEqual([TripType.departureTrip]);
    });
  });

  describe('who books for others', () => {
    beforeEach(() => start('All'));

    it('takes travellers, places and date from a travel form', async () => {
      const choose = vi.spyOn(TestBed.inject(TmcService), 'selectAndAddTravelForm');
      choose.mockResolvedValue({ tag: 'flight', hasSearchTravelFormId: true });
      expect(await service.selectAndAddTravelForm()).toEqual({ ok: false });

      const traveller = (AccountId: string, isSelected: boolean) => ({
        AccountId,
        Name: AccountId,
        Number: AccountId,
        isSelected,
      });
      const form = {
        isSelected: true,
        TravelFormId: '7',
        TravelNumber: 'CL7',
        CostCenterCode: 'CB1',
        Passengers: [traveller('2', true), traveller('3', false), traveller('4', true)],
        trips: [{ fromCityName: 'PVG', toCityName: '未知', startDate: '2030-06-01' }],
      };
      choose.mockResolvedValue({ tag: 'flight', hasSearchTravelFormId: true, result: [form] });
      add('2'); // chosen before
      for (const time of ['first', 'second']) {
        expect(await service.selectAndAddTravelForm(), time).toEqual({ ok: true });
      }
      expect(service.getBookInfos()).toMatchObject([
        { passenger: { AccountId: '2', travelNumber: 'CL7', CostCenterCode: 'CB1' } },
        { passenger: { AccountId: '4', travelNumber: 'CL7', CostCenterCode: 'CB1' } },
      ]);
      expect(service.getSearchFlightModel()).toMatchObject({
        fromCity: { Code: 'PVG' },
        toCity: undefined,
        ToCode: undefined,
        Date: '2030-06-01',
      });
      expect(await service.checkIfCanPassenger()).toBe(false);
    });

    it('never sees the flights of another search', async () => {
      const first = await service.getFlightListAsync(true);
      expect(await service.getFlightListAsync(false)).toBe(first);

      search({ Date: '2030-05-02' });
      api.replies[index] = () => {
        throw '系统繁忙';
      };
      await expect(service.getFlightListAsync(true)).rejects.toBe('系统繁忙');
      await expect(service.getFlightListAsync(false)).rejects.toBe('系统繁忙');

      let answer: (reply: FlightListResult) => void = () => undefined;
      api.replies[index] = ({ Date }: { Date: string }) =>
        Date === '2030-05-02' ? new Promise((resolve) => (answer = resolve)) : list('MU3');
      const late = service.getFlightListAsync(true);
      await vi.waitFor(() => expect(api.sent(index)).toHaveLength(4));
      search({ Date: '2030-05-03' });
      const rows = service.getFlightSegments(await service.getFlightListAsync(true));
      answer(list('MU9'));
      await expect(late).rejects.toBe('');
      expect(rows.map(({ Number }) => Number)).toEqual(['MU3']);
      expect(service.getFlightSegments(await service.getFlightListAsync(false))).toBe(rows);
      expect(
        [rows[0]!, first.FlightViews![0]!.Segment!].map((one) => service.isListed(one)),
      ).toEqual([true, false]);
    });

    it('keeps the other travellers when one chooses again, and filters by his policy', async () => {
      add('2', '3', '4');
      choose(0);
      choose(1);
      await service.setDefaultFilterInfo();
      expect(service.getBookInfos().map(({ isFilterPolicy }) => isFilterPolicy)).toEqual([
        false,
        false,
        true,
      ]);
      const other = { fromCity: shanghai, toCity: beijing };
      search({ Date: '2030-05-03', ...other }); // searched last, for somebody else
      await service.reselectPassengerFlightSegments(service.getBookInfos()[1]!);
      expect(service.getSearchFlightModel()).toMatchObject({
        Date: '2030-05-01',
        FromCode: 'BJS',
        ToCode: 'SHA',
      });
      expect(flights()).toEqual([TripType.departureTrip, TripType.departureTrip, '']); // till then
      await service.setDefaultFilterInfo();
      expect(service.getBookInfos().findIndex(({ isFilterPolicy }) => isFilterPolicy)).toBe(1);
    });

    it('searches from no city to itself, whatever is chosen on a list', async () => {
      const pick = vi.spyOn(service, 'onSelectCity');
      const route = () => [
        service.getSearchFlightModel().FromCode,
        service.getSearchFlightModel().ToCode,
      ];
      search({});
      pick.mockResolvedValue({ city: shanghai, isDomestic: true });
      await service.changePlace(true);
      expect(alert).toHaveBeenCalledExactlyOnceWith('出发地和目的地不能相同');
      expect(route()).toEqual(['BJS', 'SHA']);
      pick.mockResolvedValue({ city: place('CAN', 'CAN'), isDomestic: true });
      await service.changePlace(true);
      expect(route()).toEqual(['CAN', 'SHA']);
    });

    it('forgets a ticket change that is given up', async () => {
      add('2');
      const [entry] = service.getBookInfos();
      service.setBookInfosSource([{ ...entry!, exchangeInfo: { ticket: { Id: '7' } } }]);
      api.stored.set('last_selected_flight_goDate_1', '2031-02-01');
      search({});
      const { fromCity, FromCode } = service.getSearchFlightModel();
      search({ isExchange: true, Date: '2031-03-01', fromCity: undefined, FromCode: 'KMG' });
      expect(service.getSearchFlightModel().isLocked).toBe(true);
      api.replies['TmcApiFlightUrl-Home-Exchange'] = list('MU1');
      await service.getFlightListAsync(true);
      expect(api.sent('TmcApiFlightUrl-Home-Exchange')).toMatchObject([
        { ExchangeTicketId: '7', BookType: 2 },
      ]);
      service.removeAllBookInfos();
      const own = { isExchange: false, isLocked: false, fromCity, FromCode };
      expect(service.getSearchFlightModel()).toMatchObject(own);
      await vi.waitFor(() => expect(service.getSearchFlightModel().Date).toBe('2031-02-01'));
    });

    it('changes a ticket at its fee, though the detail names no flights', async () => {
      add('2');
      const [entry] = service.getBookInfos();
      service.setBookInfosSource([{ ...entry!, exchangeInfo: { ticket: { Id: '7' } } }]);
      const [first, second] = [segment('MU1'), { ...segment('MU9'), FromAirport: 'WUH' }];
      const row = {
        ...{ ...first, IsTransfer: true, Transfer: { CityName: '武汉' } },
        Cabins: [{ Id: 'f1', SalesPrice: 780 }],
      };
      api.replies['TmcApiFlightUrl-Home-Exchange'] = {
        FlightViews: [{ Segment: row, Data: 'd', Price: -1 }],
        Result: {
          FlightSegments: [first, second],
          FlightRoutes: [{ Id: 'r', FlightSegmentIds: ['MU1', 'MU9'] }],
        },
      };
      api.replies['TmcApiFlightUrl-Home-ExchangeDetail'] = () => ({
        FlightFares: [
          {
            ...{ Id: 'f1', Key: 'k', FlightNumber: 'MU1/MU9', SalesPrice: 398 },
            FlightFareBasics: [{ FlightSegmentIds: ['MU1', 'MU9'] }],
          },
        ],
      });
      const flight = await open();
      await service.initFlightSegmentCabins(flight); // looked at again
      expect(flight.Cabins!.map(changeTotal)).toEqual([398]);
      const bookInfo = exchangeBookInfo(flight.Cabins![0]!, flight);
      expect(bookInfo.flightSegments.map(({ Number }) => Number)).toEqual(['MU1', 'MU9']);
      expect(flightChangeQuestion({ ...entry!, bookInfo })).toContain('MU1/MU9');
    });

    it('starts afresh with another user, not with a renewed ticket', () => {
      add('2');
      search({ isRoundTrip: true });
      const identity = TestBed.inject(IdentityService);
      identity.setIdentity({ Id: '1', Ticket: 'new', Numbers: { TmcId: '9' } });
      expect(service.getBookInfos()).toHaveLength(1);
      identity.setIdentity({ Id: '2', Ticket: 'new', Numbers: { TmcId: '9' } });
      expect(service.getBookInfos()).toEqual([]);
      expect(service.getSearchFlightModel().isRoundTrip).toBe(false);
    });

    it('is told why a flight does not open', async () => {
      add(...'123456789'.split(''));
      const flight = await open();
      expect(api.sent(detail)).toMatchObject([
        { ADTPtcs: 9, DetailKey: 'MU1', BookType: 3, FromCode: 'PEK', Date: '2030-05-01' },
      ]);
      expect(flight.Cabins!.map(({ Id }) => Id)).toEqual(['f2', 'f1']);
      await expect(service.initFlightSegmentCabinsPolicy(flight)).rejects.toContain('no reply');
      add('10');
      await expect(service.initFlightSegmentCabins(flight)).rejects.toBe(
        '添加的乘客数量不能超过9个',
      );
    });

    it('judges travellers without a policy by his own', async () => {
      add('2', '3');
      const flight = await open();
      const [known, guest] = service.getBookInfos();
      const passenger = { isNotWhiteList: true }; // who is not of the company has no account
      service.setBookInfosSource([
        { ...known!, isFilterPolicy: true },
        { ...guest!, passenger },
      ]);
      const verdict = (Id: string, IsAllowBook: boolean, more = {}) => ({
        Id,
        FlightNo: 'MU1',
        IsAllowBook,
        ...more,
      });
      api.replies[policy] = ({ Passengers }: { Passengers: string }) => [
        {
          PassengerKey: Passengers,
          FlightPolicies: [
            verdict(
              'f2',
              true,
              Passengers === '2' && {
                FlightNo: 'MU1/MU9', // as of a connecting flight
                Rules: ['超标'],
                LowerSegment: { Number: 'MU2' },
              },
            ),
            { Id: 'f1', FlightNo: 'MU1' }, // what is not allowed is forbidden
          ],
        },
      ];
      const verdicts = await service.initFlightSegmentCabinsPolicy(flight);
      expect(verdicts.map(({ PassengerKey }) => PassengerKey)).toEqual(['2', '']);
      expect(api.sent(policy)).toMatchObject([{ Passengers: '2' }, { Passengers: '1' }]);

      const [data, other] = service.getBookInfos();
      const rows = service.filterPassengerPolicyCabins({ data, flightSegment: flight });
      expect(rows.map(({ color, Cabin }) => [color, Cabin?.Code])).toEqual([
        ['warning', 'E'],
        ['danger', 'Y'],
      ]);
      const choice = service.getPolicyCabinBookInfo(data!, flight.Cabins![0]!, flight);
      expect(choice).toMatchObject({
        isDontAllowBook: false,
        flightPolicy: {
          Rules: ['超标'],
          Cabin: { Key: 'k2' },
          color: 'warning',
          OrderTravelPays: 'Company,Balance',
        },
        lowerSegmentInfo: { DetailKey: 'MU2', lowestFlightSegment: { Number: 'MU2' } },
      });
      expect(
        service.getPolicyCabinBookInfo(other!, flight.Cabins![1]!, flight).isDontAllowBook,
      ).toBe(true);
      const plain = service.filterPassengerPolicyCabins({ data: other, flightSegment: flight });
      expect(plain.map(({ color }) => color)).toEqual(['secondary', 'secondary']);
      expect(service.getBookInfos().some(({ isFilterPolicy }) => isFilterPolicy)).toBe(false);

      api.replies[policy] = [{ PassengerKey: '2' }]; // has no verdict on the cheaper fare
      await service.getLowerSegmentPolicy(data!, { ...data!, bookInfo: choice });
      expect(choice.flightPolicy?.Rules).toEqual(['超标']);
      api.replies[policy] = [{ PassengerKey: '2', FlightPolicies: [{ Rules: ['仅限早班'] }] }];
      await service.getLowerSegmentPolicy(data!, { ...data!, bookInfo: choice });
      expect(choice).toMatchObject({
        isDontAllowBook: true,
        flightPolicy: { Rules: ['仅限早班'], color: 'danger' },
      });
    });

    it('orders the fares as they were shown, each traveller with his own insurances and travel form', async () => {
      add('2', '3');
      const flight = await open();
      const dearer = { ...flight.Cabins![0]!, SalesPrice: 999 };
      const later = { ...flight, detailResultForVerify: { FlightFares: [dearer] } };
      service.setBookInfosSource(
        service.getBookInfos().map((one, i): PassengerBookInfo => ({
          ...one,
          passenger: {
            ...one.passenger,
            travelFormId: 'form',
            travelNumber: `CL${one.passenger.AccountId}`,
          },
          bookInfo: chosen(TripType.departureTrip, i ? later : flight),
        })),
      );
      const passenger = (TravelPayType: number, insurance: string, fare: FlightFare) => ({
        TravelPayType,
        FlightSegments: [flight],
        FlightCabin: { ...fare, InsuranceProducts: [{ Id: insurance }] },
      });
      api.replies[book] = { TradeNo: '8' };
      const own = { ...passenger(2, 'a', dearer), travelNumber: 'CL3' };
      const { SalesPrice } = flight.Cabins![0]!;
      await service.bookFlight({ Passengers: [own, passenger(1, 'b', flight.Cabins![0]!)] });
      const [request] = api.sent(book);
      expect(request).toMatchObject({
        Channel: '客户H5',
        TravelFormId: 'form',
        TravelPayType: 2,
        Passengers: [
          ['a', 'CL3', 999],
          ['b', 'CL2', SalesPrice], // none of his own: the first
        ].map(([Id, TravelNumber, price]) => ({
          TravelPayType: 0,
          OutNumbers: { TravelNumber },
          FlightCabin: { Key: 'k2', SalesPrice: price, InsuranceProducts: [{ Id }] },
        })),
      });
      expect(JSON.stringify(request)).toContain('"totalSegments":null');
      const gone = { FlightSegments: [flight], FlightCabin: { Key: 'gone' } };
      await expect(service.bookFlight({ Passengers: [gone] })).rejects.toContain('失效');
    });

    it('says after ten minutes that prices are old, also to who listens later', async () => {
      vi.useFakeTimers();
      await service.getFlightListAsync(true);
      vi.advanceTimersByTime(600_000);
      const ended = vi.fn();
      service.getPagePopTimeoutSource().subscribe(ended);
      expect(ended).toHaveBeenCalledOnce();
      vi.advanceTimersByTime(1);
      expect(service.checkIfTimeout()).toBe(true);
      expect(service.lapse()).toBeTruthy(); // who hears it there does not hear it again
      service.getPagePopTimeoutSource().subscribe(ended);
      expect(ended).toHaveBeenCalledOnce();

      add('1');
      choose(0);
      const popover = { present: vi.fn(), onDidDismiss: vi.fn() } as never;
      vi.spyOn(TestBed.inject(TmcService), 'showTimeoutPop').mockResolvedValue(popover);
      CoreHelper.Router = TestBed.inject(Router);
      await service.showTimeoutPop(true, CoreHelper.Router.url);
      expect(flights()).toEqual(['']); // none stays chosen at an old price
      await service.getFlightListAsync(true);
      expect(service.checkIfTimeout()).toBe(false);

      vi.advanceTimersByTime(600_000);
      ended.mockClear();
      const exchangeInfo = { ticket: { Id: '7' } } as PassengerBookInfo['exchangeInfo'];
      service.setBookInfosSource([{ passenger: {}, credential: {}, id: '1', exchangeInfo }]);
      service.getFlightListAsync(true).catch(() => undefined); // a ticket's change begins with a new list
      service.getPagePopTimeoutSource().subscribe(ended);
      expect(ended).not.toHaveBeenCalled();
    });
  });
});
