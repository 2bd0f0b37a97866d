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

it('who cannot be looked up travels on an ID card, never by its name on a passport', async () => {
  const tell = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  const on = (Type: CredentialsType) => ({
    credential: { Type, Number: 'N', Name: '刘思涵' },
    passenger: { AccountId: '5' },
  });
  const documents = TestBed.inject(TravellerDocuments);
  const card = on(CredentialsType.IdCard);
  expect(await documents.complete([card])).toEqual([card]);
  expect(tell).not.toHaveBeenCalled();
  expect(await documents.complete([card, on(CredentialsType.Passport)])).toBeUndefined();
  expect(tell).toHaveBeenCalledOnce();
});
