import type { FlightFare, FlightFareRule } from '~/flight/model/flight-records';

/** A rule of a fare with the heading above it; only the first rule of a group has one. */
export interface HeadedRule {
  heading: string;
  rule: FlightFareRule;
}

export function headedRules(fare: FlightFare | undefined): HeadedRule[] {
  const rules = fare?.FlightFareRules ?? [];
  return rules.map((rule, i) => ({
    rule,
    heading: rules.findIndex(({ Tag }) => Tag === rule.Tag) === i ? (rule.Tag ?? '') : '',
  }));
}
