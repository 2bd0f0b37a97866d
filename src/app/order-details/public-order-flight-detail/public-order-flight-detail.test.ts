import { CoreHelper } from '~/core/helper/core-helper';
import { showDetail } from '../base/show-detail';
import { PublicOrderFlightDetailPage } from './public-order-flight-detail.page';
import { PublicOrderFlightDetailDfPage } from './public-order-flight-detail-df.page';
import { individualFlights } from './public-flight-orders';

const group = 'TmcTouristOrderUrl';
const ticket = {
  Id: '9',
  Key: 'k9',
  Status: 2,
  StatusName: '预订成功',
  FullTicketNo: '781-1',
  Passenger: { Id: 'p' },
  OrderFlightTrips: [
    { Key: 't1', FlightNumber: 'MU1', FromCityName: '上海', ToCityName: '武汉' },
    { Key: 't2', FlightNumber: 'MU2', FromCityName: '武汉', ToCityName: '昆明' },
  ],
};
const Order = {
  Id: '1',
  TotalAmount: 100,
  Variables: '{"OrderPayHoldTime":30,"TravelPayType":2}',
  OrderPassengers: [{ Id: 'p', Name: '林晓彤' }],
  OrderFlightTickets: [ticket],
  OrderInsurances: [{ Key: 'i', TravelKey: 'k9', AdditionKey: 't2', StatusName: '已投保' }],
  OrderItems: [{ Key: 'i', Amount: '20.5' }],
};

it('repeats the ticket under each of its flights, and tells which one is insured', async () => {
  const { cards, button, element } = await showDetail(
    PublicOrderFlightDetailPage,
    'TmcTouristOrderUrl',
    {
      Order,
    },
  );
  expect(cards()[0]!.match(/票号 781-1 机票状态 预订成功 \(含保险\)/g)).toHaveLength(2);
  expect(element.querySelector('app-flight-ways')!.textContent).not.toContain('中转');
  expect(cards()[0]!.match(/直飞/g)).toHaveLength(2);
  expect(cards()[1]).toContain('武汉—昆明');
  expect(cards().at(-1)).toContain('￥100 (含保险20.50) 应付明细');
  expect([!!button('去支付'), !!button('取消订单')]).toEqual([true, true]);
});

it('shows what has become of an order that was not paid in time', async () => {
  const late = { ...Order, Variables: '{"OrderPayHoldTime":0.001,"TravelPayType":2}' };
  const { backend, element } = await showDetail(PublicOrderFlightDetailPage, group, {
    Order: late,
  });
  const Data = { Order: { ...Order, Variables: '', StatusName: '交易取消' } };
  backend.answers[`${group}-Order-Detail`] = { Status: true, Data };
  await vi.waitFor(() => expect(element.textContent).toContain('交易取消'), 5000);
  expect(backend.of(`${group}-Order-Detail`)).toHaveLength(2);
});

it('tells what waits for an approval, and names what is cancelled when it is not on show', async () => {
  const former = { ...ticket, Id: '8', Status: 11, StatusName: '已改签' };
  const changed = { ...ticket, Variables: '{"OriginalTicketId":"8"}' };
  const waiting = { ...Order, Status: '审批处理', OrderFlightTickets: [changed, former] };
  const { button, element } = await showDetail(PublicOrderFlightDetailPage, group, {
    Order: waiting,
  });
  const ask = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(false);
  const status = () => element.querySelector('.status')!.textContent.trim();
  expect(status()).toBe('预订成功 · 等待审批');
  button('取消订单')!.click();
  await vi.waitFor(() => expect(ask).toHaveBeenLastCalledWith('是否取消预订？', true, '是', '否'));

  element.querySelectorAll<HTMLElement>('.tickets button')[1]!.click();
  await vi.waitFor(() => expect(status()).toBe('已改签'));
  button('取消订单')!.click();
  const named = expect.stringMatching(/^是否取消预订？\n林晓彤 .*MU1/);
  await vi.waitFor(() => expect(ask).toHaveBeenLastCalledWith(named, true, '是', '否'));
  ask.mockRestore();
});

it('offers nothing where the order is only to be read', async () => {
  const { button, element } = await showDetail(
    PublicOrderFlightDetailDfPage,
    'TmcTouristOrderUrl',
    { Order },
  );
  expect(button('去支付')).toBeUndefined();
  expect(element.querySelector('app-hold-notice')).toBeNull();
});

it.each([
  [[], false],
  [[3, 4], false],
  [[4, 3], true],
  [[18], false],
  [[undefined], true],
])('follows the last ticket: %j %s', (states, isInProgress) => {
  const OrderFlightTickets = states.map((Status) => ({ Status }));
  expect(individualFlights.isInProgress!({ OrderFlightTickets })).toBe(isInProgress);
});
