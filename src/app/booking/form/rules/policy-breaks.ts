import type { BookingProfile } from '~/booking/form/booking-profile';
import type { TravellerEntry } from '~/booking/traveller-entry';

/** The booking goes beyond the policy at the traveller's own cost: its first traveller tells. */
export const isFree = <Entry extends TravellerEntry>({
  profile,
  entries,
}: {
  readonly profile: BookingProfile<Entry>;
  readonly entries: readonly Entry[];
}): boolean => !!entries[0] && !!profile.isFreeBooking?.(entries[0]);

/** Whether the traveller is asked why he breaks the policy. Who changes a ticket has mostly told before. */
export const asksReason = <Entry extends TravellerEntry>(
  entry: Entry,
  { rulesOf, reasonDueFor, ticketOf, asksReasonAgain }: BookingProfile<Entry>,
): boolean =>
  rulesOf(entry).length > 0 &&
  (reasonDueFor === 'all' || !entry.isNotWhitelist) &&
  (!!asksReasonAgain || !ticketOf?.(entry));
