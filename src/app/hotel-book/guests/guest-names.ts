import type { CheckInPersonInfo } from '~/booking/form/card-guarantee';
import type { CombindInfo } from '~/booking/form/combind-info';
import type { CredentialsEntity } from '~/core/records/people';
import { withNameParts } from '~/travellers/picker/traveller-records';

/** How many guests a room is searched for. */
export abstract class GuestLimit {
  abstract most(): number;
}

export function mainGuestOf(document: CredentialsEntity = {}): CheckInPersonInfo {
  const { Surname, Givenname } = withNameParts(document);
  return { isMain: true, lastName: Surname, firstName: Givenname };
}

const nameOf = ({ lastName = '', firstName = '' }: CheckInPersonInfo) =>
  [lastName.trim(), firstName.trim()] as const;

export const isLatin = (guest: CheckInPersonInfo): boolean =>
  nameOf(guest).every((part) => /[A-Za-z]/.test(part));

/** Who stays in the room. The traveller goes by the document that he has now, if it is in Latin letters. */
export function guestsOf({
  checkInPersonInfos: guests,
  vmCredential,
}: Pick<CombindInfo, 'checkInPersonInfos' | 'vmCredential'>): readonly CheckInPersonInfo[] {
  const main = mainGuestOf(vmCredential);
  return (guests ?? []).map((guest) => (guest.isMain && isLatin(main) ? main : guest));
}

/** Nobody is called so: empty rows are no guests. */
const isEmpty = (guest: CheckInPersonInfo): boolean => !nameOf(guest).join('');

/** What is wrong with the guests' names, if anything. */
export function guestFault(guests: readonly CheckInPersonInfo[]): string | undefined {
  const others = guests.filter((guest) => !guest.isMain && !isEmpty(guest));
  const wrong = guests.find((guest) => {
    if (isEmpty(guest)) return !!guest.isMain && others.length > 0;
    const [lastName, firstName] = nameOf(guest);
    return !lastName || !firstName || /^[\u4e00-\u9fa5]+$/.test(lastName + firstName);
  });
  if (!wrong) return undefined;
  return `请为入住人【${nameOf(wrong).join(' ').trim()}】输入拼音或者英文`;
}

/** All guests, the traveller first; empty when he is alone. */
export function customerNames(guests: readonly CheckInPersonInfo[]): string {
  const named = guests.filter((guest) => !isEmpty(guest));
  if (named.every(({ isMain }) => isMain)) return '';
  return [...named.filter(({ isMain }) => isMain), ...named.filter(({ isMain }) => !isMain)]
    .map((guest) => nameOf(guest).join())
    .join('/');
}
