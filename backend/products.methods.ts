import { type Call, type Methods, Refusal } from './methods.ts';

interface Category {
  Id: string;
  Name: string;
  HasChildren: boolean;
  Parent?: { Id: string; Name: string };
}

const categoryTable = `
旅行用品 | 箱包 收纳 颈枕眼罩 雨具
数码配件 | 电源 转换插头 耳机
办公用品 | 文具 本册
礼赠 | 茶具 丝巾
会议服务 |
`;

const categories = categoryTable
  .trim()
  .split('\n')
  .flatMap((line, i): Category[] => {
    const [Name, children = ''] = line.split(' |');
    const Parent = { Id: String(i + 1), Name };
    const names = children.trim().split(' ').filter(Boolean);
    return [
      { ...Parent, HasChildren: names.length > 0 },
      ...names.map((name, j) => ({
        Id: `${Parent.Id}0${j + 1}`,
        Name: name,
        HasChildren: false,
        Parent,
      })),
    ];
  });

const offers: [name: string, price: number, category: string][] = [
  ['静音登机箱 XB-20', 268, '101'],
  ['旅行收纳三件套 SN-3', 36.5, '102'],
  ['登机移动电源 DY-10', 92, '201'],
  ['U形颈枕 ZT-07', 41, '103'],
  ['折叠晴雨伞 YS-2', 29.8, '104'],
  ['多国转换插头 CT-5', 58, '202'],
  ['降噪耳机 EJ-1', 399, '203'],
  ['会议笔记本 BC-12', 18.6, '302'],
];

interface Product {
  Id: string;
  Name?: string;
  Status?: string | number;
  Tag?: string;
  Category?: Category | null;
  [field: string]: unknown;
}

const states: Record<string, string> = { 1: '正常销售', 2: '停止销售' };

const productsOf = ({ session, origin }: Call) =>
  session.state('products', () =>
    Array.from({ length: 37 }, (_, i): Product => {
      const [name, price, categoryId] = offers[i % offers.length];
      const Status = i % 7 === 6 ? 2 : 1;
      return {
        Id: String(6_400_000 + i),
        Name: i < offers.length ? name : `${name} 第${1 + Math.floor(i / offers.length)}代`,
        Status,
        StatusName: states[Status],
        Price: price.toFixed(2),
        Cost: (price * 0.7).toFixed(2),
        Prices: i % 3 === 2 ? [] : [{ Name: 'USD', Price: (price / 7).toFixed(2) }],
        ProductDetails: [{ Name: '材质', Content: i % 2 ? '聚碳酸酯外壳' : '再生纤维面料' }],
        Moq: 1 + (i % 5) * 10,
        Package: '每件独立包装，十件一箱',
        Description: '适合商务出行，支持定制标识。',
        Remark: '现货，三天内发出',
        Tag: i % 2 ? '新品' : '热销,可定制',
        Category: categories.find(({ Id }) => Id === categoryId) ?? null,
        ImageUrl: `${origin}/pictures/hotel/product-${i % offers.length}.svg`,
      };
    }),
  );

interface Asked {
  PageIndex?: number;
  PageSize?: number;
  SearchText?: string;
}

const page = <T>(rows: readonly T[], { PageIndex = 0, PageSize = 20 }: Asked) =>
  rows.slice(PageIndex * PageSize, (PageIndex + 1) * PageSize);

const isIn = ({ Category }: Product, id: string) =>
  !id || Category?.Id === id || Category?.Parent?.Id === id;

const asQuotation = (product: Product) => ({
  ...product,
  StatusName: product.Status === 2 ? '已过期' : '有效',
  Package: `<p>${product.Package}</p>`,
  Description: `<p><b>${product.Description}</b></p>`,
  Prices: [
    { Price: product.Cost, Name: '百件' },
    { Price: product.Price, Name: '十件' },
  ],
});

const found = (call: Call, id: string | undefined) => {
  const product = productsOf(call).find(({ Id }) => Id === id);
  if (!product) throw new Refusal('产品不存在');
  return product;
};

/** The product as it was sent, with its picture if there is a new one. */
const received = (product: Partial<Product>, { fields }: Call) => {
  const { FileValue } = fields;
  const isNew = FileValue && !FileValue.startsWith('http');
  return {
    ...product,
    StatusName: states[String(product.Status)],
    ...(isNew && { ImageUrl: `data:image/jpeg;base64,${FileValue}` }),
  };
};

export const methods: Methods = {
  'BpmApiHomeUrl-Home-GetBpm': () => ({
    ProductTag: '新品,热销,可定制',
    ProductExtensions: '材质,产地',
    HasInternationalOrder: true,
  }),

  'BpmApiHomeUrl-Home-Currency': () => [
    { Text: '美元', Value: 'USD' },
    { Text: '欧元', Value: 'EUR' },
    { Text: '日元', Value: 'JPY' },
  ],

  'BpmApiHomeUrl-Category-List': (asked: Asked & { ParentId?: string; Name?: string }) => {
    const { ParentId = '0', Name = '' } = asked;
    const level = categories.filter(({ Parent }) => (Parent?.Id ?? '0') === String(ParentId));
    const all = Name && ParentId === '0' ? categories : level;
    return page(
      all.filter((one) => one.Name.includes(Name)),
      asked,
    );
  },

  'BpmApiHomeUrl-Quotation-List': (asked: Asked & { categoryId?: string }, call) => {
    const { SearchText = '', categoryId = '' } = asked;
    const rows = productsOf(call).filter(
      (one) => one.Name?.includes(SearchText) && isIn(one, categoryId),
    );
    return page(rows, asked).map(asQuotation);
  },

  'BpmApiHomeUrl-Quotation-Detail': ({ Id }: { Id: string }, call) => asQuotation(found(call, Id)),

  'BpmApiHomeUrl-Product-List': (asked: Asked & { Tag?: string }, call) => {
    const { SearchText = '', Tag } = asked;
    const tags = Tag ? Tag.split(',') : [];
    return page(
      productsOf(call).filter(
        (one) =>
          one.Name?.includes(SearchText) && tags.every((tag) => one.Tag?.split(',').includes(tag)),
      ),
      asked,
    );
  },

  'BpmApiHomeUrl-Product-Detail': ({ Id }: { Id: string }, call) => found(call, Id),

  'BpmApiHomeUrl-Product-Add': (product: Partial<Product>, call) => {
    productsOf(call).unshift({ ...received(product, call), Id: String(Date.now()) });
    return true;
  },

  'BpmApiHomeUrl-Product-Modify': (product: Partial<Product>, call) => {
    Object.assign(found(call, product.Id), received(product, call));
    return true;
  },
};
