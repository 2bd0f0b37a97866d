import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { CredentialsType } from '~/core/records/enums';
import { TravellerDocuments } from './traveller-documents';

it('a colleague travels on the document that was ticked, not on his first', async () => {
  const card = { Type: CredentialsType.IdCard, Number: '310', Name: '陈嘉豪' };
  const passport = { Type: CredentialsType.Passport, Number: 'E1', Name: 'CHEN/JIAHAO' };
  const documents = [card, { ...passport, Gender: 'M' }];
  const { providers } = new FakeApi({ 'TmcApiHomeUrl-Staff-Credentials': documents });
  TestBed.configureTestingModule({ providers });
  const ticked = { credential: passport, passenger: { AccountId: '5' } };
  const whole = await TestBed.inject(TravellerDocuments).complete([ticked]);
  expect(whole).toMatchObject([{ credential: { Number: 'E1', Gender: 'M' } }]);
});

it('who cannot be looked up travels on an ID card, on a passport only with its name in two parts', async () => {
  const tell = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  const on = (Type: CredentialsType, Name = '刘思涵') => ({
    credential: { Type, Number: 'N', Name },
    passenger: { AccountId: '5' },
  });
  const documents = TestBed.inject(TravellerDocuments);
  const card = on(CredentialsType.IdCard);
  const passport = on(CredentialsType.Passport, 'LIU/SIHAN');
  expect(await documents.complete([card, passport])).toEqual([card, passport]);
  expect(tell).not.toHaveBeenCalled();
  for (const name of ['刘思涵', 'LIUSIHAN'])
    expect(await documents.complete([card, on(CredentialsType.Passport, name)])).toBeUndefined();
  expect(tell).toHaveBeenCalledTimes(2);
});
