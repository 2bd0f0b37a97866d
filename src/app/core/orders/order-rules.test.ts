import { expect, it } from 'vitest';
import { checkPay } from './order-rules';
import { orderStatusText, orderStatusTextEn } from './order-status';

const json = JSON.stringify;

it.each([
  ['credit', {}, true],
  ['the company', { Variables: json({ TravelPayType: 1 }) }, false],
  ['an approval', { Status: '审批处理' }, false],
  ['a cancelled order', { Status: '交易取消' }, false],
  ['a paid one', { PayAmount: '100' }, false],
  ['a flight being booked', { OrderFlightTickets: [{ Status: 1 }] }, false],
  ['a train being changed', { OrderTrainTickets: [{ Status: 7 }] }, false],
])('whether there is to be paid: %s', (_, change, isDue) => {
  const order = { TotalAmount: '100', PayAmount: '9', Variables: json({ TravelPayType: 4 }) };
  expect(checkPay({ ...order, ...change })).toBe(isDue);
});

it.each([
  ['等待处理', '等待审批', 'Pending approval', '等待审批'],
  ['等待支付', '等待支付', 'Pending to pay', 'Pending to pay'],
  ['交易完成', '交易完成', '交易完成', '交易完成'],
])('names the status %s', (name, shown, ticket, hotel) => {
  const texts = [orderStatusText(name), orderStatusTextEn(name, 'ticket')];
  expect([...texts, orderStatusTextEn(name, 'hotel')]).toEqual([shown, ticket, hotel]);
});
