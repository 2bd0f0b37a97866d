import { ApprovalType } from '~/core/records/enums';
import type { Approver, StaffEntity } from '~/core/records/people';
import type { ApproverGroup } from '~/booking/form/combind-info';

/** The approvers level by level, the lowest first. */
export function approverGroups(approvers: readonly Approver[] = []): ApproverGroup[] {
  const levels = new Map<string, Approver[]>();
  for (const one of approvers) {
    levels.set(one.Tag ?? '', [...(levels.get(one.Tag ?? '') ?? []), one]);
  }
  return [...levels]
    .map(([Tag, group]) => ({ Tag, Type: group[0]!.Type, approvers: group }))
    .sort((a, b) => Number(a.Tag) - Number(b.Tag));
}

/** Whom a booking concerns and how. */
export interface ApprovalCase {
  /** The company's setting for the product. */
  readonly type?: ApprovalType;
  /** The traveller as the company knows him. */
  readonly staff?: StaffEntity;
  readonly isOffStaffList?: boolean;
  readonly breaksPolicy: boolean;
}

/** Whether the booker names the approver himself. */
export function isApproverOpen(given: ApprovalCase): boolean {
  const { type, staff, isOffStaffList, breaksPolicy } = given;
  const hasNoApprover = !staff?.Approvers?.length;
  switch (type) {
    case ApprovalType.Free:
      return true;
    case ApprovalType.Approver:
      return hasNoApprover;
    case ApprovalType.ExceedPolicyFree:
      return !isOffStaffList && (!staff || breaksPolicy);
    case ApprovalType.ExceedPolicyApprover:
      return !isOffStaffList && (!staff || (hasNoApprover && breaksPolicy));
    default:
      return false;
  }
}
