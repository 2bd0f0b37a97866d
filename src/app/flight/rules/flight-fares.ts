import { add, Amount } from '~/core/helper/money';
import { readVariables } from '~/core/helper/variables';
import type { FlightFare, FlightFareRule, FlightSegment } from '~/flight/model/flight-records';

/** What a fare needs to be read by. */
export interface FareReading {
  /** A ticket is being changed: the price is the fee for it. */
  isExchange: boolean;
  cabinName: (type: unknown) => string;
}

export const numberOf = (amount: Amount): number => {
  const value = add(amount);
  return Number.isNaN(value) ? 0 : value;
};

/** Whether a fare, which may name several flights, is for this one. */
export const isFareOf = ({ FlightNumber = '' }: FlightFare, number: string): boolean =>
  FlightNumber.split(/[^0-9A-Za-z]+/).includes(number);

/** Completes a fare: its variables and rules are read, the fees of its segments added up. */
export function readFare(
  fare: FlightFare,
  segments: readonly FlightSegment[],
  reading: FareReading,
): void {
  if (fare.Variables) fare.VariablesObj = readVariables(fare.Variables);
  fare.FlightNumber ||= fare.VariablesObj?.FlightNumber ?? '';
  fare.FlightFareRules?.forEach(readRule);
  addFees(fare, segments, reading);
}

function readRule(rule: FlightFareRule): void {
  if (!rule.Variables) return;
  const variables = readVariables(rule.Variables);
  const Details = Object.entries(variables)
    .map(([name, value]) => ({ name, value }))
    .sort((a, b) => (a.name < b.name ? -1 : 1));
  rule.VariablesObj = { ...variables, Details };
}

function addFees(
  { FlightFareBasics = [], SalesPrice }: FlightFare,
  segments: readonly FlightSegment[],
  { isExchange, cabinName }: FareReading,
): void {
  const upgradeFee = add(
    ...FlightFareBasics.flatMap(({ FlightTaxs }) => FlightTaxs ?? [])
      .filter(({ Tag }) => Tag?.toLowerCase() === 'tax')
      .map(({ Tax }) => numberOf(Tax)),
  );
  const exchangeFee = numberOf(SalesPrice);
  for (const basis of FlightFareBasics) {
    basis.CabinTypeName ||= cabinName(basis.CabinType);
    basis.flightAndTaxFeesInfos = [];
    const flightSegment = segments.find(({ Id }) => Id && basis.FlightSegmentIds?.includes(Id));
    if (!flightSegment) continue;
    const flightTaxs = (basis.FlightTaxs ??= []);
    if (isExchange && !flightTaxs.some(({ Name }) => Name?.includes('改签'))) {
      flightTaxs.push({ Name: '改签手续费（含税差）', Tag: 'exchangeFee', Tax: SalesPrice });
    }
    if (!flightTaxs.length) continue;
    const totalExchangeFee = add(exchangeFee, upgradeFee);
    basis.flightAndTaxFeesInfos.push({
      flightSegment,
      flightTaxs,
      exchangeFee,
      upgradeFee,
      totalExchangeFee,
    });
  }
}
