import { amountText } from '~/core/helper/money';
import { GoodsType } from '~/core/records/enums';
import type {
  GoodsDetailEntity,
  GoodsProductEntity,
  SkuEntity,
  SkuValueEntity,
} from '~/core/records/shop';

/** The chosen value by the property's name. */
export type ChosenValues = Readonly<Record<string, string>>;

/** What the user has marked. */
export interface Marks {
  readonly values: ChosenValues;
  /** The property tapped last: of several variants that fit, the first of its value counts. */
  readonly tapped?: string;
  readonly productId?: GoodsProductEntity['Id'];
}

type Id = string | number;

const has = (ids: readonly Id[], id: Id | undefined): boolean =>
  ids.some((one) => String(one) === String(id));

const idsOf = ({ Name, Values }: SkuEntity, chosen: ChosenValues): readonly Id[] =>
  Values?.find(({ Value }) => Value && Value === chosen[Name])?.ProductIds ?? [];

/** The variant with all the marked values; nothing when there is none, or a value is still missing. */
function variantOf(
  { Skus, GoodsProducts }: GoodsDetailEntity,
  { values, tapped }: Marks,
): GoodsProductEntity | undefined {
  const skus = Skus ?? [];
  const lists = skus.map((sku) => idsOf(sku, values));
  const first = lists[skus.findIndex(({ Name }) => Name === tapped)] ?? lists[0];
  const id = first?.find((one) => lists.every((ids) => has(ids, one)));
  const product = GoodsProducts?.find(({ Id }) => id !== undefined && has([id], Id));
  const marked = skus.map(({ Name }) => [Name, values[Name]].filter(Boolean).join(':'));
  return product && { ...product, Name: marked.join() };
}

/** What would be bought as things are marked. */
export function selectionOf(
  detail: GoodsDetailEntity,
  marks: Marks,
): GoodsProductEntity | undefined {
  if (detail.Type === GoodsType.Sku) return variantOf(detail, marks);
  if (detail.Type === GoodsType.Product)
    return detail.GoodsProducts?.find(({ Id }) => has([Id], marks.productId));
  const { Id, Name, Price, SalesPrice, Integral } = detail;
  const points = { Integral: Integral?.Amount, IntegralPrice: Integral?.Price };
  return { Id, Name, Price, SalesPrice, Count: 1, ...points };
}

/** Whether no variant has this value together with one marked for another property. */
export function isBlocked(
  skus: readonly SkuEntity[],
  chosen: ChosenValues,
  { Name }: SkuEntity,
  { ProductIds }: SkuValueEntity,
): boolean {
  const others = skus.filter((sku) => sku.Name !== Name);
  const open = others.flatMap((sku) => idsOf(sku, chosen));
  return open.length > 0 && !ProductIds?.some((id) => has(open, id));
}

/** What is marked for the user where there is nothing to choose. */
export function defaultMarks({ Type, Skus, GoodsProducts }: GoodsDetailEntity): Marks {
  const [sku] = Skus ?? [];
  const value = sku?.Values?.[0]?.Value;
  if (Type === GoodsType.Sku && Skus?.length === 1 && sku && value)
    return { values: { [sku.Name]: value }, tapped: sku.Name };
  const [product] = GoodsProducts ?? [];
  if (Type === GoodsType.Product && GoodsProducts?.length === 1 && Number(product?.Count) > 0)
    return { values: {}, productId: product!.Id };
  return { values: {} };
}

/** The price before anything is chosen: of several variants from the lowest to the highest. */
export function priceRange({ Type, Price, GoodsProducts }: GoodsDetailEntity): string {
  const prices = (GoodsProducts ?? []).map((one) => Number(one.Price || 0));
  if (Type !== GoodsType.Sku || !prices.length) return Number(Price || 0) ? String(Price) : '';
  const [least, most] = [Math.min(...prices), Math.max(...prices)];
  return least === most ? (least ? String(least) : '') : `${amountText(least)}~${amountText(most)}`;
}
