import type { CombindInfo } from '~/booking/form/combind-info';
import { isGuest, type TravellerEntry } from '~/booking/traveller-entry';
import type { StaffEntity } from '~/core/records/people';

type Contacts = Pick<StaffEntity, 'Mobile' | 'Email'> | undefined;

/** A number that the server has masked reaches nobody. */
const parts = (list = ''): string[] =>
  list.split(',').filter((one) => one.trim() && !one.includes('*'));

/** Those of the staff record; where it names none, those that the changed ticket was booked with. */
const firstOf = (all: readonly Contacts[], name: 'Mobile' | 'Email'): string[] =>
  all.map((one) => parts(one?.[name])).find((list) => list.length) ?? [];

/**
 * Who can be told of the journey, the first of them ticked. A mobile that came with a typed document
 * goes before them; a guest's colleague hears nothing then, unless he is ticked.
 */
export function offeredNotices(
  entry: TravellerEntry,
  staff: StaffEntity | undefined,
  ticket: { readonly Passenger?: Contacts } | undefined,
): Pick<
  CombindInfo,
  'credentialStaffMobiles' | 'credentialStaffEmails' | 'credentialStaffOtherMobile'
> {
  const { passenger, credential } = entry;
  const known = [staff?.Account, ...(ticket ? [passenger, ticket.Passenger] : [])];
  const own = credential.variables ? parts(credential.Mobile) : [];
  const mobiles = [...new Set([...own, ...firstOf(known, 'Mobile')])];
  const isColleagueTold = !own.length || !isGuest(entry);
  return {
    credentialStaffMobiles: mobiles.map((mobile, i) => ({ mobile, checked: !i })),
    credentialStaffEmails: firstOf(known, 'Email').map((email, i) => ({
      email,
      checked: !i && isColleagueTold,
    })),
    credentialStaffOtherMobile: mobiles.length ? undefined : parts(passenger.Mobile).join(),
  };
}

interface Ticked {
  readonly mobile?: string;
  readonly email?: string;
  readonly checked: boolean;
}

/** What is on offer now, ticked as the user has left it; where he has ticked nothing, as it is. */
export const withTicks = <One extends Ticked>(
  offered: readonly One[],
  left?: readonly One[],
): readonly One[] =>
  left
    ? offered.map(
        (one) =>
          left.find(({ mobile, email }) => mobile === one.mobile && email === one.email) ?? one,
      )
    : offered;
