import type { OrganizationEntity } from '~/core/company/company.records';
import type { TreeNodeItem } from '~/widgets/tree/tree-node';

type Departments = readonly OrganizationEntity[];

const named = (one: OrganizationEntity): OrganizationEntity => ({
  ...one,
  Name: one.Name || '部门',
});

/** The department above all others; it may be missing in the list itself. */
export function findRoot(departments: Departments): OrganizationEntity | undefined {
  const path = pathTo(departments[0], departments);
  const [top] = path;
  return top && named(top.Parent ?? top);
}

/** From the topmost department of the list down to the given one. */
export function pathTo(
  department: OrganizationEntity | undefined,
  departments: Departments,
): OrganizationEntity[] {
  const path: OrganizationEntity[] = [];
  const byId = new Map(departments.map((one) => [one.Id, one]));
  for (let one = department; one && !path.includes(one); one = byId.get(one.Parent?.Id ?? '')) {
    path.unshift(one);
  }
  return path.map((one, i) => (i ? one : named(one)));
}

export const childrenOf = (parent: OrganizationEntity, departments: Departments) =>
  departments.filter((one) => one.Parent?.Id === parent.Id && one.Id !== parent.Id);

export const treeItemOf = (department: OrganizationEntity): TreeNodeItem<OrganizationEntity> => ({
  id: department.Id,
  name: department.Name,
  item: department,
  parentId: department.Parent?.Id,
  parent: department.Parent && treeItemOf(department.Parent),
});
