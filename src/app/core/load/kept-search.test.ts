/*
 * Plays page loads and logins against a search kept in the tab's storage, where each load builds
 * the services anew and the stored record carries over.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { keptSearch, keptUserSearch } from './kept-search';

/**
 * TmcId goes into Numbers, which is compared together with Id: another TmcId alone already makes
 * another user.
 */
const logIn = (Id: string, TmcId = '9') =>
  TestBed.inject(IdentityService).setIdentity({ Id, Ticket: `t${Id}`, Numbers: { TmcId } });

/** The page is loaded anew; whom it finds logged in may be known by then. */
function load(kept = keptUserSearch, user?: string) {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  if (user) logIn(user);
  return TestBed.runInInjectionContext(() => kept('search', () => ({ day: 'today' })));
}

it('a search goes on when the page is loaded anew, but not for another user or company', () => {
  load();
  logIn('1');
  load(keptUserSearch, '1').next({ day: 'in May' });

  // Nobody is known yet, so the stored search stands until a login tells whose page it is.
  const search = load();
  expect(search.value.day).toBe('in May');
  logIn('1');
  expect(search.value.day).toBe('in May');
  logIn('1', '8');
  expect(search.value.day).toBe('today');

  search.next({ day: 'in June' });
  expect(load(keptUserSearch, '2').value.day).toBe('today');
});

it('one that outlives its user does so in this run only', () => {
  const search = load(keptSearch, '1');
  search.next({ day: 'in May' });
  logIn('2');
  expect(search.value.day).toBe('in May');
  expect(load(keptSearch, '3').value.day).toBe('today');

  // This record names no user, so only the check against the kind of first() can bring back today.
  sessionStorage.setItem('search', '{"search":"in May"}');
  expect(load(keptSearch, '3').value.day).toBe('today');
});
