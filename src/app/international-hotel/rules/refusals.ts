import { travellerName } from '~/booking/traveller-entry';
import type { HotelEntry } from '~/hotel/model/hotel-records';

/** Why a room is beyond the policy; `tip`: what the policy itself says of such rooms. */
export const brokenRulesText = (
  rules: readonly string[],
  tip: string | undefined,
  isAgent: boolean,
): string =>
  (isAgent ? '超标,' : '超标不可预订,') +
  [...(rules.length ? [rules.join()] : []), ...(tip ? [`(${tip})`] : [])].join();

/** Names those who may not have a room, and who has lost the one that he had. */
export function refusedGuestsText(guests: readonly HotelEntry[], reason: string): string {
  const names = guests.map(travellerName);
  const losers = guests.filter(({ bookInfo }) => bookInfo).map(({ credential }) => credential.Name);
  const lost = losers.length ? `；${losers.join()}预订信息因差标变化已被删除` : '';
  return `房客${names.join()}${reason}${lost}`;
}
