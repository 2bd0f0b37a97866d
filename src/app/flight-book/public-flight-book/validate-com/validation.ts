import type { PassengerDto } from '~/core/records/booking';
import type { UnconfirmedTraveller } from '~/flight/model/individual-booking';

/** How the check of one traveller stands, and that of all. */
export enum ValidateStatus {
  ok = 1,
  fail,
  validating,
}

export interface ValidatedTraveller {
  /** The number of his document. */
  readonly key: string;
  readonly name: string;
  readonly status: ValidateStatus;
}

/** Who is to be checked: the order names each traveller once for each flight. */
export function travellersOf(passengers: readonly PassengerDto[]): ValidatedTraveller[] {
  const rows = new Map<string, ValidatedTraveller>();
  for (const { Credentials } of passengers) {
    const { Number: key = '', Surname = '', Givenname = '' } = Credentials ?? {};
    const row = { key, name: Surname + Givenname, status: ValidateStatus.validating };
    if (!rows.has(key)) rows.set(key, row);
  }
  return [...rows.values()];
}

/** The travellers after the check. */
export const checked = (
  travellers: readonly ValidatedTraveller[],
  failures: readonly UnconfirmedTraveller[] = [],
): ValidatedTraveller[] =>
  travellers.map((one) => ({
    ...one,
    status: failures.some(({ Key }) => Key === one.key) ? ValidateStatus.fail : ValidateStatus.ok,
  }));
