import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { PublicService } from '~/core/public/public.service';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import type { SearchedTrain } from '~/train/model/train-records';
import { PublicTrainService } from '~/train/public-train.service';
import { trainFault } from '~/train/rules/train-fault';
import { trainWishes } from '~/train/rules/train-wishes';
import type { RowSeat } from '~/train/seats/seat-picker.component';
import { RailwayAccount } from '../railway-account/railway-account';
import { PublicTrainBookPage } from './public-train-book.page';

const initialize = 'TmcTouristBookUrl-Train-Initialize';
const book = 'TmcTouristBookUrl-Train-Book';
const change = 'TmcTouristBookUrl-Train-Exchange';
const account = { Name: 'lin', Number: 'secret' };
const selectedSeat = {
  SeatType: 10,
  SeatTypeName: '二等座',
  SalesPrice: 99,
  TicketPrice: 99,
  Count: 1,
};
const chosen = {
  ...{ id: '1', passenger: {}, credential: {} },
  bookInfo: {
    trainEntity: { TrainCode: 'G1', StartTime: '2030-05-01T08:00:00', Seats: [selectedSeat] },
    selectedSeat,
  },
} as unknown as PassengerBookInfo;

describe('the train of an individual user', () => {
  const verify = vi.spyOn(RailwayAccount.prototype, 'verify');
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  let api: FakeApi;

  beforeEach(() => {
    verify.mockReset();
    goRoot.mockReset().mockResolvedValue(true);
    api = new FakeApi({ [book]: { TradeNo: '8' } });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        provideRouter([]),
        { provide: PublicService, useValue: Object.assign(api, { getChannel: async () => 'c' }) },
      ],
    });
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
    TestBed.inject(PublicTrainService).setBookInfosSource([chosen]);
  });
  afterEach(() => localStorage.clear());

  it.each([
    ['goes through the account that he proves', true, account, [{ AccountNumber: account }]],
    ['is not ordered when he gives that up', true, undefined, []],
    ['needs no account elsewhere', false, undefined, [{ IsOfficialBooked: false }]],
  ])('%s', async (_, TrainIsBindNumber, proved, sent) => {
    verify.mockResolvedValue(proved);
    api.replies[initialize] = { TrainIsBindNumber, Linkman: { Name: '林', Mobile: '13800000004' } };
    TestBed.runInInjectionContext(() => ChosenTravellers.of('train')).set([{ Id: '1' }]);
    const fixture = TestBed.createComponent(PublicTrainBookPage);
    await vi.waitFor(() => expect(api.sent(initialize)).toHaveLength(1));
    await fixture.whenStable();
    await fixture.componentInstance['bookTrain'](new Event('click'));
    expect(verify).toHaveBeenCalledTimes(TrainIsBindNumber ? 1 : 0);
    expect(api.sent(book)).toMatchObject(sent);
  });

  it('is changed by the provider who issued the ticket', async () => {
    const exchangeInfo = { ticket: { Id: '70' }, order: {} } as PassengerBookInfo['exchangeInfo'];
    TestBed.inject(PublicTrainService).setBookInfosSource([{ ...chosen, exchangeInfo }]);
    const Linkman = { Name: '林', Mobile: '13800000004' };
    api.replies[`${change}Initialize`] = { Linkman, TmcServices: [{ Id: 'a' }] };
    api.replies[`${change}Book`] = { TradeNo: '9' };
    const fixture = TestBed.createComponent(PublicTrainBookPage);
    await vi.waitFor(() => expect(api.sent(`${change}Initialize`)).toHaveLength(1));
    await fixture.whenStable();
    const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValueOnce(false).mockResolvedValue(true);
    await fixture.componentInstance['bookTrain'](new Event('click'));
    expect(api.sent(`${change}Book`)).toEqual([]);
    await fixture.componentInstance['bookTrain'](new Event('click'));
    expect(ask).toHaveBeenLastCalledWith(expect.stringContaining('新行程'));
    expect(api.sent(`${change}Book`)).toMatchObject([{ TicketId: '70' }]);
    expect(api.sent(`${change}Book`)[0]).not.toHaveProperty('AgentId');
  });

  it('cannot be ordered while the server has nothing to fill the form with', async () => {
    api.replies[initialize] = null;
    const element: HTMLElement = TestBed.createComponent(PublicTrainBookPage).nativeElement;
    await vi.waitFor(() => expect(element.textContent).toMatch(/初始化失败.*点击重试/s));
  });

  it('cannot be chosen once it has left', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const trains = TestBed.inject(PublicTrainService);
    const train = { TrainCode: 'G2', StartTime: '2020-05-01T08:00:00' } as SearchedTrain;
    expect(await trains.addOrReselectBookInfo({ train, selectedSeat })).toBe(false);
    expect(alert).toHaveBeenCalledExactlyOnceWith('G2次列车已发车，请重新选择车次');
    expect(trains.getBookInfos()).toEqual([chosen]);
  });

  it('asks once about who may be on two documents, though the railway wants an SMS first', async () => {
    const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValue(true);
    vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    api.replies[initialize] = {
      TrainIsBindNumber: true,
      Linkman: { Name: '林', Mobile: '13800000004' },
    };
    api.replies[book] = () => {
      throw { Code: 'MessageCodeValidate', Message: '请先完成短信核验' };
    };
    verify.mockResolvedValueOnce(account).mockResolvedValueOnce(undefined);
    const seat = { ...selectedSeat, Count: 2 };
    const trainEntity = { ...chosen.bookInfo!.trainEntity, Seats: [seat] };
    const bookInfo = { ...chosen.bookInfo!, trainEntity, selectedSeat: seat };
    TestBed.inject(PublicTrainService).setBookInfosSource([{ ...chosen, bookInfo }]);
    const twice = ['1', '2'].map((Id) => ({ Id, Name: '林晓彤', Birthday: '1995-03-02' }));
    TestBed.runInInjectionContext(() => ChosenTravellers.of('train')).set(twice);
    const fixture = TestBed.createComponent(PublicTrainBookPage);
    await vi.waitFor(() => expect(api.sent(initialize)).toHaveLength(1));
    await fixture.whenStable();
    await fixture.componentInstance['bookTrain'](new Event('click'));
    expect(verify.mock.calls).toEqual([[undefined], [true]]);
    expect(ask).toHaveBeenCalledOnce();
  });

  it('is not ordered for more travellers than it has tickets', async () => {
    api.replies[initialize] = { Linkman: { Name: '林', Mobile: '13800000004' } };
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const two = [{ Id: '1' }, { Id: '2' }];
    TestBed.runInInjectionContext(() => ChosenTravellers.of('train')).set(two);
    const fixture = TestBed.createComponent(PublicTrainBookPage);
    await vi.waitFor(() => expect(api.sent(initialize)).toHaveLength(1));
    await fixture.whenStable();
    await fixture.componentInstance['bookTrain'](new Event('click'));
    expect(alert).toHaveBeenCalledExactlyOnceWith('G1次列车二等座仅剩1张票，请重新选择');
    expect(api.sent(book)).toEqual([]);
    const trains = ['G1', 'G2'].map((TrainCode) => ({
      ...chosen.bookInfo!,
      trainEntity: { ...chosen.bookInfo!.trainEntity, TrainCode },
    }));
    expect(trainFault(trains)).toBe(''); // one ticket is left on each
  });

  it('is ordered as its form says after a look at another class: without who took himself out, or places that are not there', async () => {
    api.replies[initialize] = { Linkman: { Name: '林', Mobile: '13800000004' } };
    api.replies['TmcApiHomeUrl-Credentials-List'] = { Credentials: [{ Type: 1, Number: '1' }] };
    api.replies['ApiMemberUrl-Passenger-List'] = [{ Id: '1', Number: '1' }];
    const own = TestBed.runInInjectionContext(() => ChosenTravellers.of('train'));
    const former = TestBed.createComponent(PublicTrainBookPage);
    await vi.waitFor(() => expect(own.all).toHaveLength(1));
    await former.whenStable();
    const marked = ['A', 'B'].map((seat) => ({ seat, isSelected: true, row: '1' }) as RowSeat);
    former.componentInstance['onSeats'](0, marked);
    own.set([]);
    former.destroy();

    const firstClass = { ...selectedSeat, SeatType: 11 };
    const bookInfo = { ...chosen.bookInfo!, selectedSeat: firstClass };
    TestBed.inject(PublicTrainService).setBookInfosSource([{ ...chosen, bookInfo }]);
    const fixture = TestBed.createComponent(PublicTrainBookPage);
    await fixture.whenStable();
    expect(own.all).toEqual([]);
    const [row] = fixture.componentInstance['trains'].seats();
    expect(row!.map(({ isSelected }) => isSelected)).toEqual([true, false]);
  });

  it('is wished for once in place of a ticket, whatever the train', () => {
    const wishes = ['G1', 'G2'].map((TrainCode) => {
      const bookInfo = { ...chosen.bookInfo!, trainEntity: { TrainCode } as SearchedTrain };
      const exchangeInfo = { ticket: { Id: '7' } } as PassengerBookInfo['exchangeInfo'];
      const changing = { ...chosen, bookInfo, exchangeInfo };
      TestBed.inject(PublicTrainService).setBookInfosSource([changing]);
      const own = TestBed.createComponent(PublicTrainBookPage).componentInstance['trains'].wishes();
      return [own, trainWishes([changing])];
    });
    expect(wishes[0]![0]).toHaveLength(1);
    expect(new Set(wishes.flat(2)).size).toBe(1);
  });
});
