import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CompanyBooking } from '~/booking/company/company-booking';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import type { BookDto } from '~/core/records/booking';
import { ApprovalType, CredentialsType, StaffBookType } from '~/core/records/enums';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import type { SearchedTrain } from '~/train/model/train-records';
import { TmcTrainService } from '~/train/tmc-train.service';
import { RailwayAccount } from '~/train-book/railway-account/railway-account';
import { TmcTrainBookEnPage } from './tmc-train-book-en.page';
import { TmcTrainBookQlvPage } from './tmc-train-book-qlv.page';
import { TmcTrainBookPage } from './tmc-train-book.page';

const initialize = 'TmcApiBookUrl-Train-Initialize';
const book = 'TmcApiBookUrl-Train-Book';
const change = 'TmcApiBookUrl-Train-ExchangeBook';

const provider = { Id: 'b', Name: '华南' };
const selectedSeat = { SeatType: 10, SeatTypeName: '二等座', SalesPrice: '553.5', Count: 99 };
const trainEntity = {
  TrainCode: 'G1',
  StartTime: '2030-05-01T08:00:00',
  StartShortTime: '08:00',
  ToStationCode: 'AOH',
  Seats: [selectedSeat],
} as SearchedTrain;
const entry = (AccountId: string, Mobile: string, more = {}) =>
  ({
    id: `e${AccountId}`,
    passenger: { AccountId, Mobile },
    credential: { Type: CredentialsType.IdCard, Number: AccountId, Name: `旅客${AccountId}` },
    bookInfo: { id: 'b', trainEntity, trainPolicy: {}, selectedSeat },
    ...more,
  }) as unknown as PassengerBookInfo;

describe('the booking form of trains', () => {
  let api: FakeApi;
  let service: TmcTrainService;
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  const alert = vi.spyOn(CoreHelper, 'alert');
  const ask = vi.spyOn(CoreHelper, 'ask');
  const verify = vi.spyOn(RailwayAccount.prototype, 'verify');

  beforeEach(() => {
    goRoot.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(null);
    ask.mockReset().mockResolvedValue(true);
    verify.mockReset().mockResolvedValue({ Name: 'lin', Number: 'secret' });
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: StaffBookType.All, AccountId: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
      'TmcApiHomeUrl-Tmc-GetOrganizations': [],
      'TmcApiHomeUrl-Tmc-GetCostCenters': [],
      [initialize]: ({ Passengers = [] }: BookDto) => ({
        Tmc: { Account: { Id: '9' }, TrainPayType: 1, TrainExchangeOnlineFee: 8 },
        PayTypes: { 1: '公付', 2: '个付' },
        ServiceFees: Object.fromEntries(Passengers.map(({ ClientId }) => [ClientId, '5'])),
        IsShowOfficalBooked: true,
        IsShowDirectBooked: true,
        TmcServices: [{ Id: 'a', Name: '华东' }, provider],
      }),
      'TmcApiHomeUrl-Resource-TrainStation': {
        Trafficlines: [{ Code: 'AOH', Name: '上海虹桥', CityCode: '3101', CityName: '上海' }],
      },
      [book]: { TradeNo: '8' },
      [change]: { TradeNo: '9' },
    });
    TestBed.configureTestingModule({ providers: [...api.providers, provideRouter([])] });
    const Numbers = { AgentId: '2', TmcId: '9' };
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
    service = TestBed.inject(TmcTrainService);
  });
  afterEach(() => localStorage.clear());

  const travellers = 'app-chosen-train, app-english-traveller';
  async function open<T>(page: Type<T>, ...entries: PassengerBookInfo[]) {
    service.setBookInfosSource(entries);
    const fixture = TestBed.createComponent(page);
    const element: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(element.querySelector(travellers)).toBeTruthy());
    await fixture.whenStable();
    const tap = async (text: string) => {
      const all = [...element.querySelectorAll<HTMLElement>('button, ion-button')];
      all.find(({ textContent }) => textContent.trim() === text)!.click();
      await fixture.whenStable();
    };
    const form = fixture.debugElement.injector.get<CorporateBookingForm>(CorporateBookingForm);
    const total = () => element.querySelector('.ui-price.is-big')?.textContent;
    const leave = () => {
      element.dispatchEvent(new Event('ionViewWillLeave'));
      fixture.destroy();
    };
    return { fixture, element, form, tap, total, leave };
  }

  it('sends each traveller with his wish for a seat and his travel form, once', async () => {
    const onForm = (AccountId: string, Mobile: string) =>
      entry(AccountId, '', { passenger: { AccountId, Mobile, travelNumber: `CL${AccountId}` } });
    const { tap, total } = await open(TmcTrainBookPage, onForm('3', '138'), onForm('4', '139'));
    expect(total()).toBe('￥1117');
    const toCity = { Name: '北京', CityCode: '1101' }; // the way back was searched last
    service.setSearchTrainModelSource({ ...service.getSearchTrainModel(), toCity });
    await tap('F');
    await tap('提交订单');
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    expect(goRoot.mock.calls[0]).toMatchObject([
      'tmc-checkout-success',
      { queryParams: { tabId: 2, cityCode: '3101', cityName: '上海' } },
    ]);
    expect(verify).not.toHaveBeenCalled();
    expect(alert).not.toHaveBeenCalled();
    const [request] = api.sent(book) as BookDto[];
    expect(request).toMatchObject({ IsOfficialBooked: false });
    expect(request!.Passengers).toMatchObject([
      { Train: { BookSeatLocation: '1F' }, OutNumbers: { TravelNumber: 'CL3' } },
      { Train: { BookSeatLocation: '2A' }, OutNumbers: { TravelNumber: 'CL4' } },
    ]);
    await tap('提交订单'); // this form makes no other
    expect(api.sent(book)).toHaveLength(1);
  });

  it('says so when the company takes no orders', async () => {
    const reply = api.replies[initialize] as (dto: BookDto) => object;
    api.replies[initialize] = (dto: BookDto) => ({
      ...reply(dto),
      IsShowOfficalBooked: false,
      IsShowDirectBooked: undefined,
    });
    const { element } = await open(TmcTrainBookPage, entry('3', '138'));
    const footer = element.querySelector('ion-footer')!;
    expect(footer.textContent).toContain('暂不能预订火车票');
    expect(footer.querySelector('ion-button')).toBeNull();
  });

  it('sends an order again once the railway has its SMS', async () => {
    const { tap } = await open(TmcTrainBookPage, entry('3', '138'));
    api.replies[book] = ({ IsOfficialBooked }: BookDto) => {
      if (IsOfficialBooked) return { TradeNo: '8' };
      throw { Code: 'MessageCodeValidate', Message: '请发送短信' };
    };
    await tap('提交订单');
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    expect(alert).toHaveBeenCalledExactlyOnceWith('请发送短信', true);
    expect(verify).toHaveBeenCalledExactlyOnceWith(true);
    expect(api.sent(book)).toMatchObject([
      { IsOfficialBooked: false },
      { IsOfficialBooked: true, AccountNumber: { Name: 'lin', Number: 'secret' } },
    ]);
  });

  it('goes on with what was typed for whoever comes back to the same booking', async () => {
    const { fixture, element, form, leave } = await open(TmcTrainBookPage, entry('3', '138'));
    const mobiles = ({ rows }: typeof form) => rows().map((row) => row.credentialStaffOtherMobile);
    form.update(form.rows()[0]!, { credentialStaffOtherMobile: '139' });
    fixture.debugElement.injector.get(CompanyBooking).selectedTmcAgent.set(provider);
    form.isManagentCredentails.set(true);
    element.dispatchEvent(new Event('ionViewWillLeave'));
    element.dispatchEvent(new Event('ionViewWillEnter')); // back from his documents
    await vi.waitFor(() => expect(form.isManagentCredentails()).toBe(false));
    expect([...mobiles(form), api.sent(initialize).length]).toEqual(['139', 1]);

    leave();
    const again = await open(TmcTrainBookPage, entry('3', '138'), entry('4', '137'));
    expect(mobiles(again.form)).toEqual(['139', '137']);
    expect(api.sent(initialize).at(-1)).toMatchObject({ AgentId: 'b' });

    again.form.update(again.form.rows()[1]!, { credentialStaffOtherMobile: '136' });
    for (const { id } of again.form.rows())
      again.form.update({ id }, { costCenter: { code: 'C2' }, illegalReason: '客户改期' });
    again.form.chosenPayType.set(2);
    again.leave();
    const later = { ...trainEntity, StartTime: '2030-05-09T08:00:00' };
    const next = [
      entry('3', '138', { bookInfo: { trainEntity: later, trainPolicy: {}, selectedSeat } }),
      entry('6', '137'),
    ];
    const { form: another } = await open(TmcTrainBookPage, ...next);
    expect(mobiles(another)).toEqual(['139', '137']);
    expect(another.rows()).toMatchObject([
      { costCenter: { code: 'C2' } }, // what is his stays
      { costCenter: { code: undefined } }, // who is added anew has nothing of his own yet
    ]);
    expect(another.rows()[0]!.illegalReason).toBeUndefined(); // the journey's goes
    expect(another.orderTravelPayType()).toBe(2); // but never at somebody else's expense
  });

  it('has for whom one train is refused what he chose before, once he takes the next', async () => {
    const both = [entry('3', '138'), entry('4', '137')];
    const first = await open(TmcTrainBookPage, ...both);
    first.form.update({ id: 'e4' }, { credentialStaffOtherMobile: '136' });
    first.leave();
    const alone = await open(TmcTrainBookPage, both[0]!, { ...both[1]!, bookInfo: null });
    expect(alone.form.rows()).toHaveLength(1);
    alone.leave();
    expect(service.getBookInfos()).toHaveLength(2);
    const { form } = await open(TmcTrainBookPage, ...both);
    expect(form.row('e4')).toMatchObject({ credentialStaffOtherMobile: '136' });
  });

  it('is paid as chosen though the only traveller is replaced, but not in the change of a ticket', async () => {
    const payTypeOf = async (traveller: PassengerBookInfo) => {
      const { form, leave } = await open(TmcTrainBookPage, traveller);
      const found = form.orderTravelPayType();
      form.chosenPayType.set(2);
      leave();
      return found;
    };
    expect(await payTypeOf(entry('3', '138'))).toBe(1);
    expect(await payTypeOf(entry('4', '137'))).toBe(2);
    const exchangeInfo = { ticket: { Id: 't' }, order: { Variables: '{"TravelPayType":1}' } };
    expect(await payTypeOf(entry('5', '136', { exchangeInfo }))).toBe(1);
  });

  it('is closed while the server has nothing to fill it with, then opens with the same provider', async () => {
    const first = await open(TmcTrainBookPage, entry('3', '138'));
    first.fixture.debugElement.injector.get(CompanyBooking).selectedTmcAgent.set(provider);
    first.leave();

    const reply = api.replies[initialize];
    api.replies[initialize] = null;
    const fixture = TestBed.createComponent(TmcTrainBookPage);
    const element: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(element.textContent).toMatch(/初始化失败.*点击重试/s));
    api.replies[initialize] = reply;
    const booking = fixture.debugElement.injector.get(CompanyBooking);
    await booking.refresh();
    expect(booking.selectedTmcAgent()).toEqual(provider);
    expect(api.sent(initialize).at(-1)).toMatchObject({ AgentId: 'b' });
  });

  it('sends nothing through the railway account of who gives up', async () => {
    const { tap } = await open(TmcTrainBookPage, entry('3', '138'));
    verify.mockResolvedValue(undefined);
    await tap('12306预订');
    expect(api.sent(book)).toEqual([]);
  });

  it('wants a mobile of his own from each traveller', async () => {
    const { tap } = await open(TmcTrainBookPage, entry('3', '138'), entry('4', '138'));
    await tap('提交订单');
    expect(alert).toHaveBeenCalledExactlyOnceWith('旅客3与旅客4手机号重复！');
    expect(api.sent(book)).toEqual([]);
  });

  it('asks each traveller for his own reason, also those who are not of the company', async () => {
    const breaking = { trainEntity, trainPolicy: { Rules: ['仅限二等座'] }, selectedSeat };
    const outsider = (id: string) => entry(id, id, { isNotWhitelist: true, bookInfo: breaking });
    const { element } = await open(TmcTrainBookQlvPage, outsider('3'), outsider('4'));
    const reasons = element.querySelectorAll('[aria-label="超标原因"]');
    expect(reasons).toHaveLength(2);
    expect(element.querySelectorAll('app-named-approver')).toHaveLength(2); // one for each account
  });

  it.each<[string, Type<unknown>, boolean, boolean]>([
    ['default', TmcTrainBookPage, false, false],
    ['skin', TmcTrainBookQlvPage, true, false],
    ['English', TmcTrainBookEnPage, true, true],
  ])('in a change shows who approves it, and asks why (%s)', async (_, page, approves, asks) => {
    const levels = ['1', '2'].map((Tag) => ({ Tag, Name: `经理${Tag}` }));
    api.replies[initialize] = {
      Tmc: { Account: { Id: '9' }, TrainPayType: 1, TrainApprovalType: ApprovalType.Approver },
      Staffs: [{ Account: { Id: '3' }, CredentialStaff: { Approvers: levels } }],
      IllegalReasons: ['客户临时变更行程'],
    };
    const { element } = await open(
      page,
      entry('3', '138', {
        exchangeInfo: { ticket: { Id: '70' } },
        bookInfo: { trainEntity, trainPolicy: { Rules: ['仅限二等座'] }, selectedSeat },
      }),
    );
    expect(/第1级审批:\s*经理1/.test(element.textContent)).toBe(approves);
    expect(!!element.querySelector('[illegalReasonsid]')).toBe(asks);
  });

  it('changes a ticket: for its price, asking first, with the order at the end', async () => {
    const ticket = { Id: '70', TicketPrice: 500, Passenger: { Mobile: '136****0000' } };
    const order = { Variables: '{"TravelPayType":2}' };
    const changing = entry('3', '', { exchangeInfo: { ticket, order } });
    const { element, form, tap, total } = await open(TmcTrainBookQlvPage, changing);
    expect(total()).toBe('￥61.50');
    expect(element.textContent).not.toContain('旅客信息');
    await tap('改签预订');
    expect(alert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('手机号'));
    expect(element.querySelector('[aria-label="其他电话"]')).toBeTruthy();
    form.update(form.rows()[0]!, { credentialStaffOtherMobile: '136' });
    await vi.waitFor(async () => {
      await tap('改签预订'); // once the field has been pointed at
      expect(goRoot).toHaveBeenCalledOnce();
    });
    expect(ask).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('改签提交订单后'));
    // The provider who issued the ticket changes it.
    const changed = { AgentId: undefined, TicketId: '70', Passengers: [{ Mobile: '136' }] };
    expect(api.sent(change)).toMatchObject([changed]);
    expect(goRoot.mock.calls[0]).toMatchObject([
      'tmc-order-train-detail',
      { queryParams: { orderId: '9' } },
    ]);
  });
});
