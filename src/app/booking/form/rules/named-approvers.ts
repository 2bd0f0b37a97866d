import { ApprovalType } from '~/core/records/enums';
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

const typeOf = <Entry extends TravellerEntry>({ reply, profile }: ApprovalSource<Entry>) =>
  reply.Tmc[`${profile.product}ApprovalType`];

/** What the traveller pays himself is approved only where the company has everything approved. */
function isUnapproved<Entry extends TravellerEntry>(source: ApprovalSource<Entry>): boolean {
  const type = typeOf(source);
  return isFree(source) && type !== ApprovalType.Free && type !== ApprovalType.Approver;
}

/** The form tells who approves the row, or asks for it. */
export const isApprovedRow = (row: CombindInfo): boolean =>
  !!row.isShowApproveNode || !!row.isAllowSelectApprove;

/** No approval stays skipped that the user could not ask for again; what nobody approves skips it. */
export function withSkips<Entry extends TravellerEntry>(
  rows: readonly CombindInfo<Entry>[],
  source: ApprovalSource<Entry>,
): readonly CombindInfo<Entry>[] {
  const { reply, profile } = source;
  const isOver = isUnapproved(source);
  if (!isOver && (reply.isSkipApprove || profile.isSkipFree)) return rows;
  const isSkipApprove = isOver && (typeOf(source) ?? ApprovalType.None) !== ApprovalType.None;
  return rows.map((row) => ({ ...row, isSkipApprove }));
}

/** New rows with what the whole booking tells of their approval. */
export function withApprovers<Entry extends TravellerEntry>(
  rows: readonly CombindInfo<Entry>[],
  source: ApprovalSource<Entry>,
): readonly CombindInfo<Entry>[] {
  if (isUnapproved(source)) {
    return rows.map((row) => ({ ...row, isShowApproveNode: false, isAllowSelectApprove: false }));
  }
  if (source.profile.shared.appovalStaff !== 'booking') return rows;
  const isAllowSelectApprove = rows.some(
    (row) => row.isAllowSelectApprove || (row.isShowApproveNode && !hasOwnApprovers(row)),
  );
  const appovalStaff = rows[0]?.appovalStaff;
  return rows.map((row) => ({
    ...row,
    isAllowSelectApprove,
    ...(!hasOwnApprovers(row) && { appovalStaff }),
  }));
}

/** The booker has to name an approver before the order can be sent. */
export const isApproverDue = (
  row: CombindInfo,
  { shared }: Pick<BookingProfile, 'shared'>,
): boolean =>
  !!row.isAllowSelectApprove &&
  !row.isSkipApprove &&
  !row.appovalStaff &&
  (shared.appovalStaff === 'booking' ? !hasOwnApprovers(row) : row.isShowGroupedInfo);
