import type { InsuranceProduct } from '~/core/company/book-reply';
import type { SelectItem } from '~/core/company/company.records';
import type { Approver } from '~/core/records/people';
import type { CostCenter } from '~/booking/form/combind-info';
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
