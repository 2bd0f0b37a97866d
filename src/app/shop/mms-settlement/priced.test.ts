import type { SettlementEntity, ShopCouponEntity } from '~/core/records/shop';
import { hasTotal, isItemOf, itemsOf, rowOf, rowPrice, shortfallsOf, totalOf } from './priced';

const twenty: ShopCouponEntity = { Id: '1', Amount: 20 };
const fifty: ShopCouponEntity = { Id: '2', Amount: 50 };

describe('the total of a settlement', () => {
  it.each([
    ['nothing chosen', 0, undefined, undefined, false, 100.3],
    ['a coupon chosen after the reply', 0, undefined, twenty, false, 80.3],
    ['the coupon that the reply knows, once', 20, twenty, twenty, false, 80.3],
    ['the reply knows a coupon given up since', 20, twenty, undefined, false, 100.3],
    ['another coupon than the reply knows', 20, twenty, fifty, false, 50.3],
    ['a reply that leaves the coupon out', 0, twenty, twenty, false, 80.3],
    ['an amount that no chosen coupon stands for', 5, undefined, twenty, false, 75.3],
    ['points', 0, undefined, undefined, true, 95],
    ['never below zero', 0, undefined, { Id: '3', Amount: 500 }, true, 0],
  ])('%s', (_, CouponAmount, asked, coupon, usesPoints, total) => {
    const reply = { PayAmount: '100.3', CouponAmount, Integral: { Amount: 530, Price: 5.3 } };
    expect(totalOf({ wish: '', reply, asked }, coupon, usesPoints)).toBe(total);
  });
});

const points = { Integral: { Amount: 800, Price: 8 } };
it.each([
  ['costs points alone', true, {}, 0],
  ['costs points alone, as far as the cart tells', true, {}, undefined],
  ['has a price', false, {}, '129'],
  ['has a price in the reply', false, { Orders: [{ Goods: [{ SettleAmount: 129 }] }] }, 0],
  ['has to be sent for money', false, { FreightAmount: 10 }, 0],
  ['has an unreadable price', false, {}, '?'],
  ['has an unreadable total', false, { PayAmount: '?' }, 0],
  ['has a total', true, { PayAmount: '129' }, 129],
])('an order for what %s: total known %s', (_, isKnown, reply, Price) => {
  const item = { Id: '', Number: '5', Tag: 'Goods', Name: '颈枕', Count: 1, Price };
  expect(hasTotal({ ...points, ...reply } as SettlementEntity, [item])).toBe(isKnown);
});

it('tells a goods from a variant with the same id', () => {
  const line = { Id: '', Name: '', Count: 1, Number: '7' };
  const lines = [
    { ...line, Tag: 'Goods' },
    { ...line, Tag: '' },
  ];
  expect(lines.filter(isItemOf({ GoodsId: '7', Name: '', Count: 1 }))).toEqual([lines[0]]);
  expect(lines.filter(isItemOf({ ProductId: '7', Name: '', Count: 1 }))).toEqual([lines[1]]);
  // What the shop left out of the order stays in the cart.
  expect(itemsOf([{ ProductId: '7', Name: '', Count: 1 }], lines)).toEqual([lines[1]]);
});

it('names what the shop does not grant', () => {
  const cup = { Id: '1', Name: '杯', Description: '杯', Tag: 'Goods', Number: '7', Count: 3 };
  const bag = { Id: '2', Name: '包', Description: '蓝', Tag: '', Number: '7', Count: 1 };
  expect(shortfallsOf([cup, bag].map(rowOf), [cup, bag])).toEqual([]);
  const halves = [rowOf({ ...cup, Count: 1 }), rowOf({ ...cup, Count: 1 })];
  expect(shortfallsOf(halves, [cup, bag])).toEqual(['杯：只能购买2件', '包 蓝：暂时不能购买']);
});

it.each([
  [{ GoodsId: '1', TotalAmount: 9, SettleAmount: 9 }, '原价', false, undefined],
  [{ GoodsId: '1', TotalAmount: 9, SettleAmount: 7, DiscountAmount: 2 }, '原价', true, 7],
  [{ ProductId: '1', TotalAmount: 9, SettleAmount: 9 }, '价格', false, undefined],
  [{ ProductId: '1', TotalAmount: 9, SettleAmount: 9, DiscountAmount: 2 }, '原价', true, undefined],
])('shows the price of the row %o', (row, label, isStruck, settled) => {
  expect(rowPrice({ Name: '', Count: 1, ...row })).toMatchObject({ label, isStruck, settled });
});
