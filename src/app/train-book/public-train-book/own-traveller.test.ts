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
