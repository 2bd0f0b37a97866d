import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { StaffDocuments } from './staff-documents';

it('a colleague never gets the documents of who books for him', async () => {
  const api = new FakeApi({
    'TmcApiHomeUrl-Credentials-List': { Credentials: [{ Type: 1, Name: '陈思远' }] },
    'TmcApiHomeUrl-Staff-Credentials': [{ Type: 1, Name: '李雨桐' }],
  });
  TestBed.configureTestingModule({ providers: api.providers });
  TestBed.inject(IdentityService).setIdentity({ Id: '2', Ticket: 't' });
  const { getPassengerCredentials } = TestBed.inject(StaffDocuments);
  expect(await getPassengerCredentials(['1', '2'])).toMatchObject({
    '1': [{ Surname: '李', Givenname: '雨桐' }],
    '2': [{ Surname: '陈', Givenname: '思远' }],
  });
  expect(api.sent('TmcApiHomeUrl-Staff-Credentials')).toEqual([{ AccountId: '1' }]);
});
