import { GoodsType } from '~/core/records/enums';
import type { GoodsDetailEntity } from '~/core/records/shop';
import { defaultMarks, isBlocked, priceRange, selectionOf } from './variants';

const case20: GoodsDetailEntity = {
  Id: '2',
  Name: '登机箱',
  Type: GoodsType.Sku,
  Price: 10,
  Skus: [
    {
      Name: '颜色',
      Values: [
        { Value: '蓝', ProductIds: [1, 2, 4] },
        { Value: '黑', ProductIds: ['3'] },
      ],
    },
    {
      Name: '尺寸',
      Values: [
        { Value: '大', ProductIds: ['2', '1'] },
        { Value: '小', ProductIds: ['3'] },
      ],
    },
  ],
  GoodsProducts: [
    { Id: '1', Name: 'a', Price: 10, Count: 1 },
    { Id: '2', Name: 'b', Price: 25, Count: 0 },
    { Id: '3', Name: 'c', Price: 12, Count: 5 },
  ],
};

describe('the variant that is bought', () => {
  it.each([
    ['one value is missing', { 颜色: '蓝' }, '颜色', undefined],
    ['the values fit none', { 颜色: '黑', 尺寸: '大' }, '尺寸', undefined],
    ['several fit: the first of the tapped value', { 颜色: '蓝', 尺寸: '大' }, '尺寸', '2'],
    ['the same, tapped the other way round', { 颜色: '蓝', 尺寸: '大' }, '颜色', '1'],
  ])('%s', (_, values, tapped, id) => {
    expect(selectionOf(case20, { values, tapped })?.Id).toBe(id);
  });

  it('carries the marked values as its name', () => {
    const marks = { values: { 颜色: '黑', 尺寸: '小' } };
    expect(selectionOf(case20, marks)).toMatchObject({ Id: '3', Name: '颜色:黑,尺寸:小' });
  });

  it('is none before anything is marked, also where values and properties lack their texts', () => {
    const nameless = [{ Values: [{ ProductIds: [1] }] }] as unknown as GoodsDetailEntity['Skus'];
    expect(selectionOf({ ...case20, Skus: nameless }, { values: {} })).toBeUndefined();
  });

  it('is the goods itself where there are none', () => {
    const cup = { Id: '1', Name: '杯', Type: GoodsType.Goods, Integral: { Amount: 5 } };
    expect(selectionOf(cup, { values: {} })).toMatchObject({ Id: '1', Count: 1, Integral: 5 });
  });
});

it('blocks values that share no variant with a marked one', () => {
  const skus = case20.Skus!;
  const blocked = (chosen: Record<string, string>) =>
    skus.flatMap((sku) =>
      sku.Values!.filter((value) => isBlocked(skus, chosen, sku, value)).map(({ Value }) => Value),
    );
  expect(blocked({})).toEqual([]);
  expect(blocked({ 颜色: '蓝' })).toEqual(['小']); // another colour can still be had
  expect(blocked({ 颜色: '蓝', 尺寸: '大' })).toEqual(['黑', '小']);
});

it('marks what needs no choice, but nothing that is sold out', () => {
  const one = { ...case20, Skus: case20.Skus!.slice(0, 1) };
  expect(defaultMarks(one).values).toEqual({ 颜色: '蓝' });
  expect(defaultMarks(case20).values).toEqual({});
  const list = { ...case20, Type: GoodsType.Product };
  expect(defaultMarks({ ...list, GoodsProducts: [case20.GoodsProducts![1]!] }).productId).toBe(
    undefined,
  );
});

it('shows from the lowest to the highest price until a variant is chosen', () => {
  expect(priceRange(case20)).toBe('10~25');
  expect(priceRange({ ...case20, GoodsProducts: [case20.GoodsProducts![0]!] })).toBe('10');
  expect(priceRange({ ...case20, Type: GoodsType.Product })).toBe('10');
});
