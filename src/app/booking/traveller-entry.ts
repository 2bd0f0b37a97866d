import { isSameDocument } from '~/core/member/credential-checks';
import { fullName } from '~/core/member/traveller-rules';
import type { TravellerBookInfo } from '~/core/records/book-info';
import type { CredentialsEntity } from '~/core/records/people';

/** A traveller of any product's booking. */
export type TravellerEntry = TravellerBookInfo<unknown, unknown>;

/** Takes the travellers that the user wants removed, as a subject does; the opener sees to it. */
export interface Removals {
  next(entry: TravellerEntry): void;
}

/** Who travels, without what is chosen for him. */
export type Traveller = Pick<TravellerEntry, 'passenger' | 'credential'>;

/** Records that are kept nowhere have none, or "0". */
export const isKept = (id?: string): boolean => !!id && id !== '0';

const nameOn = (document: CredentialsEntity): string => document.Name || fullName(document);

/** Whether a document is made out to that name. Passports spell it: then only the user can tell. */
export function isMadeOutTo(
  name: string | undefined,
  document: CredentialsEntity,
): boolean | undefined {
  const names = [name, nameOn(document)].map((one = '') => one.replace(/\P{L}/gu, ''));
  if (names[0]!.toUpperCase() === names[1]!.toUpperCase()) return true;
  return names.some((one) => /\p{Script=Latin}/u.test(one)) ? undefined : false;
}

/** A document may be typed on anybody's row, for a guest, too. */
const isTypedForAnother = ({ passenger, credential }: Traveller): boolean =>
  ['OtherCredential', 'notwhitelist'].includes(credential.variables ?? '') &&
  !(isMadeOutTo(passenger.Name, credential) ?? !credential.isGuest);

/** Somebody else than the colleague on whose row he was chosen. */
export const isGuest = (traveller: Traveller): boolean =>
  traveller.credential.variables === 'FrequentPassenger' || isTypedForAnother(traveller);

/** How the user is told of a traveller: a guest by his own name, not by the colleague's. */
export function travellerName(traveller: Traveller): string {
  const { passenger, credential } = traveller;
  const names = [passenger.Name || passenger.Nickname, nameOn(credential)];
  return (isGuest(traveller) ? names.reverse() : names).find(Boolean) ?? '';
}

/**
 * Who travels, whatever his document. Staff of several companies have one account, some have none.
 * Outsiders may share the account that they were typed under: they are the record of their document.
 */
function personOf(traveller: Traveller): string | undefined {
  if (isTypedForAnother(traveller)) return undefined; // his document alone tells him
  const { passenger, credential } = traveller;
  const { AccountId, Id, OrderPassengerId, isNotWhiteList } = passenger;
  const isCompanion = credential.variables === 'FrequentPassenger';
  const record = credential.Id;
  const ids = isCompanion
    ? { record }
    : isNotWhiteList
      ? { OrderPassengerId, record }
      : { AccountId, Id };
  // With its name: an account and a staff record may have the same number.
  return Object.entries(ids)
    .find(([, id]) => isKept(id))
    ?.join();
}

/** Staff have a record in each company that they work for; not every entry names one. */
export const isSameRecord = (one: Traveller, other: Traveller): boolean => {
  const [id, otherId] = [one.passenger.Id, other.passenger.Id];
  return !id || !otherId || id === otherId;
};

/** Staff without an account of their own may stand under their company's. */
const areColleagues = (one: Traveller, other: Traveller): boolean => {
  const [name, otherName] = [one.passenger.Name, other.passenger.Name];
  return !isSameRecord(one, other) && !!name && !!otherName && name !== otherName;
};

/** One person takes one ticket, on whatever document or for whatever company he is chosen. */
export function isSameTraveller(one: Traveller, other: Traveller): boolean {
  const person = personOf(one);
  return (
    (!!person && person === personOf(other) && !areColleagues(one, other)) ||
    (!!one.credential.Number && isSameDocument(one.credential, other.credential))
  );
}

/** The document with the account that it is booked under: the traveller's, where it names none. */
export const withAccount = ({ passenger, credential }: Traveller): CredentialsEntity => ({
  ...credential,
  Account: credential.Account ?? { Id: passenger.AccountId },
});

/** Tells travellers apart in what is ordered: by person, on whatever document; guests by theirs. */
export function travellerKey(traveller: Traveller): string {
  const person = personOf(traveller);
  const { passenger, credential } = traveller;
  return [person ?? credential.Number, person && passenger.Name].join();
}
