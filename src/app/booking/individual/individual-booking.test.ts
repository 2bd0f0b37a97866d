import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { BookReply } from '~/core/company/book-reply';
import { FakeApi } from '~/core/api/fake-api';
import { BookingRegistry } from '~/core/booking-registry';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { PublicOrderService } from '~/core/orders/public-order.service';
import { ChosenTravellers } from './chosen-travellers';
import { IndividualBooking, individualBooking } from './individual-booking';
import { type IndividualOffers, IndividualProduct } from './individual-product';

const offers: IndividualOffers = {
  Linkman: { Name: '林晓彤', Mobile: '13800000004' },
  TmcServices: [
    { Id: 'a', Name: '华东' },
    { Id: 'b', Name: '华南' },
  ],
  Insurances: [{ Id: '1', Name: '意外险', Price: '20' }],
  ServiceFee: 30,
};
const initialize = vi.fn<(AgentId?: string) => Promise<IndividualOffers | null>>();
const isConfirmed = vi.fn<() => Promise<boolean>>();
const book = vi.fn<() => Promise<BookReply | null>>();
const checkPay = vi.fn<() => Promise<boolean>>();
const payOrder = vi.fn();

class TwoLegs extends IndividualProduct<string> {
  readonly travellers = ChosenTravellers.of('flight');
  override readonly ending = { tellsBooking: true, pays: true };
  readonly legs = () => ['去', '回'];
  readonly initialize = initialize;
  readonly price = (leg: string) => [{ text: leg }, { text: '票价', amount: '100.1' }];
  readonly request = () => ({});
  override readonly isConfirmed = isConfirmed;
  readonly book = book;
  readonly checkPay = checkPay;
  journey(): readonly unknown[] {
    return this.legs();
  }
  readonly next = 'next-screen';
  readonly lapse = () => undefined;
  readonly finish = () => ({});
}

@Component({ template: '', providers: individualBooking(TwoLegs) })
class Screen {
  readonly booking = inject(IndividualBooking);
}

describe('a booking of an individual user', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const goRoot = vi.spyOn(CoreHelper, 'goRoot');
  let booking: IndividualBooking;
  const told = () => alert.mock.calls.map(([message]) => message);

  beforeEach(() => {
    vi.resetAllMocks();
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    alert.mockResolvedValue(null);
    goRoot.mockResolvedValue(true);
    initialize.mockResolvedValue(offers);
    isConfirmed.mockResolvedValue(true);
    book.mockResolvedValue({ TradeNo: '8', IsCheckPay: true });
    payOrder.mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({}).providers,
        { provide: PublicOrderService, useValue: { payOrder } },
      ],
    });
    ({ booking } = TestBed.createComponent(Screen).componentInstance);
    TestBed.runInInjectionContext(() => ChosenTravellers.of('flight')).set([
      { Id: '1' },
      { Id: '2' },
    ]);
  });
  afterEach(() => vi.useRealTimers());

  it('costs what its lines add up to, for every traveller and leg', async () => {
    expect(booking.totalPrice()).toBe(0);
    await booking.refresh();
    booking.selectedInsuranceProductId.set('1');
    expect(booking.totalPrice()).toBe(600.4);
    expect(booking.priceEntries()[0]).toEqual({
      title: '去',
      lines: [
        { text: '票价 100.10元×2', amount: 200.2 },
        { text: '服务费 30元×2', amount: 60 },
        { text: '意外险 20元×2', amount: 40 },
      ],
    });
  });

  it('stays closed until the server has answered', async () => {
    const state = () => [booking.errors(), booking.isSubmitDisabled(), booking.shownTotal()];
    initialize.mockRejectedValueOnce('网络错误');
    await booking.refresh();
    expect(state()).toEqual(['网络错误', true, '--']);
    await booking.refresh();
    expect(state()).toEqual(['', false, 520.4]);
  });

  it('orders no insurance that nobody chose: those without an id are not on offer', async () => {
    const unnamed = { Name: '意外险', Price: '20' } as (typeof offers.Insurances & object)[number];
    initialize.mockResolvedValue({ ...offers, Insurances: [unnamed] });
    await booking.refresh();
    expect(booking.form().insurance).toBeUndefined();
  });

  it('takes the provider chosen last, and goes back to the former when he offers nothing', async () => {
    await booking.refresh();
    booking.contact.set({ Name: '周启明', Mobile: '13900000000', Email: '' });
    booking.selectedInsuranceProductId.set('1');
    const slow = Promise.withResolvers<IndividualOffers>();
    initialize.mockReturnValueOnce(slow.promise).mockResolvedValueOnce({ ServiceFee: 5 });
    const former = booking.onSelectProvider(offers.TmcServices![0]);
    await booking.onSelectProvider(offers.TmcServices![1]);
    slow.resolve(offers);
    await former;
    expect(booking.form()).toMatchObject({ AgentId: 'b', offers: { ServiceFee: 5 } });
    expect(booking.form().insurance).toBeUndefined();
    expect(told()).toEqual(['该服务商不提供意外险，订单将不含此保险']);
    initialize.mockRejectedValueOnce('服务商暂不可用');
    await booking.onSelectProvider(offers.TmcServices![0]);
    expect(booking.form()).toMatchObject({ AgentId: 'b', contact: { Name: '周启明' } });
    expect(told().at(-1)).toBe('服务商暂不可用');
    await booking.refresh(); // the provider stays
    expect([initialize.mock.lastCall, booking.form().AgentId]).toEqual([['b'], 'b']);
    expect(booking.form().insurance?.Id).toBe('1'); // on offer again

    const TmcServices = [{ Id: 'a', Name: '甲' }];
    initialize.mockImplementation(async (agent) =>
      agent === 'b' ? { ...offers, TmcServices } : { TmcServices, ServiceFee: 9 },
    );
    await booking.refresh(); // he serves no longer: nobody else takes over at his price
    expect(booking.form()).toMatchObject({ AgentId: 'a', offers: { ServiceFee: 9 } });
    expect(told().at(-1)).toMatch(/无法服务本次预订，已更换服务商.*不提供意外险/);
  });

  it.each([
    [[], {}, '乘客不能为空,请添加乘客'],
    [Array(6).fill({}), {}, '人数不能超过5人'],
    [[{}], { Name: '' }, '联系人姓名 信息不能为空'],
    [[{}], { Mobile: '' }, '联系人手机号 信息不能为空'],
    [[{}], { Mobile: '1380000000' }, '手机号输入有误'],
  ])('is not sent while travellers or contact are incomplete', async (travellers, change, text) => {
    await booking.refresh();
    TestBed.runInInjectionContext(() => ChosenTravellers.of('flight')).set(travellers);
    booking.contact.update((contact) => ({ ...contact, ...change }));
    await booking.book();
    expect([told(), book.mock.calls.length]).toEqual([[text], 0]);
  });

  it('is not sent when the user declines the last question, or goes back right after it', async () => {
    await booking.refresh();
    isConfirmed.mockResolvedValueOnce(false);
    book.mockResolvedValue({ TradeNo: '8' });
    await booking.book();
    isConfirmed.mockImplementationOnce(async () => {
      vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/fares');
      return true;
    });
    await booking.book();
    expect([book.mock.calls.length, booking.isSubmitDisabled()]).toEqual([0, false]);
  });

  it('makes one order of two taps and pays it once it can be paid', async () => {
    await booking.refresh();
    checkPay.mockResolvedValueOnce(false).mockResolvedValue(true);
    payOrder.mockRejectedValue('支付方式获取失败');
    const taps = [booking.book(), booking.book()];
    await vi.advanceTimersByTimeAsync(30_000);
    await Promise.all(taps);
    await booking.book();
    expect([book.mock.calls.length, checkPay.mock.calls.length]).toEqual([1, 2]);
    expect(payOrder.mock.calls).toEqual([[{ orderId: '8' }]]);
    expect(told()).toEqual(['支付方式获取失败']);
    expect(goRoot).toHaveBeenCalledWith('next-screen', { queryParams: {} });
    expect(booking.totalPrice()).toBe(520.4); // what was ordered stays on the screen
  });

  it.each([
    ['needs no payment', { IsCheckPay: false }, true, '您的订单正在预订'],
    ['is never payable', {}, false, '您的订单正在预订，请稍后到“我的订单”中支付'],
    ['waits for approval', { HasTasks: true }, true, /^下单成功！/],
  ])('says how an order stands that %s', async (_, reply, isPayable, text) => {
    await booking.refresh();
    book.mockResolvedValue({ TradeNo: '8', IsCheckPay: true, ...reply });
    checkPay.mockResolvedValue(isPayable);
    const ordered = booking.book();
    await vi.advanceTimersByTimeAsync(30_000);
    await ordered;
    expect(told()).toEqual([expect.stringMatching(text)]);
    expect([payOrder.mock.calls.length, goRoot.mock.calls.length]).toEqual([0, 1]);
  });

  it('keeps what was typed for who goes back, the insurance for the same journey, until he orders or is home', async () => {
    const journey = vi.spyOn(TwoLegs.prototype, 'journey');
    const travellers = TestBed.runInInjectionContext(() => ChosenTravellers.of('flight'));
    const open = async (flight: string) => {
      journey.mockReturnValue([flight]);
      const screen = TestBed.createComponent(Screen);
      const { booking } = screen.componentInstance;
      await booking.refresh();
      const { contact, insurance, AgentId } = booking.form();
      const found = [contact.Name, insurance?.Id, AgentId, travellers.all.length];
      booking.contact.set({ Name: '周启明', Mobile: '13900000000', Email: '' });
      booking.selectedInsuranceProductId.set('1');
      await booking.onSelectProvider(offers.TmcServices![1]);
      screen.destroy();
      return found;
    };
    const fresh = ['林晓彤', undefined, 'a', 0];
    initialize.mockRejectedValueOnce('网络错误');
    await open('MU1'); // never filled: there is nothing to keep
    travellers.set([{ Id: '1' }]);
    expect(await open('MU1')).toEqual(['林晓彤', undefined, 'a', 1]);
    expect(await open('MU1')).toEqual(['周启明', '1', 'b', 1]);
    expect(await open('MU2')).toEqual(['周启明', undefined, 'b', 1]);
    initialize.mockRejectedValueOnce('网络错误'); // his provider may be the reason
    const { booking: held } = TestBed.createComponent(Screen).componentInstance;
    await held.refresh();
    await held.refresh();
    expect(initialize.mock.calls.slice(-3)).toEqual([['b'], [undefined], ['b']]);
    expect(held.form()).toMatchObject({ AgentId: 'b', contact: { Name: '周启明' } });
    await held.onSelectProvider(offers.TmcServices![0]);
    initialize.mockRejectedValueOnce('网络错误');
    await held.refresh();
    await held.refresh();
    expect(held.form().AgentId).toBe('a'); // his last choice, not the one that he came with
    TestBed.inject(BookingRegistry).forgetAll();
    expect(await open('MU2')).toEqual(fresh);
    TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' }); // who logs in is another
    expect(await open('MU2')).toEqual(fresh);
    travellers.set([{ Id: '1' }]);
    await booking.refresh();
    book.mockResolvedValue({ TradeNo: '8' });
    await booking.book();
    expect(await open('MU2')).toEqual(fresh);
    journey.mockRestore();
  });

  it('keeps the travellers of a booking beside which a ticket is changed', async () => {
    const changed = { travellers: [{ Id: '9' }], wish: 'change|t|o' };
    const change = vi.spyOn(TwoLegs.prototype, 'change').mockReturnValue(changed);
    const { booking } = TestBed.createComponent(Screen).componentInstance;
    await booking.refresh();
    book.mockResolvedValue({ TradeNo: '8' });
    await booking.book();
    change.mockRestore();
    expect(book).toHaveBeenCalledOnce();
    expect(TestBed.runInInjectionContext(() => ChosenTravellers.of('flight')).all).toHaveLength(2);
  });

  it('stays open when no order was made', async () => {
    await booking.refresh();
    book.mockResolvedValue({ TradeNo: '0', Message: '余票不足' });
    await booking.book();
    expect([told(), booking.isSubmitDisabled()]).toEqual([['余票不足'], false]);
    expect(booking.travellers()).toHaveLength(2);
  });
});
