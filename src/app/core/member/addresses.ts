import type { AddressEntity } from './member-records';

type Addresses = readonly AddressEntity[];

/** Ids by value: the text of a query parameter finds a numeric id. */
export const isSameId = (a: AddressEntity['Id'], b: AddressEntity['Id']): boolean =>
  a !== undefined && b !== undefined && String(a) === String(b);

export const findAddress = (list: Addresses, id: AddressEntity['Id']): AddressEntity | undefined =>
  list.find((one) => isSameId(one.Id, id));

/** Province, city and county in one line. */
export const regionOf = ({ Province, City, County }: AddressEntity): string =>
  [Province, City, County].filter(Boolean).join('/');

/** Why no parcel can arrive there; empty when one can. Some cities have no counties. */
export function placeProblem({ Province, City, Address }: AddressEntity): string {
  if (!Province || !City) return '请完善地区信息';
  return Address?.trim() ? '' : '请完善详细地址信息';
}

/** The held addresses, then those of a page that are not held yet. */
export const withPage = (list: Addresses, page: Addresses): AddressEntity[] => [
  ...list,
  ...page.filter((one) => !findAddress(list, one.Id)),
];

/** A new address comes first. */
export const withAddress = (list: Addresses, address: AddressEntity): AddressEntity[] =>
  findAddress(list, address.Id) ? [...list] : [{ ...address }, ...list];

/** At most one address is the default. */
export const withDefault = (list: Addresses, id: AddressEntity['Id']): AddressEntity[] =>
  list.map((one) => ({ ...one, IsDefault: isSameId(one.Id, id) }));

export const withChanged = (list: Addresses, address: AddressEntity): AddressEntity[] =>
  list.map((one) => (isSameId(one.Id, address.Id) ? { ...one, ...address } : one));

export const without = (list: Addresses, ids: readonly AddressEntity['Id'][]): AddressEntity[] =>
  list.filter((one) => !ids.some((id) => isSameId(one.Id, id)));
