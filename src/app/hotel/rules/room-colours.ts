import type { PassengerHotelPolicy, RoomPlanEntity } from '~/core/records/hotels';
import { isFull, isNoPermission } from './room-plan';
import { verdictOf } from './room-verdicts';

/** How a room plan may be booked; empty while that is not known. */
export type RoomColour =
  'success' | 'warning' | 'danger_disabled' | 'danger_full' | 'danger_nopermission' | '';

/** For individual users only what is sold out cannot be had. */
export const publicColourOf = (plan: RoomPlanEntity): RoomColour =>
  isFull(plan) ? 'danger_full' : 'success';

/** At home some kinds of product are not for every user. */
export const companyColourOf = (...judged: Parameters<typeof colourOf>): RoomColour =>
  isNoPermission(judged[0]) ? 'danger_nopermission' : colourOf(...judged);

/**
 * What the plan is for the traveller whose policy filters, or for anybody when there is none. What is
 * full is so for everybody.
 */
export function colourOf(
  plan: RoomPlanEntity,
  verdicts: readonly PassengerHotelPolicy[],
  accountId?: string,
): RoomColour {
  if (isFull(plan)) return 'danger_full';
  if (!verdicts.some(({ PassengerKey }) => PassengerKey === accountId)) return 'success';
  const verdict = verdictOf(verdicts, accountId, plan);
  if (!verdict) return '';
  if (!verdict.IsAllowBook) return 'danger_disabled';
  return verdict.Rules?.length ? 'warning' : 'success';
}
