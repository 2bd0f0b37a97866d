/*
 * Pins down how a stay is counted in nights, worded and priced, and which rows its price slide
 * lists. Plain records go straight into the functions, without a page or a server.
 */
import { expect, it } from 'vitest';
import { staySlides, untilRefund } from '../price-popover/price-slide';
import { guestsAbroad, stayOf, stayValues } from './stay-values';

it.each([
  ['2024-05-03T14:00:00', '2024-05-05T12:00:00', 0, 2],
  ['2024-05-03T21:00:00', '2024-05-04T06:00:00', 0, 1],
  ['2024-05-03', '2024-05-03', 0, 0],
  ['2024-05-03', '2024-05-03', 1, 1],
  ['2024-05-03', '0001-01-01T00:00:00', 1, undefined],
])('counts the nights from %s to %s by their days', (begin, end, leastNights, nights) => {
  // For the date in year 1 stayOf returns nothing, and the optional chaining turns that into the
  // expected undefined.
  expect(stayOf('', begin, end, leastNights)?.nights).toBe(nights);
});

it('tells a room’s own fare, meals and trouble', () => {
  // Only the first line has both the room's key and the tag Hotel, so the fare is 480.5.
  const order = {
    OrderItems: [
      { Key: 'a', Tag: 'Hotel', Amount: '480.5' },
      { Key: 'a', Tag: 'HotelOnlineFee', Amount: 10 },
      { Key: 'b', Tag: 'Hotel', Amount: 300 },
    ],
  };
  // Payment type 4 has no words of its own and falls back to 月结.
  const room = { Key: 'a', RoomName: '大床房', Breakfast: 2, PaymentType: 4, StatusName: '已确认' };
  expect(stayValues({ ...room, Variables: '{"ExceptionMessage":"满房"}' }, order)).toMatchObject({
    room: '大床房 2份早餐',
    status: { text: '已确认', note: '(满房)' },
    payment: '月结',
    fare: { text: 480.5 },
  });
  expect(stayValues({ ...room, Breakfast: 0 }, order)).toMatchObject({
    room: '大床房 无早餐',
    status: { note: '' },
  });
});

it('names the other guests of rooms abroad alone', () => {
  const rooms = [
    { Type: 2, CustomerName: 'LI/YU,CHEN/LI', ChildrenName: 'CHEN,XIAO' },
    { Type: 2, CustomerName: 'LI/YU' },
    { Type: 1, CustomerName: 'A,B', ChildrenName: 'C' },
  ];
  // LI/YU,CHEN/LI loses everything up to its first slash, then the next slash becomes | and the
  // comma a slash. The second room names one guest only and adds nothing; the room of type 1 is
  // skipped.
  expect(guestsAbroad({ OrderHotels: rooms })).toBe('YU/CHEN|LI\nCHEN/XIAO');
});

it.each([
  ['before a refund', ['房费', '服务费', '房费'], 2],
  ['all of them once something was cancelled', ['房费', '取消费', '房费'], 3],
])('lists %s', (_, names, count) => {
  const items = names.map((Name, i) => ({ Key: 'k', Name, Amount: [300, 20, '-300'][i] }));
  // The -300 at index 2 cuts the first list to two rows, while 取消费 keeps all three. No item has
  // the key x, so that slide stays empty.
  expect(staySlides([{ Key: 'k' }, { Key: 'x' }], untilRefund(items))).toMatchObject([
    { rows: { length: count } },
    { rows: [] },
  ]);
});
