import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { Type } from '@angular/core';
import { CorporateBookingForm } from '~/booking/form/corporate-booking-form';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { Overlays } from '~/core/overlays';
import type { BookDto } from '~/core/records/booking';
import { CredentialsType, StaffBookType } from '~/core/records/enums';
import type { RoomPlanEntity } from '~/core/records/hotels';
import type { HotelEntry } from '~/hotel/model/hotel-records';
import { TmcHotelService } from '~/hotel/tmc-hotel.service';
import { TmcHotelBookEnPage } from './tmc-hotel-book-en.page';
import { TmcHotelBookPage } from './tmc-hotel-book.page';

const initialize = 'TmcApiBookUrl-Hotel-Initialize';
const book = 'TmcApiBookUrl-Hotel-Book';

const plan = (change: RoomPlanEntity & { variables?: object } = {}): RoomPlanEntity => {
  const { variables, ...rest } = change;
  return {
    Key: 'k1',
    PaymentType: 1,
    TotalAmount: '600.50',
    BeginDate: '2030-05-01T14:00:00',
    EndDate: '2030-05-02T12:00:00',
    RoomPlanRules: [{ Description: '不可取消' }],
    Variables: JSON.stringify({ RoomPlanUniqueId: 'u1', ...variables }),
    ...rest,
  };
};

const entry = (AccountId: string, roomPlan: RoomPlanEntity) =>
  ({
    id: `e${AccountId}`,
    passenger: { AccountId, Mobile: `13${AccountId}` },
    credential: { Type: CredentialsType.IdCard, Number: AccountId, Name: `房客${AccountId}` },
    bookInfo: {
      hotelEntity: { Id: 'h1', Name: '酒店', Rooms: [{ Id: 'r1', RoomPlans: [roomPlan] }] },
      hotelRoom: { Id: 'r1', Name: '大床房' },
      roomPlan: { ...roomPlan },
    },
  }) as unknown as HotelEntry;

describe('the booking form of company rooms', () => {
  let api: FakeApi;
  let service: TmcHotelService;
  const popover = vi.fn();
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  const alert = vi.spyOn(CoreHelper, 'alert');

  beforeEach(() => {
    goRoot.mockReset().mockResolvedValue(true);
    alert.mockReset().mockResolvedValue(null);
    popover.mockReset().mockResolvedValue('checked');
    api = new FakeApi({
      'HrApiUrl-Staff-Get': { BookType: StaffBookType.All, AccountId: '1' },
      'TmcApiHomeUrl-Workbench-Load': [],
      'TmcApiHomeUrl-Tmc-GetOrganizations': [],
      'TmcApiHomeUrl-Tmc-GetCostCenters': [],
      [initialize]: ({ Passengers = [] }: BookDto) => ({
        Tmc: { Account: { Id: '9' }, HotelPayType: 1, IsShowServiceFee: true },
        PayTypes: { 1: '公付' },
        ServiceFees: Object.fromEntries(Passengers.map(({ ClientId }) => [ClientId, '5'])),
        RoomPlans: Passengers.map(({ ClientId }) => ({
          PassengerClientId: ClientId,
          GuaranteeStartTime: `2030-05-01 ${ClientId === 'e5' ? '23:30' : '18:00'}:00`,
          GuaranteeEndTime: '2030-05-02 06:00:00',
        })),
      }),
      [book]: { TradeNo: '8' },
    });
    TestBed.configureTestingModule({
      providers: [
        ...api.providers,
        provideRouter([]),
        { provide: Overlays, useValue: { popover } },
      ],
    });
    const Numbers = { TmcId: '9' };
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });
    service = TestBed.inject(TmcHotelService);
  });
  afterEach(() => localStorage.clear());

  async function open(page: Type<unknown>, ...entries: HotelEntry[]) {
    service.setBookInfosSource(entries);
    const fixture = TestBed.createComponent(page);
    const element: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(element.querySelector('app-bed-wish')).toBeTruthy());
    await fixture.whenStable();
    /** Fills the controls of a row. */
    const choose = async (label: string, ...values: string[]) => {
      const rows = [...element.querySelectorAll('.ui-row')];
      const row = rows.find((one) => one.querySelector('span')?.textContent.trim() === label)!;
      for (const [i, value] of values.entries()) {
        const control = row.querySelectorAll<HTMLIonInputElement>('ion-select, ion-input')[i]!;
        const event = control.matches('ion-input') ? 'ionInput' : 'ionChange';
        control.value = value;
        control.dispatchEvent(new CustomEvent(event, { detail: { value } }));
        await fixture.whenStable();
      }
    };
    const button = element.querySelector<HTMLIonButtonElement>('ion-footer ion-button')!;
    const submit = async () => {
      await vi.waitFor(() => expect(button.disabled).toBe(false));
      button.click();
      await fixture.whenStable();
    };
    return {
      fixture,
      element,
      button,
      choose,
      submit,
      total: () => element.querySelector('.is-big')?.textContent,
    };
  }

  it('sends each guest his room with the wish for a bed, all at one arrival, once', async () => {
    const { button, choose, submit, total } = await open(
      TmcHotelBookPage,
      entry('3', plan()),
      entry('4', plan()),
    );
    expect(total()).toBe('￥1211');
    await submit();
    expect(alert).toHaveBeenLastCalledWith('请选择到店信息');
    await choose('到店时间', '2030-05-01 14:00');
    await choose('床型需求', '大床');
    popover.mockResolvedValueOnce(undefined); // the notice is closed unread
    await submit();
    expect(api.sent(book)).toEqual([]);
    await submit();
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    expect(goRoot.mock.calls[0]).toMatchObject(['tmc-order-list', { queryParams: { tabId: 3 } }]);
    expect(button.disabled).toBe(true); // this form makes no other
    const [request] = api.sent(book) as BookDto[];
    const room = { Id: 'r1', Name: '大床房', Hotel: { Id: 'h1' } };
    expect(request!.Passengers).toMatchObject([
      { CheckinTime: '2030-05-01 14:00', RoomPlan: { Remark: '大床', Room: room } },
      { CheckinTime: '2030-05-01 14:00', CustomerName: '房客4', TravelPayType: 1 },
    ]);
    expect(request!.Passengers![1]!.RoomPlan!.Remark).toBeUndefined();
    expect(request!.Passengers![0]).not.toHaveProperty('OrderCard');
  });

  it('wants a card from who arrives late, also when the hotel has preset the time', async () => {
    const late = plan({ PaymentType: 2, variables: { DefaultArrivalTime: '2030-05-01 18:00' } });
    const { element, submit, choose, total } = await open(TmcHotelBookPage, entry('3', late));
    await vi.waitFor(() => expect(element.querySelector('app-card-guarantee')).toBeTruthy());
    expect(total()).toBe('￥5'); // the room is paid there
    await submit();
    expect(alert).toHaveBeenCalledExactlyOnceWith('请选择信用卡类型');
    await choose('到店时间', '2030-05-01 17:30');
    expect(element.querySelector('app-card-guarantee')).toBeNull();
    await submit();
    const inputs = { title: '不可取消', isShowCreditCard: false };
    await vi.waitFor(() => expect(popover.mock.lastCall?.[1]).toMatchObject(inputs));
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
  });

  it('takes the time that a hotel has preset for no choice of the guest', async () => {
    const preset = plan({ variables: { DefaultArrivalTime: '2030-05-01 18:00' } });
    const arrivalAt = async (roomPlan: RoomPlanEntity, chosen?: string) => {
      const { fixture, element, choose } = await open(TmcHotelBookPage, entry('3', roomPlan));
      const form = fixture.debugElement.injector.get(CorporateBookingForm);
      const time = form.rows()[0]!.arrivalHotelTime;
      if (chosen) await choose('到店时间', chosen);
      element.dispatchEvent(new Event('ionViewWillLeave'));
      fixture.destroy();
      return time;
    };
    expect(await arrivalAt(preset)).toBe('2030-05-01 18:00');
    expect(await arrivalAt(plan(), '2030-05-01 20:00')).toBeUndefined();
    expect(await arrivalAt(preset)).toBe('2030-05-01 20:00');
    const DefaultArrivalTime = '2030-05-01 18:00';
    const early = { DefaultArrivalTime, ArrivalTime: [DefaultArrivalTime] };
    expect(await arrivalAt(plan({ variables: early }))).toBeUndefined();
  });

  it('guarantees the rooms of all who arrive late with the one card of the first', async () => {
    const { element, choose, submit } = await open(
      TmcHotelBookPage,
      entry('5', plan()), // his room is held for longer
      entry('3', plan()),
      entry('4', plan()),
    );
    await choose('到店时间', '2030-05-01 23:00');
    expect(element.querySelectorAll('app-card-guarantee')).toHaveLength(1);
    await choose('信用卡', 'VI');
    await choose('信用卡号', '4111');
    await choose('CVV', '123');
    await choose('有效期', '2031', '5');
    await choose('姓名', '房客3');
    await choose('证件号码', '3');
    await submit();
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    const [request] = api.sent(book) as BookDto[];
    const sent = { CheckinTime: '2030-05-01 23:00', OrderCard: { Number: '4111' } };
    expect(request!.Passengers).toMatchObject([sent, sent, {}]);
    expect(request!.Passengers![2]).not.toHaveProperty('OrderCard');
  });

  it('gives each guest a bed and a document of his own in English', async () => {
    const { fixture, element, choose, submit } = await open(
      TmcHotelBookEnPage,
      entry('3', plan()),
      entry('4', plan()),
    );
    await choose('到店时间', '2030-05-01 14:00');
    const times = [...element.querySelectorAll<HTMLIonSelectElement>('ion-select.ui-num')];
    expect(times.map(({ selectedText }) => selectedText)).toEqual(['14:00', '14:00']);
    const wishes = element.querySelectorAll('app-bed-wish ion-select');
    const detail = { value: '双床' };
    wishes[1]!.dispatchEvent(new CustomEvent('ionChange', { detail }));
    const form = fixture.debugElement.injector.get(CorporateBookingForm);
    form.onSavecredential({ Type: CredentialsType.Passport, Number: 'E4' }, form.rows()[1]!);
    expect(service.getBookInfos().map((one) => one.credential.Number)).toEqual(['3', 'E4']);
    await submit();
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    const [request] = api.sent(book) as BookDto[];
    const wished = request!.Passengers!.map(({ RoomPlan }) => RoomPlan!.Remark);
    expect(wished).toEqual([undefined, '双床']);
    expect(request!.Passengers![1]!.CheckinTime).toBe('2030-05-01 14:00');
  });

  it('charges what lies over the policy to the guests, without their reasons', async () => {
    const variables = { IsSelfPayAmount: true, SelfPayAmount: 160, CompanyPayAmount: '440.50' };
    const free = plan({ isFreeBookRoom: true, Rules: { a: '超标' }, variables });
    const { element, choose, submit } = await open(
      TmcHotelBookPage,
      entry('3', free),
      entry('4', free),
    );
    expect(element.querySelector('ion-footer')!.textContent).toContain(
      '公司支付￥881，个人支付￥320',
    );
    await choose('到店时间', '2030-05-01 14:00');
    await submit();
    await vi.waitFor(() => expect(goRoot).toHaveBeenCalledOnce());
    expect(api.sent(book)).toMatchObject([
      { SelfPayAmount: 160, Passengers: [{ IllegalReason: '随心住', IllegalPolicy: '超标' }, {}] },
    ]);
    const english = await open(TmcHotelBookEnPage, entry('3', free));
    expect(english.element.querySelector('ion-footer')!.textContent).toContain(
      'Paid by the company: ￥440.50, by the guest: ￥160',
    );
  });
});
