import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { SmallKeys } from '~/core/catalogue/storage-keys';
import { smallStore } from '~/core/helper/small-store';
import { IdentityService } from '~/core/identity/identity.service';
import { keptUserSearch } from './kept-search';

/** The page is loaded anew; whom it finds logged in is looked up later. */
function load() {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  const search = TestBed.runInInjectionContext(() => keptUserSearch('search', () => 'today'));
  const logIn = (Id: string | null, TmcId = '9') => {
    smallStore.set(SmallKeys.userId, Id);
    TestBed.inject(IdentityService).setIdentity({ Id, Ticket: `t${Id}`, Numbers: { TmcId } });
  };
  return { search, logIn };
}

it('a search goes on when the page is loaded anew, but not for another user or company', () => {
  const before = load();
  before.logIn('1');
  before.search.next('in May');

  const { search, logIn } = load();
  expect(search.value).toBe('in May');
  logIn('1');
  expect(search.value).toBe('in May');
  logIn('1', '8');
  expect(search.value).toBe('today');

  search.next('in June');
  load().logIn('2');
  expect(load().search.value).toBe('today');
});
