import type { OrderFault } from '~/booking/individual/order-contact';
import { ChineseNamePattern } from '~/core/member/credential-checks';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { typedName, typedNumber } from '~/core/member/typed-document';
import { CredentialsType } from '~/core/records/enums';

/** Who is named for a room. */
export interface RoomGuest {
  readonly name: string;
  /** His document, where the hotel asks for it. */
  readonly CustomerIdentityNo: string;
  readonly CustomerIdentityType: CredentialsType;
  /** From whose record he comes; nobody's while the name is typed. */
  readonly traveller?: FrequentPassengerEntity;
}

export const newGuest = (): RoomGuest => ({
  name: '',
  CustomerIdentityNo: '',
  CustomerIdentityType: CredentialsType.IdCard,
});

const guestOf = (traveller: FrequentPassengerEntity): RoomGuest => ({
  name: typedName(traveller.Name ?? ''),
  CustomerIdentityNo: traveller.Number ?? '',
  CustomerIdentityType: traveller.CredentialsType ?? CredentialsType.IdCard,
  traveller,
});

/**
 * The rooms after a choice among the travellers that the user keeps: who is still chosen stays, who was
 * let go leaves his room, the others fill the empty rooms in their order. Typed names give way to them
 * when no room is left.
 */
export function withChosen(
  rooms: readonly RoomGuest[],
  chosen: readonly FrequentPassengerEntity[],
): readonly RoomGuest[] {
  const kept = rooms.map((room) => {
    if (!room.traveller) return room;
    const now = chosen.find(({ Id }) => Id === room.traveller!.Id);
    if (!now) return newGuest();
    return now === room.traveller ? room : guestOf(now); // he has been changed meanwhile
  });
  const housed = new Set(kept.map(({ traveller }) => traveller?.Id));
  const waiting = chosen.filter(({ Id }) => !housed.has(Id));
  const fill = (rooms: readonly RoomGuest[], isFree: (room: RoomGuest) => boolean) =>
    rooms.map((room) => {
      const next = isFree(room) ? waiting.shift() : undefined;
      return next ? guestOf(next) : room;
    });
  return fill(
    fill(kept, ({ name }) => !name),
    ({ traveller }) => !traveller,
  );
}

/** A typed name takes the place of a traveller, whose document goes with him. */
export const renamed = (room: RoomGuest, name: string): RoomGuest =>
  room.traveller ? { ...newGuest(), name } : { ...room, name };

/**
 * Typed names that belong to travellers whom the user keeps are theirs, and bring their documents. A
 * number that was typed stays: on another one it is somebody else of that name.
 */
export const withTravellers = (
  rooms: readonly RoomGuest[],
  kept: readonly FrequentPassengerEntity[],
): readonly RoomGuest[] =>
  rooms.map((room) => {
    const name = typedName(room.name);
    const typed = typedNumber(room.CustomerIdentityNo);
    if (room.traveller || !name) return room;
    const traveller = kept.find(
      ({ Name = '', Number }) => typedName(Name) === name && (!typed || typed === Number),
    );
    return traveller ? guestOf(traveller) : room;
  });

const marker = { attribute: 'linkerName', id: 'linkerName' };

/** What is wrong with the guests' names and documents. */
export function guestsFault(
  rooms: readonly RoomGuest[],
  hotel: { readonly needsIdentity: boolean; readonly isForMainland: boolean },
): OrderFault | undefined {
  const names = rooms.map(({ name }) => typedName(name));
  if (!names.every(Boolean)) return { text: '请输入住客名字', marker };
  if (hotel.needsIdentity && !rooms.every((room) => room.CustomerIdentityNo)) {
    return { text: '请输入住客身份证', marker };
  }
  if (hotel.isForMainland) {
    const stranger = names.find((name) => !ChineseNamePattern.test(name));
    const text = '入住需持中国大陆身份证,请输入中文姓名，不能含英文、数字或特殊字符';
    return stranger ? { text: `住客【${stranger}】${text}`, marker } : undefined;
  }
  return names.some((name) => /[a-z]/i.test(name) && !name.includes('/'))
    ? { text: '英文姓和名用/隔开,比如Michael/Joran', marker }
    : undefined;
}
