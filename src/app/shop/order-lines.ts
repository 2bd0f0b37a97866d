import type { MmsShopcartEntity, SettlementOrder } from '~/core/records/shop';

/** What is bought, as the shop takes it. */
export interface OrderLines {
  Goodses: { GoodsId: string; Count: number }[];
  Products: { ProductId: string; Count: number }[];
}

export const linesOfCart = (carts: readonly MmsShopcartEntity[]): OrderLines => ({
  Goodses: carts
    .filter(({ Tag }) => Tag === 'Goods')
    .map(({ Number: GoodsId, Count }) => ({ GoodsId, Count })),
  Products: carts
    .filter(({ Tag }) => Tag !== 'Goods')
    .map(({ Number: ProductId, Count }) => ({ ProductId, Count })),
});

export const linesOfOrders = (orders: readonly SettlementOrder[]): OrderLines => ({
  Goodses: orders
    .flatMap(({ Goods }) => Goods ?? [])
    .map(({ GoodsId, Count }) => ({ GoodsId: GoodsId!, Count })),
  Products: orders
    .flatMap(({ Products }) => Products ?? [])
    .map(({ ProductId, Count }) => ({ ProductId: ProductId!, Count })),
});
