import { expect, it } from 'vitest';
import { isPaidUp, isPayable, isStayDue } from './order-rules';
import { orderStatusText, orderStatusTextEn } from './order-status';

const json = JSON.stringify;

it.each([
  ['whatever its amounts', { Status: '等待支付', PayAmount: 100 }, true],
  ['never before its approval', { Status: '审批处理' }, false],
  ['nor once it is cancelled', { Status: '交易取消' }, false],
  ['with an empty list of trains', { OrderTrainTickets: [] }, true],
  ['once its trains have been booked', { OrderTrainTickets: [{ Status: 2 }] }, false],
])('a stay is due %s', (_, change, isDue) => {
  const order = { TotalAmount: 100, PayAmount: 9, Variables: json({ TravelPayType: 2 }) };
  expect(isStayDue({ ...order, ...change })).toBe(isDue);
});

it.each([
  ['once it is booked', { OrderFlightTickets: [{ Status: 2 }] }, true],
  ['with a room', { OrderHotels: [{ Status: 1 }] }, true],
  [
    'as soon as a ticket is held for it',
    { Status: '交易创建', OrderTrainTickets: [{ Status: 2, StatusName: '预订成功' }] },
    true,
  ],
  [
    'not once its booking has failed',
    { Status: '交易创建', OrderFlightTickets: [{ Status: 16 }] },
    false,
  ],
  [
    'not while a flight is being booked',
    { OrderFlightTickets: [{ Status: 2 }, { Status: 1 }] },
    false,
  ],
  ['not while a train is being changed', { OrderTrainTickets: [{ Status: 7 }] }, false],
  ['not before its approval', { Status: '审批处理' }, false],
  ['not once it is cancelled', { Status: '交易取消' }, false],
  ['not once it is paid', { PayAmount: 100 }, false],
  ['not when the company pays', { Variables: json({ TravelPayType: 1 }) }, false],
])('a company’s order can be paid %s', (_, change, can) => {
  const order = { Status: '等待支付', TotalAmount: 100, Variables: json({ TravelPayType: 2 }) };
  expect(isPayable({ ...order, ...change })).toBe(can);
});

it.each([
  ['等待处理', '等待审批', 'Pending approval', '等待审批'],
  ['等待支付', '等待支付', 'Pending to pay', 'Pending to pay'],
  ['交易完成', '交易完成', '交易完成', '交易完成'],
])('names the status %s', (name, shown, ticket, hotel) => {
  const texts = [orderStatusText(name), orderStatusTextEn(name, 'ticket')];
  expect([...texts, orderStatusTextEn(name, 'hotel')]).toEqual([shown, ticket, hotel]);
});

it.each([
  ['交易完成', 100, true],
  ['交易完成', 60, false],
  ['等待支付', 100, false], // the order lags behind its payment
  ['交易完成', undefined, false],
])('an order that reads %s with %s of 100 is paid up: %s', (Status, PayAmount, isPaid) => {
  expect(isPaidUp({ Status, PayAmount, TotalAmount: 100 })).toBe(isPaid);
});
