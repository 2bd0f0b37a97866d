import { OrderStatusType } from '~/core/records/order-enums';
import type { OrderTrainTicketEntity } from '~/core/records/orders';
import { CoreHelper } from '~/core/helper/core-helper';
import { orderValues } from '../base/detail-values';
import { showDetail } from '../base/show-detail';
import { PublicOrderTrainDetailDfPage } from '../public-order-train-detail/public-order-train-detail-df.page';
import { PublicOrderTrainDetailPage } from '../public-order-train-detail/public-order-train-detail.page';
import { individualTrains } from '../public-order-train-detail/public-train-orders';
import { TmcOrderTrainDetailPage } from '../tmc-order-train-detail/tmc-order-train-detail.page';
import { companyTrains } from '../tmc-order-train-detail/train-orders';
import { trainTicketValues } from './train-values';

const json = JSON.stringify;
const ticket = (Id: string, change: Partial<OrderTrainTicketEntity> = {}) => ({
  Id,
  Key: `k${Id}`,
  Status: 2,
  StatusName: '预订成功',
  TicketNo: 'E123456789012',
  Detail: '06车12F号',
  SeatTypeName: '二等座',
  Passenger: { Id: 'p' },
  OrderTrainTrips: [{ Key: `t${Id}`, TrainCode: 'G1' }],
  ...change,
});
const insurance = (id: string, Premium: string) => ({
  Id: `i${id}`,
  Key: `i${id}`,
  TravelKey: `k${id}`,
  AdditionKey: `t${id}`,
  Premium,
});
const order = (TravelPayType: number) => ({
  Id: '1',
  Status: '等待支付',
  TotalAmount: 200,
  Variables: json({ OrderPayHoldTime: 30, TravelPayType }),
  OrderPassengers: [{ Id: 'p', Name: '林晓彤' }],
  OrderTrainTickets: [ticket('9'), ticket('10', { Variables: json({ insuranceKeys: 'i9' }) })],
  OrderInsurances: [insurance('9', '20'), insurance('10', '5.5')],
  OrderItems: [
    { Key: 'i9', Amount: 20 },
    { Key: 'i10', Amount: '5.5' },
  ],
});

it('shows under each ticket its own insurances, and all of them in the amount', async () => {
  const { cards, element } = await showDetail(PublicOrderTrainDetailPage, 'TmcTouristOrderUrl', {
    Order: order(2),
  });
  expect(cards()[1]).toContain('保单号 i10');
  expect(cards().at(-1)).toContain('￥200 (含保险25.50)');
  element.querySelectorAll<HTMLElement>('.tickets button')[1]!.click();
  await vi.waitFor(() => expect(cards()[1]).toContain('保单号 i9'));
  expect(cards().filter((card) => card.startsWith('保险信息'))).toHaveLength(1);
});

it('leaves rows out where the look has none', async () => {
  const { cards } = await showDetail(PublicOrderTrainDetailDfPage, 'TmcTouristOrderUrl', {
    Order: { ...order(2), OrderTrainTickets: [ticket('9', { Detail: undefined })] },
  });
  expect(cards()[0]).toContain('票号 E123456789');
  expect(cards()[0]).not.toMatch(/座位信息|E1234567890/);
});

it.each([
  ['the traveller', 2, 96, ['取消订单', '去支付']],
  ['nobody, for nothing is due', 2, 0, ['取消订单']],
  ['the company', 1, 96, ['取消订单', '确认提交']],
])('a company’s order is paid by %s', async (_, type, TotalPayAmount, buttons) => {
  const detail = { Order: order(type) };
  const { element, backend } = await showDetail(TmcOrderTrainDetailPage, 'TmcApiOrderUrl', detail, {
    'Pay-GetTotalPayAmount': { TotalPayAmount },
  });
  const shown = () =>
    [...element.querySelectorAll('app-pay-footer ion-button')].map((one) =>
      one.textContent?.trim(),
    );
  await vi.waitFor(() => expect(shown()).toEqual(buttons));
  expect(element.querySelector('.status')!.textContent).toContain('(林晓彤) 待出票');

  const question = '是否确认取消车票预订\n林晓彤 G1\n林晓彤 G1';
  const ask = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(false); // the phone's back key
  element.querySelector<HTMLElement>('app-pay-footer ion-button')!.click();
  await vi.waitFor(() => expect(ask).toHaveBeenCalledWith(question, true, '取消订单', '继续预订'));
  await new Promise((done) => setTimeout(done)); // a yes would be carried out by now
  expect(backend.of('TmcApiOrderUrl-Order-CancelTrain')).toEqual([]);
  ask.mockRestore();
});

it.each([
  ['a seat', {}, { text: '06车12F号 二等座' }],
  ['a seat that names its class', { Detail: '二等座01' }, { text: '二等座01' }],
  ['no seat yet', { Detail: '' }, { isPending: true }],
  ['no seat any more', { Detail: '', StatusName: '已废除' }, { text: '' }],
  ['a class without a place', { Detail: '' }, { text: '二等座' }, true],
])('tells of %s', (_, change, seat, hasSeat?: boolean) => {
  expect(trainTicketValues(ticket('1', change), hasSeat).seat).toMatchObject(seat);
});

it.each([
  ['/tabs/tab-tmc-trip', {}, undefined],
  ['/', {}, undefined],
  ['/', { tabId: '2' }, 'tmc-order-list'],
  ['/tmc-train-list_qlv', { tabId: '2' }, 'tmc-order-list'],
  ['/tmc-order-flight-detail?orderId=1', { tabId: '2' }, undefined],
  ['/tmc-train-book', {}, ''],
  ['/tabs/tab-tmc-trip', { fromRoute: 'tmc-train-book' }, ''],
])('leads on to %s with %j by way of %o', (url, query, path) => {
  expect(companyTrains.leaveFor!(url, query)?.path).toBe(path);
});

it.each([
  ['/', undefined],
  ['/public-order-list?tabId=2', undefined],
  ['/public-train-list_df', 'public-order-list'],
  ['/public-train-bookinfos', 'public-order-list'],
])('leads an individual user on to %s by way of %o', (url, path) => {
  expect(individualTrains.leaveFor!(url, {})?.path).toBe(path);
});

it.each([
  [OrderStatusType.WaitPay, { orderedAt: '2026-05-01 08:30', completedAt: '' }],
  [OrderStatusType.Finish, { orderedAt: '', completedAt: '2026-05-01 08:30' }],
])('an order in state %s is complete only once nothing is due', (Status, time) => {
  const Order = { InsertTime: '2026-05-01T08:30:00', Status };
  expect(orderValues({ Order })).toMatchObject(time);
});
