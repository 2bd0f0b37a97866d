import { ballPages, goodsByTag, mayEnter } from './individual-home';

it.each([
  [0, []],
  [8, [8]],
  [9, [8, 1]],
])('lays %i tiles out in pages', (count, pages) => {
  const balls = Array.from({ length: count }, () => ({ Tag: 'Ball' }));
  expect(ballPages([{ Tag: 'other' }, {}, ...balls]).map(({ length }) => length)).toEqual(pages);
});

it('shows an entry for a number to who has it', () => {
  const link = { Url: 'path://a?x=1&AuthNumbers=TmcId' };
  const record = { Url: 'json://{"path":"a?AuthNumbers=TmcId"}' };
  const otherCase = { Url: 'path://a?authnumbers=TmcId#top' };
  const field = { Url: 'json://{"path":"a","AuthNumbers":"TmcId"}' };
  for (const entry of [link, record, otherCase, field]) {
    expect(mayEnter(entry)).toBe(false);
    expect(mayEnter(entry, { TmcId: '1' })).toBe(true);
  }
  expect(mayEnter({ Url: 'path://a' })).toBe(true);
});

it('lists goods under each of their tags', () => {
  const cup = { Id: '1', Name: '杯', Tags: '热卖,新品' };
  const case20 = { Id: '2', Name: '箱', Tags: '新品' };
  const other = { Id: '3', Name: '伞', Tags: '新品上市' };
  expect(goodsByTag([{ Name: '热卖' }, { Name: '新品' }], [cup, case20, other])).toEqual([
    { Name: '热卖', goods: [cup] },
    { Name: '新品', goods: [cup, case20] },
  ]);
});
