import type { OrderEntity, OrderTravelEntity } from '~/core/records/orders';

/** What a ticket's journey costs whom, and where it breaks the travel policy. */
export interface JourneyCosts {
  /** Code and name, such as "C1208-华东销售". */
  readonly costCenter: string;
  readonly organization: string;
  readonly expenseType: string;
  readonly illegalPolicy: string;
  readonly illegalReason: string;
}

export function journeyCosts({ OrderTravels = [] }: OrderEntity, key?: string): JourneyCosts {
  const travels = OrderTravels.filter(({ Key }) => Key === key);
  const all = (field: keyof OrderTravelEntity) =>
    travels
      .map((travel) => travel[field])
      .filter(Boolean)
      .join(',');
  const pair = (code: string, name: string) => [code, name].filter(Boolean).join('-');
  return {
    costCenter: pair(all('CostCenterCode'), all('CostCenterName')),
    organization: pair(all('OrganizationCode'), all('OrganizationName')),
    expenseType: all('ExpenseType'),
    illegalPolicy: all('IllegalPolicy'),
    illegalReason: all('IllegalReason'),
  };
}
