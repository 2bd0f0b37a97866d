import { add, isAmount, multiply } from '~/core/helper/money';
import type {
  MmsShopcartEntity,
  Money,
  SettlementEntity,
  SettlementRow,
  ShopCouponEntity,
} from '~/core/records/shop';

/** A price, and what it was asked for. */
export interface Priced {
  /** Which items and which address. */
  readonly wish: string;
  readonly reply: SettlementEntity;
  /** The coupon that the question named. */
  readonly asked?: ShopCouponEntity;
}

const less = (amount: Money | undefined): number => multiply(amount, -1);

/**
 * What is to pay. The reply's amount is that before coupon and points; the coupon amount in it is that of
 * the coupon asked with, so each is taken off once.
 */
export function totalOf(
  { reply, asked }: Priced,
  coupon: ShopCouponEntity | undefined,
  usesPoints: boolean,
): number {
  const isOfCoupon = !!asked && !!Number(reply.CouponAmount || 0);
  const isAsked = isOfCoupon && coupon?.Id === asked.Id;
  const ofReply = isOfCoupon && !isAsked ? 0 : reply.CouponAmount;
  const ofCoupon = isAsked ? 0 : coupon?.Amount;
  const points = usesPoints ? reply.Integral?.Price : 0;
  return Math.max(0, add(reply.PayAmount, less(ofReply), less(ofCoupon), less(points))) || 0;
}

/**
 * Whether the reply tells what is to pay. It may leave that out for what costs points alone, never where
 * anything has a price: that would be an order for nothing.
 */
export function hasTotal(
  { PayAmount, FreightAmount, Orders = [] }: SettlementEntity,
  items: readonly MmsShopcartEntity[],
): boolean {
  const rows = Orders.flatMap(({ Goods, Products }) => [...(Goods ?? []), ...(Products ?? [])]);
  const prices = [
    ...items.map(({ Price }) => Price),
    ...rows.flatMap(({ TotalAmount, SettleAmount }) => [TotalAmount, SettleAmount]),
    FreightAmount,
  ];
  return isAmount(PayAmount) || (!PayAmount && prices.every((price) => add(price) === 0));
}

/** The item that a row of the reply prices. A goods and a variant may share an id. */
export const isItemOf =
  ({ GoodsId, ProductId }: SettlementRow) =>
  ({ Tag, Number }: MmsShopcartEntity): boolean =>
    String(Number) === String(Tag === 'Goods' ? GoodsId : ProductId);

/** The items that the rows price; the shop may have left some out. */
export const itemsOf = (
  rows: readonly SettlementRow[],
  items: readonly MmsShopcartEntity[],
): MmsShopcartEntity[] => items.filter((item) => rows.some((row) => isItemOf(row)(item)));

/** Which variant it is; a goods without any names itself there. */
const variantOf = ({ Name, Description }: MmsShopcartEntity): string =>
  Description && Description !== Name ? Description : '';

/** What the shop does not grant of what is wished for, in words. */
export const shortfallsOf = (
  rows: readonly SettlementRow[],
  items: readonly MmsShopcartEntity[],
): string[] =>
  items.flatMap((item) => {
    const granted = add(...rows.filter((row) => isItemOf(row)(item)).map(({ Count }) => Count));
    if (granted >= item.Count) return [];
    const name = `${item.Name} ${variantOf(item)}`.trim();
    return `${name}：${granted ? `只能购买${granted}件` : '暂时不能购买'}`;
  });

/** An item that has no price, as a row. */
export const rowOf = (item: MmsShopcartEntity): SettlementRow => ({
  [item.Tag === 'Goods' ? 'GoodsId' : 'ProductId']: item.Number,
  Name: item.Name,
  ImageUrl: item.ImageUrl,
  Count: item.Count,
  GoodsProducts: [{ Name: variantOf(item) }].filter(({ Name }) => Name),
});

export interface RowPrice {
  readonly label: string;
  readonly total?: Money;
  readonly isStruck: boolean;
  /** What is taken off. */
  readonly off?: Money;
  /** What remains, where it differs. */
  readonly settled?: Money;
}

export function rowPrice(row: SettlementRow): RowPrice {
  const { TotalAmount: total, SettleAmount, DiscountAmount } = row;
  const off = Number(DiscountAmount || 0) ? DiscountAmount : undefined;
  const isCut = Number(SettleAmount || 0) !== Number(total || 0);
  const isGoods = row.GoodsId !== undefined;
  return {
    label: isGoods || off ? '原价' : '价格',
    total,
    isStruck: isCut || (!isGoods && !!off),
    off,
    settled: isCut ? SettleAmount : undefined,
  };
}
