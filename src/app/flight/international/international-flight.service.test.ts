import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { MemberService } from '~/core/member/member.service';
import type { TrafficlineEntity } from '~/core/records/places';
import { CalendarService } from '~/pickers/calendar/calendar.service';
import { InternationalFlightService } from './international-flight.service';

const place = (Code: string) => ({ Code, Name: Code }) as TrafficlineEntity;

describe('InternationalFlightService', () => {
  let api: FakeApi;
  let service: InternationalFlightService;
  const openCalendar = vi.fn();
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);

  const legs = () =>
    service
      .getSearchModel()
      .trips.map(({ fromCity, toCity, date }) =>
        [fromCity?.Code, toCity?.Code, date.slice(8)].join(' '),
      );
  const pick = (day: string) => openCalendar.mockResolvedValueOnce([{ date: `2030-05-${day}` }]);
  const choose = (leg: number, city: TrafficlineEntity, isFrom: boolean) => {
    const model = service.getSearchModel();
    const trips = model.trips.map((trip, i) => ({ ...trip, isSelectInfo: i === leg }));
    service.setSearchModelSource({ ...model, trips });
    service.onCitySelected(city, isFrom);
  };

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    vi.useFakeTimers({ now: new Date(2030, 4, 1, 12), toFake: ['Date'] });
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: 'Self', AccountId: '1' },
      'TmcApiHomeUrl-Credentials-List': { Credentials: [{ Type: 1, Number: '310' }] },
      'TmcApiHomeUrl-Credentials-Add': true,
      'TmcApiHomeUrl-Workbench-Load': [],
    });
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: CalendarService, useValue: { openCalendar } }],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
    service = TestBed.inject(InternationalFlightService);
  });

  afterEach(() => vi.useRealTimers());

  it('keeps the places from one kind of journey to the next, and mirrors the way back', () => {
    expect(legs()).toEqual(['SHA HKG 02']);
    choose(0, place('PEK'), true);
    choose(0, place('LHR'), false);
    service.initGoBackSearchModel();
    expect(legs()).toEqual(['PEK LHR 02', 'LHR PEK 04']);
    choose(0, place('CDG'), false);
    expect(legs()).toEqual(['PEK CDG 02', 'CDG PEK 04']);
    service.initMultiTripSearchModel();
    expect(legs()).toEqual(['PEK LHR 02', 'HKG  04']);
  });

  it('adds a leg only to complete ones, and keeps their dates in order', async () => {
    service.initMultiTripSearchModel();
    service.addMoreTrip();
    expect(alert).toHaveBeenCalledWith('请完善第2程的到达城市');
    choose(1, place('NRT'), false);
    service.addMoreTrip();
    expect(legs()).toEqual(['SHA HKG 02', 'HKG NRT 04', 'NRT  07']);

    pick('13');
    await service.onSelectFlyDate(true, service.getSearchModel().trips[0]!);
    expect(legs().map((leg) => leg.slice(-2))).toEqual(['13', '16', '19']);
    openCalendar.mockResolvedValueOnce(undefined);
    await service.onSelectFlyDate(true, service.getSearchModel().trips[2]!);
    expect(openCalendar).toHaveBeenLastCalledWith(
      expect.objectContaining({ goArrivalTime: '2030-05-16', forType: 5 }),
    );
    expect(legs().at(-1)).toBe('NRT  19');
  });

  it('gives who books for himself one entry, and his passport once he has one', async () => {
    await Promise.all([service.initSelfBookTypeBookInfos(), service.initSelfBookTypeBookInfos()]);
    await service.initSelfBookTypeBookInfos();
    expect(service.getBookInfos()).toMatchObject([{ passenger: { AccountId: '1' } }]);
    expect(service.getBookInfos()[0]!.credential.Type).toBeUndefined();

    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [{ Type: 2, Number: 'E1' }] };
    await TestBed.inject(MemberService).addCredentials({ Type: 2, Number: 'E1' });
    await vi.waitFor(() => expect(service.getBookInfos()[0]!.credential.Number).toBe('E1'));

    service.addPassengerBookInfo({});
    const [entry] = service.getBookInfos();
    service.removeBookInfo(entry!, false);
    expect(service.getBookInfos()).toHaveLength(1);
    service.removeBookInfo(entry!, true);
    expect(service.getBookInfos()).toEqual([]);
  });
});
