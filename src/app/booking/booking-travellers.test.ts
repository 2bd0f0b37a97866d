import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import { BookingTravellers } from './booking-travellers';
import { isMadeOutTo, travellerKey, travellerName } from './traveller-entry';

const card = { Type: CredentialsType.IdCard, Number: 'N1' };
const passport = { Type: CredentialsType.Passport, Number: 'E1' };
const staff = { Id: '71', AccountId: '1', Name: '李雨桐' };
const typed = (Number: string, Surname: string, Givenname: string) => ({
  ...{ Id: '0', Type: CredentialsType.Passport, variables: 'OtherCredential' },
  ...{ Number, Surname, Givenname },
});
const outsider = { ...staff, isNotWhiteList: true };

function newBooking(): BookingTravellers<string> {
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  return TestBed.runInInjectionContext(() => new BookingTravellers(FlightHotelTrainType.Flight));
}

it.each<[string, StaffEntity, CredentialsEntity, unknown[]]>([
  ['himself on another document', staff, passport, [['E1', '71', 'flight']]],
  [
    'himself on a passport typed there',
    staff,
    typed('E1', 'LI', 'YUTONG'),
    [['E1', '71', 'flight']],
  ],
  [
    'a guest whose document was typed on his row',
    staff,
    { ...typed('E1', 'LI', 'YOUTIAN'), isGuest: true },
    [
      ['N1', '71', 'flight'],
      ['E1', '71', undefined],
    ],
  ],
  ['himself for another company', { ...staff, Id: '81' }, card, [['N1', '81', null]]],
  [
    'a colleague without an account, whose own number is that of his',
    { Id: '1' },
    passport,
    [
      ['N1', '71', 'flight'],
      ['E1', '1', undefined],
    ],
  ],
  [
    "a colleague who stands under the company's account, too",
    { ...staff, Id: '72', Name: '陈立群' },
    passport,
    [
      ['N1', '71', 'flight'],
      ['E1', '72', undefined],
    ],
  ],
  [
    'who travelled with him before',
    staff,
    { ...passport, variables: 'FrequentPassenger' },
    [
      ['N1', '71', 'flight'],
      ['E1', '71', undefined],
    ],
  ],
  [
    'an outsider typed under his account',
    outsider,
    passport,
    [
      ['N1', '71', 'flight'],
      ['E1', '71', undefined],
    ],
  ],
])('a traveller is joined by %s', (_, passenger, credential, all) => {
  const travellers = newBooking();
  travellers.add({ passenger: staff, credential: card, bookInfo: 'flight' });
  const { id } = travellers.all[0]!;
  travellers.add({ passenger, credential });
  // Forms know him by it: one company is not charged for another.
  expect(travellers.all[0]!.id === id).toBe(!!travellers.all[0]!.bookInfo);
  expect(
    travellers.all.map((one) => [one.credential.Number, one.passenger.Id, one.bookInfo]),
  ).toEqual(all);
  expect(new Set(travellers.all.map(travellerKey)).size).toBe(all.length);
});

it.each([
  ['张明轩', '张', '明轩', true],
  ['SMITH/JOHN', 'Smith', 'John', true],
  ['张明轩', '张', '明', false],
  ['黄雅婷', 'HE', 'YUTONG', undefined],
  ['SMITH/JOHN', 'SMITH', 'JOHN PAUL', undefined],
])('%s on a document typed for %s %s is himself: %s', (name, Surname, Givenname, isOwn) =>
  expect(isMadeOutTo(name, { Surname, Givenname })).toBe(isOwn),
);

it('guests typed on one row all travel, and its owner with them', () => {
  const travellers = newBooking();
  const guests = [
    typed('N2', '王', '大伟'),
    typed('N3', '林', '小宝'),
    { ...typed('E4', 'WANG', 'DAWEI'), isGuest: true },
  ];
  for (const credential of [...guests, card]) travellers.add({ passenger: staff, credential });
  expect(travellers.all.map((one) => [one.credential.Number, travellerName(one)])).toEqual([
    ['N2', '王大伟'],
    ['N3', '林小宝'],
    ['E4', 'WANG/DAWEI'],
    ['N1', '李雨桐'],
  ]);
  expect(new Set(travellers.all.map(travellerKey)).size).toBe(4);
});

it('one person who was there twice takes one ticket', () => {
  const travellers = newBooking();
  travellers.add({ passenger: staff, credential: card });
  travellers.add({ passenger: { isNotWhiteList: true }, credential: { ...passport, Id: '5' } });
  expect(travellers.all).toHaveLength(2);
  travellers.add({ passenger: staff, credential: passport });
  expect(travellers.all).toMatchObject([{ passenger: staff, credential: passport }]);
});
