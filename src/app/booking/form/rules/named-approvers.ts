import { ApprovalType } from '~/core/records/enums';
import type { Approver } from '~/core/records/people';
import type { BookingProfile } from '~/booking/form/booking-profile';
import type { BookingSource } from '~/booking/form/booking-rows';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { isFree } from './policy-breaks';

export type ApprovalSource<Entry extends TravellerEntry> = Pick<
  BookingSource<Entry>,
  'profile' | 'entries' | 'reply'
>;

/** The approvers that the company has set for the traveller answer; nobody else needs to be named. */
export const hasOwnApprovers = (row: CombindInfo): boolean =>
  !!row.isShowApproveNode && row.credentialStaffApprovers.length > 0;

/** Nobody approves what the traveller pays himself, where only breaches are approved. */
function skipsApproval<Entry extends TravellerEntry>(source: ApprovalSource<Entry>): boolean {
  const type = source.reply.Tmc[`${source.profile.product}ApprovalType`];
  const isForBreaches =
    type === ApprovalType.ExceedPolicyFree || type === ApprovalType.ExceedPolicyApprover;
  return isFree(source) && isForBreaches;
}

/** The form tells who approves the row, or asks for it. */
export const isApprovedRow = (row: CombindInfo): boolean =>
  !!row.isShowApproveNode || !!row.isAllowSelectApprove;

/** No approval stays skipped that the user could not ask for again. */
export function withSkips<Entry extends TravellerEntry>(
  rows: readonly CombindInfo<Entry>[],
  source: ApprovalSource<Entry>,
): readonly CombindInfo<Entry>[] {
  return source.reply.isSkipApprove || source.profile.isSkipFree || skipsApproval(source)
    ? rows
    : rows.map((row) => ({ ...row, isSkipApprove: false }));
}

/** New rows with what the whole booking tells of their approval; `named`: whom the booker named for it before. */
export function withApprovers<Entry extends TravellerEntry>(
  rows: readonly CombindInfo<Entry>[],
  source: ApprovalSource<Entry>,
  named = rows[0]?.appovalStaff,
): readonly CombindInfo<Entry>[] {
  const type = source.reply.Tmc[`${source.profile.product}ApprovalType`];
  if (isFree(source) && type !== ApprovalType.Free && type !== ApprovalType.Approver) {
    const isSkipApprove = skipsApproval(source);
    return rows.map((row) => ({
      ...row,
      isShowApproveNode: false,
      isAllowSelectApprove: false,
      isSkipApprove,
    }));
  }
  if (source.profile.approver !== 'booking') return rows;
  const isAllowSelectApprove = rows.some(
    (row) => row.isAllowSelectApprove || (row.isShowApproveNode && !hasOwnApprovers(row)),
  );
  return withApprover(
    rows.map((row) => ({ ...row, isAllowSelectApprove })),
    named,
  );
}

/** The booker has to name an approver before the order can be sent. */
export const isApproverDue = (
  row: CombindInfo,
  { approver }: Pick<BookingProfile, 'approver'>,
): boolean =>
  !!row.isAllowSelectApprove &&
  !row.isSkipApprove &&
  !row.appovalStaff &&
  (approver === 'booking' ? !hasOwnApprovers(row) : row.isShowGroupedInfo);

/** One approver for all travellers of a booking but those that have their own. */
export const withApprover = <Entry extends TravellerEntry>(
  rows: readonly CombindInfo<Entry>[],
  appovalStaff?: Approver,
): readonly CombindInfo<Entry>[] =>
  rows.map((row) => (hasOwnApprovers(row) ? row : { ...row, appovalStaff }));
