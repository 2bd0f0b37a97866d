/*
 * Follows the choices above a hotel list from taps to the query sent for them, and checks which
 * choices a city's conditions offer. States are built from noPanels through choose and withRange,
 * each step returning a new record, and requestFields turns the result into query fields. Marking
 * and resetting are tested together, since a reset must clear its own panel's mark and leave the
 * other three.
 */
import type { HotelConditionModel } from '../model/hotel-conditions';
import {
  choose,
  filterTabs,
  type HotelPanels,
  isPanelUsed,
  noPanels,
  placeAreas,
  requestFields,
  resetPanel,
  starPriceGroups,
  withRange,
} from './hotel-panels';

const [stars, types, price] = starPriceGroups;

/**
 * Replays taps from left to right as a user would make them. A refused tap returns undefined from
 * choose, so the panels stay as they were and the next tap goes on from there. A label missing
 * from its group would make choose throw.
 */
const taps = (...taps: [group: typeof stars, label: string][]): HotelPanels =>
  taps.reduce((panels, [group, label]) => {
    const item = group!.items.find((each) => each.label === label)!;
    return choose(panels, group!, item) ?? panels;
  }, noPanels);

/**
 * The query of untouched panels. Each case below overrides just the fields it expects to change,
 * so a choice that leaks into another field fails too.
 */
const unset = {
  Orderby: undefined,
  BeginPrice: undefined,
  EndPrice: undefined,
  Stars: null,
  Categories: null,
  Brands: null,
  Themes: null,
  Services: null,
  Facilities: null,
  Geos: null,
  searchGeoId: undefined,
};

describe('hotel panels', () => {
  // A second tap on a band takes it back and leaves an empty list, so no price is sent. An upper
  // end of 1000 becomes Infinity and goes out as 10000000, as the open band from 600 does. Brand
  // 7, chosen in two groups, is sent twice.
  it.each<[string, HotelPanels, Partial<typeof unset> | object]>([
    ['nothing', noPanels, {}],
    ['an order', { ...noPanels, orderBy: 'PriceAsc' }, { Orderby: 'PriceAsc' }],
    [
      'a fourth star, which is refused',
      taps([stars, '一星'], [stars, '二星'], [stars, '三星'], [stars, '四星'], [types, '公寓']),
      { Stars: ['1', '2', '3'], Categories: ['1'] },
    ],
    [
      'another price band',
      taps([price, '150以下'], [price, '600以上']),
      { BeginPrice: '600', EndPrice: '10000000' },
    ],
    ['the same band twice', taps([price, '150以下'], [price, '150以下']), {}],
    [
      'a range beside a band',
      withRange(taps([price, '150以下']), { lower: 200, upper: 700 }),
      { BeginPrice: '200', EndPrice: '700' },
    ],
    [
      'a range to the right end',
      withRange(noPanels, { lower: 200, upper: 1000 }),
      { BeginPrice: '200', EndPrice: '10000000' },
    ],
    ['a range from end to end', withRange(noPanels, { lower: 0, upper: 1000 }), {}],
    [
      'a brand of two groups, and a theme',
      { chosen: { Brand: ['7'], BrandHigh: ['7', '8'], Theme: ['3'] } },
      { Brands: ['7', '7', '8'], Themes: ['3'] },
    ],
    [
      'a place',
      { ...noPanels, place: { id: '5', area: 'Mall' } },
      { Geos: ['5'], searchGeoId: '5' },
    ],
  ])('%s', (_, panels, fields) => {
    expect(requestFields(panels)).toEqual({ ...unset, ...fields });
  });

  it('mark and reset each panel by itself', () => {
    const ids = ['Recommended', 'PriceStar', 'Location', 'Filter'] as const;
    const used = (panels: HotelPanels) => ids.filter((id) => isPanelUsed(panels, id));
    // PriceStar is used twice over here, by a star and by a range from 100 up, so its reset has to
    // drop both to lose the mark.
    const all: HotelPanels = {
      ...withRange(taps([stars, '一星']), { lower: 100, upper: 1000 }),
      orderBy: 'PriceAsc',
      place: { id: '5', area: 'Mall' },
    };
    const panels = { ...all, chosen: { ...all.chosen, Brand: ['1'] } };
    expect(used(panels)).toEqual(ids);
    for (const id of ids) {
      expect(used(resetPanel(panels, id))).toEqual(ids.filter((each) => each !== id));
    }
    // Groups emptied by taking choices back stay as empty lists and must not count as used.
    expect(used({ chosen: { stars: [], Brand: [] } })).toEqual([]);
  });

  it('offer the brands and amenities that a city has', () => {
    // Brand 0 is Economy and the other 11 are High. The popular group takes the first 8 whatever
    // their tag, and High is cut from 11 to 10.
    const Brands = Array.from({ length: 12 }, (_, i) => ({
      Id: `${i}`,
      Name: `${i}`,
      Tag: i ? 'High' : 'Economy',
    }));
    const Amenities = [{ Id: 'a', Name: '亲子', Tag: 'Theme' }];
    const tabs = filterTabs({ Brands, Amenities });
    const counts = tabs.map(({ label, groups }) => [label, ...groups.map((g) => g.items.length)]);
    expect(counts).toEqual([
      ['品牌', 8, 1, 0, 10, 0],
      ['主题', 1],
      ['服务', 0],
      ['设施', 0],
    ]);
    expect(filterTabs()).toEqual([]);
  });

  it('offer the places of a city: metro first, the points of the own company last', () => {
    const metro = (Name: string, SubName: string, Sequence: number) => ({
      Id: Name,
      Name,
      Tag: 'Metro',
      VariablesObj: { SubName, Sequence },
    });
    const conditions: HotelConditionModel = {
      Tmc: { Id: '9', GroupCompany: { Id: '8' } },
      Geos: [
        { Id: 'p1', Name: '总部', Tag: 'Company', Number: '9' },
        { Id: 'p2', Name: '别家', Tag: 'Company', Number: '7' },
        { Id: 'p3', Name: '集团', Tag: 'Group', Number: '8' },
        { Id: 'a', Name: '虹桥机场', Tag: 'Airport' },
        metro('静安寺', '2号线', 2),
        { Id: 'm', Name: '恒隆广场', Tag: 'Mall' },
        { Id: 'd', Name: '黄浦区', Tag: 'District' },
        metro('徐家汇', '1号线', 1),
        metro('人民广场', '2号线', 2),
        { Id: 'x', Name: '无线路', Tag: 'Metro' },
      ],
    };
    // Flattens each area to one string, its label, then its lines, then its places, so order and
    // content are compared at once.
    const shown = (options?: Parameters<typeof placeAreas>[1]) =>
      placeAreas(conditions, options).map(({ label, items, lines = [] }) =>
        [label, ...lines.map((line) => line.label), ...items.map((item) => item.label)].join(' '),
      );
    const flat = ['购物中心 恒隆广场', '行政区 黄浦区'];
    expect(shown()).toEqual(['地铁 2号线 1号线', ...flat]);
    expect(shown({ isBySequence: true, hasCompanyPoints: true })).toEqual([
      '地铁 1号线 2号线',
      ...flat,
      '兴趣点 总部 集团',
    ]);
    // Without a group company even the point numbered 9 goes, leaving metro, mall and district.
    conditions.Tmc = { Id: '9' };
    expect(shown({ hasCompanyPoints: true })).toHaveLength(3);
  });
});
