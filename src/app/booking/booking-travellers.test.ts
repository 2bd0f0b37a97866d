import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import type { CredentialsEntity, StaffEntity } from '~/core/records/people';
import { BookingTravellers } from './booking-travellers';

const card = { Type: CredentialsType.IdCard, Number: 'N1' };
const passport = { Type: CredentialsType.Passport, Number: 'E1' };
const staff = { Id: '71', AccountId: '1', Name: '李雨桐' };
const outsider = { ...staff, isNotWhiteList: true };

it.each<[string, StaffEntity, CredentialsEntity, unknown[]]>([
  ['himself on another document', staff, passport, [['E1', '71', 'flight']]],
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
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  const travellers = TestBed.runInInjectionContext(
    () => new BookingTravellers<string>(FlightHotelTrainType.Flight),
  );
  travellers.add({ passenger: staff, credential: card, bookInfo: 'flight' });
  travellers.add({ passenger, credential });
  expect(
    travellers.all.map((one) => [one.credential.Number, one.passenger.Id, one.bookInfo]),
  ).toEqual(all);
});

it('one person who was there twice takes one ticket', () => {
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  const travellers = TestBed.runInInjectionContext(
    () => new BookingTravellers<string>(FlightHotelTrainType.Flight),
  );
  travellers.add({ passenger: staff, credential: card });
  travellers.add({ passenger: { isNotWhiteList: true }, credential: { ...passport, Id: '5' } });
  expect(travellers.all).toHaveLength(2);
  travellers.add({ passenger: staff, credential: passport });
  expect(travellers.all).toMatchObject([{ passenger: staff, credential: passport }]);
});
