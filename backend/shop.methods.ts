/*
 * Serves the shop's requests: browsing, cart, coupons, settlement and the buyer's orders.
 * Settlement-Index returns what price() works out, and Settlement-Buy runs price() again on its
 * own request, so amounts come from the goods data and not from the caller. Buying then spreads
 * the amount due over one order for goods and one for variants, stores them through addShopOrder
 * and takes the bought lines out of the cart. Cart and collected coupons live in session state
 * under the account's id. Orders are read through shownOrders, which settles their status, and
 * written through changeOrder.
 */
import { firstOf } from './accounts.ts';
import { day } from './dates.ts';
import { type Call, type Methods, Notice, Refusal, type Visit } from './methods.ts';
import { categories, findGoods, goods, goodsCard, goodsDetail, pictureOf } from './shop-goods.ts';
import {
  addShopOrder,
  changeOrder,
  now,
  offlineOrders,
  orderPage,
  type OrderQuery,
  shownOrders,
} from './shop-orders.ts';

interface Line {
  Id: string;
  Number: string;
  /**
   * Goods when Number is the id of a goods, empty when it is the id of a variant; findGoods needs
   * the pair to look either up.
   */
  Tag: string;
  Count: number;
}

/**
 * The handlers change this array in place and never store it again, so it must not be replaced by
 * a filtered copy.
 */
const cartOf = ({ session, account, origin }: Call) =>
  session.state(`shop cart of ${account.Id}`, (): Line[] =>
    firstOf(account, () => [
      { Tag: 'Goods', Number: '1', Count: 1 },
      { Tag: '', Number: '201', Count: 2 },
      { Tag: '', Number: '302', Count: 1 },
    ]).map((line, i) => {
      // The assertion holds because the ids are fixed above: goods 1 and the variants 201 and 302
      // exist in the generated list.
      const { goods: one, product } = findGoods(line.Tag, line.Number)!;
      const { Price, SalesPrice } = product ?? one;
      // Name and prices are copied into the line for display; settlement looks them up afresh.
      const shown = { Name: one.Name, Description: product?.Name ?? one.Name, Price, SalesPrice };
      return { ...line, ...shown, Id: String(i + 1), ImageUrl: pictureOf(one, { origin }) };
    }),
  );

/**
 * ProductAmount is the value of goods from which a coupon applies. The end date is set when the
 * module loads.
 */
const coupons = [
  { Id: '1', Name: '新客券', Amount: 20, ProductAmount: 199 },
  { Id: '2', Name: '差旅装备券', Amount: 50, ProductAmount: 399 },
  { Id: '3', Name: '包邮券', Amount: 10, ProductAmount: 59 },
].map((coupon) => ({ ...coupon, EndDate: day(60) }));

/**
 * Ids of collected coupons. price() consults the set too, so a coupon that was not collected takes
 * nothing off.
 */
const collectedBy = ({ session, account }: Call) =>
  session.state(`shop coupons of ${account.Id}`, () => new Set(firstOf(account, () => ['3'])));

/**
 * Describes a purchase, for the preview and for the purchase itself. Goods and variants arrive in
 * separate lists and stay separate until they become separate orders.
 */
interface Wanted {
  Goodses?: { GoodsId: string; Count: number }[];
  Products?: { ProductId: string; Count: number }[];
  AddressId?: string;
  Address?: { Province?: string; City?: string; County?: string; Address?: string };
  /**
   * Compared as text, so 1 and '1' choose the same coupon.
   */
  CouponId?: string | number;
  IsIntegral?: boolean;
  Remark?: string;
}

/** One grey dot, as JPEG. */
const cardPicture =
  '/9j/4AAQSkZJRgABAQEASABIAAD/2wBDAP//////////////////////////////////////////////////////////////////////////////////////wgALCAABAAEBAREA/8QAFBABAAAAAAAAAAAAAAAAAAAAAP/aAAgBAQABPxA=';

/**
 * Removes the residue of binary fractions: 0.1 + 0.2 becomes 0.3. Applied after each sum or
 * difference of amounts, so errors do not add up.
 */
const round = (amount: number) => Number(amount.toFixed(2));

/** Prices what is wanted; refuses what the shop does not have. */
function price({ Goodses = [], Products = [], ...wanted }: Wanted, call: Call) {
  // An empty tag stands for a variant, as in the cart. Stock and prices are then those of the
  // variant, otherwise those of the goods itself.
  const row = (tag: string, number: string, Count: number) => {
    const found = findGoods(tag, number);
    if (!found) throw new Refusal('商品不存在或已下架');
    const { goods: one, product } = found;
    const stock = (product ?? one).Count;
    if (Count > stock) throw new Refusal(`${one.Name}库存不足`);
    const { Price, SalesPrice } = product ?? one;
    // Taking the higher price keeps the discount from going negative should the former price be
    // the lower one. Two 保温杯 come to 318 in total and 258 settled, a discount of 60.
    const total = round(Math.max(Price, SalesPrice) * Count);
    const settled = round(Price * Count);
    return {
      ...(tag ? { GoodsId: number } : { ProductId: number }),
      Id: number,
      Name: product ? `${one.Name} ${product.Name}` : one.Name,
      ImageUrl: pictureOf(one, call),
      Count,
      TotalAmount: total,
      DiscountAmount: round(total - settled),
      SettleAmount: settled,
      GoodsProducts: [],
    };
  };
  const Goods = Goodses.map(({ GoodsId, Count }) => row('Goods', GoodsId, Count));
  const bought = Products.map(({ ProductId, Count }) => row('', ProductId, Count));
  const rows = [...Goods, ...bought];
  const sum = (key: 'SettleAmount' | 'DiscountAmount') =>
    round(rows.reduce((all, one) => all + one[key], 0));
  const worth = sum('SettleAmount');
  // Freight is free from 99 upwards and for a purchase on points alone; goods for 69 therefore
  // cost 79.
  const FreightAmount = worth >= 99 || !worth ? 0 : 10;
  const Coupons = coupons.filter(
    ({ Id, ProductAmount }) => collectedBy(call).has(Id) && worth >= ProductAmount,
  );
  // Searches only the coupons that apply, so one that is unknown, not collected or short of its
  // minimum counts as 0 rather than being refused.
  const CouponAmount = Coupons.find(({ Id }) => Id === String(wanted.CouponId))?.Amount ?? 0;
  // PayAmount includes freight but neither coupon nor points; Settlement-Buy takes those off.
  // Integral is the offer available from 50 upwards, made whether or not the buyer wants to use
  // it.
  return {
    // Variants come from another store.
    Orders: [
      { Goods, Products: [], PayTypes: [] },
      { Goods: [], Products: bought, PayTypes: [] },
    ].filter((order) => order.Goods.length || order.Products.length),
    Coupons,
    Integral: worth >= 50 ? { Amount: 500, Price: 5 } : {},
    IsIntegral: !!wanted.IsIntegral,
    // What costs points alone has no price.
    PayAmount: worth ? round(worth + FreightAmount) : undefined,
    CouponAmount,
    DiscountAmount: sum('DiscountAmount'),
    FreightAmount,
  };
}

interface Listing {
  CategoryId?: string;
  PageIndex?: number;
  PageSize: number;
  PropertyValue?: string;
  Tag?: string;
}

interface Search {
  SearchText: string;
  Sequence?: 'Price' | 'SalesCount' | '';
  SequenceType?: string;
  LastInfos?: number | null;
  PageSize: number;
}

/** What can be seen without a login. */
export const open: Methods<Visit> = {
  'MmsApiHomeUrl-Home-GetMms': (_: unknown, { account }) =>
    account ? { AccountId: `7${account.Id}`, HasOfflineOrder: true } : null,

  'MmsApiHomeUrl-Banner-List': (_: unknown, { origin }) =>
    [0, 1, 2].map((i) => ({
      Id: String(i + 1),
      Tag: '',
      Title: ['春季差旅装备', '箱包上新', '积分兑换'][i],
      Url: 'path://mms-goods-list?categoryParentId=5&categoryId=5' + (i + 1),
      ImageUrl: `${origin}/pictures/banner/${i}.svg`,
    })),

  'MmsApiHomeUrl-Sitemap-List': (_: unknown, { origin }) =>
    [
      ['机票', 'airplane', 'public-flight-search'],
      ['酒店', 'bed', 'public-hotel-search'],
      ['火车票', 'train', 'public-train-search'],
      ...categories.map(({ Id, Name, ParentId }, i) => [
        Name,
        ['cafe', 'headset', 'briefcase'][i],
        `mms-goods-list?categoryParentId=${ParentId}&categoryId=${Id}`,
      ]),
    ].map(([Title, icon, path], i) => ({
      Id: String(i + 1),
      Tag: 'Ball',
      Title,
      Url: `path://${path}`,
      SourceUrl: `${origin}/pictures/icon/${icon}.svg`,
    })),

  'MmsApiHomeUrl-Tag-List': ({ PageSize }: { PageSize: number }) =>
    ['热卖', '新品', '礼品'].slice(0, PageSize).map((Name) => ({ Name })),

  'MmsApiHomeUrl-Company-Detail': (_: unknown, { origin }) => ({
    Name: '途客差旅商城',
    Email: 'shop@example.com',
    Mobile: '13800000088',
    Qq: '100000',
    Fax: '021-50000000',
    Linkman: '吴佳宁',
    Address: '上海市徐汇区漕溪北路 18 号',
    RecordNumber: '沪备 00000000 号',
    Detail: '为常出差的人挑选轻便耐用的随行用品。',
    ImageUrl: `${origin}/pictures/logo.svg`,
  }),

  'MmsApiProductUrl-Category-List': ({ ParentId }: { ParentId?: string }) =>
    categories.filter((one) => !ParentId || one.ParentId === ParentId),

  'MmsApiProductUrl-Goods-List': (data: Listing, call) => {
    // The filter arrives as JSON text from property name to value. Missing or empty text is read
    // as {}, which filters nothing.
    const chosen = JSON.parse(data.PropertyValue || '{}') as Record<string, string>;
    // Pages count from 0: with 20 to a page, page 2 starts at 40 and holds the last 10 of the 50
    // goods.
    const start = (data.PageIndex ?? 0) * data.PageSize;
    // Filters come before the slice, so pages are counted over the matching goods. Among the
    // services only one containing 积分 narrows the list.
    return goods
      .filter(({ CategoryId }) => !data.CategoryId || CategoryId === data.CategoryId)
      .filter(({ colour }) => !chosen['颜色'] || chosen['颜色'] === colour)
      .filter(({ Integral }) => !chosen['服务']?.includes('积分') || Integral)
      .slice(start, start + data.PageSize)
      .map((one) => goodsCard(one, call));
  },

  /** The cursor is the number of goods already shown. */
  'MmsApiProductUrl-Goods-Search': (data: Search, call) => {
    const start = Number(data.LastInfos ?? 0);
    const { Sequence } = data;
    const way = data.SequenceType === 'Desc' ? -1 : 1;
    // filter makes a new array, so the sort below does not reorder the shared goods list.
    const found = goods.filter(({ Name }) => Name.includes(data.SearchText ?? ''));
    // Goods that compare equal keep their order, which lets the cursor carry on from page to page
    // without repeats.
    if (Sequence) found.sort((one, other) => way * (one[Sequence] - other[Sequence]));
    const Infos = found.slice(start, start + data.PageSize).map((one) => goodsCard(one, call));
    // On an empty page the cursor stays where it was.
    return { Infos, LastInfos: start + Infos.length };
  },

  'MmsApiProductUrl-Goods-Detail': ({ Id }: { Id: string }, call) => {
    const found = goods.find((one) => one.Id === String(Id));
    if (!found) throw new Refusal('商品不存在或已下架');
    return goodsDetail(found, call);
  },

  'MmsApiShopcartUrl-Shopcart-GetCount': (_: unknown, visit) => ({
    Count: visit.account ? cartOf(visit as Call).length : 0,
  }),
};

export const methods: Methods = {
  'MmsApiHomeUrl-Coupon-List': (_: unknown, call) =>
    coupons.map((coupon) => ({ ...coupon, IsCollect: collectedBy(call).has(coupon.Id) })),
  'MmsApiMemberUrl-Coupon-Collect': ({ CouponId }: { CouponId: string }, call) => {
    // The check protects the message only: adding an id to the set twice would change nothing.
    if (collectedBy(call).has(CouponId)) throw new Refusal('您已领取过该优惠券');
    collectedBy(call).add(CouponId);
  },

  'MmsApiShopcartUrl-Shopcart-List': (_: unknown, call) => cartOf(call),
  /** An equal line grows. */
  'MmsApiShopcartUrl-Shopcart-Add': (line: Line, call) => {
    const cart = cartOf(call);
    // Both fields must agree, because Number alone does not say whether it means a goods or a
    // variant.
    const equal = cart.find(({ Number, Tag }) => Number === line.Number && Tag === line.Tag);
    if (equal) equal.Count += line.Count;
    else cart.unshift({ ...line, Id: String(Date.now()) });
    // A new line was put at the front, so cart[0] is the one just added.
    return { Id: (equal ?? cart[0]!).Id };
  },
  'MmsApiShopcartUrl-Shopcart-Modify': ({ Id, Count }: Line, call) => {
    const line = cartOf(call).find((one) => one.Id === Id);
    if (!line) throw new Refusal('该商品已不在购物袋中');
    const { goods: one, product } = findGoods(line.Tag, line.Number)!;
    // Count replaces the old one here instead of adding to it, so it is compared with the stock
    // directly.
    if (Count > (product ?? one).Count) throw new Refusal('库存不足');
    line.Count = Count;
  },
  'MmsApiShopcartUrl-Shopcart-Remove': ({ Id }: { Id: string }, call) => {
    const cart = cartOf(call);
    // Id may hold several ids joined by commas. The filtered copy is made before splice empties
    // the array, and the array itself is kept because the session holds it.
    cart.splice(0, cart.length, ...cart.filter((line) => !Id.split(',').includes(line.Id)));
  },
  'MmsApiShopcartUrl-Shopcart-Clear': (_: unknown, call) => void cartOf(call).splice(0),

  'MmsApiOrderUrl-Order-List': (query: OrderQuery, call) => orderPage(shownOrders(call), query),
  /** What was bought outside the shop. */
  'MmsApiOrderUrl-Order-Linker': (query: OrderQuery, { account }) =>
    orderPage(
      firstOf(account, () => offlineOrders),
      query,
    ),
  'MmsApiOrderUrl-Order-Cancel': ({ Id }: { Id: string }, call) => {
    // Uses the shown status, since an order already paid or out of time would still be stored as
    // awaiting payment.
    const order = shownOrders(call).find((one) => one.Id === Id);
    if (order?.Status !== '等待支付') throw new Refusal('订单不能取消');
    changeOrder(call, Id, { Status: '交易取消', CancelTime: now(), IsShowPay: false });
  },
  'MmsApiOrderUrl-Order-Sign': ({ Id }: { Id: string }, call) => {
    changeOrder(call, Id, { Status: '交易完成', SignTime: now(), IsAllowRefund: true });
    return new Notice('收货成功');
  },
  'MmsApiOrderUrl-Order-Refund': ({ Id, Amount }: { Id: string; Amount?: string }, call) => {
    const { TotalAmount } = shownOrders(call).find((one) => one.Id === Id) ?? { TotalAmount: 0 };
    // An unknown order has a total of 0 and so fails for any amount. The condition is negated as a
    // whole so that a missing or unreadable amount, which becomes NaN, is refused too.
    if (!(Number(Amount) > 0 && Number(Amount) <= TotalAmount)) throw new Refusal('退款金额不正确');
    changeOrder(call, Id, { IsAllowRefund: false, IsAllowCancelRefund: true });
  },
  'MmsApiOrderUrl-Order-CancelRefund': (data: { Id: string; Reason?: string }, call) =>
    changeOrder(call, data.Id, {
      IsAllowRefund: true,
      IsAllowCancelRefund: false,
      CancelRefundReason: data.Reason,
    }),
  'MmsApiOrderUrl-Order-Note': ({ OrderId }: { OrderId: string }, call) => {
    const order = shownOrders(call).find(({ Id }) => Id === OrderId);
    // An unknown order gives an empty history, not a refusal.
    return { Datas: order ? [{ InsertTime: order.InsertTime, Content: '提交订单' }] : [] };
  },
  'MmsApiOrderUrl-Order-Detail': ({ Id }: { Id: string }, call) => {
    const order = shownOrders(call).find((one) => one.Id === Id);
    if (!order) throw new Refusal('订单不存在');
    return order;
  },

  /** The picture is the same for everybody. */
  'MmsApiStoreUrl-WechatCard-Create': ({ OrderId }: { OrderId?: string }, call) => {
    const order = shownOrders(call).find(({ Id }) => Id === OrderId);
    // Covers an unknown order as well as one with nothing paid.
    if (!order?.PayAmount) throw new Refusal('订单未支付');
    return { FileValue: cardPicture };
  },
  'MmsApiStoreUrl-WechatCard-Use': () => ({ FileValue: cardPicture }),
  'MmsApiStoreUrl-WechatCard-Buy': (_: unknown, call) => {
    // Not part of the goods list, so the row is made by hand and skips price() with its stock
    // check and freight.
    const row = { Id: '1', Name: '微信名片', Count: 1, ImageUrl: '', SettleAmount: 5 };
    const order = addShopOrder(call, { Goods: [row], Products: [] }, { due: 5, freight: 0 });
    return { Orders: [{ Id: order.Id }], PayTypes: order.PayTypes };
  },

  'MmsApiBuyUrl-Settlement-Index': (wanted: Wanted, call) => price(wanted, call),
  'MmsApiBuyUrl-Settlement-Buy': (wanted: Wanted, call) => {
    // Everything is priced before anything is written, so a refusal over stock or a missing
    // product leaves orders and cart as they were.
    const priced = price(wanted, call);
    const points = wanted.IsIntegral ? (priced.Integral.Price ?? 0) : 0;
    // Two 保温杯 at 258 ship free; with the coupon of 20 and points worth 5, 233 is due. Reductions
    // greater than the price end at 0.
    const due = Math.max(0, round((priced.PayAmount ?? 0) - priced.CouponAmount - points));
    // Takes the four address parts out, so that recipient keeps whatever else was sent with them
    // and the parts go into one line.
    const { Province, City, County, Address, ...recipient } = wanted.Address ?? {};
    const to = { ...recipient, Address: [Province, City, County, Address].join(' ') };
    // What no order has taken on yet.
    let rest = due;
    // The first order carries the freight and what is taken off.
    const orders = priced.Orders.map((order, i) => ({ order, isFirst: !i }))
      .reverse()
      .map(({ order, isFirst }) => {
        const rows = [...order.Goods, ...order.Products];
        const worth = round(rows.reduce((sum, { SettleAmount }) => sum + SettleAmount, 0));
        // The last order is handled first and takes at most its own worth; the first gets what
        // remains, so the shares add up to due exactly. Goods at 129 and a variant at 399 with 50
        // off leave 478: the variant's order takes 399, the first 79. Working backwards also puts
        // the first order on top of the list, as addShopOrder inserts at the front.
        const share = isFirst ? rest : Math.min(worth, rest);
        rest = round(rest - share);
        // A share of 0 makes an order that skips payment and waits for delivery at once.
        return addShopOrder(call, order, {
          due: share,
          freight: isFirst ? priced.FreightAmount : 0,
          Remark: wanted.Remark,
          Coupon: isFirst && priced.CouponAmount ? `优惠 ${priced.CouponAmount} 元` : undefined,
          Integral: isFirst && points ? priced.Integral : undefined,
          Expresses: [to],
        });
      });
    const cart = cartOf(call);
    // Matches by tag and id and ignores the count, so a bought line leaves the cart whole.
    const isBought = ({ Tag, Number }: Line) =>
      Tag === 'Goods'
        ? wanted.Goodses?.some(({ GoodsId }) => GoodsId === Number)
        : wanted.Products?.some(({ ProductId }) => ProductId === Number);
    cart.splice(0, cart.length, ...cart.filter((line) => !isBought(line)));
    // With nothing due no ways to pay are offered, and the tip reports the exchange as done.
    return new Notice('', {
      Orders: orders.map(({ Id }) => ({ Id })),
      PayTypes: due
        ? [
            { Text: '支付宝', Name: 'Alipay' },
            { Text: '微信支付', Name: 'Wechatpay' },
          ]
        : [],
      Tip: due ? '' : '兑换成功',
    });
  },
};
