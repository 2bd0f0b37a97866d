import type { FlightRule } from '~/flight/model/flight-records';
import type { NoticeRule } from '~/widgets/booking/booking-notice.component';

/** Titles with the addresses of their pages. */
const pagesOf = (titles: object): NoticeRule[] =>
  Object.entries(titles).map(([key, src]) => ({ key, src: String(src) }));

/** Individuals have the notes of each airline, and those that hold for all. */
interface IndividualRules {
  readonly AirlineRules?: Readonly<Record<string, readonly object[]>>;
  readonly CommonRules?: readonly object[];
}

/** The purchase notes of the chosen flights, leg by leg; what holds for all stands once. */
export function noticeRules(legs: readonly (FlightRule | undefined)[]): NoticeRule[] {
  const [first = {}] = legs;
  if (!('AirlineRules' in first || 'CommonRules' in first)) return pagesOf(first);
  const rules = legs.map((rule = {}) => rule as IndividualRules);
  const ofAirlines = rules.flatMap(({ AirlineRules }) => Object.values(AirlineRules ?? {}).flat());
  return [...ofAirlines, ...(rules[0]?.CommonRules ?? [])].flatMap(pagesOf);
}
