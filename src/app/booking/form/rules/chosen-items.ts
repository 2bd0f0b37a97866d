import type { InsuranceProduct } from '~/core/company/book-reply';
import type { SelectItem } from '~/core/company/company.records';
import type { Approver } from '~/core/records/people';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import type { CombindInfo, CostCenter } from '~/booking/form/combind-info';
import type { AddContactEntity } from '~/booking/form/contacts';
import type { OfferedInsurance } from '~/widgets/booking/insurance-list.component';

/** A choice among insurances on offer. */
export interface InsuranceChoice {
  readonly insuranceProducts?: readonly OfferedInsurance[];
  readonly selectedInsuranceProductId?: string;
}

export const chosenInsurance = (row: InsuranceChoice): InsuranceProduct | undefined =>
  row.insuranceProducts?.find(
    ({ insuranceResult }) => insuranceResult.Id === row.selectedInsuranceProductId,
  )?.insuranceResult;

/** The cost centre behind "code-name"; the name may hold further hyphens. */
export function costCenterOf({ Text, Value }: SelectItem): CostCenter {
  const isLed = Text.startsWith(`${Value}-`);
  const name = isLed ? Text.slice(Value.length + 1) : Text.slice(Text.lastIndexOf('-') + 1);
  return { code: Value, name };
}

type Charge = Pick<CombindInfo, 'costCenter' | 'organization'>;

/** Who is charged once a travel form is chosen: what the former one told goes with it. */
export function chargedBy(
  form: TravelUrlInfo,
  former: TravelUrlInfo | undefined,
  now: Charge,
  own: Charge,
): Charge {
  const next = (
    name: 'CostCenterCode' | 'CostCenterName' | 'OrganizationCode' | 'OrganizationName',
    of: (charge: Charge) => string | undefined,
  ) => form[name] || of(former?.[name] && former[name] === of(now) ? own : now);
  return {
    costCenter: {
      code: next('CostCenterCode', ({ costCenter }) => costCenter.code),
      name: next('CostCenterName', ({ costCenter }) => costCenter.name),
    },
    organization: {
      Code: next('OrganizationCode', ({ organization }) => organization.Code),
      Name: next('OrganizationName', ({ organization }) => organization.Name),
    },
  };
}

/** The approver behind "name|e-mail|staff number". */
export function approverOf({ Text, Value }: SelectItem): Approver {
  const [Name, Email, Number] = Text.split('|');
  return { AccountId: Value, Name, Email, Number, Account: { Id: Value, Name, Email } };
}

/** The contact behind "e-mail|mobile|account"; nothing when the item holds no such thing. */
export function contactOf({ Text, Value }: SelectItem): AddContactEntity | undefined {
  if (!Value?.includes('|')) return undefined;
  const [email, mobile, accountId] = Value.split('|');
  return { accountId, name: Text, mobile, email, notifyLanguage: 'cn' };
}
