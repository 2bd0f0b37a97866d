import type { HotelPolicy, PassengerHotelPolicy, RoomPlanEntity } from '~/core/records/hotels';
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

/** What holds for one holds for all; whose policy is silent is no reason to hide the price. */
const byStrictness: readonly RoomColour[] = [
  'danger_full',
  'danger_nopermission',
  'danger_disabled',
  'warning',
  'success',
  '',
];

/** What the plan is for the one of several guests whose policy is the strictest on it. */
export function strictestOf(
  plan: RoomPlanEntity,
  verdicts: readonly PassengerHotelPolicy[],
  accountIds: readonly (string | undefined)[],
): { colour: RoomColour; verdict?: HotelPolicy } {
  const judged = accountIds.map((id) => ({
    colour: companyColourOf(plan, verdicts, id),
    verdict: verdictOf(verdicts, id, plan),
  }));
  const rank = ({ colour }: { colour: RoomColour }) => byStrictness.indexOf(colour);
  return judged.reduce((one, other) => (rank(other) < rank(one) ? other : one));
}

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
