import { Component, signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderService } from '~/core/orders/order.service';
import { Overlays } from '~/core/overlays';
import type { OrderEntity } from '~/core/records/orders';
import { TmcOrderItemComponent } from '~/orders/corporate/tmc-order-item.component';
import { OrderItemEnComponent } from '~/orders/english/order-item-en.component';
import { PublicOrderItemComponent } from '~/orders/individual/public-order-item.component';
import type { OrderView } from '~/orders/list/order-card-records';
import type { OrderItemBase } from '~/orders/list/order-item/order-item.base';
import { orderView } from '~/orders/list/order-view';
import { OrderItemQlvComponent } from '~/orders/skin/order-item-qlv.component';
import { TrainBookingBase } from '~/train/booking/train-booking.base';

@Component({
  imports: [TmcOrderItemComponent, OrderItemQlvComponent, OrderItemEnComponent],
  template: `
    <div (click)="told.push('opened')">
      <app-order-item
        [order]="order()"
        (abolishOrder)="told.push($event)"
        (abolishHotelOrder)="told.push($event)"
        (getVerifySMSCode)="told.push('code')"
        (exchangeFlightTicket)="told.push($event.trip.from)"
        (openChange)="told.push($event)"
      />
      <app-order-item_qlv [order]="order()" />
      <app-order-item_en [order]="order()" />
    </div>
  `,
})
class Host {
  readonly order = signal<OrderView>(view({}));
  readonly told: unknown[] = [];
}

const view = (order: OrderEntity) => orderView({ Id: '7', ...order }, { weekday: () => '' });
const json = JSON.stringify;

async function show(order: OrderEntity) {
  TestBed.configureTestingModule({ providers: [new FakeBackend().provide()] });
  const fixture = TestBed.createComponent(Host);
  fixture.componentInstance.order.set(view(order));
  await fixture.whenStable();
  const card = (name: string): HTMLElement => fixture.nativeElement.querySelector(name);
  const button = (name: string, text: string) =>
    [...card(name).querySelectorAll('ion-button')].find((one) => one.textContent?.trim() === text);
  return { card, button, told: fixture.componentInstance.told };
}

const flightOf = (TicketType: number): OrderEntity => ({
  OrderFlightTickets: [
    {
      Id: 't',
      TicketType,
      Passenger: { Name: '李雨桐' },
      Variables: json({ isShowExchangeButton: true }),
      OrderFlightTrips: [
        { FromCityName: '上海', TakeoffTime: '2026-05-01T08:00:00' },
        { FromCityName: '武汉', TakeoffTime: '2026-05-01T12:00:00' },
      ],
    },
  ],
});

describe('order cards', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each([
    [1, 'domestic', [2, 1, 2]],
    [2, 'international', [2, 1, 1]],
  ])('name the traveller of a ticket type %i (%s) %o times', async (type, _, times) => {
    const { card } = await show(flightOf(type));
    const names = ['app-order-item', 'app-order-item_qlv', 'app-order-item_en'];
    expect(names.map((name) => card(name).textContent!.split('李雨桐').length - 1)).toEqual(times);
  });

  it('offer no change of a group fare', async () => {
    const { button } = await show(flightOf(3));
    expect(button('app-order-item', '改签')).toBeUndefined();
    expect(button('app-order-item_en', 'Change')).toBeUndefined();
    expect(button('app-order-item_qlv', '改签')).toBeUndefined();
  });

  it('ask before they cancel, and never open the order', async () => {
    const { button, told } = await show({
      ...flightOf(1),
      Variables: json({ isShowCancelButton: 1 }),
    });
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValueOnce(false);
    button('app-order-item', '取消')!.click();
    await vi.waitFor(() => expect(alert).toHaveResolvedTimes(1));
    await new Promise((done) => setTimeout(done)); // the question has to end before the next one
    alert.mockResolvedValueOnce(true);
    button('app-order-item', '取消')!.click();
    await vi.waitFor(() => expect(told).toEqual([{ orderId: '7', tag: 'flight', ticketId: '' }]));
    button('app-order-item', '改签')!.click();
    await vi.waitFor(() => expect(told.at(-1)).toBe('上海'));
  });

  it('ask first when a change of the ticket is open', async () => {
    const { button, told } = await show(flightOf(1));
    const { openMatters } = TestBed.inject(OrderService);
    const changeOf = vi.spyOn(openMatters, 'changeOf');
    changeOf.mockResolvedValueOnce({ order: { Id: 't8' }, text: '等待支付' });
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
    button('app-order-item', '改签')!.click();
    await vi.waitFor(() => expect(told).toEqual(['t8']));
    expect(alert.mock.calls[0]![0]).toBe('等待支付');

    const ask = vi.spyOn(CoreHelper, 'ask').mockResolvedValueOnce(false).mockResolvedValue(true);
    changeOf.mockResolvedValue({ text: '没有得到回复' });
    for (const count of [1, 2]) {
      await new Promise((done) => setTimeout(done));
      button('app-order-item', '改签')!.click();
      await vi.waitFor(() => expect(ask).toHaveResolvedTimes(count));
    }
    await vi.waitFor(() => expect(told).toEqual(['t8', '上海']));
  });

  it('ask nothing of who has left before the answer has come', async () => {
    const ticket = { Variables: json({ isShowRefundButton: true }), OrderFlightTrips: [{}] };
    const { button } = await show({ OrderFlightTickets: [ticket] });
    const url = vi.spyOn(CoreHelper.Router, 'url', 'get').mockReturnValue('/tmc-order-list');
    const fees = vi.spyOn(TestBed.inject(OrderService), 'getFlightTicketRefundInfo');
    fees.mockImplementation(async () => {
      url.mockReturnValue('/home');
      return {};
    });
    const popover = vi.spyOn(TestBed.inject(Overlays), 'popover');
    button('app-order-item_qlv', '退票')!.click();
    await vi.waitFor(() => expect(fees).toHaveResolved());
    await new Promise((done) => setTimeout(done));
    expect(popover).not.toHaveBeenCalled();
  });

  it.each([
    [{ isBtn: 1, btnValue: '取消' }, true, false],
    [{ isBtn: 1, btnValue: '获取短信验证码' }, true, true],
    [{ isBtn: 1, btnValue: '取消订单' }, false, false],
    [{ isBtn: 0, btnValue: '已入住' }, false, false],
  ])('offer for a stay with %o', async (flags, isOffered, isInSkin) => {
    const { button, card } = await show({ OrderHotels: [{ Id: 'h', Variables: json(flags) }] });
    expect(!!button('app-order-item', flags.btnValue)).toBe(isOffered);
    expect(!!button('app-order-item_qlv', flags.btnValue)).toBe(isInSkin);
    expect(card('app-order-item').textContent!.includes('已入住')).toBe(flags.isBtn === 0);
  });

  it('cancel one room of several, and say which', async () => {
    const guests = ['李雨桐', '陈嘉豪', '周小北'];
    const OrderHotels = guests.map((Name, i) => ({
      Id: `${i}`,
      RoomName: ['大床房', '双床房'][i],
      Passenger: { Name },
      Status: [2, 2, 9][i], // the last one is being cancelled
    }));
    const variables = { Variables: json({ isShowCancelButton: 1 }) };
    const { card, told } = await show({ OrderHotels, ...variables });
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
    for (const name of ['app-order-item', 'app-order-item_qlv', 'app-order-item_en']) {
      const cancels = [...card(name).querySelectorAll('ion-button')];
      expect(cancels.map((one) => one.textContent?.trim())).toHaveLength(2);
      expect(card(name).textContent!.match(/李雨桐|陈嘉豪|周小北/g)).toEqual(guests);
    }
    card('app-order-item').querySelectorAll('ion-button')[1]!.click();
    await vi.waitFor(() => expect(told).toEqual([{ orderId: '7', orderHotelId: '1' }]));
    expect(alert.mock.calls[0]![0]).toBe('确定只取消“双床房 陈嘉豪”?');
  });

  it('name all rooms that an individual user gives up', async () => {
    TestBed.configureTestingModule({ providers: [new FakeBackend().provide()] });
    const fixture = TestBed.createComponent(PublicOrderItemComponent);
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(false);
    const Variables = json({ isBtn: 1, btnValue: '取消订单' });
    const room = (Name: string) => ({ RoomName: '大床房', Passenger: { Name }, Variables });
    for (const guests of [['李雨桐'], ['李雨桐', '周小北']]) {
      fixture.componentRef.setInput('order', view({ OrderHotels: guests.map(room) }));
      await fixture.whenStable();
      fixture.nativeElement.querySelector('ion-button').click();
      await vi.waitFor(() => expect(alert).toHaveResolvedTimes(guests.length));
      await new Promise((done) => setTimeout(done));
    }
    expect(alert.mock.calls.map(([text]) => text)).toEqual([
      '确定取消订单?',
      '确定取消订单?\n大床房 李雨桐\n大床房 周小北',
    ]);
  });

  it('show an individual user’s order also when none of its tickets is to be shown', async () => {
    TestBed.configureTestingModule({ providers: [new FakeBackend().provide()] });
    const fixture = TestBed.createComponent(PublicOrderItemComponent);
    const shown = async (StatusName: string) => {
      const order = { OrderTrainTickets: [{ StatusName }], Variables: json({ isPay: true }) };
      fixture.componentRef.setInput('order', view(order));
      await fixture.whenStable();
      return fixture.nativeElement.textContent as string;
    };
    expect(await shown('预订成功')).toMatch(/编号\s*7.*去支付/s);
    expect(await shown('预订中')).not.toContain('去支付'); // the train is not booked yet
  });

  it.each<Type<OrderItemBase>>([
    TmcOrderItemComponent,
    OrderItemQlvComponent,
    OrderItemEnComponent,
    PublicOrderItemComponent,
  ])('keep the head of an order whose parts are missing: %o', async (type) => {
    TestBed.configureTestingModule({ providers: [new FakeBackend().provide()] });
    const fixture = TestBed.createComponent(type);
    for (const Type of ['Flight', 'Train', 'Hotel', undefined]) {
      const Variables = json({ isPay: true });
      const order = { Type, TotalAmount: 420.5, Status: '等待支付', Variables };
      fixture.componentRef.setInput('order', view(order));
      await fixture.whenStable();
      expect(fixture.nativeElement.textContent).toMatch(/\b7\b.*420\.50.*(去支付|Pay)/s);
      expect(fixture.nativeElement.querySelectorAll('.ui-card')).toHaveLength(1);
    }
  });

  const flags = json({
    isShow: true,
    isShowRefundButton: true,
    isShowExchangeButton: true,
    isShowCancelButton: true,
  });
  const two = (trips: object) => ['1', '2'].map((Id) => ({ Id, Variables: flags, ...trips }));
  const flights = two({ OrderFlightTrips: [{ FromCityName: '上海' }] });
  const trains = two({ OrderTrainTrips: [{}] });
  const second = { orderId: '7', ticketId: '2' };
  const cardOf = async (type: Type<OrderItemBase>, order: OrderEntity) => {
    const backend = new FakeBackend();
    backend.answers['TmcApiOrderUrl-Order-GetFlightTicketRefundInfo'] = { Status: true, Data: {} };
    TestBed.configureTestingModule({ providers: [backend.provide()] });
    const fixture = TestBed.createComponent(type);
    fixture.componentRef.setInput('order', view(order));
    await fixture.whenStable();
    const buttons = fixture.nativeElement.querySelectorAll('ion-button') as HTMLElement[];
    const secondButton = (text: string) =>
      [...buttons].filter((one) => one.textContent?.trim() === text)[1]!;
    return { card: fixture.componentInstance, secondButton };
  };

  it('change the second ticket', async () => {
    const order = { OrderFlightTickets: flights };
    const { card, secondButton } = await cardOf(OrderItemQlvComponent, order);
    const told = vi.fn();
    card.exchangeFlightTicket.subscribe(told);
    secondButton('改签').click();
    const event = expect.objectContaining(second);
    await vi.waitFor(() => expect(told).toHaveBeenCalledExactlyOnceWith(event));
  });

  it.each<[string, Type<OrderItemBase>, OrderEntity, string, object | string]>([
    ['退票', OrderItemQlvComponent, { OrderFlightTickets: flights }, 'refundFlightTicket', second],
    ['取消客票', OrderItemQlvComponent, { OrderFlightTickets: flights }, 'abolishTicket', second],
    ['退票', OrderItemQlvComponent, { OrderTrainTickets: trains }, 'refundTrainTicket', '7'],
    ['取消客票', OrderItemQlvComponent, { OrderTrainTickets: trains }, 'abolishTicket', second],
    [
      '退票',
      PublicOrderItemComponent,
      { OrderFlightTickets: flights },
      'refundFlightTicket',
      second,
    ],
    ['取消', PublicOrderItemComponent, { OrderFlightTickets: flights }, 'abolishTicket', second],
    ['退票', PublicOrderItemComponent, { OrderTrainTickets: trains }, 'refundTrainTicket', '7'],
    ['取消', PublicOrderItemComponent, { OrderTrainTickets: trains }, 'abolishTicket', second],
  ])('%s of the second ticket, only after a yes', async (text, type, order, output, event) => {
    const { card, secondButton } = await cardOf(type, order);
    const told: unknown[] = [];
    card[output as 'abolishTicket'].subscribe((one) => told.push(one));
    const popover = vi.spyOn(TestBed.inject(Overlays), 'popover');
    const alert = vi.spyOn(CoreHelper, 'alert');
    const refund = vi.spyOn(TrainBookingBase.prototype, 'refund');
    const questions = [popover, alert, refund];
    const answer = async (isYes: boolean, count: number) => {
      popover.mockResolvedValue(isYes ? { IsVoluntary: false } : undefined);
      alert.mockResolvedValue(isYes);
      refund.mockResolvedValue(isYes);
      secondButton(text).click();
      const asked = () => questions.flatMap(({ mock }) => mock.settledResults).length;
      await vi.waitFor(() => expect(asked()).toBe(count));
      await new Promise((done) => setTimeout(done));
    };
    await answer(false, 1);
    expect(told).toEqual([]);
    await answer(true, 2);
    expect(told).toEqual([typeof event === 'string' ? event : expect.objectContaining(event)]);
    if (event === '7') expect(refund).toHaveBeenLastCalledWith('2');
  });
});
