import type { FlightSegment } from '~/flight/model/flight-records';

/** What changes on the way to the next leg. */
export enum TransferChange {
  Airport = 1,
  Terminal = 2,
}

/** Whether a leg leaves from elsewhere than where the one before it landed. */
export function transferChange(
  before: FlightSegment | undefined,
  leg: FlightSegment,
): TransferChange | undefined {
  if (!before) return undefined;
  if (leg.FromAirportName !== before.ToAirportName) return TransferChange.Airport;
  const isSameDoor = terminal(leg.FromTerminal) === terminal(before.ToTerminal);
  return isSameDoor ? undefined : TransferChange.Terminal;
}

/** "T2" and "2" are one terminal. */
const terminal = (name?: string | null) => (name ?? '').replace('T', '');
