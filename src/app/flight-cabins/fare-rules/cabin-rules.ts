import type { FareVariables, FlightFare, FlightPolicy } from '~/flight/model/flight-records';

/** Rules that stand in for those of the fare; both are needed. */
export interface RouteRules {
  Change?: string;
  Refund?: string;
}

export interface CabinRules {
  payWays: string;
  refund: string;
  change: string;
}

/** What a cabin row, or a fare itself, says of paying, refunds and changes. */
export function cabinRules(cabin?: FlightPolicy | FlightFare, routes?: RouteRules): CabinRules {
  const { Cabin: fare, VariablesObj: own } = (cabin ?? {}) as FlightPolicy & FlightFare;
  const rules: FareVariables = own ?? fare?.VariablesObj ?? {};
  const isReplaced = routes?.Change && routes.Refund;
  const { Change, Refund } = isReplaced ? routes : rules;
  return {
    payWays: fare?.FlightPolicy?.OrderTravelPayNames ?? '',
    refund: withLines(Refund),
    change: withLines(Change || String(rules['Explain'] ?? '')),
  };
}

/** The server writes a line break as a backslash and "n". */
export const withLines = (text = '') => text.replaceAll('\\n', '\n');
