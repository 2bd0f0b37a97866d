import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { ChosenTravellers } from '~/booking/individual/chosen-travellers';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { CredentialsType } from '~/core/records/enums';
import { OwnTraveller } from './own-traveller';

it('who books travels himself, not a namesake whom he keeps', async () => {
  const Name = '林晓彤';
  const own = { Type: CredentialsType.IdCard, Name, Number: '330106199003127748' };
  const api = new FakeApi({
    'HrApiUrl-Staff-Get': null,
    'TmcApiHomeUrl-Credentials-List': { Credentials: [own] },
    'ApiMemberUrl-Passenger-List': [
      { Id: '7', Name, Number: '110101198001010013' },
      { Id: '8', Name, Number: own.Number },
    ],
  });
  TestBed.configureTestingModule({ providers: api.providers });
  TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't' });
  await TestBed.inject(OwnTraveller).choose(TestBed.inject(DestroyRef));
  const chosen = TestBed.runInInjectionContext(() => ChosenTravellers.of('train'));
  expect(chosen.all).toMatchObject([{ Id: '8' }]);
});

it('nobody is added to the travellers of who logs in meanwhile', async () => {
  const own = { Type: CredentialsType.IdCard, Name: '林晓彤', Number: '330106199003127748' };
  const api = new FakeApi({
    'TmcApiHomeUrl-Credentials-List': { Credentials: [own] },
    'ApiMemberUrl-Passenger-List': [],
    'ApiMemberUrl-Passenger-Add': '9',
    'TmcTouristBookUrl-Home-Country': () => {
      identity.setIdentity({ Id: '2', Ticket: 'u' });
      return [{ Code: 'CN', Name: '中国' }];
    },
  });
  TestBed.configureTestingModule({ providers: api.providers });
  const identity = TestBed.inject(IdentityService);
  identity.setIdentity({ Id: '1', Ticket: 't' });
  const choice = TestBed.inject(OwnTraveller).choose(TestBed.inject(DestroyRef));
  await expect(choice).rejects.toBe('');
  expect(api.sent('ApiMemberUrl-Passenger-Add')).toEqual([]);
});
