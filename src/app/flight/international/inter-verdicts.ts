import type {
  InterFlightFare,
  InterFlightPolicy,
  InterFlightRoute,
} from '~/flight/model/inter-flight-records';

/** The fare in the colour of what the travellers' policy says of it. */
export function judgedFare(fare: InterFlightFare, policy: InterFlightPolicy): InterFlightFare {
  const { IsAllowOrder, IsIllegal, Message } = policy;
  if (!IsAllowOrder) return { ...fare, policy, color: 'danger', disabled: true };
  return { ...fare, policy, color: IsIllegal || Message ? 'warning' : 'success' };
}

/** The routes with the policy's verdicts; one without a verdict is within the policy. */
export const judgedRoutes = (
  routes: readonly InterFlightRoute[],
  verdicts: readonly InterFlightRoute[] = [],
): InterFlightRoute[] =>
  routes.map((route): InterFlightRoute => {
    const verdict = verdicts.find(({ Id }) => Id === route.Id);
    if (!verdict) return { ...route, color: 'success' };
    const { Rules, IsAllowOrder } = verdict;
    const rulesMessages = Object.values(Rules ?? {});
    const own = { ...route, Rules, IsAllowOrder, rulesMessages };
    if (!IsAllowOrder) return { ...own, color: 'danger', disabled: true };
    return { ...own, color: rulesMessages.length ? 'warning' : 'success' };
  });
