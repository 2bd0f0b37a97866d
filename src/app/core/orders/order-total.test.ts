import { expect, it } from 'vitest';
import type { OrderItemEntity } from '~/core/records/orders';
import { orderTotal } from './order-total';

const price = (Amount: number | string): OrderItemEntity => ({ Tag: 'FlightTicket', Amount });
const fee = (Amount: number | string, Tag = 'FlightTicketOnlineFee'): OrderItemEntity => ({
  Tag,
  Amount,
});

it.each([
  ['exact decimals', 2, true, [price(0.1), fee(0.2)], 0.3],
  ['texts as numbers', 2, true, [price('9.5'), price('10')], 19.5],
  ['no hidden fees where the company pays', 1, false, [price(100), fee(10), fee(5, 'CarFEE')], 100],
  ['nor from its balance', 3, false, [price(100), fee(10)], 100],
  ['shown fees', 1, true, [price(100), fee(10)], 110],
  ['fees of who pays himself', 2, false, [price(100), fee(10)], 110],
  ['lines without a tag as prices', 1, false, [{ Amount: 7 }], 7],
  ['nothing below zero', 2, true, [price(5), price(-8)], 0],
  ['nothing', 2, true, undefined, 0],
])('counts %s', (_, TravelPayType, isShowServiceFee, OrderItems, total) => {
  expect(orderTotal({ TravelPayType, OrderItems }, isShowServiceFee)).toBe(total);
});
