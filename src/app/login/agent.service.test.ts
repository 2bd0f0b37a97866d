import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { AgentService } from './agent.service';

it('an agent stays one with the next customer, and keeps none of the former one’s numbers', async () => {
  const Numbers = { TmcId: '8', TmcCompanyId: '80' };
  const api = new FakeApi({
    'TmcApiHomeUrl-Agent-SelectTmcCompay': { Numbers },
    'TmcApiHomeUrl-Tmc-GetTmc': {},
  });
  TestBed.configureTestingModule({ providers: api.providers });
  const identities = TestBed.inject(IdentityService);
  const former = { AgentId: '5', TmcId: '9', TmcCompanyId: '90', HrId: '91' };
  identities.setIdentity({ Id: '1', Ticket: 't', Numbers: former });
  await TestBed.inject(AgentService).selectTmcCompay({ Id: '80' }, '8');
  const identity = await identities.getIdentityAsync();
  expect(identity).toMatchObject({ Id: '1', Ticket: 't' });
  expect(identity?.Numbers).toEqual({ AgentId: '5', ...Numbers });
});
