/*
 * Builds the filter's choices from the routes of a leg and applies them to routes again. A choice
 * is matched by its label, so the names that filterFor collects must be the same fields that
 * filterRoutes compares. Nothing is kept between calls, and the routes passed in stay unchanged.
 */
import type { FlightSegment } from '~/flight/model/flight-records';
import type { InterFlightRoute } from '~/flight/model/inter-flight-records';

/** One choice of the filter. */
export interface InterFilterOption {
  label: string;
  isChecked: boolean;
  /** The airline's logo. */
  logoPic?: string;
  /** The airport's code. */
  code?: string;
}

export interface InterFlightFilterCondition {
  airComponies: InterFilterOption[];
  fromAirports: InterFilterOption[];
  toAirports: InterFilterOption[];
  /** The hours in which a flight may take off. */
  timeSpan: { lower: number; upper: number };
  isDirectFly: boolean;
}

type Option = Omit<InterFilterOption, 'isChecked'>;

/**
 * The first option of each label wins and empty labels drop out. Codes are not compared, so two
 * airports of the same name give one choice.
 */
const distinct = (options: readonly Option[]): InterFilterOption[] =>
  options
    .filter(({ label }, i) => label && options.findIndex((one) => one.label === label) === i)
    .map((option) => ({ ...option, isChecked: false }));

/**
 * A route whose flights were not found has an undefined segment, which is skipped here.
 */
const optionsOf = (
  segments: readonly (FlightSegment | undefined)[],
  option: (segment: FlightSegment) => Option,
) => distinct(segments.flatMap((segment) => (segment ? option(segment) : [])));

/** The filter of a new leg: everything passes. */
export const filterFor = (routes: readonly InterFlightRoute[]): InterFlightFilterCondition => {
  // Airlines and departure airports come from the first flight, arrival airports from the last;
  // stops in between offer no choice.
  const first = routes.map(({ fromSegment }) => fromSegment);
  const last = routes.map(({ toSegment }) => toSegment);
  return {
    airComponies: optionsOf(first, ({ AirlineName = '', AirlineSrc }) => ({
      label: AirlineName,
      logoPic: AirlineSrc,
    })),
    fromAirports: optionsOf(first, ({ FromAirportName = '', FromAirport }) => ({
      label: FromAirportName,
      code: FromAirport,
    })),
    toAirports: optionsOf(last, ({ ToAirportName = '', ToAirport }) => ({
      label: ToAirportName,
      code: ToAirport,
    })),
    timeSpan: { lower: 0, upper: 24 },
    isDirectFly: false,
  };
};

/**
 * The full day is tested apart because a route without a readable hour has NaN, which fails every
 * comparison: it passes the full day but no narrower span.
 */
const isAllDay = ({ timeSpan: { lower, upper } }: InterFlightFilterCondition): boolean =>
  lower <= 0 && upper >= 24;

/** Without a tick every value passes. */
const isTicked = (options: readonly InterFilterOption[], value?: string): boolean => {
  const ticked = options.filter(({ isChecked }) => isChecked);
  return !ticked.length || ticked.some(({ label }) => label === value);
};

/** The routes that pass every filter; of a connection the first airline counts, of a time its hour. */
export function filterRoutes(
  routes: readonly InterFlightRoute[],
  condition: InterFlightFilterCondition,
): InterFlightRoute[] {
  const { lower, upper } = condition.timeSpan;
  return routes.filter(({ fromSegment, toSegment, isTransfer, FirstTime }) => {
    // In a time like yyyy-MM-ddTHH:mm the characters at 11 and 12 are the hour, so 08:30 gives 8.
    // An empty slice would become 0, midnight, hence the NaN. Both bounds are inclusive: an upper
    // bound of 12 still lets 12:59 through.
    const hour = Number((fromSegment?.TakeoffTime || FirstTime || '').slice(11, 13) || NaN);
    return (
      isTicked(condition.fromAirports, fromSegment?.FromAirportName) &&
      isTicked(condition.toAirports, toSegment?.ToAirportName) &&
      isTicked(condition.airComponies, fromSegment?.AirlineName) &&
      !(condition.isDirectFly && isTransfer) &&
      (isAllDay(condition) || (hour >= lower && hour <= upper))
    );
  });
}
