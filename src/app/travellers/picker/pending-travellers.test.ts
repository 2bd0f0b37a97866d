import { BehaviorSubject } from 'rxjs';
import { CredentialsType } from '~/core/records/enums';
import type { TravellerEntry } from '~/booking/traveller-entry';
import {
  applyTravellers,
  isTicked,
  PendingTraveller,
  withFreshDocuments,
  withoutTicked,
  withTicked,
} from './pending-travellers';
import type { TravellerProduct } from './traveller-products';
import { outsiderTraveller, staffTraveller, withNameParts } from './traveller-records';

const staff = (id: string) => ({
  Id: `7${id}`,
  AccountId: id,
  Name: '李雨桐',
  Number: `N${id}`,
  CredentialsType: CredentialsType.IdCard,
});
const card = (id: string) => staffTraveller(staff(id));
const passport = { Id: '5', Number: 'E1', Type: CredentialsType.Passport };
const withPassport = (id: string) => staffTraveller(staff(id), passport);
const outsider = outsiderTraveller({
  Id: '9',
  Number: 'N1',
  CredentialsType: CredentialsType.IdCard,
});

describe('ticks of the traveller picker', () => {
  it('lets a staff member travel on one document, and knows him from others', () => {
    let pending: PendingTraveller[] = withTicked([], card('1'));
    pending = withTicked(withTicked(pending, card('2')), outsider);
    pending = withTicked(withTicked(pending, withPassport('1')), withPassport('1'));
    expect(pending.map(({ credential }) => credential.Number)).toEqual(['N2', 'N1', 'E1']);
    expect([card('1'), withPassport('1'), outsider].map((one) => isTicked(pending, one))).toEqual([
      false,
      true,
      true,
    ]);
    expect(withoutTicked(pending, withPassport('1'))).toHaveLength(2);
    expect(withTicked([card('1'), outsider], card('2'), 1)).toEqual([card('2')]);
    expect(isTicked([card('')], staffTraveller({ Name: '周小北', Number: '' }))).toBe(false);
  });

  it('follows a changed document', () => {
    const changed = staffTraveller(staff('1'), { ...passport, Number: 'E2' });
    const [first] = withFreshDocuments([withPassport('1')], [changed]);
    expect(first?.credential.Number).toBe('E2');
  });
});

describe('confirming the travellers', () => {
  function product(most: number, ...entries: TravellerEntry[]) {
    const list = new BehaviorSubject<TravellerEntry[]>(entries);
    const travellers: TravellerProduct['travellers'] = {
      getBookInfos: () => list.value,
      getBookInfoSource: () => list,
      add: (one) => list.next([...list.value, { ...one, id: `new${list.value.length}` }]),
      remove: ({ id }) => list.next(list.value.filter((one) => one.id !== id)),
    };
    const full = { most, fullTip: () => '', isDocumentUnique: true, travellers };
    const numbers = () => list.value.map(({ credential }) => credential.Number);
    return { list, numbers, full };
  }
  const booked = (id: string): TravellerEntry => ({ ...card(id), id, bookInfo: 'flight' });

  it('keeps who stays with what is chosen for him', async () => {
    const { full, list, numbers } = product(9, booked('1'), booked('2'));
    const pending = [outsider, booked('2'), card('3')];
    expect(await applyTravellers(full, pending)).toBe(true);
    expect(list.value[0]).toEqual(booked('2'));
    expect(numbers()).toEqual(['N2', 'N3', 'N1']);
  });

  it('adds as many as there is room for, and nobody twice', async () => {
    const { full, numbers } = product(3, booked('1'));
    const pending = [booked('1'), outsider, card('2'), card('3'), card('4')];
    expect(await applyTravellers(full, pending)).toBe(false);
    expect(numbers()).toEqual(['N1', 'N2', 'N3']);
  });
});

it.each([
  [{ Name: '李雨桐' }, '李', '雨桐'],
  [{ Name: 'LI/YU TONG' }, 'LI', 'YUTONG'],
  [{ Name: '欧阳修', Surname: '欧阳', Givenname: '修' }, '欧阳', '修'],
])('splits the name of %j', (document, Surname, Givenname) =>
  expect(withNameParts(document)).toEqual({ ...document, Surname, Givenname }),
);
