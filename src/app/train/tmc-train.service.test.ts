import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { getAddDaysDate } from '~/core/helper/dates';
import { IdentityService } from '~/core/identity/identity.service';
import { keepChange } from '~/core/orders/ticket-changes';
import { Overlays } from '~/core/overlays';
import type { StaffEntity } from '~/core/records/people';
import { AppService } from '~/core/shell/app.service';
import type { TrainPolicy } from './model/train-records';
import { TmcTrainService } from './tmc-train.service';

const search = 'TmcApiTrainUrl-Home-Search';
const policy = 'TmcApiTrainUrl-Home-Policy';
const exchange = 'TmcApiTrainUrl-Home-GetExchangeInfo';
const Seats = [10, 11].map((SeatType) => ({
  SeatType,
  SeatTypeName: `${SeatType}`,
  SalesPrice: 99,
  Count: 2,
}));

const verdict = (SeatType: number, IsAllowBook: boolean, ...Rules: string[]): TrainPolicy => ({
  TrainNo: 'G1',
  SeatType,
  IsAllowBook,
  Rules,
});

describe('TmcTrainService', () => {
  const open = vi.spyOn(CoreHelper, 'open').mockResolvedValue(true);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const ask = vi.spyOn(CoreHelper, 'ask');
  vi.spyOn(CoreHelper, 'dismissModalLayers').mockResolvedValue();
  let api: FakeApi;
  let service: TmcTrainService;

  const login = (Id: string, numbers = {}) =>
    TestBed.inject(IdentityService).setIdentity({
      Id,
      Ticket: 't',
      Numbers: { TmcId: '9', ...numbers },
    });
  const start = (BookType: 'Self' | 'All' = 'All', numbers = {}) => {
    api.replies['HrApiUrl-Staff-Get'] = { BookType, AccountId: '1', Name: '李雨桐' };
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        { provide: AppService, useValue: { getChannel: async () => '客户H5' } },
      ],
    });
    login('1', numbers);
    service = TestBed.inject(TmcTrainService);
  };
  const add = (AccountId: string, passenger: StaffEntity = {}) =>
    service.addBookInfo({
      passenger: { AccountId, Name: AccountId, ...passenger },
      credential: { Number: `31019919900101${AccountId}234`, Name: `证件${AccountId}` },
    });
  /** The only train's first or second class, tapped. */
  const tap = async (SeatType = 10) => {
    const [train] = await service.loadPolicyedTrainsAsync();
    const selectedSeat = train!.Seats.find((seat) => seat.SeatType === SeatType)!;
    return service.addOrReselectBookInfo({ train: train!, selectedSeat });
  };
  const seated = () =>
    service
      .getBookInfos()
      .filter(({ bookInfo }) => bookInfo)
      .map(({ passenger }) => passenger.AccountId)
      .join();
  const policies = (byAccount: Record<string, TrainPolicy[]>) =>
    Object.entries(byAccount).map(([PassengerKey, TrainPolicies]) => ({
      PassengerKey,
      TrainPolicies,
    }));

  beforeEach(() => {
    localStorage.clear();
    vi.clearAllMocks();
    api = new FakeApi({
      [search]: [{ TrainNo: 'G1', Seats }],
      [policy]: policies({
        '1': [verdict(10, true), verdict(11, true, '仅限二等座')],
        '2': [verdict(10, true), verdict(11, false, '仅限二等座', '需审批')],
      }),
      'TmcApiHomeUrl-Tmc-GetTmc': {},
      'TmcApiHomeUrl-Resource-TrainStation': {
        Trafficlines: [{ Code: 'SHH', Name: '上海', CityCode: '31' }],
      },
      'TmcApiHomeUrl-Credentials-List': {
        Credentials: [{ Type: 1, Number: '310199199001011234' }],
      },
      'ApiMemberUrl-Member-Get': { Id: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
      'HrApiUrl-Workbench-Load': [],
    });
  });

  it.each([false, undefined])(
    'judges each traveller by his own policy: %s',
    async (IsAllowBook) => {
      start();
      const [own, other] = api.replies[policy] as ReturnType<typeof policies>;
      const forbidden = { ...other!.TrainPolicies[1]!, IsAllowBook };
      const TrainPolicies = [other!.TrainPolicies[0]!, forbidden];
      api.replies[policy] = [own, { ...other, TrainPolicies }];
      add('1');
      add('2');
      const trains = await service.loadPolicyedTrainsAsync();
      const colours = (i: number) =>
        service
          .filterPassengerPolicyTrains(service.getBookInfos()[i], trains)[0]!
          .Seats.map(({ color }) => color);
      expect([colours(0), colours(1), colours(2)]).toEqual([
        ['success', 'warning'],
        ['success', 'danger'],
        ['secondary', 'secondary'],
      ]);
      expect(await tap(11)).toBe(true);
      expect(seated()).toBe('1');
      expect(alert).toHaveBeenCalledWith(
        '证件2(310199********2234);仅限二等座;需审批，超标不可预订',
        true,
      );
      expect(service.getBookInfos()[0]!.bookInfo!.trainPolicy.Rules).toEqual(['仅限二等座']);
    },
  );

  it('who is given another train takes none from the others, and keeps his if he may not have it', async () => {
    start();
    add('1');
    add('2');
    await tap(10);
    const seats = () =>
      service.getBookInfos().map(({ bookInfo }) => bookInfo?.selectedSeat.SeatType);
    await service.loadPolicyedTrainsAsync(); // to compare
    expect(service.getBookInfos()[0]!.isFilterPolicy).toBe(true);
    await service.reelectBookInfo(service.getBookInfos()[0]!);
    expect(await tap(11)).toBe(true);
    expect(seats()).toEqual([11, 10]);
    expect(alert).not.toHaveBeenCalled();
    await service.reelectBookInfo(service.getBookInfos()[1]!);
    expect(await tap(11)).toBe(false); // the list stays, and the choice is still his
    expect(alert).toHaveBeenCalledOnce();
    expect(seats()).toEqual([11, 10]);
    expect(service.getBookInfos().map(({ isFilterPolicy }) => isFilterPolicy)).toEqual([
      false,
      true,
    ]);
    expect(await tap(10)).toBe(true);
    expect(seats()).toEqual([11, 10]);
    await service.reelectBookInfo(service.getBookInfos()[1]!);
    service.endReselection();
    await tap(10); // a new search is for everybody
    expect(seats()).toEqual([10, 10]);
  });

  it('asks before the way back takes the place of the way out, from whichever station', async () => {
    start();
    for (const id of ['1', '2']) add(id);
    const run = (TrainCode: string, FromStationCode: string, ToStationCode: string) =>
      (api.replies[search] = [{ TrainNo: 'G1', TrainCode, Seats, FromStationCode, ToStationCode }]);
    const codes = () =>
      service.getBookInfos().map(({ bookInfo }) => bookInfo?.trainEntity.TrainCode);
    api.replies['TmcApiHomeUrl-Resource-TrainStation'] = {
      Trafficlines: [
        ...['SHH', 'AOH'].map((Code) => ({ Code, Name: Code, CityName: '上海' })),
        { Code: 'BJP', Name: 'BJP', CityName: '北京' },
      ],
    };
    run('G17', 'BJP', 'AOH');
    await tap();
    run('G18', 'SHH', 'BJP');
    ask.mockResolvedValueOnce(false);
    expect([await tap(), codes()]).toEqual([true, ['G17', 'G17']]);
    expect(ask).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('G17'));
    ask.mockResolvedValueOnce(true);
    expect([await tap(), codes()]).toEqual([true, ['G18', 'G18']]);

    // Chosen anew, he travels the same way, whatever has been looked for since.
    const [beijing, shanghai, canton] = ['北京', '上海', '广州'].map((Name) => ({
      ...{ Name, CityName: Name, Code: Name },
    }));
    const model = service.getSearchTrainModel();
    service.setSearchTrainModelSource({ ...model, fromCity: beijing, toCity: shanghai });
    await service.reelectBookInfo(service.getBookInfos()[0]!);
    expect(service.getSearchTrainModel()).toMatchObject({ fromCity: shanghai, toCity: beijing });
    service.setSearchTrainModelSource({
      ...model,
      fromCity: shanghai,
      toCity: canton,
    });
    await service.reelectBookInfo(service.getBookInfos()[0]!);
    expect(service.getSearchTrainModel()).toMatchObject({ fromCity: shanghai, ToStation: 'BJP' });
  });

  it('keeps a wish for a place while the same train is taken again, in a class that has it', async () => {
    start();
    add('1');
    const wish = () => service.getBookInfos()[0]!.bookInfo!.trainEntity.BookSeatLocation;
    await tap();
    const [entry] = service.getBookInfos();
    const { bookInfo } = entry!;
    const trainEntity = { ...bookInfo!.trainEntity, BookSeatLocation: 'B' };
    service.replaceBookInfo({ ...entry!, bookInfo: { ...bookInfo!, trainEntity } });
    await tap();
    expect(wish()).toBe('B');
    await tap(11);
    expect(wish()).toBe('');
  });

  it('nobody is given a train that has left, or has fewer tickets than travellers', async () => {
    start();
    for (const id of ['1', '2']) add(id);
    const given = (more: object) => (api.replies[search] = [{ TrainNo: 'G1', Seats, ...more }]);
    given({ TrainCode: 'G1', StartTime: '2020-01-01T08:00:00' });
    expect([await tap(10), seated()]).toEqual([false, '']);
    given({ Seats: Seats.map((seat) => ({ ...seat, Count: 1 })) });
    expect([await tap(10), seated()]).toEqual([false, '']);
    expect(alert.mock.calls).toEqual([
      ['G1次列车已发车，请重新选择车次'],
      ['次列车10仅剩1张票，请重新选择'],
    ]);
    given({ TrainCode: 'G1', StartTime: '2030-05-01T08:00:00' });
    expect(await tap(10)).toBe(true);
    expect(service.lapse()).toBeUndefined();
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-05-01T08:00:00') });
    expect(service.lapse()).toMatchObject({ text: 'G1次列车已发车，请重新选择车次' });
    service.dropLeftTrains();
    vi.useRealTimers();
    expect([service.getBookInfos().length, seated()]).toEqual([2, '']);
  });

  it('takes no more travellers once six have a train', async () => {
    start();
    api.replies[search] = [{ TrainNo: 'G1', Seats: Seats.map((seat) => ({ ...seat, Count: 9 })) }];
    api.replies[policy] = policies({ '1': [] });
    for (const id of ['1', '2', '3', '4', '5']) add(id);
    await tap();
    expect(await service.checkIfCanAddPassenger()).toBe(true);
    add('6');
    expect(await service.checkIfCanAddPassenger()).toBe(true);
    await tap();
    expect(await service.checkIfCanAddPassenger()).toBe(false);
  });

  it('an agent decides whether everybody gets a seat that breaks somebody’s rule', async () => {
    start('All', { AgentId: '5' });
    add('1');
    add('2');
    const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValueOnce(false).mockResolvedValue(true);
    expect([await tap(11), seated()]).toEqual([false, '']);
    expect([await tap(11), seated()]).toEqual([true, '1,2']);
    expect(ask.mock.calls[0]![0]).toMatch(/^超标:证件2\(.*需审批$/);
    expect(service.getBookInfos()[1]!.bookInfo!.selectedSeat.color).toBe('warning'); // not closed to him
  });

  it('who books for himself needs his policy’s word', async () => {
    start('Self');
    api.replies[policy] = policies({ '1': [verdict(10, true)] });
    expect(await tap(11)).toBe(false);
    expect(alert.mock.calls[0]![0]).toBe('李雨桐(310199********1234)，超标不可预订');
    expect(await tap(10)).toBe(true);
    expect([await tap(11), seated()]).toEqual([false, '1']); // refused, he keeps what he has
  });

  it.each<[string, object, string[]]>([
    ['', {}, ['1', '2']],
    ['CheckPolicyUrl', { CheckPolicyUrl: 'x' }, ['1', '2,3']],
  ])('who is not on the staff list is judged by who books %s', async (_, Variables, asked) => {
    start();
    api.replies['TmcApiHomeUrl-Tmc-GetTmc'] = { Variables: JSON.stringify(Variables) };
    add('2');
    add('3', { isNotWhiteList: true });
    await tap(11);
    expect(api.sent(policy).map((data) => (data as { Passengers: string }).Passengers)).toEqual(
      asked,
    );
    expect(seated()).toBe('3');
  });

  it('shows no trains without policies, but says why', async () => {
    start();
    add('1');
    api.replies[policy] = [];
    await expect(service.loadPolicyedTrainsAsync()).rejects.toMatch('差旅标准');
    api.replies[policy] = () => {
      throw '系统繁忙';
    };
    await expect(service.loadPolicyedTrainsAsync()).rejects.toBe('系统繁忙');
  });

  it('a late reply to an earlier search changes no verdict', async () => {
    start();
    add('2');
    let answer: (value: unknown) => void = () => undefined;
    api.replies[policy] = () => new Promise((resolve) => (answer = resolve));
    const earlier = service.loadPolicyedTrainsAsync();
    await vi.waitFor(() => expect(api.sent(policy)).toHaveLength(1));
    api.replies[policy] = policies({ '2': [verdict(11, false, '新')] });
    const [train] = await service.loadPolicyedTrainsAsync();
    answer(policies({ '2': [verdict(11, true)] }));
    await earlier;
    const choice = { train: train!, selectedSeat: train!.Seats[1]! };
    expect(await service.addOrReselectBookInfo(choice)).toBe(false);
  });

  const ticket = {
    Id: '7',
    OrderTrainTrips: [
      {
        StartTime: `${getAddDaysDate(0)}T23:59:00`,
        FromStationName: '昆山南',
        ToStationName: '上海',
      },
    ],
    Passenger: { Mobile: '139' },
  };

  it('changes a ticket: its traveller, its stations, also one that is not in the list', async () => {
    start();
    add('1');
    api.replies[exchange] = {
      OrderTrainTicket: ticket,
      DefaultCredentials: { Name: '李雨桐' },
      Tmc: { Account: { Id: '8' } },
      FromStation: 'KNH',
      ToStation: 'SHH',
      GoDate: getAddDaysDate(0),
      IsRangeExchange: true,
    };
    await service.onExchange({ Id: '7' });
    expect(service.getBookInfos()).toMatchObject([
      {
        passenger: { AccountId: '8', isNotWhiteList: true, Mobile: '139' },
        credential: { Name: '李雨桐', Surname: '李', Givenname: '雨桐' },
        isNotWhitelist: true,
      },
    ]);
    expect(service.getSearchTrainModel()).toMatchObject({
      FromStation: 'KNH',
      fromCity: { Nickname: '昆山南' },
      toCity: { CityCode: '31' },
      isExchange: true,
      isLocked: true,
    });
    expect(open).toHaveBeenCalledWith('tmc-train-search', { ticketId: '7' });
    expect(await firstValueFrom(service.isCanAddPassengers$)).toBe(false);
    expect(service.exchangedTicket?.Id).toBe('7');
    const { fromCity, toCity } = service.getSearchTrainModel();
    await service.cacheLastations(fromCity, toCity); // no search of the user's own

    login('2'); // the next user inherits nothing
    expect(service.getBookInfos()).toEqual([]);
    expect(service.getSearchTrainModel()).toMatchObject({ isExchange: false, isLocked: false });

    // Started anew the app has the ticket's id from the address, and learns later who is there.
    const identities = TestBed.inject(IdentityService);
    identities.setIdentity({ Ticket: 't' });
    const identity = Promise.withResolvers<null>();
    vi.spyOn(identities, 'getIdentityAsync').mockReturnValueOnce(identity.promise);
    const resumed = service.resumeChange('7');
    await new Promise((resolve) => setTimeout(resolve));
    login('2');
    identity.resolve(null);
    expect(await resumed).toBe(true);
    expect(service.exchangedTicket?.Id).toBe('7');

    service.removeAllBookInfos();
    keepChange({ ticketId: '7', ticketOrderId: '6', orderId: '8' }); // also in another tab
    // The way back from the order leads through that address.
    await vi.waitFor(() => expect(service.getSearchTrainModel().FromStation).toBe('BJP'));
    expect(await service.resumeChange('7')).toBe(false);
    expect(service.getBookInfos()).toEqual([]);
  });

  it.each([true, undefined])('refunds a ticket when the answer is %s', async (answer) => {
    start();
    const popover = vi.fn().mockResolvedValue(answer);
    Object.assign(TestBed.inject(Overlays), { popover });
    const refund = 'TmcApiOrderUrl-Train-Refund';
    api.replies['TmcApiTrainUrl-Home-GetTrainPassenger'] = {};
    api.replies[refund] = { Message: '已提交' };
    expect(await service.refund('7')).toBe(!!answer);
    expect(popover).toHaveBeenCalledOnce();
    expect(api.sent(refund)).toEqual(answer ? [{ TicketId: '7' }] : []);
  });

  it('leaves the booking alone when there is no such ticket', async () => {
    start();
    add('1');
    api.replies[exchange] = { FromStation: 'KNH' };
    await service.onExchange({ Id: '7' });
    expect(alert).toHaveBeenCalledWith('改签失败，请联系客服人员');
    expect(service.getBookInfos()).toHaveLength(1);
    expect(open).not.toHaveBeenCalled();
  });

  it('refunds a ticket once the user has agreed', async () => {
    start();
    const Method = 'TmcApiOrderUrl-Train-Refund';
    api.replies['TmcApiTrainUrl-Home-GetTrainPassenger'] = {};
    api.replies[Method] = null;
    const popover = vi.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(true);
    Object.assign(service['overlays'], { popover });
    expect([await service.refund('7'), await service.refund('7')]).toEqual([false, true]);
    expect(api.requests.filter((request) => request.Method === Method)).toMatchObject([
      { Data: { TicketId: '7' }, Version: '2.0' },
    ]);
  });
});
