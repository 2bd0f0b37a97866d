// What the shop sells.
import type { Visit } from './methods.ts';

export interface Product {
  Id: string;
  Name: string;
  /**
   * What is charged, for one piece.
   */
  Price: number;
  /**
   * The former price, shown for comparison. The shop's totals use it only to work out the
   * discount.
   */
  SalesPrice: number;
  Count: number;
  Integral?: number;
  IntegralPrice?: number;
}

export interface Goods {
  Id: string;
  Name: string;
  BrandName: string;
  CategoryId: string;
  /** 1 without variants, 2 by properties, 3 from a list. */
  Type: 1 | 2 | 3;
  Price: number;
  SalesPrice: number;
  SalesCount: number;
  Count: number;
  /**
   * Amount is in points and Price in money; goods that cost points alone have no Price here.
   */
  Integral?: { Amount: number; Price?: number };
  Tags: string;
  Url: string;
  icon: string;
  colour: string;
  /**
   * Each value lists the variants that have it, so a choice of one value per property is resolved
   * by intersecting the lists.
   */
  Skus: { Name: string; Values: { Value: string; ProductIds: string[] }[] }[];
  GoodsProducts: Product[];
}

/**
 * The properties are the same for each category. Their names are the keys Goods-List looks up in
 * the chosen filter, so renaming one here would silently switch that filter off.
 */
export const categories = [
  { Id: '51', Name: '随行用品', ParentId: '5' },
  { Id: '52', Name: '数码', ParentId: '5' },
  { Id: '53', Name: '箱包', ParentId: '5' },
].map((one) => ({
  ...one,
  Properties: [
    { Name: '颜色', SearchValue: '雾蓝,炭黑,米白', SearchType: 2 },
    { Name: '服务', SearchValue: '包邮,七天退换,可用积分', SearchType: 3 },
  ],
}));

/**
 * Must match the colour values in categories letter for letter, since the filter compares them for
 * equality.
 */
const colours = ['雾蓝', '炭黑', '米白'];

// Name, icon, category, kind, price, former price, points
const kinds: [string, string, string, 1 | 2 | 3, number, number, Goods['Integral']?][] = [
  ['保温杯', 'cafe', '51', 1, 129, 159, { Amount: 500, Price: 5 }],
  ['登机箱 20 寸', 'briefcase', '53', 2, 399, 499],
  ['降噪耳机', 'headset', '52', 3, 899, 899],
  ['差旅洗漱包', 'bag-handle', '51', 1, 69, 89],
  ['记忆棉颈枕', 'bed', '51', 1, 0, 0, { Amount: 800 }],
  ['双肩电脑包', 'laptop', '53', 2, 299, 329],
  ['转换插头', 'flash', '52', 3, 59, 79],
  ['折叠雨伞', 'umbrella', '51', 1, 49, 49],
  ['充电宝', 'battery-charging', '52', 3, 159, 199],
  ['护照夹', 'document', '51', 1, 39, 59],
];

/**
 * Forms variant ids from the goods id, a zero and a running number, so goods 2 gets 201, 202 and
 * 203. Each variant costs 20 more than the one before: 399, 419, 439. The two-digit ending is
 * relied on elsewhere, where an order cuts it off to get back to the goods.
 */
const variants = (id: string, type: 1 | 2 | 3, Price: number, SalesPrice: number): Product[] => {
  // For type 2 the order of the names has to agree with skusOf, which assigns 01, 02 and 03 to the
  // same combinations.
  const names =
    type === 2 ? ['雾蓝 标准', '雾蓝 加大', '炭黑 标准'] : ['标准版', '旅行版', '礼盒版'];
  // Type 3 always has a sold-out last variant, type 2 has 8 of it.
  return type === 1
    ? []
    : names.map((Name, i) => ({
        Id: `${id}0${i + 1}`,
        Name,
        Price: Price + i * 20,
        SalesPrice: SalesPrice + i * 20,
        Count: [12, 5, type === 3 ? 0 : 8][i]!,
      }));
};

/**
 * Choosing 炭黑 and 标准 leaves only the id ending in 03. There is no variant for 炭黑 with 加大, so that
 * choice intersects to nothing.
 */
const skusOf = (id: string): Goods['Skus'] => [
  {
    Name: '颜色',
    Values: [
      { Value: '雾蓝', ProductIds: [`${id}01`, `${id}02`] },
      { Value: '炭黑', ProductIds: [`${id}03`] },
    ],
  },
  {
    Name: '尺寸',
    Values: [
      { Value: '标准', ProductIds: [`${id}01`, `${id}03`] },
      { Value: '加大', ProductIds: [`${id}02`] },
    ],
  },
];

/** More than two pages. */
export const goods: Goods[] = Array.from({ length: 50 }, (_, i) => {
  const [name, icon, CategoryId, Type, Price, SalesPrice, Integral] = kinds[i % kinds.length]!;
  const Id = String(i + 1);
  // The ten kinds repeat as five series, each 10 dearer than the last. For i = 12 the series is 1,
  // which gives goods 13, 降噪耳机 2 代, at 909.
  const series = Math.floor(i / kinds.length);
  // The && keeps a price of 0 at 0 in later series, so goods sold for points alone do not acquire
  // a price. Count is 0 where i % 13 is 7, that is for goods 8, 21, 34 and 47.
  return {
    Id,
    Name: series ? `${name} ${series + 1} 代` : name,
    BrandName: ['途客', '云行', '轻程'][i % 3]!,
    CategoryId,
    Type,
    Price: Price && Price + series * 10,
    SalesPrice: SalesPrice && SalesPrice + series * 10,
    SalesCount: 1200 - i * 19,
    Count: i % 13 === 7 ? 0 : 100 - i,
    Integral,
    Tags: '热卖',
    Url: '',
    icon,
    colour: colours[i % 3]!,
    Skus: Type === 2 ? skusOf(Id) : [],
    GoodsProducts: variants(Id, Type, Price + series * 10, SalesPrice + series * 10),
  };
});

export const pictureOf = ({ icon }: Goods, { origin }: Pick<Visit, 'origin'>): string =>
  `${origin}/pictures/goods/${icon}.svg`;

/** As a list shows it. */
export const goodsCard = (one: Goods, visit: Pick<Visit, 'origin'>) => {
  const { Id, Name, BrandName, Price, SalesPrice, SalesCount, Count, Integral, Tags, Url, Type } =
    one;
  // Picks fields by name so that lists do not carry variants, properties and category.
  const card = { Id, Name, BrandName, Price, SalesPrice, SalesCount, Count, Integral, Tags, Url };
  return { ...card, Type, ImageUrl: pictureOf(one, visit) };
};

/**
 * Discount is the ratio of the two prices, 129 / 159 giving 0.81, and 0 when there is no
 * reduction. The comparison also keeps goods priced 0 from dividing by zero. IsAllowOrder looks at
 * the stock of the goods, not at that of its variants.
 */
export const goodsDetail = (one: Goods, visit: Pick<Visit, 'origin'>) => ({
  ...goodsCard(one, visit),
  Discount: one.Price < one.SalesPrice ? Number((one.Price / one.SalesPrice).toFixed(2)) : 0,
  HasFreightPrice: true,
  Freights: ['满 99 元包邮，不满收取 10 元', '偏远地区另计'],
  GoodsImages: [
    { FullFileName: pictureOf(one, visit) },
    { FullFileName: `${visit.origin}/pictures/banner/${one.Id}.svg` },
  ],
  Skus: one.Skus,
  GoodsProducts: one.GoodsProducts,
  GoodsProperties: [
    { Name: '品牌', Value: one.BrandName },
    { Name: '颜色', Value: one.colour },
    { Name: '产地', Value: '浙江' },
    { Name: '保修', Value: '一年' },
  ],
  GoodsDetails: [
    { Detail: `<p>${one.Name}，为常出差的人设计，轻便耐用。</p>` },
    { Detail: `<img src="${visit.origin}/pictures/banner/1.svg" alt="">` },
  ],
  IsAllowOrder: one.Count > 0,
  RefundDays: one.Type === 1 ? 0 : 7,
});

/** What a line of the cart or of an order names: a goods, or one of its variants. */
export function findGoods(
  tag: string,
  number: string,
): { goods: Goods; product?: Product } | undefined {
  // Any other tag, in practice an empty one, means that the number is a variant's id.
  if (tag === 'Goods') {
    // String() lets a number sent as JSON match as well, whatever the declared type says.
    const found = goods.find(({ Id }) => Id === String(number));
    return found && { goods: found };
  }
  for (const one of goods) {
    const product = one.GoodsProducts.find(({ Id }) => Id === String(number));
    if (product) return { goods: one, product };
  }
  return undefined;
}
