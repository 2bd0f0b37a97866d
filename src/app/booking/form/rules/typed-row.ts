import type { BookingSource } from '~/booking/form/booking-rows';
import type { CombindInfo, TmcOutNumberInfo } from '~/booking/form/combind-info';
import { owners, type TypedName } from '~/booking/left-forms';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { renewedInsurances } from './new-row';
import { withTicks } from './notices';

/** What the user types and chooses in a row. */
type RowField = TypedName & keyof CombindInfo;

export type TypedRow = Partial<Pick<CombindInfo, RowField>>;

/** In what the row differs from how it started. */
export const typedIn = (row: CombindInfo, start: CombindInfo): TypedRow =>
  Object.fromEntries(
    (Object.keys(owners) as RowField[])
      .filter((name) => row[name] !== start[name])
      .map((name) => [name, row[name]]),
  );

/** A new row with what was typed into it before, as far as that still has a place. */
export function withTyped<Entry extends TravellerEntry>(
  row: CombindInfo<Entry>,
  typed: TypedRow | undefined,
  { reply, profile }: Pick<BookingSource<Entry>, 'reply' | 'profile'>,
): CombindInfo<Entry> {
  if (!typed) return row;
  const { tmcOutNumberInfos = [], ...fields } = typed;
  const next = {
    ...row,
    ...fields,
    // Another document may have brought another mobile.
    credentialStaffMobiles: withTicks(row.credentialStaffMobiles, fields.credentialStaffMobiles),
    credentialStaffEmails: withTicks(row.credentialStaffEmails, fields.credentialStaffEmails),
    tmcOutNumberInfos: row.tmcOutNumberInfos.map((one) => withNumber(one, tmcOutNumberInfos)),
  };
  const isInsuranceChosen = 'selectedInsuranceProductId' in typed;
  return isInsuranceChosen ? { ...next, ...renewedInsurances(next, reply, profile) } : next;
}

function withNumber(one: TmcOutNumberInfo, typed: readonly TmcOutNumberInfo[]): TmcOutNumberInfo {
  const { value } = typed.find(({ key }) => key === one.key) ?? one;
  return one.isDisabled ? one : { ...one, value };
}
