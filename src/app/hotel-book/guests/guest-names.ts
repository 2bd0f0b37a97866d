import type { CheckInPersonInfo } from '~/booking/form/card-guarantee';
import type { CombindInfo } from '~/booking/form/combind-info';
import { withNameParts } from '~/core/member/traveller-rules';
import type { CredentialsEntity } from '~/core/records/people';
import { plainText } from '~/core/start/number-fields';

/** Whom a room was found for: its price holds for no others. */
export interface RoomParty {
  readonly adultCount: number;
  readonly children: readonly { readonly age: number }[];
}

export abstract class FoundRoom {
  abstract party(): RoomParty;
}

/** A row for each of them but the traveller himself. */
export const companionsIn = ({ adultCount, children }: RoomParty): CheckInPersonInfo[] => [
  ...Array.from({ length: adultCount - 1 }, (_, place) => ({ place })),
  ...children.map((_, place) => ({ place, isChild: true })),
];

const isSamePlace = (one: CheckInPersonInfo, other: CheckInPersonInfo): boolean =>
  one.place === other.place && one.isChild === other.isChild;

/** Who was named before, in a room that may have been found for more, fewer or others since. */
export const guestsInRoom = (
  guests: readonly CheckInPersonInfo[],
  party: RoomParty,
): CheckInPersonInfo[] => [
  ...guests.filter(({ isMain }) => isMain),
  ...companionsIn(party).map((one) => guests.find((guest) => isSamePlace(guest, one)) ?? one),
];

export function mainGuestOf(document: CredentialsEntity = {}): CheckInPersonInfo {
  const { Surname, Givenname } = withNameParts(document);
  return { isMain: true, lastName: Surname, firstName: Givenname };
}

/** The order joins all names by commas. */
const partOf = (name = ''): string => plainText(name).replaceAll(',', ' ').trim();

const nameOf = ({ lastName, firstName }: CheckInPersonInfo) =>
  [partOf(lastName), partOf(firstName)] as const;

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

const joined = (guests: readonly CheckInPersonInfo[]): string =>
  guests.map((guest) => nameOf(guest).join()).join('/');

export const childrenNames = (guests: readonly CheckInPersonInfo[]): string =>
  joined(guests.filter((guest) => guest.isChild && !isEmpty(guest)));

/** All grown-up guests, the traveller first; empty when he is the only one, and named by his document. */
export function customerNames(
  guests: readonly CheckInPersonInfo[],
  document?: CredentialsEntity,
): string {
  const named = guests.filter((guest) => !guest.isChild && !isEmpty(guest));
  if (named.every(({ isMain }) => isMain) && isLatin(mainGuestOf(document))) return '';
  return joined([
    ...named.filter(({ isMain }) => isMain),
    ...named.filter(({ isMain }) => !isMain),
  ]);
}
