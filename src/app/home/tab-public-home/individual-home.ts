import type { MmsGoodsEntity, ShopEntry } from '~/core/records/shop';
import type { IdentityNumbers } from '~/core/records/people';

const pageSize = 8;

/** The entries for the tiles of the home, eight to a page. */
export function ballPages(entries: readonly ShopEntry[]): ShopEntry[][] {
  const balls = entries.filter(({ Tag }) => Tag?.toLowerCase() === 'ball');
  const pages = Math.ceil(balls.length / pageSize);
  return Array.from({ length: pages }, (_, page) =>
    balls.slice(page * pageSize, (page + 1) * pageSize),
  );
}

/** Some entries are for users with a certain number, which their link names; it may be a record. */
export function mayEnter({ Url }: ShopEntry, numbers: IdentityNumbers = {}): boolean {
  const link = typeof Url === 'string' ? Url : JSON.stringify(Url ?? '');
  const name = /[?&"]AuthNumbers"?[=:]"?([^&"#]+)/i.exec(link)?.[1];
  return !name || !!numbers[name as keyof IdentityNumbers];
}

export interface TaggedGoods {
  readonly Name: string;
  readonly goods: readonly MmsGoodsEntity[];
}

/** The goods under each of their tags. */
export const goodsByTag = (
  tags: readonly { Name: string }[],
  goods: readonly MmsGoodsEntity[],
): TaggedGoods[] =>
  tags.map(({ Name }) => ({
    Name,
    goods: goods.filter(({ Tags }) =>
      String(Tags ?? '')
        .split(',')
        .includes(Name),
    ),
  }));
