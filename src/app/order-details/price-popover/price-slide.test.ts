/*
 * Checks the rows and the total of one ticket's slide, with and without fees from the server and
 * with a live or a refunded insurance.
 */
import { expect, it } from 'vitest';
import { OrderInsuranceStatusType } from '~/core/records/order-enums';
import { priceSlides } from './price-slide';

const { Booked, Refunded } = OrderInsuranceStatusType;
/**
 * Three lines belong to key k. The lone - is no amount, so it makes a row but is left out of the
 * sum.
 */
const items = [
  { Key: 'k', Name: '票价', Amount: '480.1' },
  { Key: 'k', Name: '机建燃油', Amount: 0.2 },
  { Key: 'k', Name: '折扣', Amount: '-' },
  { Key: 'other', Name: '票价', Amount: 900 },
];
const insurance = { TravelKey: 'k', Name: '意外险', Premium: 12.5 };

// With fees 400 + 100.1 + 12.5 makes 512.6; without them the rows count, 480.1 + 0.2 + 12.5 =
// 492.8.
it.each([
  ['the server’s fees and live insurances', [{ Value: 400 }, { Value: '100.1' }], Booked, 4, 512.6],
  ['no insurance that was refunded', [{ Value: 500 }], Refunded, 3, 500],
  ['the rows shown when the server names no fees', undefined, Booked, 4, 492.8],
])('adds up %s', (_, fees, Status, rows, total) => {
  // JSON.stringify drops undefined fees, so orderFees then has no entry for ticket 7.
  const order = {
    Variables: JSON.stringify({ orderFees: { 7: fees } }),
    OrderPassengers: [{ Id: 'p', Name: '李雨桐' }],
    OrderInsurances: [{ ...insurance, Status }],
  };
  const [slide] = priceSlides(order, [{ Id: '7', Key: 'k', Passenger: { Id: 'p' } }], items);
  expect(slide).toMatchObject({ passenger: '李雨桐', total });
  expect(slide!.rows).toHaveLength(rows);
});
