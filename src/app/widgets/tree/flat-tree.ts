import { TreeNodeItem } from './tree-node';

/** What stands in place of a tree whose root cannot be found. */
const noTree = [{ id: '#', name: '不是一棵树' }];

/**
 * The nodes below the root of a flat list. The root is the parent of the topmost node, or that node
 * itself when it has none. Every node gets a list of children, so that it counts as a parent.
 */
export function fromFlatList<T>(list: readonly TreeNodeItem<T>[]): TreeNodeItem<T>[] {
  const root = findRoot(list);
  if (!root) return [...noTree];
  const byParent = new Map<string, TreeNodeItem<T>[]>();
  for (const node of list) {
    const key = String(node.parentId ?? '');
    byParent.set(key, [...(byParent.get(key) ?? []), node]);
  }
  const seen = new Set([String(root.id)]); // a list that links in a circle must come to an end
  const below = (id: TreeNodeItem['id']): TreeNodeItem<T>[] =>
    (byParent.get(String(id)) ?? [])
      .filter((node) => !seen.has(String(node.id)) && seen.add(String(node.id)))
      .map(({ id: own, name, item }) => ({
        id: own,
        name,
        item,
        expanded: false,
        children: below(own),
      }));
  return below(root.id);
}

function findRoot<T>(list: readonly TreeNodeItem<T>[]): TreeNodeItem<T> | undefined {
  const byId = new Map(list.map((node) => [String(node.id), node]));
  const climbed = new Set<TreeNodeItem<T>>();
  let top = list.at(0);
  while (top && !climbed.has(top)) {
    climbed.add(top);
    const above = byId.get(String(top.parentId ?? ''));
    if (!above) return top.parent ?? (top.parentId ? undefined : top);
    top = above;
  }
  return undefined;
}
