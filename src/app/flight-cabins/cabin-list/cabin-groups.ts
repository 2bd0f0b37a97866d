import { add } from '~/core/helper/money';
import { CabinFlags } from '~/core/records/enums';
import type { FlightFilterCondition } from '~/core/records/flight-filter';
import type { FlightFare, FlightFareBasic, FlightPolicy } from '~/flight/model/flight-records';

/** A flight's fares on their two tabs. */
export interface CabinGroups {
  economy: FlightPolicy[];
  others: FlightPolicy[];
}

/** Which fares a flight list's filter leaves: those of the cabins that it offers, ticked or not. */
export const filterCabins = (
  rows: FlightPolicy[],
  { cabins }: FlightFilterCondition,
): FlightPolicy[] =>
  cabins?.length
    ? rows.filter(({ Cabin }) => cabins.some(({ id }) => String(id) === String(Cabin?.Type)))
    : rows;

/**
 * Economy and premium economy apart from the rest, each from the lowest price up. Fares that are
 * economy on a part of the way count as economy only with `isMixedEconomy`.
 */
export function groupCabins(
  rows: FlightPolicy[],
  { withTax = false, isMixedEconomy = false } = {},
): CabinGroups {
  const fares = rows
    .filter(({ Cabin }) => Cabin)
    .sort(byAmount(({ SalesPrice }) => add(SalesPrice)));
  if (withTax) fares.sort(byAmount(({ SalesPrice, Tax }) => add(SalesPrice, Tax)));
  const isEconomy = isMixedEconomy ? isPartlyEconomy : isAllEconomy;
  return {
    economy: fares.filter(({ Cabin }) => isEconomy(Cabin!)),
    others: fares.filter(({ Cabin }) => !isEconomy(Cabin!)),
  };
}

const byAmount = (amountOf: (fare: FlightFare) => number) => (a: FlightPolicy, b: FlightPolicy) =>
  amountOf(a.Cabin!) - amountOf(b.Cabin!);

const isEconomyPart = ({ CabinType }: FlightFareBasic): boolean =>
  [CabinFlags.Y, CabinFlags.SeniorY].includes(CabinType!);

/** Economy from end to end. A fare with an empty list of parts counts, one without a list does not. */
const isAllEconomy = ({ FlightFareBasics }: FlightFare): boolean =>
  !!FlightFareBasics?.every(isEconomyPart);

const isPartlyEconomy = ({ FlightFareBasics }: FlightFare): boolean =>
  !!FlightFareBasics?.some(isEconomyPart);
