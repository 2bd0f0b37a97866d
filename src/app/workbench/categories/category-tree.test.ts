/*
 * Checks against a fake service that CategoryTree fetches a level once, keeps it while folded, and
 * does not keep an empty one.
 */
import type { BpmApiService } from '../bpm-api.service';
import type { CategoryQuery } from '../bpm-records';
import { CategoryTree } from './category-tree';

it('loads each level once and page by page, whatever else loads meanwhile', async () => {
  // The first page, index 0, is full with 15 entries and the next has 2, which gives 17 once both
  // are loaded.
  const getCategories = vi.fn(async ({ ParentId = '', PageIndex }: CategoryQuery) =>
    Array.from({ length: PageIndex ? 2 : 15 }, (_, i) => ({
      Id: `${ParentId}/${PageIndex}-${i}`,
      Name: '',
      HasChildren: !ParentId,
    })),
  );
  const tree = new CategoryTree({ getCategories } as unknown as BpmApiService);
  const top = tree.refresh();
  const category = { Id: 'a', Name: '' };
  // The category is unfolded while the top is still loading, so the two loads overlap.
  await Promise.all([top, tree.toggle(category)]);
  const children = tree.childrenOf(category)!;
  await children.next();
  expect([tree.top.items().length, children.items().length]).toEqual([15, 17]);

  await tree.toggle(category);
  expect(tree.childrenOf(category)).toBeUndefined();
  await tree.toggle(category);
  // Three calls: the top's first page and the two pages below 'a'. Folding and unfolding again
  // returns the same level object without a fourth.
  expect([tree.childrenOf(category), getCategories.mock.calls.length]).toEqual([children, 3]);
});

it('leaves a category closed when nothing is below it, and asks again', async () => {
  const getCategories = vi.fn(async () => []);
  const tree = new CategoryTree({ getCategories } as unknown as BpmApiService);
  const category = { Id: 'a', Name: '' };
  await tree.toggle(category);
  expect(tree.childrenOf(category)).toBeUndefined();
  await tree.toggle(category);
  // An empty level does not count as loaded, so the second toggle makes a second request.
  expect(getCategories).toHaveBeenCalledTimes(2);
});
