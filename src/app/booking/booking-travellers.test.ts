import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import { BookingTravellers } from './booking-travellers';
import { travellerName } from './traveller-entry';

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
    typed('E1', 'LIANG', 'XIAOYUTONG'),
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
  travellers.add({ passenger, credential });
  expect(
    travellers.all.map((one) => [one.credential.Number, one.passenger.Id, one.bookInfo]),
  ).toEqual(all);
});

it.each([
  ['曾庆云', 'ZENG', 'QINGYUN', true],
  ['欧阳娜', 'OUYANG', 'NA', true],
  ['张明轩', 'MINGXUAN', 'ZHANG', true],
  ['李娜', 'LIU', 'YAN', false],
  ['SMITH/JOHN', 'SMITH', 'JOHN PAUL', true],
  ['SMITH/JOHN', 'SMITH', 'ANNE', false],
  ['Zhang Mingxuan', '张', '明轩', true],
  ['张明轩', '张', '明', false],
])('%s on a document typed for %s %s takes one ticket: %s', (Name, Surname, Givenname, isOne) => {
  const travellers = newBooking();
  const passenger = { ...staff, Name };
  for (const credential of [card, typed('E1', Surname, Givenname)])
    travellers.add({ passenger, credential });
  expect(travellers.all).toHaveLength(isOne ? 1 : 2);
});

it('guests typed on one row all travel, and its owner with them', () => {
  const travellers = newBooking();
  const guests = [
    typed('N2', '王', '大伟'),
    typed('N3', '林', '小宝'),
    typed('E4', 'WANG', 'DAWEI'),
  ];
  for (const credential of [...guests, card]) travellers.add({ passenger: staff, credential });
  expect(travellers.all.map((one) => [one.credential.Number, travellerName(one)])).toEqual([
    ['N2', '王大伟'],
    ['N3', '林小宝'],
    ['E4', 'WANG/DAWEI'],
    ['N1', '李雨桐'],
  ]);
});

it('one person who was there twice takes one ticket', () => {
  const travellers = newBooking();
  travellers.add({ passenger: staff, credential: card });
  travellers.add({ passenger: { isNotWhiteList: true }, credential: { ...passport, Id: '5' } });
  expect(travellers.all).toHaveLength(2);
  travellers.add({ passenger: staff, credential: passport });
  expect(travellers.all).toMatchObject([{ passenger: staff, credential: passport }]);
});
