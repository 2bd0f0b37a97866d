/*
 * Checks that OwnDocuments.load attaches the country record to a document of a user with a
 * 'person' ticket. The credential load is stubbed and the fake API supplies the country list, so
 * the code FR has to find its name there.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { MemberService } from '~/core/member/member.service';
import { OwnDocuments } from './own-documents';

it('names the countries of individuals, to whom the company’s list is refused', async () => {
  const api = new FakeApi({
    'TmcTouristBookUrl-Home-Country': { Countries: [{ Code: 'FR', Name: '法国' }] },
  });
  TestBed.configureTestingModule({ providers: api.providers });
  TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 'person' });
  const passport = { Id: '7', Type: 2, Country: 'FR' };
  vi.spyOn(TestBed.inject(MemberService), 'loadCredentials').mockResolvedValue([passport]);
  // toMatchObject compares just the fields written here, so the others that load adds, such as
  // isModified, need no mention.
  expect(await TestBed.inject(OwnDocuments).load()).toMatchObject([
    { showCountry: { Code: 'FR', Name: '法国' } },
  ]);
});
