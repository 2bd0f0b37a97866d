import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { CredentialsType } from '~/core/records/enums';
import { TravellerDocuments } from './traveller-documents';

it('a colleague travels on the document that was ticked, not on his first', async () => {
  const card = { Type: CredentialsType.IdCard, Number: '310', Name: '陈嘉豪' };
  const passport = { Type: CredentialsType.Passport, Number: 'E1', Name: 'CHEN/JIAHAO' };
  const documents = [card, { ...passport, Gender: 'M' }];
  const { providers } = new FakeApi({ 'TmcApiHomeUrl-Staff-Credentials': documents });
  TestBed.configureTestingModule({ providers });
  const ticked = { credential: passport, passenger: { AccountId: '5' } };
  const [whole] = await TestBed.inject(TravellerDocuments).complete([ticked]);
  expect(whole!.credential).toMatchObject({ Number: 'E1', Gender: 'M' });
});
