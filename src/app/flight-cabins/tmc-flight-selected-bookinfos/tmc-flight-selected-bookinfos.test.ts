import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { StaffBookType, TripType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/flight/model/passenger-book-info';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { TmcFlightSelectedBookinfosQlvPage } from './tmc-flight-selected-bookinfos-qlv.page';
import { TmcFlightSelectedBookinfosPage } from './tmc-flight-selected-bookinfos.page';

const exchange = 'TmcApiBookUrl-Flight-ExchangeBook';
const { departureTrip, returnTrip } = TripType;

const entry = (
  tripType: TripType,
  TakeoffTime: string,
  ArrivalTime: string,
): PassengerBookInfo => ({
  id: tripType,
  passenger: { Name: '李雨桐', AccountId: '1' },
  credential: { Number: '310' },
  bookInfo: {
    id: tripType,
    tripType,
    flightSegments: [
      { Number: 'MU1', FromAirport: 'SHA', ToAirport: 'PEK', TakeoffTime, ArrivalTime },
    ],
  },
});
const outbound = entry(departureTrip, '2030-05-01T08:00:00', '2030-05-01T10:00:00');
const back = entry(returnTrip, '2030-05-01T10:00:00', '2030-05-01T12:00:00');

describe('TmcFlightSelectedBookinfosPage', () => {
  let api: FakeApi;
  let service: TmcFlightService;
  const go = vi.spyOn(CoreHelper, 'go');
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');

  afterEach(() => localStorage.clear());

  beforeEach(() => {
    go.mockReset().mockResolvedValue(true);
    goRoot.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(true);
    ask.mockReset().mockResolvedValue(true);
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: StaffBookType.Self, AccountId: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
    });
    TestBed.configureTestingModule({ providers: [...api.providers, provideRouter([])] });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId: '9' } });
    service = TestBed.inject(TmcFlightService);
  });

  /** Opens the screen; the result taps one of its buttons. */
  async function open(page: Type<unknown>, entries: PassengerBookInfo[], isExchange = false) {
    const model = { ...service.getSearchFlightModel(), isRoundTrip: !isExchange, isExchange };
    service.setSearchFlightModelSource(model);
    service.setBookInfosSource(entries);
    const fixture = TestBed.createComponent(page);
    await fixture.whenStable();
    const buttons = () => [
      ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('ion-button'),
    ];
    return (text: string) =>
      buttons()
        .find((one) => one.textContent.includes(text))!
        .click();
  }

  it('asks who has no flight back whether that is meant', async () => {
    const tap = await open(TmcFlightSelectedBookinfosPage, [outbound]);
    ask.mockResolvedValueOnce(false);
    tap('下一步');
    await vi.waitFor(() =>
      expect(ask).toHaveBeenCalledExactlyOnceWith('您尚未选择回程，是否只预订去程？'),
    );
    expect(go).not.toHaveBeenCalled();
    await vi.waitFor(() => {
      tap('下一步');
      expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-book');
    });
  });

  it('names who has no flight before the others go on', async () => {
    const colleague = { passenger: { Name: '张三', AccountId: '2' }, credential: { Number: '1' } };
    const left = { ...outbound, ...colleague, id: '2', bookInfo: null };
    const tap = await open(TmcFlightSelectedBookinfosPage, [outbound, left], true);
    service.setSearchFlightModelSource({ ...service.getSearchFlightModel(), isExchange: false });
    ask.mockResolvedValueOnce(false);
    await vi.waitFor(() => tap('下一步'));
    await vi.waitFor(() => expect(ask).toHaveBeenCalledOnce());
    expect(ask).toHaveBeenCalledWith(expect.stringMatching(/^张三尚未选择航班/));
    expect(go).not.toHaveBeenCalled();
  });

  it('lets nobody fly back before he has arrived, in the skin not in that very minute', async () => {
    const reselect = vi.spyOn(service, 'onSelectReturnTrip').mockResolvedValue();
    const early = entry(returnTrip, '2030-05-01T09:59:00', '2030-05-01T12:00:00');
    (await open(TmcFlightSelectedBookinfosPage, [outbound, early]))('下一步');
    await vi.waitFor(() => expect(reselect).toHaveBeenCalledOnce());
    (await open(TmcFlightSelectedBookinfosQlvPage, [outbound, back]))('下一步');
    await vi.waitFor(() => expect(reselect).toHaveBeenCalledTimes(2));
    expect(go).not.toHaveBeenCalled();
    (await open(TmcFlightSelectedBookinfosPage, [outbound, back]))('下一步');
    await vi.waitFor(() => expect(go).toHaveBeenCalledExactlyOnceWith('tmc-flight-book'));
  });

  const changed = { ...outbound, exchangeInfo: { ticket: { Id: '7' }, trip: {} } };

  it('changes no ticket of who declines, and asks nobody at old prices', async () => {
    const isOld = vi.spyOn(service, 'checkIfTimeout').mockReturnValue(true);
    const tap = await open(TmcFlightSelectedBookinfosPage, [changed], true);
    ask.mockResolvedValue(false);
    api.replies[exchange] = { TradeNo: '88' };
    tap('确认改签');
    await vi.waitFor(() => expect(go).toHaveBeenCalled());
    expect(ask).not.toHaveBeenCalled();
    isOld.mockReturnValue(false);
    tap('确认改签');
    await vi.waitFor(() => {
      tap('确认改签'); // does nothing until the first one has ended
      expect(ask).toHaveBeenCalledTimes(2);
    });
    expect(api.sent(exchange)).toEqual([]);
  });

  it('books the change of a ticket once, and tells why it could not', async () => {
    vi.spyOn(service, 'checkIfTimeout').mockReturnValue(false);
    const tap = await open(TmcFlightSelectedBookinfosPage, [changed], true);
    const refuse = () => Promise.reject('舱位已售完');
    const replies = [refuse, () => ({ TradeNo: '0', Message: '请稍后' })];
    api.replies[exchange] = () => replies.shift()?.() ?? { TradeNo: '88' };
    for (const text of ['舱位已售完', '请稍后']) {
      tap('确认改签');
      tap('确认改签');
      await vi.waitFor(() => expect(CoreHelper.getMsg(alert.mock.lastCall?.at(0))).toBe(text));
      expect(service.getBookInfos()[0]!.bookInfo).toBeTruthy();
    }
    expect(api.sent(exchange)).toHaveLength(2);
    tap('确认改签');
    await vi.waitFor(() =>
      expect(goRoot).toHaveBeenCalledExactlyOnceWith('tmc-order-flight-detail', {
        queryParams: { tabId: 1, orderId: '88' },
      }),
    );
    expect(service.getBookInfos()[0]).toMatchObject({ exchangeInfo: undefined, bookInfo: null });
    expect(service.getSearchFlightModel()).toMatchObject({ isExchange: false, isLocked: false });
  });
});
