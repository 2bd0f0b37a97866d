/*
 * Narrows a list of flights by a condition, and rebuilds the choices of that condition from the
 * flights at hand. filterFlights sends the list through the filters one after another, each
 * working on what the one before it kept. withOptionsOf collects the choices, carries old ticks
 * over and ends in changeFilter, which works out userOps anew. The filters read the options
 * themselves, while isFiltered relies on userOps, so a condition changed without changeFilter may
 * filter correctly and still be reported wrongly.
 */
import { CabinFlags } from '~/core/records/enums';
import type { FilterOption, FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightSegment } from '~/flight/model/flight-records';

type Test = (segment: FlightSegment) => boolean;
/**
 * Gives undefined when its part of the condition asks for nothing, so that the list need not be
 * walked at all.
 */
type Filter = (condition: FlightFilterCondition) => Test | undefined;

/** Flights that have a ticked value; without a tick every flight passes. */
const ticked = (
  options: FilterOption[] | undefined,
  valuesOf: (segment: FlightSegment) => unknown[],
): Test | undefined => {
  // Ids are compared as text, because a tick may hold the number 2 where the flight has '2'.
  const ids = new Set(options?.filter(({ isChecked }) => isChecked).map(({ id }) => String(id)));
  // A flight without values, such as one with no cabins loaded, fails as soon as something is
  // ticked.
  return ids.size ? (segment) => valuesOf(segment).some((id) => ids.has(String(id))) : undefined;
};

/** Each filter by its part of the condition, in the order in which the lists apply them. */
export const flightFilters = {
  fromAirports: ({ fromAirports }) => ticked(fromAirports, ({ FromAirport }) => [FromAirport]),
  toAirports: ({ toAirports }) => ticked(toAirports, ({ ToAirport }) => [ToAirport]),
  airCompanies: ({ airCompanies }) => ticked(airCompanies, ({ Airline }) => [Airline]),
  airTypes: ({ airTypes }) => ticked(airTypes, ({ PlaneType }) => [PlaneType]),
  // One cabin of a ticked type is enough for the flight to pass.
  cabins: ({ cabins }) => ticked(cabins, ({ Cabins = [] }) => Cabins.map(({ Type }) => Type)),
  takeOffTimeSpan({ takeOffTimeSpan }) {
    if (!takeOffTimeSpan) return undefined;
    const { lower = 0, upper = 24 } = takeOffTimeSpan;
    return ({ TakeoffTime }) => {
      // The hour is cut from the text, so no time zone shifts it: 12:05 gives 12 + 5/60, about
      // 12.08, and falls outside a span that ends at 12.
      const hour = Number(TakeoffTime.slice(11, 13)) + Number(TakeoffTime.slice(14, 16)) / 60;
      return hour >= lower && hour <= upper; // a flight on the very hour belongs to both spans
    };
  },
  onlyDirect: ({ onlyDirect }) =>
    onlyDirect ? ({ IsStop, IsTransfer }) => !IsStop && !IsTransfer : undefined,
  isAgreement: ({ isAgreement }) => (isAgreement ? (segment) => !!segment.IsAgreement : undefined),
} satisfies Record<string, Filter>;

export const filterBy = (
  part: keyof typeof flightFilters,
  segments: FlightSegment[],
  condition: FlightFilterCondition,
): FlightSegment[] => {
  const test = flightFilters[part](condition);
  // With nothing to test, the caller gets the very array it passed in, not a copy, so sorting the
  // result in place would reorder the source too.
  return test ? segments.filter(test) : segments;
};

/** The flights that pass every filter. */
export const filterFlights = (
  segments: FlightSegment[],
  condition: FlightFilterCondition,
): FlightSegment[] =>
  (Object.keys(flightFilters) as (keyof typeof flightFilters)[]).reduce(
    (kept, part) => filterBy(part, kept, condition),
    segments,
  );

/** The filter narrows the list. */
export const isFiltered = ({ onlyDirect, isAgreement, userOps }: FlightFilterCondition): boolean =>
  onlyDirect || !!isAgreement || Object.values(userOps).some(Boolean);

/** The cabins that companies filter by. */
export const companyCabins = [CabinFlags.Y, CabinFlags.SeniorY, CabinFlags.C, CabinFlags.F];

/** The condition with the choices that these flights offer. Ticks stay where the choice is there still. */
export function withOptionsOf(
  condition: FlightFilterCondition,
  segments: readonly FlightSegment[],
  cabinTypes?: readonly CabinFlags[],
): FlightFilterCondition {
  // An empty list offers no choices; going on would wipe the options together with their ticks.
  if (!segments.length) return condition;
  // Cabins are told apart by label below: types that share a name become one choice, with the id
  // of the first one met.
  const cabins = segments
    .flatMap(({ Cabins = [] }) => Cabins)
    .filter(({ Type }) => Type && (!cabinTypes || cabinTypes.includes(Number(Type))))
    .map(({ Type, TypeName }) => ({ id: Type!, label: TypeName ?? '' }));
  const options = (idOf: (segment: FlightSegment) => FilterOption) => segments.map(idOf);
  // Passing through changeFilter matters here: a tick whose choice is gone must also clear its
  // flag in userOps.
  return changeFilter(condition, {
    cabins: carryTicks(condition.cabins, distinct(cabins, 'label')),
    airTypes: carryTicks(
      condition.airTypes,
      distinct(options((one) => option(one.PlaneType, one.PlaneTypeDescribe))),
    ),
    airCompanies: carryTicks(
      condition.airCompanies,
      distinct(
        options((one) => ({ ...option(one.Airline, one.AirlineName), icon: one.AirlineSrc })),
      ),
    ),
    fromAirports: carryTicks(
      condition.fromAirports,
      distinct(options((one) => option(one.FromAirport, one.FromAirportName))),
    ),
    toAirports: carryTicks(
      condition.toAirports,
      distinct(options((one) => option(one.ToAirport, one.ToAirportName))),
    ),
  });
}

/** The condition after a change; it tells which of its parts hold a choice. */
export function changeFilter(
  condition: FlightFilterCondition,
  change: Partial<FlightFilterCondition>,
): FlightFilterCondition {
  const changed = { ...condition, ...change };
  // userOps comes last, so one handed in with the change is overwritten by the computed one.
  return { ...changed, userOps: touched(changed) };
}

/**
 * A missing name falls back to the id, so the choice still has a label.
 */
const option = (id = '', label = id): FilterOption => ({ id, label });

/**
 * Keeps the first of equal options in the order of the flights, and drops those without an id.
 */
const distinct = (options: FilterOption[], key: 'id' | 'label' = 'id'): FilterOption[] =>
  options.filter((one, i) => one.id && options.findIndex((other) => other[key] === one[key]) === i);

/**
 * Builds new options and leaves the old ones untouched. The ids must be strictly equal here, so
 * they have to keep their type from one list to the next for a tick to survive.
 */
const carryTicks = (old: FilterOption[] | undefined, fresh: FilterOption[]): FilterOption[] =>
  fresh.map((one) => ({
    ...one,
    isChecked: !!old?.some(({ id, isChecked }) => isChecked && id === one.id),
  }));

/** Which parts of the filter hold a choice. */
function touched(condition: FlightFilterCondition): FlightFilterCondition['userOps'] {
  const any = (options: FilterOption[]) => options.some(({ isChecked }) => isChecked);
  // The full day from 0 to 24 counts as no choice; moving either end, say to 6, makes it one.
  const { lower, upper } = condition.takeOffTimeSpan;
  return {
    timespanOp: lower > 0 || upper < 24,
    fromAirportOp: any(condition.fromAirports),
    toAirportOp: any(condition.toAirports),
    airCompanyOp: any(condition.airCompanies),
    airTypeOp: any(condition.airTypes),
    cabinOp: any(condition.cabins),
  };
}
