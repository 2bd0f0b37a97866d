import type { OrderEntity, OrderInsuranceEntity } from '~/core/records/orders';
import type { Approval } from './approvals';
import { approvalValues, contactValues, insuranceValues } from './detail-values';
import { factsOf, type Section, section } from './facts';

type Words = Readonly<Record<string, string>>;

/** Cards that look alike in the details of all products; a screen brings its title and words. */
export function contactSections(
  { OrderLinkmans = [] }: OrderEntity,
  title: string,
  words: Words,
): Section[] {
  const groups = OrderLinkmans.map((linkman, i) =>
    factsOf(words, { ...contactValues(linkman), type: `Contacts${i + 1}` }),
  );
  return groups.length ? [section(title, ...groups)] : [];
}

export const approvalSections = (
  approvals: readonly Approval[],
  title: string,
  words: Words,
): Section[] =>
  approvals.length
    ? [section(title, ...approvals.map((approval) => factsOf(words, approvalValues(approval))))]
    : [];

export const insuranceSections = (
  insurances: readonly OrderInsuranceEntity[],
  title: string,
  words: Words,
  tripOf: (insurance: OrderInsuranceEntity) => string | undefined,
): Section[] =>
  insurances.map((insurance) =>
    section(title, factsOf(words, insuranceValues(insurance, tripOf(insurance)))),
  );
